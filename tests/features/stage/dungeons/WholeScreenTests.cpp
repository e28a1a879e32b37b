/*
 * Walks through the three event dungeon screens, the list of modes, the stage selection and the
 * shop, in two extreme conditions. One test fills them with their longest texts and looks at each
 * in Korean and English on a small window. The other runs the same walk once for each of eight
 * tables cut down to a single unrelated row, and asks that the screens still open, close and
 * report their faults in known words.
 */
#include "engine/render/Screen.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "features/stage/dungeons/DungeonsTest.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "features/stage/dungeons/EventDungeonSlotUI.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

using namespace Tarnwick;
using namespace testing;

namespace {

constexpr std::int32_t GoldRushMode = 60101;

using DungeonLooks = DungeonsTest;

// With the longest texts: countdowns, the shop's warning, a lock, a sold-out offer.
TEST_F(DungeonLooks, BothLanguagesFitOnASquatScreen)
{
    const DateTime late(2030, 6, 29, 12);
    UserItemKeyData& keys = lobby.notices.keyItems[7001];
    keys.ItemID = 7001;
    keys.UpdateTime = late;
    lobby.notices.eventDungeonModeAds[GoldRushMode] = {GoldRushMode, 1, late};
    // Five purchases use up offer 61, and noon lies in the same shop month as the late date, so it
    // shows as sold out.
    lobby.notices.shopEventDungeonData[61] = {61, noon, 5};
    Open(LobbySubUI::EventDungeonMode, late);
    engine::Screen::SetWindow({720, 960});
    for (const ELaunguageType language : {ELaunguageType::KR, ELaunguageType::EN}) {
        ResourceHandler::Instance()->Text().SetLocale(language);
        // Opened anew after the change of language, so that the texts are built in the new one. In
        // the second round this also leads back from the shop.
        lobby->OpenSubUI(LobbySubUI::EventDungeonMode, nullptr, true);
        Look(Modes, "longest-texts");
        lobby->Get<EventDungeonLobby>().OpenEventDungeonModeSelect(GoldRushMode);
        Look(Select, "longest-texts");
        lobby.PressBackKey();
        Tap(Root(Modes), "m_btnShop");
        Look(Shop, "longest-texts");
    }
}

// The table has one row, which nothing names.
class DungeonsWithoutRows : public DungeonsTest, public WithParamInterface<const char*>
{
protected:
    // Presses the button if the broken table has left it visible, then closes whichever popup the
    // press may have opened, so that the next step finds the screen uncovered.
    void TapIfShown(engine::SceneObject& parent, std::string_view button)
    {
        if (IsShown(parent, button))
            Tap(parent, button);
        for (const EUIType popup : {Question, EUIType::HelpCenterPopupUI})
            lobby->OnClose(popup);
    }
};

TEST_P(DungeonsWithoutRows, EveryScreenOpensAndCloses)
{
    lobby.content.AddRow(GetParam(), {{"ID", "987654"}});
    lobby.notices.eventDungeonMode = {};
    Open(LobbySubUI::EventDungeonMode, noon);
    ASSERT_TRUE(lobby.IsOpen(Modes));
    // Without usable rows the list may have no first card, and then there is nothing to press. The
    // same holds for the first offer further down.
    if (UI::EventDungeonSlotUI* card = ListOf<UI::EventDungeonSlotUIList>(Modes).WidgetAt(0)) {
        for (const char* button : {"m_btnHelp", "m_btnEnter"})
            TapIfShown(card->Object(), button);
    }
    lobby->Get<EventDungeonLobby>().OpenEventDungeonModeSelect(GoldRushMode);
    lobby.RunFrames(2);
    // The selection may stay closed when its mode or rewards can't be found; the shop and the list
    // of modes must open with each table.
    if (lobby.IsOpen(Select)) {
        TapIfShown(Root(Select), "m_btnEnter");
        Tap(Root(Select), "m_btnClose");
    }

    TapIfShown(Root(Modes), "m_btnShop");
    ASSERT_TRUE(lobby.IsOpen(Shop));
    if (UI::FeatureShopSlotUI* offer = ListOf<UI::FeatureShopSlotUIList>(Shop).WidgetAt(0))
        TapIfShown(offer->Object(), "m_offer");
    Tap(Root(Shop), "m_btnClose");
    EXPECT_TRUE(lobby.IsOpen(Modes));
    // There must be at least one fault, and each must either end like the Korean table messages or
    // speak of a product, a price or a missing period. Any other fault fails the test.
    EXPECT_THAT(TakeFaults(),
                AllOf(Not(IsEmpty()), Each(ContainsRegex("습니다\\.$|The (product|price)|no valid period"))));
}

INSTANTIATE_TEST_SUITE_P(, DungeonsWithoutRows,
                         Values("EventDungeonModeTable", "EventDungeonModeRewardRuleTable", "ConsumeTable/Consumes",
                                "RewardTable/Rewards", "RewardGroupTable/RewardGroups", "CurrencyTable/Currencies",
                                "ShopTable/Shops", "ShopProductTable/ShopProducts"));

}
