#pragma once

#include "master/FeatureSet.h"

namespace Tarnwick {

class ILocalDB;
class IUserCacheReader;
class MasterFeature;
class OutGameManager;

// The lobby's side of a feature: answers what its screens ask, and shows what its game master's side tells. It lives
// from one login to the next, also through battles. A constructor only adds screens: other features may not exist yet.
class LobbyFeature
{
public:
    explicit LobbyFeature(OutGameManager& lobby) : m_lobby(lobby) {}
    LobbyFeature(const LobbyFeature&) = delete;
    LobbyFeature& operator=(const LobbyFeature&) = delete;
    virtual ~LobbyFeature() = default;

protected:
    // Include OutGameManager.h to use it.
    OutGameManager& Lobby() const { return m_lobby; }
    // The game master's side of a feature.
    template <class Feature>
    Feature& Master() const
    {
        return MasterFeatures().template Get<Feature>();
    }
    IUserCacheReader& User() const;
    ILocalDB& Local() const;
    // An order, an ad or a switch of modes is under way: a press does nothing, and shows nothing either.
    bool IsBusy() const;

private:
    const FeatureSet<MasterFeature>& MasterFeatures() const;

    OutGameManager& m_lobby;
};

}
