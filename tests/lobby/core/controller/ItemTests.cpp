/*
 * Checks how the lobby presents items: reward lists, draws, tooltips of item cells and the toasts
 * for refusals. Rewards pass through a chain of screens, first the result grid or the draw popup,
 * then the guide and duplication screens, and the caller's close action must run exactly once on
 * the way. The fixture counts those runs in closes, and the tests follow the chain by closing one
 * screen after another. The tooltip and toast tests go through tables of cases and compare the
 * shown texts.
 */
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/rewards/ItemResultGridUIModel.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "net/packets/EErrorCode.h"
#include "resources/ITextHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/popups/TooltipPopupUIModel.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"

namespace {

using namespace Tarnwick;
using enum UIManager::EUIType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class Items : public LobbyTest
{
protected:
    Items()
    {
        lobby.standIns = {ItemExperienceGuideUI, MultipleOpenResultUI, NoticePopupUI};
        lobby.Start();
    }

    static std::shared_ptr<IPureItemData> Character(std::int32_t count)
    {
        std::shared_ptr<PureItemPlayerData> item;
        Design().TryBuildPureItemPlayerData(6002, count, item);
        return item;
    }

    // The pointer to member lets one helper fill the ID of cell types that name it differently,
    // such as CurrencyID, PointID or ItemID.
    template <class Cell>
    static std::shared_ptr<const IItemCellData> CellOf(std::int32_t Cell::* member, std::int32_t id)
    {
        auto cell = std::make_shared<Cell>();
        (*cell).*member = id;
        return cell;
    }

    int closes = 0;
    const std::function<void()> close = [this] { ++closes; };
};

TEST_F(Items, WithoutAGridTheCloseActionRunsAtOnce)
{
    const std::vector<EUIType> before = OpenScreens();
    for (const PureItemList& rewards :
         std::vector<PureItemList>{{Character(2)}, {Currency(999, 1)}, {}, {Character(1)}}) {
        // Stands at the head of the round, so it checks what the earlier rounds left open.
        EXPECT_EQ(OpenScreens(), before);
        lobby->ResultRewardList(rewards, close);
        // Reads and resets the counter, so each round expects exactly one run of its own.
        EXPECT_EQ(std::exchange(closes, 0), 1);
        EXPECT_FALSE(lobby.IsOpen(ItemResultGridUI));
    }
}

TEST_F(Items, WithAGridItRunsOnceWhenThatCloses)
{
    const std::function<void()> closings[] = {[this] { lobby.player.Tap({360, 100}); },
                                              [this] { lobby.PressBackKey(); },
                                              [this] { lobby->CloseUI(ItemResultGridUI); }};
    for (const auto& closeGrid : closings) {
        lobby->ResultRewardList({Currency(Gold, 100), Character(2), Currency(Gold, 50), Currency(3, 1)}, close);
        const auto grid = lobby.ModelOf<UI::ItemResultGridUIModel>(ItemResultGridUI);
        // Four rewards become two entries. The two of Gold are merged: 100 + 50 = 150.
        ASSERT_EQ(grid->itemDataList.size(), 2);
        EXPECT_EQ(grid->itemDataList[0]->Count(), 150);

        lobby.PressBackKey(); // it still fills
        EXPECT_TRUE(lobby.IsOpen(ItemResultGridUI));
        // After a second the grid is filled and may be closed; the action must still be waiting.
        lobby.RunSeconds(1);
        EXPECT_EQ(closes, 0);
        closeGrid();
        lobby.RunFrames(2);
        EXPECT_EQ(std::exchange(closes, 0), 1);
        EXPECT_TRUE(lobby.IsOpen(ItemExperienceGuideUI));
        // The guide gives way to the duplication screen. Both are closed here so that the next way
        // of closing starts from the same screens.
        lobby->OnClose(ItemExperienceGuideUI);
        EXPECT_TRUE(lobby.IsOpen(CharacterDuplicationUI));
        lobby->OnClose(CharacterDuplicationUI);
    }
}

TEST_F(Items, FurtherDrawsJoinTheirPopupWhileItWaitsOrIsOpen)
{
    const OutGameManager::ItemInfoList gold{Design().BuildItemInfo(*Currency(Gold, 10))};
    // Occupies the queue, so the two draws that follow have to wait behind it.
    lobby->RegisterOpenQueueingUI(NoticePopupUI, AnyModel());
    lobby->PopupMultipleItemResult({{}}, gold, 2, close);
    lobby->PopupMultipleItemResult({{}, {}}, gold, 1, close);
    lobby->OnClose(NoticePopupUI);
    // This one arrives when the popup is already open. It brings no items but lowers the remaining
    // count to 0, after 2 and 1. The lists add up to 1 + 2 + 0 = 3 draws, the gold to 10 + 10 =
    // 20.
    lobby->PopupMultipleItemResult({}, {}, 0, close);

    const auto result = lobby.ModelOf<UI::MultipleOpenResultUIModel>(MultipleOpenResultUI);
    EXPECT_EQ(result->openList.size(), 3);
    EXPECT_EQ(result->totalList.at(0)->Count(), 20);
    EXPECT_EQ(result->RemainCount, 0);

    // Of the three signals below only the first leads to a call: a closing network screen needs
    // none, and after the back key the popup no longer listens.
    result->NetStateUICondition = [] { return false; };
    lobby.master.OnNetStateUIOpen().Raise(true);
    lobby.master.OnNetStateUIOpen().Raise(false);
    lobby.PressBackKey();
    lobby.master.OnNetStateUIOpen().Raise(true);
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("ChangeNetStateUIVisible 0"));
    // The action was handed over with each of the three draws, yet the joined popup runs it once.
    EXPECT_EQ(closes, 1);
    EXPECT_TRUE(lobby.IsOpen(ItemExperienceGuideUI));
}

