/*
 * Holds the results of the stage, idle reward and stamina orders. Each record names its own order
 * first in the arguments of ResultRecord and then the orders that it answers; a record that names
 * no second one answers no request. Most of the answers carry a ResponseCode, and the fields
 * beside it have meaning only as far as the chosen outcome fills them. Where static factories are
 * declared, there is one per outcome, and their arguments show which fields belong together.
 */
#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/DungeonTable.h"
#include "net/orders/OrderActions.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/DungeonEndResult.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserAccount.h"
#include "user/records/UserItems.h"
#include "user/records/UserStages.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

// The value holds for lastTime only, so the two must be read and replaced together.
struct CUserOftenStamina : ResultRecord<EOrderID::OftenStamina>
{
    engine::DateTime lastTime;
    std::int32_t lastValue = 0; // at lastTime
};

// The maps stand in the order that StageMaps in PacketConvert.h gives for its array: main is index
// 0 and candy drop is index 5.
struct CUserOftenStageInfo : ResultRecord<EOrderID::OftenStageInfo>
{
    DungeonMap mainData;
    DungeonMap hardModeData;
    DungeonMap eventStageData;
    DungeonMap goldRushData;
    DungeonMap defenceData;
    DungeonMap candyDropData;
};

struct CEnterStageResponse : ResultRecord<EOrderID::EnterStageResponse, EOrderID::EnterStageRequest>
{
    // The braces give the enumerator of value 0; without them the code would be indeterminate
    // until a factory or caller sets it.
    EOrderResponse ResponseCode{};
    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    // Neither factory takes the character or the guild's level as an argument, unlike the stage's
    // levels, the equips and the cores.
    std::int32_t characterID = 0;
    std::int32_t characterLevel = 0;
    std::int32_t guildLevel = 0;
    std::vector<UserItemEquipData> equips;
    std::vector<UserCoreData> cores;

    // Built anew at each call, so it follows later changes of the two fields: group 3 and step 7
    // give {3, 7}. The dungeonType is not part of the key.
    DungeonKey DungeonLv() const { return {groupLv, stepLv}; }
    // Takes the levels too, so that a refusal can still name the stage that was asked for.
    static std::shared_ptr<CEnterStageResponse> Fail(EOrderResponse reason, std::int32_t groupLv, std::int32_t stepLv);
    // Takes both lists by value: a caller that is done with its own can move them in.
    static std::shared_ptr<CEnterStageResponse> Success(std::int32_t groupLv, std::int32_t stepLv,
                                                        std::vector<UserItemEquipData> equips,
                                                        std::vector<UserCoreData> cores);
};

struct CResurrectionResponse : ResultRecord<EOrderID::ResurrectionResponse, EOrderID::ResurrectionRequest>
{
    EOrderResponse ResponseCode{};

    static std::shared_ptr<CResurrectionResponse> Success();
    static std::shared_ptr<CResurrectionResponse> Fail(EOrderResponse reason);
};

// A victory or a defeat.
struct CCompleteStageResponse
    : ResultRecord<EOrderID::CompleteStageResponse, EOrderID::CompleteStageRequest, EOrderID::GiveUpStageNoticeRequest>
{
    // This record answers a give-up notice as well as a completed stage. The notice has a second
    // possible answer in CGiveUpStageNoticeResponse, so code that waits for it must expect either
    // type.
    EOrderResponse ResponseCode{};
    DungeonEndResult EndResultInfo;
    // Goes with PlayUpdateDungeon as in the pair that FromStageInfo returns: a type, and a record
    // that can be missing.
    DungeonTable::DungeonType PlayUpdateDungeonType{};
    // The played stage's new state; none if it has not been played since its event began anew.
    std::optional<UserDungeonData> PlayUpdateDungeon;
    // Only FirstVictory has an argument for it, so test it before use.
    std::optional<UserDungeonData> OpenDungeon; // that the victory opened

    static std::shared_ptr<CCompleteStageResponse> Fail(EOrderResponse reason, std::int32_t groupLv,
                                                        std::int32_t stepLv);
    static std::shared_ptr<CCompleteStageResponse> Victory(DungeonEndResult endResult,
                                                           const UserDungeonData& playUpdateDungeon);
    static std::shared_ptr<CCompleteStageResponse> FirstVictory(DungeonEndResult endResult,
                                                                const UserDungeonData& playUpdateDungeon,
                                                                const UserDungeonData& openDungeon);
    // Has the same parameters as Victory. A call to the wrong one of the two compiles, so the
    // choice of factory alone carries the outcome.
    static std::shared_ptr<CCompleteStageResponse> Defeat(DungeonEndResult endResult,
                                                          const UserDungeonData& playUpdateDungeon);
};

