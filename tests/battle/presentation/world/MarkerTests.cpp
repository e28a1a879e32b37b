/*
 * Markers at the edge of the screen point to monsters and objects that are out of sight. Those for
 * monsters are read from the UI's parts in use, those for plain scene objects by a search through
 * the scene roots. The tests place a target relative to the hero, ask for its marker and compare
 * the marker's place with the ray from the middle of the screen to the target. The fixture does
 * not start the battle, so a test has to call StartQuiet before it places anything.
 */
#include "battle/combat/shots/ProjectileDesc.h"
#include "battle/presentation/markers/IndicatorUI.h"
#include "battle/presentation/markers/ScreenIndicatorUI.h"
#include "battle/presentation/world/WorldBattle.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "gamedesign/battle/combat/ProjectileData.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "support/ScreenParts.h"

namespace {

using namespace Tarnwick::UI;
using testing::IsEmpty;

class Markers : public WorldBattle
{
protected:
    static constexpr std::string_view Icon = "icon_ingame_indicator_box";

    // Null when none is out.
    static ScreenIndicatorUI* ObjectMarker()
    {
        // The first marker found is returned, so this is only clear in meaning while a single
        // object marker is out.
        for (const engine::SceneObject* root : engine::SceneManager::Roots()) {
            if (auto* marker = root->GetComponentInChildren<ScreenIndicatorUI>())
                return marker;
        }
        return nullptr;
    }

    static engine::SceneObject& Part(const engine::Component& marker, std::string_view name)
    {
        return PartOf(marker.Object(), name);
    }

