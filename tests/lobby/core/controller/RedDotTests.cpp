/*
 * Changes what the player owns, has bought or hears from the server, and checks which mark a lobby
 * tab then gets. Look asks for the mark directly, while the tests of refreshes register a cell and
 * record every look that is pushed to it. Content rows are filled in before the login or start,
 * and marks that depend on time are tested by moving the lobby's clock to either side of a limit.
 */
#include "engine/Clock.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/GuildResults.h"
#include "support/game/Belongings.h"

namespace {

using namespace Tarnwick;
using enum ERedDotCase;
using enum ERedDotType;
using testing::ElementsAre;

class RedDots : public LobbyTest
{
protected:
    void Own(std::int32_t itemID, std::int32_t count)
    {
        lobby.User().UpdateStackItems({{itemID, Stack(itemID, count)}});
    }
    ERedDotType Look(ERedDotCase tab) const { return lobby->CheckRedDotCase(tab); }
};

TEST_F(RedDots, EquipmentShowsTheMostUrgentLookThatIsUnlocked)
{
    UnlockAllBut({EContentsType::EquipEnhance});
    lobby.LogIn();
    EXPECT_EQ(Look(BottomEquip), Off);
    Own(2003, 50); // the pieces of the second hero
    EXPECT_EQ(Look(BottomEquip), Normal);
    lobby.User().UpdateGold(100);
    Own(2001, 1);
    EXPECT_EQ(Look(BottomEquip), Normal);
    // Enhancing is locked until account level 3, so the gold and the item before this line left
    // the mark at Normal. The experience lifts the lock, and the upgrade then outranks the hero's
    // pieces.
    lobby.User().UpdateAccountExp(200);
    EXPECT_EQ(Look(BottomEquip), Upgrade1);
    // A recommended piece of equipment in turn outranks the upgrade, which is still possible.
    lobby.User().AddEquips({Equip(2, 1101)}); // gloves, where none are worn
    EXPECT_EQ(Look(BottomEquip), EquipRecommend);
}

TEST_F(RedDots, HeroesAreNotMarkedBeforeTheyAreUnlocked)
{
    UnlockAllBut({EContentsType::Character});
    lobby.LogIn();
    // The same 50 pieces give Normal in the test above, where heroes are unlocked.
    Own(2003, 50);
    EXPECT_EQ(Look(BottomEquip), Off);
}

TEST_F(RedDots, RefreshesReachOnlyTheFirstCellOfACase)
{
    UnlockAllBut();
    lobby.notices.cores = {{1, {1, 0}}};
    lobby.LogIn();
    std::vector<ERedDotType> first;
    std::vector<ERedDotType> second;
    lobby->RegisterRedDotCellData(BottomCore, {[&first](ERedDotType look) { first.push_back(look); }});
    lobby->RegisterRedDotCellData(BottomCore, {[&second](ERedDotType look) { second.push_back(look); }});
    lobby.User().UpdateGold(500);
    lobby->UpdateCurrency();
    Own(2002, 2);
    lobby->UpdateStackItems();
    lobby->UnRegisterRedDotCellData(BottomCore);
    lobby->UpdateStackItems();
    // The first cell gets Off on registering, Off from UpdateCurrency, as gold alone is not
    // enough, and Normal from UpdateStackItems once the items are there. The second gets only the
    // look from its own registering, and after the unregistering nothing more arrives.
    EXPECT_THAT(first, ElementsAre(Off, Off, Normal));
    EXPECT_THAT(second, ElementsAre(Off));
}

TEST_F(RedDots, TheGuildsQuestsAreMarkedAsSoonAsTheServerHasNamedTheGuild)
{
    UnlockAllBut();
    constexpr std::int32_t Patrols = 25023;
    lobby.notices.quest.guildQuest = {engine::Clock::UtcNow(), {{Patrols, 1, 2, EQuestEachState::proceeding}}};
    lobby.Start();
    // Refreshes reach only the first cell of a case, so whatever the started lobby has registered
    // must go before the recording cell is added.
    lobby->UnRegisterRedDotCellData(BottomGuild);
    std::vector<ERedDotType> looks;
    lobby->RegisterRedDotCellData(BottomGuild, {[&looks](ERedDotType look) { looks.push_back(look); }});
    const auto answer = std::make_shared<Network::OrderListen::CGuildInfoResponse>();
    answer->GuildInfo = Shared::CGuildInfo{.GuildID = 7};
    lobby.master.Answer(answer);
    EXPECT_THAT(looks, ElementsAre(Off, Normal));
}

TEST_F(RedDots, ABoxIsMarkedForItsAdOrTenTicketsButNotBeforeTheShopWasAnnounced)
{
    UnlockAllBut();
    lobby.content.TakeShippedTable("ShopRandomBoxTable");
    // The first box allows two ads with 3600 seconds between them. The second allows none, so it
    // cannot add a mark of its own.
    lobby.content.SetCells("ShopRandomBoxTable", 0, {{"ADMaxCount_Open1", "2"}, {"ADCoolTime_Open1", "3600"}});
    lobby.content.SetCells("ShopRandomBoxTable", 1, {{"ADMaxCount_Open1", "0"}});
    lobby.LogIn();
    const engine::DateTime noon(2026, 3, 2, 12, 0, 0);
    // One second short of the wait after noon. The box is marked until an ad seen at noon is
    // recorded, then again at 3600 seconds, and no longer once the count reaches the limit of two.
    lobby.Clock().SetUtcNow(noon.AddSeconds(3599));
    EXPECT_EQ(Look(ShopSummon), Normal);
    lobby.User().UpdateShopBoxState({.ShopRandomBoxID = 100000, .LastAdsTime = noon, .LastAdsDayCount = 1});
    EXPECT_EQ(Look(ShopSummon), Off);
    lobby.Clock().SetUtcNow(noon.AddSeconds(3600));
    EXPECT_EQ(Look(ShopSummon), Normal);
    lobby.User().UpdateShopBoxState({.ShopRandomBoxID = 100000, .LastAdsTime = noon, .LastAdsDayCount = 2});
    EXPECT_EQ(Look(ShopSummon), Off);
    Own(3001, 10);
    EXPECT_EQ(Look(ShopSummon), Normal);
    // With the shop in this list the mark goes, although the ten tickets are still owned.
    lobby.Local().RegisterNoticeUnlockComplete({static_cast<int>(EContentsType::Shop)});
    EXPECT_EQ(Look(ShopSummon), Off);
}

TEST_F(RedDots, TheOtherShopTabsAreMarkedForANewDayAndForAds)
{
    UnlockAllBut();
    lobby.content.TakeShippedTable("ShopProductTable/ShopProducts");
    lobby.content.AddRow("ShopTable/Shop", {{"ID", "99"}, {"shopType", "None"}}); // nothing else is free
    lobby.content.SetCells("ShopProductTable/ShopProducts", 0,
                           {{"costType", "AdView"}, {"adCoolTime", "60"}, {"buyLimitCount", "2"}});
    lobby.LogIn();
    const engine::DateTime now = engine::Clock::UtcNow();
    EXPECT_EQ(Look(ShopSpecial), Normal);
    // Once today's refresh is recorded, the new day no longer gives a mark and the purchases
    // decide: one of two keeps it, two use up the limit.
    lobby.Local().RegisterDailyMarketRefreshTime(now);
    for (const auto [bought, look] : {std::pair(1, Normal), {2, Off}}) {
        lobby.User().UpdateShopDailyMarket({now, 0, {{.ShopID = 21, .TotalBuyCount = bought, .PickShopProductID = 1}}});
        EXPECT_EQ(Look(ShopSpecial), look);
    }
    lobby.User().UpdateShopCurrencyState({{.ShopID = 1, .SetTime = now, .TotalBuyCount = 1, .LastAdTime = now}});
    EXPECT_EQ(Look(ShopCurrency), Off);
    // The wait is over at exactly 60 seconds, with one of the two purchases still left.
    lobby.Clock().SetUtcNow(now.AddSeconds(60));
    EXPECT_EQ(Look(ShopCurrency), Normal);
}

TEST_F(RedDots, TheGoldForAdvertsIsMarkedAgainOnTheNextDay)
{
    constexpr std::int32_t GemGift = 16001;
    // Hides the fixture's constant of the same name, which is a currency and not a shop entry.
    constexpr std::int32_t Gold = 16003;
    UnlockAllBut();
    lobby.LogIn();
    const engine::DateTime noon(2026, 3, 2, 12, 0, 0);
    lobby.Clock().SetUtcNow(noon.AddHours(1));
    lobby.User().UpdateShopCurrencyState({{.ShopID = GemGift, .SetTime = noon, .TotalBuyCount = 1},
                                          {.ShopID = Gold, .SetTime = noon, .TotalBuyCount = 2, .LastAdTime = noon}});
    EXPECT_EQ(Look(ShopCurrency), Off);
    // Nothing is updated here but the clock: the purchases recorded for the day before no longer
    // count against the new one.
    lobby.Clock().SetUtcNow(noon.AddDays(1));
    EXPECT_EQ(Look(ShopCurrency), Normal);
}

}
