#include "features/guild/GuildLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ShopOrders.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using Network::OrderSend::CShopProductRequest;

class GuildShop : public LobbyTest
{
protected:
    static constexpr EUIType LevelUp = EUIType::GuildLevelUpUI;
    static constexpr EUIType Benefits = EUIType::GuildBenefitPopupUI;

    GuildShop()
    {
        screen = EUIType::LobbyGuildShopUI;
        UnlockAllBut();
    }

    void BeInGuild(std::int64_t experience, engine::DateTime updated = {})
    {
        lobby.User().UpdateGuildBundleInfo(
            {.GuildInfo = Shared::CGuildInfo{.GuildID = 7, .Exp = experience, .DailyExp = 9000, .UpdateTime = updated}},
            1e9);
        lobby->Get<GuildLobby>().TryGuildBundleRequest(false);
        lobby.RunFrames(2);
    }
};

TEST_F(GuildShop, SellsForCoinsWhatTheLevelHasOpened)
{
    lobby.notices.guildCoin = 120;
    lobby.Start();
    BeInGuild(600);
    lobby->TryEnterSubUI(LobbySubUI::GuildShop);
    lobby.RunFrames(2);
    Look(screen, "level 2");
    EXPECT_EQ(Shown("m_textGuildCoin"), "120");
    auto& slots = *PartOf(lobby.Screen(screen).Object(), "m_slotList").GetComponent<UI::FeatureShopSlotUIList>();
    std::vector<bool> locks;
    slots.ForEachShown(
        [&](UI::FeatureShopSlotUI& slot, std::int32_t) { locks.push_back(IsShown(slot.Object(), "m_goLock")); });
    EXPECT_TRUE(std::ranges::is_sorted(locks)) << "what is open comes first";
    EXPECT_EQ(std::ranges::count(locks, false), 6);

    lobby.PressBackKey();
    lobby.RunFrames(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyGuildMainUI));
    lobby->TryEnterSubUI(LobbySubUI::GuildDungeon);
    Look(EUIType::LobbyGuildDungeonUI, "open");
    lobby.Tap(EUIType::LobbyGuildDungeonUI, "m_btnClose");
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyGuildMainUI));
}

TEST_F(GuildShop, ANewLevelIsToldOnce)
{
    lobby.Start();
    BeInGuild(600);
    EXPECT_FALSE(lobby.IsOpen(LevelUp)) << "the player has just joined";
    BeInGuild(3100);
    ASSERT_TRUE(lobby.IsOpen(LevelUp));
    lobby.RunSeconds(2);
    Look(LevelUp, "level 4");
    EXPECT_EQ(TextOf(lobby.Screen(LevelUp).Object(), "m_textLevel"), "4");
    lobby.Tap(LevelUp, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(LevelUp));
    BeInGuild(600);
    BeInGuild(3100);
    EXPECT_FALSE(lobby.IsOpen(LevelUp));
}

TEST_F(GuildShop, TheBenefitsAreToldWithTheDaysGains)
{
    lobby.Start();
    BeInGuild(600, DateTimeHelper::Now());
    lobby->Get<GuildShopLobby>().OpenGuildBenefitPopupUI(2);
    Look(Benefits, "level 2");
    EXPECT_THAT(TextOf(lobby.Screen(Benefits).Object(), "m_textDailyExp"), testing::HasSubstr("2500/2500"));
    lobby.Clock().SetUtcNow(DateTimeHelper::Now().Date().AddDays(1).AddSeconds(1));
    lobby.RunFrames(2);
    EXPECT_THAT(TextOf(lobby.Screen(Benefits).Object(), "m_textDailyExp"), testing::HasSubstr("0/2500"));
    lobby->Get<GuildShopLobby>().OpenGuildGuidePopup();
    lobby.RunFrames(2);
    Look(EUIType::LobbyGuildGuideInfoPopupUI, "open");
}

}
