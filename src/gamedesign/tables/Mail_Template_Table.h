/*
 * Defines the row that gives a kind of system mail its title and description keys.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// Numbers follow the position, from None at 0 to Coupon at 10 and on; a new kind belongs at the
// end, or the later ones shift.
ENGINE_ENUM(EPostType, std::int32_t, "Tarnwick.EPostType", None, GM, GM1, GM2, Dev, Sorry, Maintenance, Update, Launch,
            Inapp, Coupon, EventMode, BattlePassReward, EventDailyQuestPointReward, EventDailyQuestReward,
            EndEventLuckyReward, EndEventShopReward, EndEventPointReward, EndEventStageStarReward, NicknameForceChange,
            BossChallengeSeasonReward, BossChallengeRoundReward, EndEventbilliardsReward, EventBattlePassReward);

}

// Texts of the system's mails.
struct Mail_Template_Table : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(Mail_Template_Table);

    Tarnwick::EPostType mailPostType{};
    std::string mail_Template_Ko;         // note of the authors
    std::string template_StringKey_Title; // text keys
    std::string template_StringKey_Desc;
};
ENGINE_RECORD(Mail_Template_Table);
