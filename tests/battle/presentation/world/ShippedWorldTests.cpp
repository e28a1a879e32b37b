/*
 * Plays battles with the shipped content and the real world UI, and checks what that UI shows over
 * the actors. The fixture turns warnings into failures and asks for the real EntityUI before a
 * battle begins. The tests then play until damage numbers appear, and either put elements on the
 * screen by hand or provoke them through the actors. What a number says is read back from the
 * labels of the elements in use.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/core/UIObject.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/world/EntityUI.h"
#include "battle/presentation/world/FeedbackIconUI.h"
#include "battle/presentation/world/SpeechBubbleDesc.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/ModuleTable.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

namespace {

using namespace Tarnwick::UI;
using EUIType = Tarnwick::UIManager::EUIType;

class ShippedWorld : public testing::Test
{
protected:
    ShippedWorld()
    {
        FailOnWarnings();
        battle.UseRealScreens({EUIType::EntityUI});
    }

    EntityUI& UI() const { return battle.Screen<EntityUI>(EUIType::EntityUI); }

    void PlayToTheFirstHit()
    {
        battle.Begin({.usesPad = false});
        while (UI().DamageFontUICurCnt() == 0)
            battle.PlayStep();
    }

    // Gives the text of the first number in use after the action, or an empty string if there is
    // none. Since older numbers are ended first, a text that comes back belongs to the action.
    std::string TextShownBy(const std::function<void()>& action) const
    {
        UI().OnChangeSetting(); // ends the numbers that are out
        action();
        for (const DamageFontUI* number : UI().Object().GetComponentsInChildren<DamageFontUI>()) {
            if (number->IsUsing())
                return number->GetComponentInChildren<engine::Label>()->Text();
        }
        return {};
    }

    ShippedBattle battle;
};

TEST_F(ShippedWorld, ABattleRepeatsItselfAndLeavesNothingBehind)
{
    const ShippedBattle::Outcome first = battle.Play({});
    // Both plays get the same description, so a different hash means that something of the first
    // battle lived on into the second.
    EXPECT_EQ(battle.Play({}).hash, first.hash);
    // The original of the monsters' markers.
    EXPECT_THAT(UI().Object().GetComponentsInChildren<UIObject>(engine::ESearch::All), testing::SizeIs(1));
}

TEST_F(ShippedWorld, ShowsEveryKindOfElementAndTakesNoTouches)
{
    battle.Begin({.usesPad = false});
    while (UI().DamageFontUICurCnt() < 4)
        battle.PlayStep();
    Actor& hero = battle.Player();
    UI().SetHPUI(hero);
    UI().SetDamageUI(hero, 25, "Recover");
    // Index 1 is the second row of the group, so level 2. The marks checked below follow from it:
    // the second is full, the third is there but not full, and there is no fourth.
    UI().ActivateFeedbackIcon_Module(hero, *ModuleTable::FindGroup(501)[1]);
    MonsterActor& speaker = *battle.Logic().ActiveMonsterList.back();
    UI().SetSpeechBubbleUI({.message = "[SPEECH_STAGE_BOSS_TEXT]", .target = speaker, .offset = {0, 2}});
    UI().SetDamageUI(speaker, "Block");
    UI().SetDamageUI(*battle.Logic().ActiveMonsterList.front(), 248, "Critical");
    engine::SceneObject& farAway = engine::SceneObject::Create("Far away");
    farAway.GetTransform().SetPosition({-40, 0, -3});
    UI().SetIndicator(farAway.GetTransform(), "icon_ingame_indicator_box_supply", false);
    battle.Step(20);
    battle.TakePicture("EntityUI/all-elements");

    const engine::Ref<FeedbackIconUI> icon = UI().GetComponentInChildren<FeedbackIconUI>();
    ASSERT_TRUE(icon);
    const auto isShown = [&icon](std::string_view mark) { return IsShown(icon->Object(), mark); };
    EXPECT_TRUE(isShown("2/Full") && isShown("3") && !isShown("3/Full") && !isShown("4"));
    // Probes the column at x = 360 every 10 units, from 0 to 1270. With all the elements still
    // out, none of them may be found as the target of a touch.
    for (float y = 0; y < 1280; y += 10)
        EXPECT_EQ(engine::Canvas::FindAt({360, y}), nullptr);
    // Sixty steps of 0.0166 are just under one second. Only the UI moves on here, not the battle,
    // and by then the icon must be gone, which empties the reference.
    for (int step = 0; step < 60; ++step)
        UI().CustomUpdate(0.0166f);
    EXPECT_FALSE(icon);
}

TEST_F(ShippedWorld, HitsOnAGroggyMonsterShowTheCombo)
{
    PlayToTheFirstHit();
    MonsterActor& brute = battle.Spawn(102, battle.Player().MC().Position() + engine::Vector3{0, 0, 3});
    while (!brute.CanTarget())
        battle.PlayStep();
    // The blows differ in the critical flag alone, so each change of the text comes from that
    // flag, the combo count or the monster's state.
    const auto hit = [&](bool isCritical) {
        return TextShownBy([&] { UI().SetDamageUI(brute, FunctionContext{.value = 70, .critical = isCritical}); });
    };

    // A combo of 3 is not enough for the suffix: the first hit still reads 70. It takes the groggy
    // hit as well, and clearing the count removes the suffix again without any change to the
    // monster.
    battle.Logic().Cache().IncreaseComboCount(3);
    EXPECT_EQ(hit(false), "70");
    brute.TryGroggyHit({.groggyPoint = 1000}, nullptr);
    EXPECT_EQ(hit(false), "70 x3");
    EXPECT_EQ(hit(true), "70! x3");
    battle.Logic().Cache().ClearComboCount();
    EXPECT_EQ(hit(false), "70");
}

TEST_F(ShippedWorld, WhatProtectsTheHeroSaysSo)
{
    PlayToTheFirstHit();
    Actor& hero = battle.Player();
    hero.AppendPassive(&hero, "Buff/Modules/LastStand", true);
    EXPECT_EQ(TextShownBy([&] { UI().SetDamageUI(hero, hero.NarrowEscapeFontKey()); }), "Close call!");
    hero.AppendPassive(&hero, "Buff/Hero/Braced", true);
    EXPECT_EQ(TextShownBy([&] { hero.ShowDamageImmuneText(); }), "Block");
    // Here adding the passive must show the text by itself, whereas the two checks above ask for
    // the text after the passive was added.
    EXPECT_EQ(TextShownBy([&] { hero.AppendPassive(&hero, "Buff/Hero/Sheltered", true); }), "Invincible");
}

}
