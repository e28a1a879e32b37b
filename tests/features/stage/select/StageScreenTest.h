#pragma once

#include "engine/ui/CheckScreen.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "screens/core/UIBase.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/SampleLobby.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

// A player who has cleared the first chapter and failed in the second wave of 2-1. Stage 1-1 has three paid stars, 1-2
// two of which one is paid, and 1-3 an unpaid one.
class StageScreenTest : public testing::Test
{
protected:
    using EUIType = Tarnwick::UIManager::EUIType;
    static constexpr EUIType Missions = EUIType::HardModeMissionToolTipPopupUI;

    StageScreenTest()
    {
        FailOnWarnings();
        lobby.notices.mainStageData[{1, 1}] = Cleared(1, 3, 3);
        lobby.notices.mainStageData[{1, 2}] = Cleared(2, 2, 1);
        lobby.notices.mainStageData[{1, 3}] = Cleared(3, 1, 0);
        lobby.notices.mainStageData[{2, 1}] = {.groupLv = 2, .stepLv = 1, .playCnt = 1, .nonClearWaveValue = 2};
    }

    // In the first chapter.
    static Tarnwick::UserDungeonData Cleared(int step, int stars, int paid)
    {
        return {1, step, 1, 1, stars, paid, engine::TimeSpan::FromSeconds(95)};
    }

    engine::SceneObject& Root(EUIType screen) const { return lobby.Screen(screen).Object(); }
    void Tap(engine::SceneObject& below, std::string_view path) { lobby.player.Tap(PartOf(below, path)); }
    void Look(EUIType screen, std::string_view state)
    {
        lobby.RunFrames(2);
        lobby.TakePicture(PictureOf(screen, state));
        EXPECT_THAT(engine::CheckScreen(Root(screen)), testing::IsEmpty()) << state;
    }
    // Of the claim that was sent last. It gets no answer.
    const Tarnwick::Network::OrderSend::CStageStarRewardRequest& TakeClaim()
    {
        lobby.master.DropOrders();
        return lobby.master.Sent<Tarnwick::Network::OrderSend::CStageStarRewardRequest>();
    }
    void AnswerClaim(bool isAll)
    {
        const auto answer = Tarnwick::Network::NewResult<Tarnwick::Network::OrderListen::CStageStarRewardResponse>(
            Tarnwick::EOrderResponse::Success);
        answer->IsAll = isAll;
        lobby.master.Answer(answer);
    }
    // The cell of a typed list that shows an entry.
    template <class List>
    engine::SceneObject& Cell(EUIType screen, int index) const
    {
        const auto* widget = Root(screen).GetComponentInChildren<List>()->WidgetAt(index);
        if (widget == nullptr)
            throw std::out_of_range("No cell shows that entry");
        return widget->Object();
    }

    SampleLobby lobby;
};
