/*
 * Tests opening item packages, both those that give all they hold and those where the player picks
 * components. Open puts a stack into the notices, starts the lobby and clicks the item's cell; the
 * tests then change the amount, press use and answer or drop the order. The amount on the screen
 * goes down as soon as the order is sent and comes back when the order fails or is dropped.
 */
#include "engine/ui/lists/ListView.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"
#include "support/game/Belongings.h"
#include "user/records/ItemCellData.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CUseItemPackageResponse;
using Network::OrderSend::CUseItemAllPackageRequest;
using Network::OrderSend::CUseItemSelectPackageRequest;
using testing::ElementsAre;
using testing::Pair;

class PackageItems : public LobbyTest
{
protected:
    static constexpr std::int32_t AllPackage = 4001;
    static constexpr std::int32_t SelectPackage = 4003;

    PackageItems() { screen = EUIType::PackageItemPopupUI; }

    void Open(std::int32_t packageID, std::int32_t count)
    {
        // The stack has to be in the notices before Start, as the cell below carries the ID but no
        // count.
        lobby.notices.stackItems[packageID] = Stack(packageID, count);
        lobby.Start();
        auto cell = std::make_shared<ItemCellUserStackItem>();
        cell->ItemID = packageID;
        lobby->OnClickItemCell({cell, {}}, 10);
        lobby.RunFrames(2);
    }
    void PressTimes(std::string_view button, int times)
    {
        for (; times > 0; --times)
            Press(button);
    }
};

TEST_F(PackageItems, SomeAreOpenedAtOnce)
{
    Open(AllPackage, 5);
    EXPECT_EQ(Shown("m_textAmount"), "1 / 5");
    // The count starts at 1, so the fifth press would make 6 and has to stop at the 5 owned.
    PressTimes("m_btnPlus", 5);
    EXPECT_EQ(Shown("m_textAmount"), "5 / 5");
    PressTimes("m_btnMinus", 2);
    Look(screen, "all");
    Press("m_btnUse");
    EXPECT_EQ(lobby.master.Sent<CUseItemAllPackageRequest>().UseCount, 3);
    // The three are taken off before any answer, 5 - 3 = 2, and the choice begins again at 1.
    EXPECT_EQ(Shown("m_textAmount"), "1 / 2");

    lobby.master.Answer(CUseItemPackageResponse::Fail(EOrderResponse::UNDEFINED));
    EXPECT_NE(lobby.TakeToast(), "");
    EXPECT_EQ(Shown("m_textAmount"), "1 / 5") << "nothing was opened";
    Press("m_btnMax");
    Press("m_btnUse");
    // Nothing is left after all five, so the popup closes by itself.
    lobby.master.Answer(CUseItemPackageResponse::Success({Currency(Gold, 5000)}));
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

TEST_F(PackageItems, OneComponentIsChosenForEach)
{
    Open(SelectPackage, 2);
    EXPECT_EQ(Shown("m_textAmount"), "0 / 2");
    Press("m_btnUse");
    EXPECT_TRUE(lobby.master.sent.empty());

    const auto cell = [this](int place) -> engine::SceneObject& {
        auto& list = *PartOf(lobby.Screen(screen).Object(), "m_components").GetComponent<engine::ListView>();
        return list.HolderOf(place)->Root();
    };
    const auto step = [&](int place, std::string_view button) {
        lobby.player.Tap(*PartOf(cell(place), button).GetComponent<engine::Button>());
    };
    // Minus at zero changes nothing. One goes to place 0 and one to place 2, which uses up both
    // packages, so the last press is ignored and place 2 stays at 1.
    step(0, "m_btnMinus");
    step(0, "m_btnPlus");
    step(2, "m_btnPlus");
    step(2, "m_btnPlus");
    EXPECT_EQ(TextOf(cell(2), "m_goAmount/m_textAmount"), "1");
    Look(screen, "choice");
    Press("m_btnUse");
    EXPECT_THAT(lobby.master.Sent<CUseItemSelectPackageRequest>().SelectValues, ElementsAre(Pair(0, 1), Pair(2, 1)));
    EXPECT_EQ(Shown("m_textAmount"), "0 / 0");
    lobby.master.DropOrders();
    EXPECT_EQ(Shown("m_textAmount"), "0 / 2") << "the player gave up waiting";
}

TEST_F(PackageItems, ARewardIsOnlyLookedAt)
{
    // A stack of none opens no popup. The cell below is no stack of the user's, and leads to the
    // display popup.
    Open(AllPackage, 0);
    EXPECT_FALSE(lobby.IsOpen(screen));
    auto cell = std::make_shared<ItemCellPureStackItem>();
    cell->ItemID = SelectPackage;
    lobby->OnClickItemCell({cell, {}}, 10);
    lobby.RunFrames(2);
    Look(EUIType::PackageItemDisplayPopupUI, "select");
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(EUIType::PackageItemDisplayPopupUI));
}

}
