/*
 * Checks two combat records: the range that a push asks the dice for, and which ranges a homing
 * projectile accepts as sections.
 */
#include "battle/records/combat/ProjectileData.h"
#include "battle/records/combat/ReactionInfo.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/RecordingDice.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::Pair;

TEST(Hit, ValuesAreDrawnAroundTheNominalOne)
{
    const ManualClock clock;
    RecordingDice dice;
    Hit::PushInfo push;
    push.pushForce = 10;
    push.pushForceMin = 2;
    push.pushForceMax = 5;
    // The dice are asked for 10 - 2 = 8 up to 10 + 5 = 15, and the result is the lower end.
    EXPECT_EQ(push.PushValue(), 8);
    push.AerialValue();
    EXPECT_THAT(dice.rolls, ElementsAre(Pair(8, 15), Pair(0, 0))) << "also without a spread";
}

TEST(HomingProjectileData, SectionsDoNotOverlap)
{
    HomingProjectileData projectile;
    // 0 to 5 is kept, 4 to 8 overlaps it and is refused with a fault, and 5 to 8 only touches it
    // and is kept. Hence two sections, the second starting at 5.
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