// Its arrival is the whole answer.
struct CGiveUpStageNoticeResponse
    : ResultRecord<EOrderID::GiveUpStageNoticeResponse, EOrderID::GiveUpStageNoticeRequest>
{
};

struct CStageStarRewardResponse : ResultRecord<EOrderID::StageStarRewardResponse, EOrderID::StageStarRewardRequest>
{
    EOrderResponse ResponseCode{};
    bool IsAll = false;
    PureItemList ResultItems;
};

// One record serves several idle actions. SuccessAction tells which one took place, and with it
// which of the two optional states to look at.
struct CUserStageIdleResponse : ResultRecord<EOrderID::StageIdleResponse, EOrderID::StageIdleRequest>
{
    EOrderResponse ResponseCode{};
    EStageIdleAction SuccessAction{};
    // Unlock and NormalSuccess take this state, the two rapid factories take the other one. Test
    // before use, as Fail takes neither.
    std::optional<UserStageIdleSimpleState> updateNormalState;
    std::optional<UserStageIdleRapidState> updateRapidState;
    PureItemList ResultGetItems;

    // The state that the server pushes by itself answers nothing.
    bool CheckMatchedOrder(EOrderID order) const override
    {
        // The action is tested first: otherwise a push that comes in while a StageIdleRequest is
        // waiting would pass for its answer. For other actions the base alone decides.
        return SuccessAction != EStageIdleAction::OftenStageIdle && ResultRecord::CheckMatchedOrder(order);
    }
    static std::shared_ptr<CUserStageIdleResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CUserStageIdleResponse> Unlock(const UserStageIdleSimpleState& updateState);
    static std::shared_ptr<CUserStageIdleResponse> NormalSuccess(const UserStageIdleSimpleState& updateState,
                                                                 PureItemList resultItem);
    // Has the same parameters as RapidConsumeSuccess, so the compiler does not notice a mix-up of
    // the two.
    static std::shared_ptr<CUserStageIdleResponse> RapidAdsSuccess(const UserStageIdleRapidState& updateState,
                                                                   PureItemList resultItem);
    static std::shared_ptr<CUserStageIdleResponse> RapidConsumeSuccess(const UserStageIdleRapidState& updateState,
                                                                       PureItemList resultItem);
};

// Names the same request as CUserStageIdleResponse: a StageIdleRequest can be answered by either
// record.
struct CRefreshStageIdle : ResultRecord<EOrderID::RefreshStageIdle, EOrderID::StageIdleRequest>
{
    EOrderResponse ResponseCode{};
    bool IsOpenCase = false; // false: a refresh of the open screen
    PureItemList ExpectedRewards;
};

struct CChargeStaminaResponse : ResultRecord<EOrderID::ChargeStaminaResponse, EOrderID::ChargeStaminaRequest>
{
    EOrderResponse ResponseCode{};
    // Fail takes no state, so read this only after a success.
    RawStaminaState updateState;

    static std::shared_ptr<CChargeStaminaResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CChargeStaminaResponse> Success(const RawStaminaState& updatedState);
};

// Request and answer share one order ID here, so the ID alone does not tell the direction.
struct CCheckStageContinuableResponse : ResultRecord<EOrderID::CheckStageContinuable, EOrderID::CheckStageContinuable>
{
    EOrderResponse ResponseCode{};
};

struct CContinueStageResponse : ResultRecord<EOrderID::ContinueStageResponse, EOrderID::ContinueStageRequest>
{
    EOrderResponse ResponseCode{};
};

}
