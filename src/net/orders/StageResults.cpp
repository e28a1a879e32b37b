/*
 * Builds the stage, resurrection, idle and stamina results for listeners. Each function makes a
 * record through NewResult with a response code, fills the fields that belong to that outcome and
 * returns shared ownership; the fields it leaves out keep their defaults. Some outcomes share a
 * code, so a listener may need a second field to tell them apart. Lists and end results come in by
 * value and are moved into the record, while user states are copied from references.
 */
#include "net/orders/StageResults.h"

#include <utility>

namespace Tarnwick::Network::OrderListen {

std::shared_ptr<CEnterStageResponse> CEnterStageResponse::Fail(EOrderResponse reason, std::int32_t groupLv,
                                                               std::int32_t stepLv)
{
    // Group and step are kept on failure too, so a listener knows which stage was refused. No
    // equips or cores are set.
    auto result = NewResult<CEnterStageResponse>(reason);
    result->groupLv = groupLv;
    result->stepLv = stepLv;
    return result;
}

std::shared_ptr<CEnterStageResponse> CEnterStageResponse::Success(std::int32_t groupLv, std::int32_t stepLv,
                                                                  std::vector<UserItemEquipData> equips,
                                                                  std::vector<UserCoreData> cores)
{
    auto result = NewResult<CEnterStageResponse>(EOrderResponse::Success);
    result->groupLv = groupLv;
    result->stepLv = stepLv;
    // Both lists were taken by value, so moving them leaves the caller's own lists alone unless
    // the caller moved them in.
    result->equips = std::move(equips);
    result->cores = std::move(cores);
    return result;
}

std::shared_ptr<CResurrectionResponse> CResurrectionResponse::Success()
{
    return NewResult<CResurrectionResponse>(EOrderResponse::Success);
}

std::shared_ptr<CResurrectionResponse> CResurrectionResponse::Fail(EOrderResponse reason)
{
    return NewResult<CResurrectionResponse>(reason);
}

std::shared_ptr<CCompleteStageResponse> CCompleteStageResponse::Fail(EOrderResponse reason, std::int32_t groupLv,
                                                                     std::int32_t stepLv)
{
    auto result = NewResult<CCompleteStageResponse>(reason);
    // The record has no group and step of its own here; they travel inside the end result, which
    // DungeonEndResult::Fail builds from them. PlayUpdateDungeon is not set, as a refused request
    // brings no new dungeon record.
    result->EndResultInfo = DungeonEndResult::Fail(groupLv, stepLv);
    return result;
}

std::shared_ptr<CCompleteStageResponse> CCompleteStageResponse::Victory(DungeonEndResult endResult,
                                                                        const UserDungeonData& playUpdateDungeon)
{
    // The same code as in FirstVictory, so the code alone does not say whether a further dungeon
    // was opened.
    auto result = NewResult<CCompleteStageResponse>(EOrderResponse::DUNGEON_COMPLETE_VICTORY);
    result->EndResultInfo = std::move(endResult);
    result->PlayUpdateDungeon = playUpdateDungeon;
    return result;
}

std::shared_ptr<CCompleteStageResponse> CCompleteStageResponse::FirstVictory(DungeonEndResult endResult,
                                                                             const UserDungeonData& playUpdateDungeon,
                                                                             const UserDungeonData& openDungeon)
{
    auto result = NewResult<CCompleteStageResponse>(EOrderResponse::DUNGEON_COMPLETE_VICTORY);
    result->EndResultInfo = std::move(endResult);
    result->PlayUpdateDungeon = playUpdateDungeon;
    // The one field that Victory does not set: the dungeon opened by this win, next to the updated
    // record of the one just played. A caller with nothing to open should use Victory.
    result->OpenDungeon = openDungeon;
    return result;
}

std::shared_ptr<CCompleteStageResponse> CCompleteStageResponse::Defeat(DungeonEndResult endResult,
                                                                       const UserDungeonData& playUpdateDungeon)
{
    // A stage that was played and lost, not a failed request: it has its own code and still brings
    // the end result and the updated dungeon record. Fail is for requests that were turned down.
    auto result = NewResult<CCompleteStageResponse>(EOrderResponse::DUNGEON_COMPLETE_DEFEAT);
    result->EndResultInfo = std::move(endResult);
    result->PlayUpdateDungeon = playUpdateDungeon;
    return result;
}

std::shared_ptr<CUserStageIdleResponse> CUserStageIdleResponse::Fail(EOrderResponse reason)
{
    return NewResult<CUserStageIdleResponse>(reason);
}

std::shared_ptr<CUserStageIdleResponse> CUserStageIdleResponse::Unlock(const UserStageIdleSimpleState& updateState)
{
    // Brings the normal idle state under a code of its own. SuccessAction and the items are not
    // set, since nothing was collected.
    auto result = NewResult<CUserStageIdleResponse>(EOrderResponse::STAGEIDLE_UNLOCK);
    result->updateNormalState = updateState;
    return result;
}

std::shared_ptr<CUserStageIdleResponse>
CUserStageIdleResponse::NormalSuccess(const UserStageIdleSimpleState& updateState, PureItemList resultItem)
{
    auto result = NewResult<CUserStageIdleResponse>(EOrderResponse::Success);
    // The three reward results share the code Success, so SuccessAction is what tells them apart.
    // It also says which state to read: the normal one here, the rapid one in the next two
    // functions.
    result->SuccessAction = EStageIdleAction::GetNormal;
    result->updateNormalState = updateState;
    result->ResultGetItems = std::move(resultItem);
    return result;
}

std::shared_ptr<CUserStageIdleResponse>
CUserStageIdleResponse::RapidAdsSuccess(const UserStageIdleRapidState& updateState, PureItemList resultItem)
{
    auto result = NewResult<CUserStageIdleResponse>(EOrderResponse::Success);
    result->SuccessAction = EStageIdleAction::GetRapidAdSuccess;
    // The rapid state has its own type and field, so updateNormalState is left unset and must not
    // be applied from this result.
    result->updateRapidState = updateState;
    result->ResultGetItems = std::move(resultItem);
    return result;
}

std::shared_ptr<CUserStageIdleResponse>
CUserStageIdleResponse::RapidConsumeSuccess(const UserStageIdleRapidState& updateState, PureItemList resultItem)
{
    auto result = NewResult<CUserStageIdleResponse>(EOrderResponse::Success);
    // Differs from RapidAdsSuccess in this action alone; keep the two in step when a field is
    // added.
    result->SuccessAction = EStageIdleAction::GetRapidConsume;
    result->updateRapidState = updateState;
    result->ResultGetItems = std::move(resultItem);
    return result;
}

std::shared_ptr<CChargeStaminaResponse> CChargeStaminaResponse::Fail(EOrderResponse reason)
{
    return NewResult<CChargeStaminaResponse>(reason);
}

std::shared_ptr<CChargeStaminaResponse> CChargeStaminaResponse::Success(const RawStaminaState& updatedState)
{
    // Uses the stamina code and not the general Success, so a listener that tests for Success
    // would miss it.
    auto result = NewResult<CChargeStaminaResponse>(EOrderResponse::STAMINACHARGE_SUCCESS);
    result->updateState = updatedState;
    return result;
}

}
