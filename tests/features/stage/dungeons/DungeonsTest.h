/*
 * Gives the dungeon tests a player, a lobby and a clock they can move. The constructor prepares
 * content and notices, and a test adds its own before Open, which logs in and starts the lobby on
 * the chosen screen. Root, ListOf, Tap and Look then work on screens that are open.
 */
#pragma once

#include "engine/ui/CheckScreen.h"
#include "screens/core/UIBase.h"
#include "services/store/ILocalDB.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/SampleLobby.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

// A player of level 2 who has unlocked the event dungeons, at noon on 15 June 2030. The game day begins at five.
class DungeonsTest : public testing::Test
{
protected:
    using EUIType = Tarnwick::UIManager::EUIType;
    using DateTime = engine::DateTime;

    static constexpr EUIType Modes = EUIType::LobbyEventDungeonModeUI;
    static constexpr EUIType Select = EUIType::EventDungeonModeSelectUI;
    static constexpr EUIType Shop = EUIType::LobbyEventDungeonShopUI;
    static constexpr EUIType Question = EUIType::SelectPopupUI;

    DungeonsTest()
    {
        FailOnWarnings();
        lobby.content.TakeShippedTable("GlobalRuleTable/GlobalRules");
        lobby.content.SetCells("GlobalRuleTable/GlobalRules", 0, {{"value", "5"}});
        for (const auto& [group, step] : {std::pair(2, 3), {3, 1}})
            lobby.notices.mainStageData[{group, step}] = {.groupLv = group, .stepLv = step, .clearCnt = 1};
        // noon is declared further down but is already set, as members are initialised before the
        // constructor's body runs.
        lobby.notices.eventDungeonMode = {.coinAmount = 1250, .updateTime = noon, .harvestAmount = 120};
    }

    void Open(Tarnwick::LobbySubUI screen, DateTime now)
    {
        // The clock comes first, because the login and its cookie belong to that time. The first
        // screen must be chosen before Start.
        lobby.Clock().SetUtcNow(now);
        lobby.LogIn();
        lobby.Local().RegisterLoginCookie({.UserID = 1, .LoginTime = now});
        lobby.desc.SubUIState.InitSubUI = screen;
        lobby.Start();
        lobby.RunFrames(2);
    }

    // The game clock jumps there, and one second of frames follows.
    void JumpTo(DateTime time)
    {
        lobby.Clock().SetUtcNow(time);
        // Slightly more than a second, so that work done once a second has its turn despite
        // rounding.
        lobby.RunSeconds(1.05);
    }

    engine::SceneObject& Root(EUIType type) { return lobby.Screen(type).Object(); }

    template <class List>
    List& ListOf(EUIType type)
    {
        // The result is not checked, so the screen must be open and hold such a list.
        return *Root(type).GetComponentInChildren<List>();
    }

    void Tap(engine::SceneObject& parent, std::string_view button)
    {
        lobby.player.Tap(PartOf(parent, button));
        lobby.RunFrames(2);
    }

    void Look(EUIType type, std::string_view state)
    {
        // The frames let the screen come to rest before it is checked and its picture taken.
        lobby.RunFrames(20);
        EXPECT_THAT(engine::CheckScreen(Root(type)), testing::IsEmpty());
        lobby.TakePicture(PictureOf(type, state));
    }

    const DateTime noon{2030, 6, 15, 12};
    SampleLobby lobby;
};
