#pragma once

#include "master/FeatureSet.h"
#include "net/orders/IOrderResponseListener.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace Tarnwick {

enum class EOrderResponse : std::int32_t;
class IGameMasterHandler;
class ILocalDB;
class IUserCacheReader;
class IUserCacheWriter;
class LobbyFeature;
namespace Network {
struct IOrderData;
}
namespace Shared {
enum class EErrorCode : std::int32_t;
}
namespace Listen = Network::OrderListen;

// The game master's side of a feature: sends its orders, and overrides the operations of its answers. The master has
// heard each result before it, so the player's state holds what a notice brings. It lives as long as the process, and
// so keeps nothing that belongs to a player.
class MasterFeature : public Network::IOrderResponseListener
{
public:
    explicit MasterFeature(IGameMasterHandler& master) : m_master(master) {}

protected:
    template <class Record>
    using Result = std::shared_ptr<Record>;

    IGameMasterHandler& Master() const { return m_master; }
    IUserCacheReader& User() const;
    IUserCacheWriter& UserWriter() const;
    ILocalDB& Local() const;
    // The lobby's side of a feature; null unless the lobby has the focus.
    template <class Feature>
    Feature* Lobby() const
    {
        const FeatureSet<LobbyFeature>* features = LobbyFeatures();
        return features != nullptr ? &features->template Get<Feature>() : nullptr;
    }

    // Sends what a press asks for: nothing while an order, an ad or a switch of modes is under way.
    void ShotByPlayer(std::shared_ptr<const Network::IOrderData> order) const;
    // As IGameMasterHandler has them.
    void ToastLocal(std::string_view key) const;
    void ToastRefusal(EOrderResponse code) const;
    void ToastRefusal(Shared::EErrorCode code) const;

private:
    const FeatureSet<LobbyFeature>* LobbyFeatures() const;

    IGameMasterHandler& m_master;
};

}
