/*
 * Health bars over actors are followed from the first change of health to their release. Wound
 * sets a share of the full health, asks for the bar and lets two steps pass so that the bar has
 * caught up; FillOf then reads its first slider. Bars are found through their owner, but the tests
 * also keep a pointer to a bar to see what becomes of it once the owner no longer has it.
 */
#include "battle/combat/hits/FunctionContext.h"
#include "battle/presentation/world/DuplicatedSliderUI.h"
#include "battle/presentation/world/HPUI.h"
#include "battle/presentation/world/WorldBattle.h"
#include "engine/ui/Slider.h"
#include "services/store/SettingData.h"
#include "support/ScreenParts.h"

namespace {

using namespace Tarnwick::UI;
using testing::IsEmpty;
using testing::SizeIs;

class HPBars : public WorldBattle
{
protected:
    HPBars() { battle.StartQuiet(); }

    // Until the bar shows it.
    void Wound(Actor& actor, float share) const
    {
        // The cast cuts off fractions, so the checks allow 0.01: a quarter of 150 becomes 37, and
        // the bar shows 0.247.
        actor.Status().SetHP(static_cast<std::int32_t>(static_cast<float>(actor.Status().MaxHP()) * share));
        UI().SetHPUI(actor);
        Pass(2);
    }

    static float FillOf(const HPUI* bar) { return bar->GetComponentInChildren<engine::Slider>()->Value(); }
};

TEST_F(HPBars, ComeWithTheFirstChangeAndOutlastTheirOwnerForAMoment)
{
    MonsterActor& grunt = Enter();
    EXPECT_FALSE(UI().CheckOwnedHPUI(grunt));
    Wound(grunt, 0.25f);
    HPUI* bar = UI().FindHPUI(grunt);
    ASSERT_NE(bar, nullptr);
    EXPECT_NEAR(FillOf(bar), 0.25f, 0.01f);
    EXPECT_THAT(bar->GetTransform().Position() - ScreenPointOf(grunt), IsAt(0, 0));

    UI().OnDead(grunt);
    Wound(grunt, 0);
    EXPECT_EQ(FillOf(bar), 0);
    Recycle(grunt);
    // The spawn must return the same object, since the question is whether a new life inherits the
    // bar of the old one. It must not, while the old bar stays visible for 40 more passes and goes
    // on the next.
    ASSERT_EQ(&battle.Spawn(SampleBattle::Grunt, {}), &grunt);
    EXPECT_FALSE(UI().CheckOwnedHPUI(grunt));
    Pass(40);
    EXPECT_TRUE(bar->Visible());
    Pass();
    EXPECT_FALSE(bar->Visible());
}

TEST_F(HPBars, RiseWithAHealAndWithStolenLife)
{
    MonsterActor& grunt = Enter();
    Wound(grunt, 0.25f);
    const HPUI* bar = UI().FindHPUI(grunt);
    FunctionContext healed = FunctionContext::Begin(false, true);
    healed.value = grunt.Status().MaxHP() / 4;
    // Nobody calls SetHPUI from here on, so the heal and the bite have to refresh the bar
    // themselves. Each adds a quarter of the full health, from 0.25 to 0.5 and then to 0.75.
    grunt.OnHeal(nullptr, healed);
    Pass(2);
    EXPECT_NEAR(FillOf(bar), 0.5f, 0.01f);

    FunctionContext bite = FunctionContext::Begin(true, true);
    bite.vamp = grunt.Status().MaxHP() / 4;
    grunt.OnAttack(battle.Player(), bite);
    Pass(2);
    EXPECT_NEAR(FillOf(bar), 0.75f, 0.01f);
}

TEST_F(HPBars, EndWhenTheOwnerLeavesTheScreenOrTheBattleAndNeverServeTwo)
{
    MonsterActor& first = Enter();
    MonsterActor& second = Enter(SampleBattle::Grunt, {1, 0, -2});
    Wound(first, 0.5f);
    const HPUI* bar = UI().FindHPUI(first);
    first.MC().SetPosition({500, 0, 0});
    Pass();
    Wound(second, 0.75f); // in the step in which the first bar ends
    EXPECT_FALSE(bar->Visible());
    EXPECT_FALSE(UI().CheckOwnedHPUI(first));
    ASSERT_THAT(InUse<HPUI>(), SizeIs(1));
    // The bar that is just ending must not be handed to the second owner in the same step, or it
    // would be released under its new owner.
    EXPECT_NE(UI().FindHPUI(second), bar);

    bar = UI().FindHPUI(second);
    // A recycled owner that was not reported dead loses its bar at once, without the delay shown
    // above.
    Recycle(second);
    EXPECT_FALSE(bar->Visible());
}

TEST_F(HPBars, BossesGoToTheHudAndSwitchingOffOneKindReleasesAll)
{
    MonsterActor& boss = Enter(SampleBattle::Boss, {2, 0, 2});
    MonsterActor& grunt = Enter();
    const int refreshes = battle.Hud().Count("SetBossHP");
    // Wound asks once more before a step passes, and the two requests together may refresh the HUD
    // only once. A boss gets no bar in the world.
    UI().SetHPUI(boss);
    Wound(boss, 0.5f);
    EXPECT_EQ(battle.Hud().Count("SetBossHP"), refreshes + 1);
    EXPECT_THAT(InUse<HPUI>(), IsEmpty());

    Wound(grunt, 0.5f);
    Wound(battle.Player(), 0.5f);
    // Only the normal kind is switched off, but the hero's bar is released as well. The hero gets
    // a new one with the next change, the grunt does not.
    GameLogicHandler::SettingData().IsActiveNormalHPUI = false;
    UI().OnChangeSetting();
    EXPECT_THAT(InUse<HPUI>(), IsEmpty());
    Wound(grunt, 0.4f);
    Wound(battle.Player(), 0.4f);
    EXPECT_FALSE(UI().CheckOwnedHPUI(grunt));
    EXPECT_TRUE(UI().CheckOwnedHPUI(battle.Player()));
}

TEST_F(HPBars, TheHerosTrailingBarCatchesUpAfterItsInterval)
{
    Enter();
    Wound(battle.Player(), 1);
    const auto& gauge = *UI().FindHPUI(battle.Player())->GetComponentInChildren<DuplicatedSliderUI>();
    EXPECT_EQ(gauge.SliderFollow()->Value(), 0);
    // With the two passes in Wound this makes 80, the time the trailing bar needs to catch up.
    Pass(78);
    EXPECT_EQ(gauge.SliderFollow()->Value(), 1);

    Wound(battle.Player(), 0.5f);
    // Up to pass 58 the trailing bar has not moved, at 69 it is about halfway between 1 and 0.5,
    // and at 80 it has exactly the value of the front bar.
    Pass(56);
    EXPECT_NEAR(gauge.OriginValue(), 0.5f, 0.01f);
    EXPECT_EQ(gauge.SliderFollow()->Value(), 1);
    Pass(11);
    EXPECT_NEAR(gauge.SliderFollow()->Value(), 0.75f, 0.05f);
    Pass(11);
    EXPECT_EQ(gauge.SliderFollow()->Value(), gauge.OriginValue());
}

// Uses WorldBattle directly, because HPBars starts the battle in its constructor and the table and
// the layout have to be changed before that.
TEST_F(WorldBattle, ABarShowsTheShieldWhileThereIsOneAndTheEndurance)
{
    battle.stage.SetCells("DefaultStatusTable", 0, {{"maxShield", "200"}, {"endurability", "100"}});
    // Takes out the empty binding of m_groggySlider and puts a meter of that name into the staged
    // layout, so that the endurance has something to show on.
    battle.stage.Replace("ui/battle/world/PlayerHPUI.json", R"(, "m_groggySlider": "")", "");
    battle.stage.Replace("ui/battle/world/PlayerHPUI.json", R"({"ShieldMeter")",
                         R"({"Meter": "m_groggySlider"}, {"ShieldMeter")");
    battle.StartQuiet();
    Enter();
    Actor& hero = battle.Player();
    const auto gauge = [&](std::string_view name) -> const engine::Slider& {
        return *PartOf(UI().FindHPUI(hero)->Object(), name).GetComponent<engine::Slider>();
    };

    hero.Status().SetShield(50);
    hero.TryGroggyHit({.groggyPoint = 40}, nullptr);
    Pass(2);
    EXPECT_TRUE(gauge("m_shieldSlider").Object().IsActive());
    // 50 of 200 shield points give 0.25; 40 of 100 points of endurance are used up, which leaves
    // 0.6.
    EXPECT_FLOAT_EQ(gauge("m_shieldSlider").Value(), 0.25f);
    EXPECT_FLOAT_EQ(gauge("m_groggySlider").Value(), 0.6f);

    hero.Status().SetShield(0);
    UI().SetHPUI(hero);
    Pass(2);
    // Without a shield the slider is hidden, not shown empty.
    EXPECT_FALSE(gauge("m_shieldSlider").Object().IsActive());
}

}
