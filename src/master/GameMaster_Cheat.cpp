#include "engine/text/Format.h"
#include "master/GameMaster.h"
#include "net/orders/CheatResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::string CheatOutcome(EOrderResponse code)
{
    return engine::Format("치트 결과 : {0}", code);
}

}

void GameMaster::SimpleCheatResponse(const Result<Listen::CSimpleCheatResponse>& result)
{
    const EOrderResponse code = result->ResponseCode;
    if (code == EOrderResponse::CheatSuccessUnlock)
        TryAppQuit();
    else if (code == EOrderResponse::RANKING_SERVER_TIME_OUT ||
             code == EOrderResponse::RANKING_SERVER_RECV_OTHER_PACKET)
        LobbyToast("다시 시도해주세요.");
    else
        LobbyToast(CheatOutcome(code));
}

void GameMaster::CheatEliminateEquipsResponse(const Result<Listen::CCheatEliminateEquipResponse>& result)
{
    UserWriter().RemoveEquips(result->eliminateEquipUIDs);
}

void GameMaster::CheatFullOpenStageResponse(const Result<Listen::CCheatFullOpenStageResponse>&)
{
    TryAppQuit();
}

void GameMaster::CheatExpandStageIdleTimeResponse(const Result<Listen::CCheatExpandStageIdleTimeResponse>& result)
{
    UserWriter().UpdateStageIdleSimpleState(result->updateState);
    PushNotificationManager::SendNotificationByID(PushNotificationManager::ENotificationID::STAGEIDLE_MAX);
}

void GameMaster::CheatCoreResponse(const Result<Listen::CCheatCoreResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    if (result->UpdateCore)
        UserWriter().UpdateCore(*result->UpdateCore);
    LobbyToast(CheatOutcome(result->ResponseCode));
}

}
