/*
 * Lets one request type carry any cheat, chosen by an ECheatType and a list of numbers. The
 * response has a CheatType of its own and separate lists for cores, equipment, stages and idle
 * data, which all start empty.
 */
#pragma once

#include "engine/Record.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/StagePackets.h"
#include "net/packets/StageRecords.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Shared {

// Values are written out and run from 0 to 40 without gaps. There is no None entry: a
// value-initialised ECheatType is 0, which is ChargeStamina.
ENGINE_ENUM(ECheatType, std::int32_t, "Tarnwick.Shared.ECheatType", ChargeStamina = 0, Stamina0 = 1, ChargeGold = 2,
            ChargeGem = 3, DeleteEquip = 4, OpenStage = 5, ChangeStageIdleTime = 6, AttendanceNextDay = 7,
            AccountExpUp = 8, QuestNextDay = 9, UnlockContents = 10, CheatEquip = 11, CheatCore = 12,
            CheatCountItem = 13, ShopProductSubDays = 14, GuideQuestStepChange = 15, GuideQuestFillCount = 16,
            ChargePassPoint = 17, SubscriptionTime = 18, ChargeEventDungeonCoin = 19, ZeroDailyEventDungeonCoin = 20,
            EventDungeonCoinSubDays = 21, ZeroItemKey = 22, ItemKeyUpdateTimeYesterday = 23,
            EventDungeonAdViewCoolTimeReset = 24, UserStateChange = 25, UserCreateTimeChange = 26, EventTimeChange = 27,
            RepeatPeriodProductExpireTimeChange = 28, ChargeResetCurrency = 29, CheatAllProfile = 30,
            ChangeBossChallengeScore = 31, MoveBossChallengeLeague = 32, CreateBossChallengeLeague = 33,
            FillBossChallengeLeagueDummy = 34, ChargeTrophy = 35, PurchaseCharacter = 36, ChargeMoney = 37,
            UpdateGuildExp = 38, UpdateGuildDailyExp = 39, ResetGuildUpdateTime = 40);

}

namespace Tarnwick::Packet::C2GSPacketData {

struct CCheatRequest
{
    Shared::ECheatType CheatType{};
    // Positional 64-bit values without names, so sender and handler must agree on their order and
    // count for each CheatType.
    std::vector<std::int64_t> CheatParams;
    bool IsReceivePost = false; // what the cheat grants goes to the mailbox
};
ENGINE_RECORD(CCheatRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CCheatResponse
{
    Shared::EErrorCode ErrorCode{};
    // Starts as ChargeStamina, so an unset field looks the same as a real stamina cheat.
    Shared::ECheatType CheatType{};
    std::vector<Shared::CCoreInfo> CoreInfoList;
    std::vector<EquipmentUid> EliminateEquipUIDList;
    std::vector<Shared::CStageInfo> OpenStageList;
    // The element type is itself a notice packet, reused here as a nested record.
    std::vector<CNotifyStageIdleInfo> StageIdleInfos;
};
ENGINE_RECORD(CCheatResponse);

}
