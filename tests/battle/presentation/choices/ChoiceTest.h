/*
 * Gives the tests of the choice screens a battle, a player who taps and presses keys, and short
 * ways to find, read and check parts of a screen. Launch starts a match and hides the screens that
 * came up merely by being asked for; Begin goes on from there until no pick is open. A test calls
 * one of the two before it looks at a screen.
 */
#pragma once

#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/ui/CheckScreen.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"
#include "support/game/battle/ShippedBattle.h"

#include <gmock/gmock.h>

// A shipped battle with the real screens, played by hand.
struct ChoiceTest : testing::Test
{
    using EUIType = Tarnwick::UIManager::EUIType;

    ChoiceTest()
    {
        battle.UseRealScreens({EUIType::MainUI, EUIType::EntityUI, EUIType::ModuleRequestUI, EUIType::InGameResultUI,
                               EUIType::InGameEndResult, EUIType::TutorialUI, EUIType::TooltipPopupUI,
                               EUIType::DamageMeterUI, EUIType::LobbyEquipDisplayPopupUI,
                               EUIType::PackageItemDisplayPopupUI});
        FailOnWarnings();
    }

    void Launch(const ShippedBattle::Match& match)
    {
        battle.Begin(match);
        for (const EUIType type : {EUIType::TutorialUI, EUIType::TooltipPopupUI, EUIType::DamageMeterUI,
                                   EUIType::LobbyEquipDisplayPopupUI, EUIType::PackageItemDisplayPopupUI})
            Root(type).SetActive(false); // asking for a screen makes it, shown
    }
    // On into the first wave, past the pick that precedes it.
    void Begin(std::int32_t stageID = 10101)
    {
        Launch({.stageID = stageID});
        battle.Step(200);
        // Return takes a pick, and the 60 steps let the screen close or the next pick open before
        // the loop asks again.
        while (Root(EUIType::ModuleRequestUI).IsActive()) {
            player.Press(engine::EKey::Return);
            battle.Step(60);
        }
    }

    engine::SceneObject& Root(EUIType type) const { return battle.Screen<Tarnwick::UI::UIBase>(type).Object(); }
    engine::SceneObject& Part(EUIType type, std::string_view path) const { return PartOf(Root(type), path); }
    bool Shows(EUIType type, std::string_view path) const { return IsShown(Root(type), path); }
    std::string TextOf(EUIType type, std::string_view path) const { return ::TextOf(Root(type), path); }
    void Tap(EUIType type, std::string_view path) { player.Tap(Part(type, path)); }
    void Look(const engine::SceneObject& screen, std::string_view state)
    {
        // The picture is named by the screen that the object belongs to, so a mere part such as
        // m_resurrectionUI is filed under its whole screen.
        battle.TakePicture(
            PictureOf(screen.GetComponentInParent<Tarnwick::UI::UIBase>(engine::ESearch::All)->UIType(), state));
        // An empty list of findings is a pass. The state is printed on failure, as one test may
        // look several times.
        EXPECT_THAT(engine::CheckScreen(screen), testing::IsEmpty()) << state;
    }

    ShippedBattle battle;
    // Has to stand below battle, whose clock it takes: members are built in the order of their
    // declaration.
    TestPlayer player{battle.Clock()};
};
