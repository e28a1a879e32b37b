/*
 * Handles the single packet that answers every cheat order and decides from its contents which
 * result to deliver. A successful answer is first tested for a changed part of the player's state,
 * then for stage idle data. What remains becomes a CSimpleCheatResponse that holds just a response
 * code.
 */
#include "net/orders/CheatResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/CheatPackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Packet::GS2CPacketData::CCheatResponse;
using Shared::EErrorCode;

namespace {

// What a cheat did to one part of the player's state; null for all other cheats.
std::shared_ptr<IOrderData> ChangedPart(const CCheatResponse& answer)
{
    // The tests run in a fixed order and the first list with entries wins. An answer holding both
    // a core and open stages gives only a CCheatCoreResponse, built from the first core in the
    // list.
    if (!answer.CoreInfoList.empty()) {
        auto result = NewResult<CCheatCoreResponse>(EOrderResponse::CheatSuccess);
        result->UpdateCore = PacketConvert::FromCore(answer.CoreInfoList.front());
        return result;
    }
    if (!answer.EliminateEquipUIDList.empty()) {
        auto result = std::make_shared<CCheatEliminateEquipResponse>();
        result->eliminateEquipUIDs = answer.EliminateEquipUIDList;
        return result;
    }
    if (!answer.OpenStageList.empty()) {
        auto result = std::make_shared<CCheatFullOpenStageResponse>();
        const PacketConvert::StageMaps stages = PacketConvert::FromStageInfoList(answer.OpenStageList);
        // Only the first map of the conversion is read. Its keys are dropped, and the stages are
        // added in the map's own order.
        for (const auto& [level, stage] : stages.front())
            result->openStages.push_back(stage);
        return result;
    }
    return nullptr;
}

}

void ServerNetOrderManager::SubscribeCheats()
{
    Handle("OnCheatResponse", m_serverNet.CheatResponseEventHandler, [this](const auto& answer) {
        const bool isSuccess = answer.ErrorCode == EErrorCode::SUCCESS;
        // A failed answer never reaches ChangedPart, so its lists are ignored whatever they hold.
        // When a part is found, the handler ends here and the rule below is not used.
        if (const auto changed = isSuccess ? ChangedPart(answer) : nullptr) {
            ReceivePacket(changed);
            return;
        }
        // This block does not return: the idle result is delivered first, and the simple response
        // below follows for the same answer.
        if (isSuccess && !answer.StageIdleInfos.empty()) {
            auto result = std::make_shared<CCheatExpandStageIdleTimeResponse>();
            result->updateState.StartTime =
                Needed(answer.StageIdleInfos.front().StageIdelInfo, "StageIdelInfo").AutoIdleStartTime;
            ReceivePacket(result);
        }
        // The success value depends on the cheat: UnlockContents gives CheatSuccessUnlock, the
        // others CheatSuccess. Several server codes share one response; an invalid equip ID, grade
        // or level all become CheatFail_InvalidEquipValue.
        const AnswerRule rule{
            .success = answer.CheatType == Shared::ECheatType::UnlockContents ? EOrderResponse::CheatSuccessUnlock
                                                                              : EOrderResponse::CheatSuccess,
            .failures = {{EErrorCode::RANKING_SERVER_TIME_OUT, EOrderResponse::RANKING_SERVER_TIME_OUT},
                         {EErrorCode::RANKING_SERVER_RECV_OTHER_PACKET,
                          EOrderResponse::RANKING_SERVER_RECV_OTHER_PACKET},
                         {EErrorCode::CHEAT_INVALID_CHEAT_TYPE, EOrderResponse::CheckFail_InvalidCheatValue},
                         {EErrorCode::CHEAT_NOT_ENOUGH_PARAM_COUNT, EOrderResponse::CheckFail_InvalidCheatValue},
                         {EErrorCode::CHEAT_INVALID_ITEM_TYPE, EOrderResponse::CheckFail_InvalidCheatValue},
                         {EErrorCode::CHEAT_INVALID_CORE_ID, EOrderResponse::CheatFail_InvalidCoreValue},
                         {EErrorCode::CHEAT_INVALID_EQUIP_ID, EOrderResponse::CheatFail_InvalidEquipValue},
                         {EErrorCode::CHEAT_INVALID_ITEM_GRADE_VALUE, EOrderResponse::CheatFail_InvalidEquipValue},
                         {EErrorCode::CHEAT_INVALID_ITEM_LEVEL_VALUE, EOrderResponse::CheatFail_InvalidEquipValue},
                         {EErrorCode::CHEAT_NOT_OPEN_STAGE_IDLE, EOrderResponse::CheckFail_NotOpenStageIdle}},
            .releasesNotices = true};
        // The response is worked out from the same rule that ReceiveAnswer gets, so the result and
        // the handling of the answer agree.
        ReceiveAnswer(rule, answer.ErrorCode, CSimpleCheatResponse::Code(rule.ResponseTo(answer.ErrorCode)));
    });
}

}