TEST_F(Items, ACellShowsItsTooltipOrItsPopupOrNothing)
{
    // A case without a name expects no tooltip. The kind of cell matters as much as the ID: 6002
    // has a tooltip as a pure stack item, but not as the user's.
    const struct
    {
        std::shared_ptr<const IItemCellData> cell;
        std::string tooltip; // its name
        std::string popup;   // which is not built
    } cases[] = {
        {CellOf(&ItemCellUserCurrency::CurrencyID, Gold), "[ITEM_CURRENCY_GOLD_NAME]"},
        {CellOf(&ItemCellPurePoint::PointID, 1), "[POINT_1_NAME]"},
        {CellOf(&ItemCellUserStackItem::ItemID, 2001), "[ITEM_2001_NAME]"},
        {CellOf(&ItemCellPureStackItem::ItemID, 6002), "[ITEM_6002_NAME]"},
        {CellOf(&ItemCellPureStackItem::ItemID, 5001), "[ITEM_5001_NAME]"},
        {CellOf(&ItemCellUserStackItem::ItemID, 6002)},
        {CellOf(&ItemCellUserStackItem::ItemID, 4002)}, // a random package
        {CellOf(&ItemCellPureStackItem::ItemID, 4002)}, // its chances
        {CellOf(&ItemCellUserStackItem::ItemID, 4001)}, // the player has none
        {CellOf(&ItemCellPureCurrency::CurrencyID, 999)},
        {CellOf(&ItemCellProfileItem::ItemID, -5)},
        {nullptr},
    };
    for (const auto& [cell, name, popup] : cases) {
        lobby->OnClickItemCell({cell, {360, 0.5f, 60, 60}}, 30);
        const auto tooltip = lobby.ModelOf<UI::TooltipPopupUIModel>(TooltipPopupUI);
        EXPECT_EQ(tooltip != nullptr ? tooltip->order.TooltipParam->NameText : "", SampleLobby::Text(name));
        if (tooltip != nullptr) {
            // A remaining {0} would mean that the description's placeholder was not filled in.
            EXPECT_THAT(tooltip->order.TooltipParam->DescText, Not(HasSubstr("{0}")));
            EXPECT_EQ(tooltip->order.TooltipParam->RequesterSortingOrder, 30);
            // Must be closed here, or the next case would find this tooltip instead of its own or
            // none.
            tooltip->OnClose();
        }
        EXPECT_EQ(TakeFaults(popup).size(), !popup.empty()) << popup;
    }
}

TEST_F(Items, EveryRefusalOfTheServerHasItsToast)
{
    for (const ELaunguageType language : {ELaunguageType::EN, ELaunguageType::KR}) {
        ResourceHandler::Instance()->Text().SetLocale(language);
        // Goes through the enumeration itself, so a newly added code is checked without touching
        // the test.
        for (const auto& entry : engine::EnumerationOf<Shared::EErrorCode>().Enumerators()) {
            lobby->PopupToastError(static_cast<Shared::EErrorCode>(entry.value));
            // The text must not be empty or contain "[", since a bracket would show a text key
            // such as "[CODE_ORDER_REFUSED_TEXT]" in place of its translation.
            EXPECT_THAT(lobby.TakeToast(), testing::ContainsRegex("^[^[]+$"));
        }
    }
}

}
