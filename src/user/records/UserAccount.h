#pragma once

#include "engine/DateTime.h"

#include <cstdint>

namespace Tarnwick {

// Stamina as the server last sent it, before what has grown back since.
struct RawStaminaState
{
    std::int32_t LastValue = 0;
    engine::DateTime LastTime;
    engine::DateTime LastAdTime;
    std::int32_t LastAdTimeCount = 0; // charges on the game day of LastAdTime
    engine::DateTime LastGemTime;
    std::int32_t LastGemCount = 0; // charges on the game day of LastGemTime
};

// What the account has done in its lifetime.
struct EternalState
{
    std::int32_t CharacterID = 0;
    std::int32_t ResultedStageCnt = 0;
    std::int32_t VictoryCnt = 0;
    std::int32_t AttendanceCnt = 0;
    std::int32_t DidReview = 0;      // not 0: done
    std::int32_t ReviewCheckCnt = 0; // VictoryCnt when a review was last declined
    bool IsPurchased = false;
    bool IsFirstRewarded = false; // the reward of the first purchase was taken

    bool CheckReviewRequest() const { return DidReview == 0 && VictoryCnt - ReviewCheckCnt > 2; }
};

// Account settings that only a login brings.
struct NonUserState
{
    bool ExposedCouponEnter = false;
};

}
