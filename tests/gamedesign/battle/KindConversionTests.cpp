/*
 * Checks the conversions between actor, hit, layer and surface kinds, and which values they refuse
 * by throwing.
 */
#include "engine/Error.h"
#include "gamedesign/battle/KindConversions.h"
#include "kit/util/ELayer.h"
#include "kit/util/FlagExtensions.h"

#include <gtest/gtest.h>

namespace {

TEST(KindConversions, WhomAnAttackHits)
{
    using namespace Script::Extension;
    using EHitActorTypeExtension::Override;
    using FlagExtensions::HasFlag;
    constexpr EHitActorType none{};
    // The second argument has to be contained in the first as a whole: Monster lacks a part of
    // All, while the empty mask is contained in Monster.
    EXPECT_TRUE(HasFlag(EHitActorType::All, EHitActorType::Monster));
    EXPECT_FALSE(HasFlag(EHitActorType::Monster, EHitActorType::All));
    EXPECT_TRUE(HasFlag(EHitActorType::Monster, none));

    EXPECT_EQ(EActorTypeExtensions::ToHitActorType(EActorType::Monster), EHitActorType::Monster);
    EXPECT_THROW(EActorTypeExtensions::ToHitActorType(EActorType::EOE), engine::Error);
    // Without a second mask or an actor the first mask stands. A Player narrows All to Monster,
    // but a second mask that is not empty wins over that.
    EXPECT_EQ(Override(EHitActorType::All, none, std::nullopt), EHitActorType::All);
    EXPECT_EQ(Override(EHitActorType::All, none, EActorType::Player), EHitActorType::Monster);
    EXPECT_EQ(Override(EHitActorType::All, EHitActorType::Player, EActorType::Player), EHitActorType::Player);

    EXPECT_EQ(EHitActorTypeExtension::ToLayerMask(none), 0u);
    EXPECT_EQ(EHitActorTypeExtension::ToLayerMask(EHitActorType::All),
              LayerMask(ELayer::PlayerHit, ELayer::MonsterHit));
    EXPECT_EQ(ESurfaceTypeExtensions::ConvertToType("Big"), ESurfaceType::Big);
    EXPECT_THROW(ESurfaceTypeExtensions::ConvertToType("EOE"), engine::Error);
}

}
