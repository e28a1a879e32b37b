/*
 * Tests the hot deal package screen as a player meets it: server data goes into lobby.notices,
 * Start opens the lobby and the screen, and presses are then checked by the orders sent, the
 * toasts and the marks on the tabs. The notices have to be filled before Start. Later changes keep
 * the server's order instead, with the user's record updated first and the pending order answered
 * after it.
 */
#include "engine/Clock.h"
#include "engine/ui/lists/ListView.h"
#include "features/packages/HotPackageLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "user/convert/EnumConvert.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CShopPackageProgressRewardResponse;
using Network::OrderListen::CShopProductResponse;
using Network::OrderSend::CShopPackageProgressRewardRequest;
using Network::OrderSend::CShopProductRequest;

class HotPackages : public LobbyTest
{
protected:
    static constexpr std::int32_t Point = 4;
    static constexpr std::int32_t DailyGift = 11;
    static constexpr std::int32_t DailyAdvert = 16022;

    HotPackages()
    {
        screen = EUIType::LobbyHotDealPackageUI;
        UnlockAllBut();
        lobby.notices.gem = 60;
    }

    void Start(ECalendarPeriodType period = ECalendarPeriodType::None)
    {
        // The lobby has to run before its HotPackageLobby can be asked for, and the frames let the
        // screen appear before a test looks at it. With None the tests find the daily gift in the
        // first slot.
        lobby.Start();
        lobby->Get<HotPackageLobby>().TryOpenShopHotDealPackage(period);
        lobby.RunFrames(3);
    }
    // All counts are of that time, as the server tells them.
    static UserPackageShopState Bought(std::vector<UserPackageShopEachState> packages, engine::DateTime time)
    {
        // The list came by value, so the stamp changes a copy and the caller keeps its own times.
        for (UserPackageShopEachState& package : packages)
            package.UpdateTime = time;
        return {time, time, time, std::move(packages)};
    }
    static UserPointStepData Points(std::int32_t value, std::int32_t rewardedStep)
    {
        return {.PointID = Point, .NowValue = value, .RewardedStep = rewardedStep};
    }
    void PressFirst(std::string_view button) { Press("m_hotPackageSlotUIList/" + std::string(button)); }
    bool IsMarked(std::string_view tab) const
    {
        return IsShown(lobby.Screen(screen).Object(), std::string(tab) + "/redDot");
    }
};

TEST_F(HotPackages, TheFreeOneIsTakenAndItsMarkGoes)
{
    const engine::DateTime now = engine::Clock::UtcNow();
    // The advert counts as used today, so the gift alone can mark the daily tab. Otherwise the
    // mark could outlast the gift.
    const UserPackageShopEachState advert{.ShopID = DailyAdvert, .TotalBuyCount = 1, .LastAdTime = now};
    lobby.notices.shopPackageState = Bought({advert}, now);
    Start();
    Look(screen, "day");
    EXPECT_TRUE(IsMarked("m_dailyTabGroup"));
    PressFirst("HotPackageFreeSlotUI/m_free");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, DailyGift);

    lobby.User().UpdateShopPackage(Bought({advert, {.ShopID = DailyGift, .TotalBuyCount = 1}}, now));
    const auto answer = std::make_shared<CShopProductResponse>();
    answer->ResponseCode = EOrderResponse::Success;
    answer->ShopID = answer->ShopProductID = DailyGift;
    lobby.master.Answer(answer);
    EXPECT_FALSE(IsMarked("m_dailyTabGroup"));
    EXPECT_TRUE(IsMarked("m_weeklyTabGroup"));
    Look(screen, "taken");
    PressFirst("HotPackageFreeSlotUI/m_btnDimmed");
    EXPECT_EQ(lobby.TakeToast(), SampleLobby::Text("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]"));

    // A full day holds a daily reset at whatever hour the test runs, since the start time is read
    // from the clock and not fixed.
    lobby.Clock().Advance(24 * 3600);
    lobby.RunFrames(2);
    EXPECT_TRUE(IsMarked("m_dailyTabGroup")) << "the screen was left open over the reset";
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
    EXPECT_FALSE(lobby.IsOpen(screen));
}

TEST_F(HotPackages, ReachedStepsAreClaimed)
{
    // 450 points, with step 1 already paid. The list counts from zero, so row 1 is step 2, reached
    // and unpaid, while row 0 is paid and row 2 is not reached.
    lobby.notices.pointStepData[Point] = Points(450, 1);
    Start(ECalendarPeriodType::Weekly);
    Look(screen, "week");
    EXPECT_EQ(Shown("m_textPurchaseDate"), "450");
    auto& list = *PartOf(lobby.Screen(screen).Object(), "m_stepSlotUIList").GetComponent<engine::ListView>();
    const auto button = [&](int step) -> engine::SceneObject& {
        return PartOf(list.HolderOf(step)->Root(), "m_btnStepSlot");
    };
    EXPECT_FALSE(button(0).IsActive());
    EXPECT_FALSE(button(2).IsActive());
    lobby.player.Tap(button(1));
    EXPECT_NO_THROW(lobby.master.Sent<CShopPackageProgressRewardRequest>());

    lobby.User().UpdatePointStep({{Point, Points(450, 2)}});
    const auto answer = std::make_shared<CShopPackageProgressRewardResponse>();
    answer->ResponseCode = EOrderResponse::Success;
    answer->Results = {Currency(Gold, 5)};
    lobby.master.Answer(answer);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_FALSE(button(1).IsActive());
}

TEST_F(HotPackages, KoreansReadHowToCancelAndALockSaysWhatOpensIt)
{
    // No month is longer than 31 days, so this date lies in an earlier month on any day. From 31
    // March, 30 days back would still be 1 March.
    const engine::DateTime lastMonth = engine::Clock::UtcNow().AddDays(-31);
    lobby.notices.shopPackageState = Bought({{.ShopID = 16041, .TotalBuyCount = 1}}, lastMonth);
    lobby.content.TakeShippedTable("ShopTable/Packages");
    // Level 9 is written into the table so that the toast below has a known number to name.
    lobby.content.SetCells("ShopTable/Packages", 9, {{"conditionValue", "9"}});
    lobby.LogIn();
    lobby.Local().RegisterLoginCookie({.CountryCode = "KR"});
    Start(ECalendarPeriodType::Monthly);
    Look(screen, "month");
    auto& list = *PartOf(lobby.Screen(screen).Object(), "m_hotPackageSlotUIList").GetComponent<engine::ListView>();
    lobby.player.Tap(PartOf(list.HolderOf(2)->Root(), "HotPackageSlotUI/m_btnDimmed"));
    EXPECT_EQ(lobby.TakeToast(), "Unlocks at account level 9.");
    PressFirst("HotPackageFreeSlotUI/m_free");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 16041) << "what was bought last month does not count";
    lobby.master.DropOrders();
}

}
