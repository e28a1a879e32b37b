#include "features/shop/slots/FeatureShopSlotUI.h"
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ShopOrders.h"

using namespace Tarnwick;
using namespace testing;
using Network::OrderSend::CShopProductRequest;

namespace {

// Entries of all shops, in the grid of one of them.
class FeatureShop : public LobbyTest
{
protected:
    static constexpr std::string_view SoldOut = "[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]";
    static constexpr std::string_view CostLacking = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";

    FeatureShop()
    {
        screen = EUIType::LobbyEventDungeonShopUI;
        UnlockAllBut();
        lobby.Clock().SetUtcNow(noon);
        for (const char* table : {"ShopTable/Shops", "ShopProductTable/ShopProducts", "ConsumeTable/Consumes"})
            lobby.content.TakeShippedTable(table);
        lobby.content.AddRow("ConsumeTable/Consumes",
                             {{"ID", "950"}, {"itemType", "Currency"}, {"value_1", "11"}, {"count", "1500"}});
        lobby.notices.gem = 100;
        lobby.notices.eventDungeonMode.updateTime = noon;
    }

    // With products of these limits, each for 100 gems unless told otherwise; without a cost they are free.
    std::int32_t Sell(const char* type, const char* limitType, std::vector<int> limits, SampleStage::Cells cells = {},
                      const char* cost = "15")
    {
        const int id = 900 + 10 * m_count++;
        std::string products;
        for (std::size_t step = 0; step < limits.size(); ++step) {
            const std::string product = std::to_string(id + static_cast<int>(step));
            products += "[" + product + "]";
            lobby.content.AddRow("ShopProductTable/ShopProducts", {{"ID", product},
                                                                   {"name", "[ITEM_CURRENCY_GOLD_NAME]"},
                                                                   {"buyLimitCount", std::to_string(limits[step])},
                                                                   {"costType", *cost != 0 ? "ConsumeID" : "Free"},
                                                                   {"costValue", cost},
                                                                   {"rewardID", "503"}});
        }
        cells.insert({{"ID", std::to_string(id)},
                      {"shopType", type},
                      {"buyLimitType", limitType},
                      {"groupShopProductID", products},
                      {"conditionType", "AccountLevel"},
                      {"visible", "True"}});
        lobby.content.AddRow("ShopTable/Shops", cells);
        m_entries.push_back(id);
        return id;
    }

    void Show()
    {
        lobby.desc.SubUIState.InitSubUI = LobbySubUI::EventDungeonShop;
        lobby.Start();
        std::vector<const ShopTable*> shops;
        for (const std::int32_t id : m_entries)
            shops.push_back(ShopTable::Find(id));
        List().ShowShops(shops, lobby.ModelOf<UI::LobbyEventDungeonShopUIModel>(screen));
        lobby.RunFrames(2);
    }
    UI::FeatureShopSlotUIList& List()
    {
        return *lobby.Screen(screen).Object().GetComponentInChildren<UI::FeatureShopSlotUIList>();
    }
    engine::SceneObject& Slot(std::int32_t id)
    {
        return List().WidgetAt(List().IndexOf([=](const ShopTable* shop) { return shop->ID == id; }))->Object();
    }
    // What it leads to: the toast, or the entry that was ordered.
    std::string Tap(std::int32_t id, std::string_view button = "m_offer")
    {
        lobby.master.DropOrders();
        lobby.master.sent.clear();
        lobby.player.Tap(PartOf(Slot(id), button));
        lobby.RunFrames(2);
        return lobby.master.sent.empty() ? lobby.TakeToast()
                                         : std::to_string(lobby.master.Sent<CShopProductRequest>().ShopID);
    }

    const engine::DateTime noon{2030, 6, 15, 12};

private:
    int m_count = 0;
    std::vector<std::int32_t> m_entries;
};

TEST_F(FeatureShop, SellsInStepsAndCountsTheLimitPeriod)
{
    const std::int32_t daily = Sell("BossChallangeShop", "Daily", {3}, {}, "950");
    const std::int32_t steps = Sell("BossChallangeShop", "Weekly", {1, 1}, {}, "950");
    const std::int32_t bought = Sell("BossChallangeShop", "Weekly", {1, 1}, {}, "950");
    const std::int32_t yesterday = Sell("EventCurrency", "Daily", {1});
    const std::int32_t endless = Sell("EventCurrency", "None", {0});
    const std::int32_t locked = Sell("BossChallangeShop", "Daily", {1}, {{"conditionValue", "9"}}, "950");
    const std::int32_t taken = Sell("BossChallangeShop", "Daily", {1}, {}, "");
    lobby.notices.shopBossChallengeData = {
        {daily, {daily, noon, 1}}, {steps, {steps, noon, 1}}, {bought, {bought, noon, 2}}, {taken, {taken, noon, 1}}};
    lobby.notices.eventCurrencyShopData[yesterday] = {yesterday, noon.AddDays(-1), 1};
    lobby.notices.trophy = 1000;
    Show();
    Look(screen, "all-shops");
    EXPECT_THAT(ShownTexts(Slot(daily)), IsSupersetOf({"2/3 a day", "1,500"}));
    EXPECT_THAT(ShownTexts(Slot(steps)), Contains("1/1 a week"));
    EXPECT_THAT(ShownTexts(Slot(yesterday)), Contains("1/1 a day"));
    EXPECT_EQ(TextOf(Slot(endless), "m_textBuyLimitCount"), "");
    EXPECT_EQ(Tap(daily), lobby.Text(CostLacking));
    EXPECT_EQ(Tap(bought, "m_btnSoldOut"), lobby.Text(SoldOut));
    EXPECT_FALSE(IsShown(Slot(taken), "m_free/redDot"));
    EXPECT_EQ(Tap(endless), std::to_string(endless));
    EXPECT_EQ(Tap(locked), "");
    EXPECT_TRUE(IsShown(Slot(locked), "m_goLock"));

    Tap(steps, "m_btnDetails");
    screen = EUIType::ShopProductDetailPopupUI;
    ASSERT_TRUE(lobby.IsOpen(screen));
    Look(screen, "second-step");
    Press("m_btnOk");
    EXPECT_FALSE(lobby.IsOpen(screen));
}

TEST_F(FeatureShop, TheGuildAsksBeforeItSellsAndNamesTheLevelThatItNeeds)
{
    const std::int32_t open = Sell("GuildShop", "Monthly", {2});
    const std::int32_t locked =
        Sell("GuildShop", "Monthly", {2}, {{"conditionType", "GuildLevel"}, {"conditionValue", "5"}});
    Show();
    Look(screen, "guild");
    EXPECT_EQ(TextOf(Slot(locked), "m_textLock"), "Guild level 5");
    EXPECT_EQ(Tap(locked), lobby.Text("[UI_TOASTPOPUP_GUILD_LEVEL_NOT_ENOUGH_TEXT]"));
    EXPECT_EQ(Tap(open), "");
    EXPECT_TRUE(lobby.IsOpen(EUIType::PurchaseCurrencyUI));
}

}
