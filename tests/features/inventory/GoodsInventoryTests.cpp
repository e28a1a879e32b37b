/*
 * Shows a player's goods in a grid with tabs, and follows a package from its slot to its opening.
 * Stacks are placed in the login notices before Open starts the lobby; later changes go through
 * the user's state. A few frames run after each change, so that the grid can rebuild before it is
 * counted.
 */
#include "engine/ui/lists/ListView.h"
#include "features/packages/items/PackageItemLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "support/game/Belongings.h"

namespace {

using namespace Tarnwick;

class GoodsInventory : public LobbyTest
{
protected:
    static constexpr std::int32_t AllPackage = 4001;

    GoodsInventory() { screen = EUIType::GoodsInventoryUI; }

    void Open()
    {
        lobby.Start();
        lobby->OpenUI(screen);
        lobby.RunFrames(2);
    }
    engine::ListView& Grid() const
    {
        return *PartOf(lobby.Screen(screen).Object(), "m_scrollView").GetComponent<engine::ListView>();
    }
    bool IsActive(std::string_view path) const { return PartOf(lobby.Screen(screen).Object(), path).IsActive(); }
};

TEST_F(GoodsInventory, APackageIsOpenedFromItsPlace)
{
    // Four stacks, one of them with count 0, leave three slots: two under items, and the package
    // alone under consumables.
    for (const auto& [itemID, count] : {std::pair(AllPackage, 1), {2001, 30}, {2002, 0}, {3001, 2}})
        lobby.notices.stackItems[itemID] = Stack(itemID, count);
    Open();
    EXPECT_EQ(Grid().Count(), 3) << "what is used up is no longer there";
    EXPECT_TRUE(IsActive("m_tabAll/redDot"));
    EXPECT_FALSE(IsActive("m_tabItem/redDot"));
    Look(screen, "all");

    Press("m_tabItem");
    lobby.RunFrames(2);
    EXPECT_EQ(Grid().Count(), 2);
    Press("m_tabConsumable");
    lobby.RunFrames(2);
    EXPECT_EQ(Grid().Count(), 1);
    lobby.player.Tap(*Grid().HolderOf(0)->Root().GetComponentInChildren<engine::Button>());
    ASSERT_TRUE(lobby.IsOpen(EUIType::PackageItemPopupUI));

    // The package is used up in the state before its result arrives, because the result makes the
    // grid read the stacks again.
    lobby.User().UpdateStackItems({{AllPackage, Stack(AllPackage, 0)}});
    lobby->Get<PackageItemLobby>().ResultPackage({Currency(Gold, 5000)});
    lobby.RunFrames(2);
    EXPECT_EQ(Grid().Count(), 0);
    EXPECT_TRUE(IsActive("m_goEmptys/Consumable"));
    EXPECT_FALSE(IsActive("m_tabConsumable/redDot"));
}

TEST_F(GoodsInventory, AnEmptyOneSaysSo)
{
    Open();
    EXPECT_TRUE(IsActive("m_goEmptys/All"));
    Look(screen, "empty");
}

}
