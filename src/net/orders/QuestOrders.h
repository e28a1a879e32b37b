/*
 * Declares the requests for attendance, quest and battle pass rewards as plain records, each tied
 * to its order kind by the template argument. IDs start at 0 and flags at false, so the sender has
 * to fill in what it asks for.
 */
#pragma once

#include "gamedesign/tables/QuestTable.h"
#include "net/orders/IOrderData.h"

#include <cstdint>
#include <memory>

namespace Tarnwick::Network::OrderSend {

struct CGetAttendanceRewardRequest : OrderRecord<EOrderID::DailyAttendanceRewardRequest>
{
    std::int32_t attendanceID = 0;
    bool isAds = false;
};

struct CQuestRewardRequest : OrderRecord<EOrderID::QuestRewardRequest>
{
    EQuestType TargetQuest{};
    std::int32_t TargetQuestID = 0;

    /* These factories set TargetQuest and TargetQuestID together, so the type cannot be forgotten. */
    static std::shared_ptr<CQuestRewardRequest> Daily(std::int32_t questID);
    static std::shared_ptr<CQuestRewardRequest> Weekly(std::int32_t questID);
    static std::shared_ptr<CQuestRewardRequest> Achievement(std::int32_t questID);
    static std::shared_ptr<CQuestRewardRequest> Guide(std::int32_t questID);
};

struct CBattlePassAdViewRequest : OrderRecord<EOrderID::BattlePassAdViewRequest>
{
    std::int32_t PassID = 0;
};

struct CBattlePassJumpStepRequest : OrderRecord<EOrderID::BattlePassJumpStepRequest>
{
    std::int32_t PassID = 0;
};

struct CBattlePassRewardRequest : OrderRecord<EOrderID::BattlePassRewardRequest>
{
    std::int32_t PassID = 0;
    bool IsBonusCase = false;
};

}
