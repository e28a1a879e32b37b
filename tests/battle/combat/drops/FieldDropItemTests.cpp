/*
 * Drops items into the shooting range, steps the battle and checks how they pop out, wait, get
 * picked up and stay visible. Tables and tuning are written to the stage before Start, then Drop
 * creates an item through Logic and the test reads its state, position or renderer. An item that
 * has been taken shows up as an empty Ref, with its gain in the battle's cache.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/MeshRenderer.h"

namespace {

using EState = FieldDropItem::EState;

constexpr std::int32_t Orb = 1;

class Drops : public ShootingRange
{
protected:
    // Members of the orb's group, and of the default drop.
    void WriteMoves(const std::string& group, const std::string& defaultDrop = "")
    {
        // The text stops after a comma inside the "Exp" object, so group must hold at least one
        // member, with no comma at either end. An empty defaultDrop still gives a valid empty
        // object.
        battle.stage.Write(
            "tuning/ItemMoveConstants.json",
            R"({"m_itemMoveDatas": {"Exp": {"m_pickUp": {"m_deceleration": 50}, "m_pickUpDistance": 3, )" + group +
                R"(}}, "m_defaultDrop": {)" + defaultDrop + "}}");
    }

    engine::Ref<FieldDropItem> Drop(Vector3 position, std::int32_t item = Orb)
    {
        // The new item is taken from the back of the list, so nothing else may be dropped between
        // these two lines.
        Logic().CreateFieldDropItem(item, position, {});
        return Logic().FieldDropItemList.back();
    }
};

TEST_F(Drops, PopOutAwayFromThePlayerButNotIntoWalls)
{
    // The push travels 10² / (2 × 25) = 2 units, from 5 to nearly 7. The hop peaks at 4² / (2 ×
    // 20) = 0.4 after 0.2 s. The default drop has no sideways force, so the item at the wall rises
    // and lands on the same spot.
    WriteMoves(R"("m_drop": {"m_force": 10, "m_deceleration": 25, "m_aerialForce": 4, "m_gravity": 20})",
               R"("m_aerialForce": 4, "m_gravity": 20)");
    Start();
    const engine::Ref<FieldDropItem> free = Drop({0, 0, 5});
    const engine::Ref<FieldDropItem> atWall = Drop({0, 0, 18.5f});
    Step(13);
    EXPECT_GT(atWall->Position().y, 0.3f);
    Step(20);
    EXPECT_THAT(free->Position(), IsAt({0, 0, 6.9f}, 0.05f));
    EXPECT_THAT(atWall->Position(), IsAt({0, 0, 18.5f}));
    EXPECT_EQ(free->State(), EState::Wait);

    free->Pull();
    Step(60);
    EXPECT_FALSE(free);
    EXPECT_EQ(Logic().Cache().GetPlayerConsumeItem(Orb), 1);
}

TEST_F(Drops, WaitWhereTheyAreWhenNoMotionWouldEnd)
{
    // With neither a deceleration nor a gravity these motions would go on forever, so the item has
    // to skip them.
    WriteMoves(R"("m_drop": {"m_force": 10})", R"("m_aerialForce": 4)");
    Start();
    const engine::Ref<FieldDropItem> item = Drop({0, 0, 5});
    Step(3);
    EXPECT_EQ(item->State(), EState::Wait);
    EXPECT_THAT(item->Position(), IsAt({0, 0, 5}));
}

TEST_F(Drops, OnlyExperienceWaitsOutItsDelayAndAMissingPassiveStillCounts)
{
    // Equal ends of the range fix the delay at 1, so the orb outlasts the first 60 steps but not
    // the next 30.
    WriteMoves(R"("m_pickUpDelayRange": {"x": 1, "y": 1})");
    battle.stage.AddRowLike("InGameItemTable", 0,
                            {{"ID", "2"}, {"itemType", "InstantEffect"}, {"passiveID", "InstantEffect/Item/Lost"}});
    battle.stage.AddRowLike("InGameItemTable", 0, {{"ID", "3"}, {"pushKey", "Lost"}});
    Start();
    const engine::Ref<FieldDropItem> orb = Drop({0, 0, 2});
    Drop({0, 0, 2}, 2);
    const engine::Ref<FieldDropItem> inert = Drop({}, 3);
    inert->Pull();
    Step(60);
    EXPECT_EQ(orb->State(), EState::Wait);
    EXPECT_EQ(Logic().Cache().GetPlayerConsumeItem(2), 1);
    Step(30);
    EXPECT_FALSE(orb);
    EXPECT_EQ(Logic().Cache().Level(), 2);
    EXPECT_TRUE(inert);
    EXPECT_FAULTS("Lost에 대한 ItemMoveDataGroup이 없습니다.", "Lost");
}

TEST_F(Drops, AreShownUpToTheQualitysLimit)
{
    battle.stage.Write("templates/ExpOrb.json",
                       R"({"template": "Drops/Experience", "components": [{"FieldDropItem": {}}]})");
    battle.stage.Write("tuning/SettingConstants.json",
                       R"({"m_expQualityDatas": {"High": {"m_useCount": true, "m_showCount": 1}}})");
    battle.stage.SetCells("InGameItemTable", 0, {{"optimization", "True"}});
    Start();
    const auto isShown = [](const engine::Ref<FieldDropItem>& item) {
        return item->GetComponent<engine::MeshRenderer>()->IsEnabled();
    };
    const engine::Ref<FieldDropItem> first = Drop({0, 0, 1});
    const engine::Ref<FieldDropItem> second = Drop({0, 0, 3});
    EXPECT_TRUE(isShown(first));
    EXPECT_FALSE(isShown(second));
    // The hidden item is still picked up. The next drop can be shown because the first one has
    // given back the single place.
    battle.RunUntil([&] { return !second; });
    EXPECT_TRUE(isShown(Drop({0, 0, 10})));
    EXPECT_FALSE(isShown(Drop({0, 0, 10})));
}

}