    engine::SceneObject& MakeTarget(engine::Vector3 offset)
    {
        engine::SceneObject& target = engine::SceneObject::Create("Target");
        target.GetTransform().SetPosition(battle.Player().MC().Position() + offset);
        return target;
    }
};

TEST_F(Markers, AMonstersLiesOnTheRayToItInBothShapesOfTheScreen)
{
    battle.StartQuiet();
    MonsterActor& grunt = Enter();
    UI().SetIndicator(grunt);
    // The grunt stands in view here, and a monster in view gets no marker.
    EXPECT_THAT(InUse<IndicatorUI>(), IsEmpty());

    for (const auto& [height, scale] : {std::pair{1440.0f, 1.0f}, {960.0f, 0.75f}}) {
        engine::Screen::SetWindow({720, height});
        battle.Step(2);
        const auto placeFor = [&](engine::Vector3 offset) {
            grunt.MC().SetPosition(battle.Player().MC().Position() + offset);
            // The marker is read without a step in between, so the request itself must already put
            // it in its new place.
            UI().SetIndicator(grunt);
            return Part(*InUse<IndicatorUI>().at(0), "m_iconRect").GetTransform().Position();
        };
        const engine::Vector3 left = placeFor({-30, 0, 5});
        const engine::Vector3 ray = ScreenPointOf(grunt) - engine::Vector3{360, height / 2, 0};
        // The point where the ray crosses the margin of 50 scaled pixels. With a height of 1440
        // and a slope of -0.5 that is 720 + (-0.5) * (50 - 360) = 875.
        EXPECT_THAT(left, IsAt(50 * scale, height / 2 + ray.y / ray.x * (50 * scale - 360)));
        // Straight ahead the upper margin counts instead: 1440 - 260 = 1180, or 960 - 195 = 765 on
        // the short screen.
        EXPECT_NEAR(placeFor({0, 0, 40}).y, height - 260 * scale, 0.1f);
    }
    UI().ReleaseIndicator(grunt.MonsterType());
    EXPECT_THAT(InUse<IndicatorUI>(), IsEmpty());
}

TEST_F(Markers, AnObjectsHidesWhileThatIsInSightOrEndsThen)
{
    battle.StartQuiet();
    engine::SceneObject& target = MakeTarget({40, 0, 0});
    UI().SetIndicator(target.GetTransform(), Icon, false);
    battle.Step(2);
    // Refers into the marker itself, so it must not be used after the CleanUp below.
    const engine::SceneObject& view = Part(*ObjectMarker(), "m_viewObj");
    EXPECT_TRUE(view.IsActive());
    // The same margin of 50 on the right: 720 - 50 = 670.
    EXPECT_NEAR(view.GetTransform().Position().x, 670, 0.1f);
    UI().SetVisible(false);
    EXPECT_FALSE(view.IsActiveInHierarchy());
    UI().SetVisible(true);
    EXPECT_TRUE(view.IsActiveInHierarchy());
    target.GetTransform().SetPosition(battle.Player().MC().Position());
    battle.Step();
    EXPECT_FALSE(view.IsActive());
    UI().CleanUp();
    EXPECT_EQ(ObjectMarker(), nullptr);

    // The target now stands at the hero, in sight. With true the marker ends in that case, whereas
    // the one above, set with false, only hid its view.
    UI().SetIndicator(target.GetTransform(), Icon, true);
    battle.Step(2);
    EXPECT_EQ(ObjectMarker(), nullptr);
}

TEST_F(Markers, ShotsAskForTheirs)
{
    battle.StartQuiet();
    NormalProjectileData data;
    data.duration = 1;
    data.positionOffset.x = 40;
    data.useScreenIndicator = true;
    data.screenIndicatorIcon = Icon;
    const ReactionInfo reaction;
    battle.Logic().CreateProjectile({.caster = &battle.Player(), .projectileData = &data, .reactionInfo = &reaction});
    battle.Step(3);
    ASSERT_NE(ObjectMarker(), nullptr);
    EXPECT_TRUE(Part(*ObjectMarker(), "m_viewObj").IsActive());
    // The request carried pointers to data and reaction, which are locals of this test, while the
    // battle belongs to the fixture and outlives them. It is left while both still exist.
    battle.Leave();
}

TEST_F(Markers, ARecycledObjectKeepsItsForThreeSecondsAtAnyFrameRate)
{
    battle.StartQuiet();
    for (const int rate : {30, 144}) {
        engine::SceneObject& target = MakeTarget({40, 0, 0});
        UI().SetIndicator(target.GetTransform(), Icon, false);
        // Off and on again, as when an object is recycled and reused; being active again must not
        // keep the marker.
        target.SetActive(false);
        target.SetActive(true);
        int frames = 0;
        // Counts frames until the marker is gone: about 90 at 30 frames a second and 432 at 144.
        // The cap of 1000 ends the loop if it never goes.
        for (; ObjectMarker() != nullptr && frames < 1000; ++frames)
            battle.RunFrame(1.0 / rate);
        EXPECT_NEAR(1.0 * frames / rate, 3, 0.06) << rate;
    }
}

TEST_F(Markers, AMonstersKeepsClearOfTheButtonsOnTheRightEdge)
{
    battle.StartQuiet();
    MonsterActor& grunt = Enter();
    UI().SetIndicator(grunt);
    const auto pointAt = [&](engine::Vector3 offset) -> const IndicatorUI& {
        grunt.MC().SetPosition(battle.Player().MC().Position() + offset);
        UI().SetIndicator(grunt);
        return *InUse<IndicatorUI>().at(0);
    };
    const auto placeOf = [](const IndicatorUI& marker, std::string_view part) {
        return Part(marker, part).GetTransform().Position();
    };
    // In degrees, from the direction in which the monster is.
    const auto turnOf = [&grunt](const IndicatorUI& marker) {
        const engine::Vector3 arrow = Part(marker, "m_backgroundImage").GetTransform().Right();
        const engine::Vector3 ray = ScreenPointOf(grunt);
        const engine::Vector2 center = engine::Screen::Size() / 2;
        // The difference is not brought back into the range of half a turn, so directions close to
        // straight left could read as nearly 360 degrees.
        return (std::atan2(arrow.y, arrow.x) - std::atan2(ray.y - center.y, ray.x - center.x)) *
               engine::RadiansToDegrees;
    };

    const IndicatorUI& marker = pointAt({30, 0, 5});
    // A place on the right edge above the buttons. Its x is the reference for the next case, so it
    // is copied before the marker moves.
    const engine::Vector3 free = placeOf(marker, "m_iconRect");
    EXPECT_GT(free.y, engine::Screen::Size().y / 2);
    EXPECT_NEAR(turnOf(marker), 0, 0.1f);

    pointAt({12, 0, -14});
    // The ray would cross the edge beside the buttons, so the icon keeps its x but is lifted to
    // the height of m_topPoint. The arrow no longer lies on the ray then and is turned by 45
    // degrees.
    EXPECT_THAT(placeOf(marker, "m_iconRect"), IsAt(free.x, placeOf(marker, "m_topPoint").y));
    EXPECT_NEAR(turnOf(marker), -45, 0.1f);

    pointAt({-12, 0, -14});
    // The mirrored direction on the left: nothing is in the way there, so the icon may go below
    // m_topPoint and the arrow stays on the ray.
    EXPECT_LT(placeOf(marker, "m_iconRect").y, placeOf(marker, "m_topPoint").y);
    EXPECT_NEAR(turnOf(marker), 0, 0.1f);
}

}
