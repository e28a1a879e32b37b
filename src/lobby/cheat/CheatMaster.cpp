/*
 * Writes the log line for dropped commands and handles the cheat responses. Handlers update the
 * user's state, show a toast or quit the app, depending on the response.
 */
#include "lobby/cheat/CheatMaster.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/CheatResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

void CheatMaster::LogDropped(std::string_view command)
{
    engine::Log::Information(engine::Format("Not sent: {0}", command));
}

void CheatMaster::Toast(std::string_view text) const
{
    // Without a lobby in focus the text is dropped, so handlers may call this at any time.
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->PopupToast(text);
}

void CheatMaster::ToastOutcome(EOrderResponse code) const
{
    Toast(engine::Format("치트 결과 : {0}", code));
}

void CheatMaster::SimpleCheatResponse(const Result<Listen::CSimpleCheatResponse>& result)
{
    const EOrderResponse code = result->ResponseCode;
    // A successful unlock ends the app instead of showing a toast; the two ranking server codes
    // ask for another try.
    if (code == EOrderResponse::CheatSuccessUnlock)
        Master().TryAppQuit();
    else if (code == EOrderResponse::RANKING_SERVER_TIME_OUT ||
             code == EOrderResponse::RANKING_SERVER_RECV_OTHER_PACKET)
        Toast("다시 시도해주세요.");
    else
        ToastOutcome(code);
}

void CheatMaster::CheatEliminateEquipsResponse(const Result<Listen::CCheatEliminateEquipResponse>& result)
{
    UserWriter().RemoveEquips(result->eliminateEquipUIDs);
}

void CheatMaster::CheatFullOpenStageResponse(const Result<Listen::CCheatFullOpenStageResponse>&)
{
    Master().TryAppQuit();
}

void CheatMaster::CheatExpandStageIdleTimeResponse(const Result<Listen::CCheatExpandStageIdleTimeResponse>& result)
{
    // The new idle state is stored before the notification is sent.
    UserWriter().UpdateStageIdleSimpleState(result->updateState);
    PushNotificationManager::SendNotificationByID(PushNotificationManager::ENotificationID::STAGEIDLE_MAX);
}

void CheatMaster::CheatCoreResponse(const Result<Listen::CCheatCoreResponse>& result)
{
    // A refusal leaves the stored cores untouched.
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // Success may come without a core; the outcome is still shown.
    if (result->UpdateCore)
        UserWriter().UpdateCore(*result->UpdateCore);
    ToastOutcome(result->ResponseCode);
}

}
