#pragma once

#include "support/ManualClock.h"
#include "support/game/Belongings.h"
#include "support/game/GameResources.h"
#include "user/records/UserCacheInitData.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

#include <gtest/gtest.h>

#include <memory>

// A player's state over design tables that the test writes. The game day begins at 05:00.
class UserStateTest : public testing::Test
{
protected:
    UserStateTest() { Tarnwick::DateTimeHelper::RegisterNet(nullptr, engine::TimeSpan::FromHours(5)); }

    // After the tables and the server's notices are written.
    void Login()
    {
        resources.Assemble();
        user = Tarnwick::UserCache::Create(notices);
    }

    ManualClock clock;
    GameResources resources;
    Tarnwick::UserCacheInitData notices;
    std::shared_ptr<Tarnwick::UserCache> user;
};
