/*
 * Describes the stage orders, from entering a stage to ending it and claiming rewards. The enter,
 * complete, give-up and star orders name a stage by dungeon type, group and step, which
 * StageRequests.cpp looks up to get the row ID for the packet. The resurrection, continue and
 * check orders hold an id directly.
 */
#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "net/orders/IOrderData.h"
#include "net/orders/OrderActions.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/StageRecords.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick::Network::OrderSend {

struct CEnterStageRequest : OrderRecord<EOrderID::EnterStageRequest>
{
    // TryFindDungeon reads this member, groupLv and stepLv by name, so the three must be spelled
    // alike in the enter, complete and give-up orders.
    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    bool isAds = false;           // paid with a watched ad
    std::int32_t characterId = 0; // not sent
};

struct CResurrectionRequest : OrderRecord<EOrderID::ResurrectionRequest>
{
    std::int32_t DungeonID = 0;
};

struct CCompleteStageRequest : OrderRecord<EOrderID::CompleteStageRequest>
{
    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    // Narrowed to one byte in the packet, so it has to stay within 0 to 255.
    std::int32_t waveStep = 0;
    // False means defeat. Giving up has its own order, CGiveUpStageNoticeRequest.
    bool result = false; // true: victory
    std::int32_t resultGold = 0;
    std::int64_t playTimeTick = 0; // 100 ns
    std::vector<Shared::CMonsterKillInfo> monsterKillInfoList;
    std::vector<Shared::CModuleInfo> userOwnedModuleList;
    std::vector<Shared::CModuleInfo> userOwendCoreModuleList;
    std::string stageUniqueKey; // token of this try
    std::string stageHashCode;
    // Also sent as one byte, which holds a percentage from 0 to 100.
    std::int32_t countRemainHPPercent = 0;
    std::int32_t maxHitCount = 0;
    std::vector<Shared::CInGameItemInfo> consumedItemList;
    std::vector<Shared::CMonsterGroggyInfo> monsterGroggyInfoList;
    std::int64_t totalDamage = 0;
};

struct CGiveUpStageNoticeRequest : OrderRecord<EOrderID::GiveUpStageNoticeRequest>
{
    DungeonTable::DungeonType dungeonType{};
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
    std::int64_t playTimeTick = 0; // 100 ns
};

struct CStageStarRewardRequest : OrderRecord<EOrderID::StageStarRewardRequest>
{
    DungeonTable::DungeonType DungeonType{};
    // When set, the type, group and step are not read.
    bool isAll = false; // every reward there is
    std::int32_t groupLv = 0;
    std::int32_t stepLv = 0;
};

struct CUserStageIdleRequest : OrderRecord<EOrderID::StageIdleRequest>
{
    EStageIdleAction StageIdleAction{};
};

struct CChargeStaminaRequest : OrderRecord<EOrderID::ChargeStaminaRequest>
{
    EStaminaCharge ChargeAction{};
};

struct CCheckStageContinuableRequest : OrderRecord<EOrderID::CheckStageContinuable>
{
    std::int32_t StageID = 0;
    std::string UniqueToken;
};

// Has no result.
struct CReleaseUserStageTryRecordRequest : OrderRecord<EOrderID::ReleaseUserStageTryRecord>
{
};

struct CContinueStageRequest : OrderRecord<EOrderID::ContinueStageRequest>
{
    std::int32_t DungeonID = 0;
    // 16 bits wide, so it can count up to 32767.
    std::int16_t ContinueCount = 0;
};

}
