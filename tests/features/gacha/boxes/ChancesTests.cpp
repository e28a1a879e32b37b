#include "features/gacha/probability/ProbabilityLobby.h"
#include "features/gacha/probability/ProbabilityModels.h"
#include "features/gacha/roulette/RouletteLobby.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CPickRandomBoxResponse;
using Network::OrderSend::CPickRandomBoxRequest;
using UI::Probability::WishParam;

constexpr std::int32_t WishBox = 20001;

class Chances : public LobbyTest
{
protected:
    Chances() { UnlockAllBut(); }

    void MakeBox(const std::string& rewardID)
    {
        for (const char* table : {"ShopRandomBoxTable", "RewardTable/Events", "RewardGroupTable/Events"})
            lobby.content.TakeShippedTable(table);
        lobby.content.SetCells("ShopRandomBoxTable", 1, {{"rewardID", rewardID}, {"pickUpWeightRate", "5000"}});
    }
    void AddReward(const std::string& piece, const std::string& grade, const std::string& weight)
    {
        lobby.content.AddRow("RewardGroupTable/Events", {{"ID", "99"},
                                                         {"itemType", "Equip"},
                                                         {"value_1", piece},
                                                         {"value_2", grade},
                                                         {"value_3", "1"},
                                                         {"count", "1"},
                                                         {"weight", weight}});
    }
};

TEST_F(Chances, AWishRaisesItsWeightWithinTheWhole)
{
    MakeBox("99");
    lobby.content.AddRow("RewardTable/Events", {{"ID", "99"}, {"rewardGroupID", "99"}, {"count_Prob", "1"}});
    AddReward("100", "5", "3");
    AddReward("1101", "5", "7");
    AddReward("1201", "3", "90");
    lobby.Start();
    lobby->Get<ProbabilityLobby>().PreviewWishes(WishBox, {{100, 5}});
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "wished");
    std::vector<std::string> shown = ShownTexts(lobby.Screen(EUIType::BoxProbabilityNewUI).Object());
    for (const char* chance : {"10.891 %", "3.960%", "6.931%", "89.109 %"})
        EXPECT_THAT(shown, testing::Contains(chance));
}

TEST_F(Chances, ABoxShowsItsPiecesAlsoAfterTheLuckyWheel)
{
    constexpr std::int32_t Wheel = 20011;
    lobby.Start();
    lobby->Get<RouletteLobby>().TryViewRouletteProbability(Wheel);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "wheel");
    lobby->CloseUI(EUIType::BoxProbabilityNewUI);
    lobby->Get<ProbabilityLobby>().TryViewBoxProbability(100000);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "after-the-wheel");
    int pieces = 0;
    for (const UI::ItemSlotUI* slot :
         lobby.Screen(EUIType::BoxProbabilityNewUI).Object().GetComponentsInChildren<UI::ItemSlotUI>()) {
        if (!slot->Object().IsActiveInHierarchy())
            continue;
        ++pieces;
        EXPECT_TRUE(IsShown(slot->Object(), "imgIconEquip"));
        EXPECT_FALSE(IsShown(slot->Object(), "goIconBonus"));
    }
    EXPECT_GT(pieces, 3);
}

TEST_F(Chances, ABoxWithoutRowsShowsItsNameOverNothing)
{
    MakeBox("98");
    lobby.Start();
    auto& chances = lobby->Get<ProbabilityLobby>();
    chances.TryViewBoxProbability(100000);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "plain");
    chances.TryViewBoxProbability(WishBox);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "empty");
    chances.ShowPackage(*ItemPackageTable::Find(4002));
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityNewUI, "package");
    const auto plainer = lobby->NewModel<UI::BoxProbabilityUIModel>();
    plainer->boxId = 100000;
    lobby->OpenUI(plainer->UIType(), plainer);
    lobby.RunFrames(3);
    Look(EUIType::BoxProbabilityUI, "plain");
}

TEST_F(Chances, WishesAreChosenKeptInTheirPlacesAndSaved)
{
    screen = EUIType::LobbyWishListUI;
    lobby.notices.pickRandomBoxData[WishBox] = {WishBox, {{100, 3}, {}, {1101, 4}}};
    lobby.Start();
    lobby->Get<ProbabilityLobby>().TryEnterWishUI(WishBox);
    lobby.RunFrames(3);
    Look(screen, "two");
    Press("m_wishSlotArray/m_btnCancle");        // the first one
    Press("m_itemSlotUIList/ItemSlotUI(Clone)"); // the first candidate takes its place
    lobby.RunFrames(3);
    Press("m_btnPickUp");
    lobby.RunFrames(2);
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    const auto& order = lobby.master.Sent<CPickRandomBoxRequest>();
    ASSERT_EQ(order.PickData.size(), 3u);
    EXPECT_NE(order.PickData[0].ItemID, 0);
    EXPECT_EQ(order.PickData[1].ItemID, 0);
    EXPECT_EQ(order.PickData[2].ItemID, 1101);
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyShopUI));
    EXPECT_EQ(lobby.TakeToast(), "");
    lobby.master.Answer(CPickRandomBoxResponse::Success(WishBox));
    EXPECT_EQ(lobby.TakeToast(), SampleLobby::Text("[UI_RANDOMBOX_TOASTPOPUP_WISHLIST_SAVE_TEXT]"));
}

}
