/*
 * Forwards what a feature needs to the game master it was built with: the player's state, the
 * stores, orders and toasts. The state is fetched through the master at each call, so no reference
 * to it is kept here.
 */
#include "master/MasterFeature.h"

#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "user/state/UserHandler.h"

namespace Tarnwick {

IUserCacheReader& MasterFeature::User() const
{
    return *m_master.Player().User();
}

IUserCacheWriter& MasterFeature::UserWriter() const
{
    return *m_master.Player().UserWriter();
}

ILocalDB& MasterFeature::Local() const
{
    return *m_master.Player().Local();
}

void MasterFeature::ShotByPlayer(std::shared_ptr<const Network::IOrderData> order) const
{
    m_master.ShotByPlayer(std::move(order));
}

void MasterFeature::ToastLocal(std::string_view key) const
{
    m_master.ToastLocal(key);
}

void MasterFeature::ToastRefusal(EOrderResponse code) const
{
    m_master.ToastRefusal(code);
}

void MasterFeature::ToastRefusal(Shared::EErrorCode code) const
{
    m_master.ToastRefusal(code);
}

const FeatureSet<LobbyFeature>* MasterFeature::LobbyFeatures() const
{
    const IGameMasterSlaveOutGame* lobby = m_master.MaybeOutGameFocus();
    // The address is that of the set the lobby hands out, so fetch it anew for each use.
    return lobby != nullptr ? &lobby->Features() : nullptr;
}

}
