/*
 * Checks how a push value is drawn at random and which homing sections are accepted.
 */
#include "gamedesign/battle/combat/ProjectileData.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "kit/core/Well512.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

namespace {

TEST(Hit, ValuesAreDrawnAroundTheNominalOne)
{
    // Equal seeds give equal sequences, so the twin predicts a draw as long as both have drawn
    // equally often.
    CorvexSDK::Well512 dice(7);
    CorvexSDK::Well512 twin(7);
    Hit::PushInfo push;
    push.pushForce = 10;
    push.pushForceMin = 2;
    push.pushForceMax = 5;
    // The bounds are 10 - 2 = 8 and 10 + 5 = 15.
    EXPECT_EQ(push.PushValue(dice), twin.Next(8.f, 15.f));
    push.AerialValue(dice);
    twin.Next(0.f, 0.f);
    EXPECT_EQ(dice.Next(0.f, 1.f), twin.Next(0.f, 1.f)) << "also without a spread";
}

TEST(HomingProjectileData, SectionsDoNotOverlap)
{
    HomingProjectileData projectile;
    // (4, 8) begins inside (0, 5) and is refused with a fault; (5, 8) only touches its end and is
    // kept.
    for (const auto& [rangeMin, rangeMax] : {std::pair(0, 5), std::pair(4, 8), std::pair(5, 8)}) {
        projectile.addData.rangeMin = rangeMin;
        projectile.addData.rangeMax = rangeMax;
        projectile.AddSection();
    }
    ASSERT_EQ(projectile.sectionHomingDatas.size(), 2u);
    EXPECT_EQ(projectile.sectionHomingDatas[1].rangeMin, 5);
    EXPECT_FAULTS("범위가 겹칩니다");
}

}
