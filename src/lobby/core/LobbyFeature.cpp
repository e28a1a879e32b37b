/*
 * Passes a feature's questions on to the lobby manager it was built with. Nothing is kept here, so
 * each call asks the manager's current user and master.
 */
#include "lobby/core/LobbyFeature.h"

#include "lobby/core/OutGameManager.h"
#include "modes/IGameMasterHandler.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

IUserCacheReader& LobbyFeature::User() const
{
    return *m_lobby.UserHandler().User();
}

ILocalDB& LobbyFeature::Local() const
{
    return *m_lobby.UserHandler().Local();
}

bool LobbyFeature::IsBusy() const
{
    return m_lobby.Master().IsBusy();
}

const FeatureSet<MasterFeature>& LobbyFeature::MasterFeatures() const
{
    return m_lobby.Master().Features();
}

}
