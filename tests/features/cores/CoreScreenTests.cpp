#include "engine/ui/CheckScreen.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "screens/widgets/cores/CoreSlotUI.h"
#include "screens/widgets/cores/CoreUnlockModuleSlotUI.h"
#include "services/store/ILocalDB.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/game/Belongings.h"
#include "user/state/UserCache.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CCoreLevelUpResponse;
using Network::OrderListen::CCoreRecycleResponse;
using Network::OrderSend::CCoreLevelUpRequest;
using Network::OrderSend::CCoreRecycleRequest;

class CoreScreen : public LobbyTest
{
protected:
    CoreScreen()
    {
        screen = EUIType::LobbyCoreUI;
        UnlockAllBut();
    }

    void Open(int level, int gold, int shards)
    {
        for (int id = 1; id <= 3; ++id)
            lobby.notices.cores[id] = {id, id == 1 ? level : 0};
        lobby.notices.accountExp = 14500; // level 12
        lobby.notices.gold = gold;
        lobby.notices.stackItems[2002] = Stack(2002, shards);
        lobby.Start();
        lobby->CheckCoreFirstUnlock();
        lobby->OpenSubUI(LobbySubUI::Core);
        lobby.RunSeconds(5);
    }

    void DragStrip()
    {
        lobby.player.Press({560, 400});
        lobby.player.MoveTo({500, 400});
        lobby.player.MoveTo({400, 400});
        lobby.RunSeconds(0.3);
        lobby.player.Release();
    }
};

TEST_F(CoreScreen, AnotherCoreCanBeRaisedAtOnceWhileTheStripStillGlides)
{
    Open(2, 5000, 30);
    DragStrip();
    lobby.player.Tap(*lobby.Screen(screen).Object().GetComponentsInChildren<UI::CoreSlotUI>().back());
    lobby.RunSeconds(2);
    Press("m_btnEvolve");
    EXPECT_EQ(lobby.master.Sent<CCoreLevelUpRequest>().CoreID, 3);
}

TEST_F(CoreScreen, ALevelIsPaidAndItsModuleShown)
{
    Open(4, 5000, 30);
    Look(screen, "raise");
    EXPECT_EQ(Shown("m_textName"), "Core of might");
    Press("m_btnEvolve");
    EXPECT_EQ(lobby.master.Sent<CCoreLevelUpRequest>().UpLevel, 1);
    lobby.master.Answer(CCoreLevelUpResponse::Success({1, 5}));
    EXPECT_EQ(lobby.User().GetCoreList()->at(1)->coreLevel, 5);
    lobby.RunSeconds(2);
    Look(EUIType::LobbyCoreUnlockPopupUI, "one-module");
    engine::SceneObject& popup = lobby.Screen(EUIType::LobbyCoreUnlockPopupUI).Object();
    EXPECT_EQ(PartOf(popup, "m_textTop").GetComponent<engine::Label>()->GetColor().a, 1);
    EXPECT_NEAR(TestPlayer::MiddleOf(popup.GetComponentInChildren<UI::CoreUnlockModuleSlotUI>()->Object()).x, 360, 1);
    lobby.PressBackKey();
    lobby.RunSeconds(1);

    Press("m_btnEvolve");
    lobby.master.Answer(CCoreLevelUpResponse::Success({1, CoreLevelTable::FindGroup(1).back()->level}));
    lobby.RunSeconds(2);
    Look(EUIType::LobbyCoreUnlockPopupUI, "two-modules");
    lobby.PressBackKey();
    lobby.RunSeconds(1);
    Look(screen, "highest-level");
    Press("m_btnEvolve");
    EXPECT_EQ(lobby.TakeToast(), "This core is at its highest level.");
}

TEST_F(CoreScreen, SeveralLevelsAreAskedForAndGivenBack)
{
    Open(2, 5000, 30);
    DragStrip();
    lobby.RunSeconds(2);
    Press("m_btnEvolve");
    EXPECT_FALSE(lobby.master.IsBusy()) << "the popup asks first";
    Look(EUIType::CoreEvolveGuideUI, "two-levels");
    EXPECT_EQ(TextOf(lobby.Screen(EUIType::CoreEvolveGuideUI).Object(), "m_textNextLevel"), "4");
    lobby.Tap(EUIType::CoreEvolveGuideUI, "m_btnConfirm");
    EXPECT_EQ(lobby.master.Sent<CCoreLevelUpRequest>().UpLevel, 2);
    lobby.master.Answer(CCoreLevelUpResponse::Fail(EOrderResponse::CORE_IS_MAXLEVEL));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));

    Press("m_btnRecycle");
    EXPECT_EQ(lobby.master.Sent<CCoreRecycleRequest>().CoreID, 1);
    lobby.master.Answer(CCoreRecycleResponse::Success({1, 0}, {Currency(Gold, 1000)}));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.PressBackKey();
    lobby.RunSeconds(1);
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_btnRecycle"));
}

TEST_F(CoreScreen, AnAnswerForACoreThatOnlyTheServerKnowsChangesNothing)
{
    Open(4, 5000, 30);
    Press("m_btnEvolve");
    lobby.master.Answer(CCoreLevelUpResponse::Success({99, 5}));
    lobby.master.Answer(CCoreRecycleResponse::Success({99, 0}, {Currency(Gold, 1000)}));
    EXPECT_FAULTS("There is no core 99", "There is no core 99");
    lobby.RunSeconds(2);
    EXPECT_EQ(Shown("m_textName"), "Core of might");
}

TEST_F(CoreScreen, WhatIsLackingOrLockedSendsNothingAndNewCoresOpenOnce)
{
    Open(0, 100, 0);
    EXPECT_EQ(lobby.TakeToast(), "A new core is yours to raise.");
    Press("m_btnEvolve");
    EXPECT_EQ(lobby.TakeToast(), "You do not have enough to raise this core.");
    lobby->OpenSubUI(LobbySubUI::Stage);
    lobby->OpenSubUI(LobbySubUI::Core);
    lobby.RunSeconds(4);
    EXPECT_EQ(lobby.TakeToast(), "");

    const std::string unlockLevel = std::to_string(CoreTable::FindAll().back()->unlockAccountLevel);
    lobby.notices.accountExp = 300; // level 4
    lobby.LogInAnew();
    lobby->OpenSubUI(LobbySubUI::Core, nullptr, true);
    lobby.RunSeconds(1);
    lobby.player.Tap(*lobby.Screen(screen).Object().GetComponentsInChildren<UI::CoreSlotUI>().back());
    lobby.RunSeconds(1);
    EXPECT_EQ(Shown("m_textUnderLevel"), "Opens at account level " + unlockLevel);
    Look(screen, "locked");
    Press("m_btnEvolve");
    EXPECT_THAT(lobby.TakeToast(), testing::StartsWith("Opens at"));
}

}
