/*
 * Lets HUD tests work on real screens in a battle of the type given as Battle. Parts are looked up
 * by their path in a screen and then read, tapped or photographed, while the battle is stepped by
 * hand between the actions. The test starts the battle itself, and helpers that reach for the
 * player need that to have happened.
 */
#pragma once

#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/presentation/hud/MainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/render/Screen.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"
#include "support/game/battle/ShippedBattle.h"

// A battle, not yet started, with the real HUD and what the pause screen opens, and a player before it.
template <class Battle>
class HudBench : public testing::Test
{
protected:
    using EUIType = Tarnwick::UIManager::EUIType;

    HudBench()
    {
        // Comes first, so that warnings from setting up the screens count as well.
        FailOnWarnings();
        battle.UseRealScreens(
            {EUIType::MainUI, EUIType::PauseSettingUI, EUIType::DamageMeterUI, EUIType::SelectPopupUI});
    }

    Tarnwick::UI::MainUI& Hud() const { return battle.template Screen<Tarnwick::UI::MainUI>(EUIType::MainUI); }
    Tarnwick::UI::MainUIModel& Model() const { return *Hud().mainUIModel; }
    PlayerAI& AI() const { return battle.Player().PlayerAI(); }

    // By its path in the HUD, or in another screen.
    engine::SceneObject& Find(std::string_view path, EUIType screen = EUIType::MainUI) const
    {
        return PartOf(battle.template Screen<Tarnwick::UI::UIBase>(screen).Object(), path);
    }
    template <class Part>
    Part& Get(std::string_view path) const
    {
        // The object at the path must have such a part, as the result is dereferenced at once.
        return *Find(path).template GetComponent<Part>();
    }
    bool IsShown(std::string_view path) const { return Find(path).IsActiveInHierarchy(); }
    std::string Text(std::string_view path) const { return TextOf(Hud().Object(), path); }
    float Fill(std::string_view path) const { return Get<engine::Image>(path).FillAmount(); }
    void Tap(std::string_view path, EUIType screen = EUIType::MainUI) { player.Tap(Find(path, screen)); }

    // So many steps of a shipped battle, and on until no pick is open.
    void Play(int steps)
    {
        // The pause is checked on top of the count: if a pick opens in the last step, the loop
        // goes on until it is closed.
        for (int step = 0; step < steps || battle.Logic().IsPause(); ++step)
            battle.PlayStep();
    }
    void Hold(engine::EKey key, bool isDown)
    {
        // The event is only queued here; the step lets the battle read it.
        engine::Input::Queue(engine::KeyEvent{key, isDown});
        battle.Step();
    }
    void Look(std::string_view state, EUIType screen = EUIType::MainUI)
    {
        // The picture is taken before the check, so there is one to look at when the check finds
        // something.
        battle.TakePicture(PictureOf(screen, state));
        EXPECT_THAT(engine::CheckScreen(Find(".", screen)), testing::IsEmpty()) << state;
    }

    // Must stay above player, which is built from this battle's clock; members are made in the
    // order they are declared.
    Battle battle;
    TestPlayer player{battle.Clock()};
};
