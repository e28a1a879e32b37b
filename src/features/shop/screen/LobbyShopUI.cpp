/*
 * Runs the shop window with its three tabs. Bind makes the slots once; after that, opening the
 * window, changing the tab and new player data all lead to RefreshOpenState, which fills only the
 * tab in focus. The model reaches the view through ForceUpdate and ForceRedDotUpdate, both
 * installed on opening. The countdown, the wait for the next change of boxes and the wait for the
 * end of the buff each have a cancellation source, replaced before a new one starts, so that no
 * former timer runs beside it.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/ScrollArea.h"
#include "features/gacha/boxes/GoodsRandomBoxSlotUI.h"
#include "features/shop/screen/LobbyShopUIModel.h"
#include "features/shop/screen/ShopSlots.h"
#include "features/shop/screen/StagePackages.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "services/store/LoginCookie.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

void LobbyShopUIModel::Read(const IUserHandler& player)
{
    UserShop = player.User()->GetUserShop();
    checkIdleReward = player.User()->GetCheckerExpectedIdleReward();
    buffState = player.User()->GetEntryBuffState();
    buffExpiredTime = player.User()->CheckFastestExpiredSubscription();
    CountryCode = player.Local()->GetLoginCookie().CountryCode;
}

void LobbyShopUIModel::OnOffersChanged(const IUserHandler& player)
{
    Read(player);
    // Before the view has installed ForceUpdate only the fields are renewed, and the opening draws
    // from them.
    CallIfSet(ForceUpdate);
}

// The shop window: random boxes on one tab, the daily market on another, gems and gold on the last.
class LobbyShopUI : public ScreenView<LobbyShopUIModel>
{
public:
    // Public because the record and the description at the end of the file name it from outside
    // the class.
    struct ButtonTab
    {
        engine::Ref<OxButton> btn;
        engine::Ref<engine::SceneObject> redDot;
        engine::Ref<engine::ScrollArea> content;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyShopUI);
    using Slots = std::vector<std::pair<const ShopTable*, engine::Ref<ShopSlotUI>>>;

    void Bind() override
    {
        On(m_tabSummon.btn->Clicked(), [this] { TryChangeFocusTab(ShopSubUI::Summon); });
        On(m_tabSpecial.btn->Clicked(), [this] { TryChangeFocusTab(ShopSubUI::Special); });
        On(m_tabCurrency.btn->Clicked(), [this] { TryChangeFocusTab(ShopSubUI::Currency); });
        On(m_btnHelp->Clicked(), [this] { m_model->TryHelpCenterOpen(EHelpCenter::Summon); });
        On(m_btnReset->Clicked(), [this] { m_model->TryRerollOpen(); });
        // MakeSlots appends to the slot lists and nothing clears them, so it belongs here and not
        // in InitOpenState, which would add the slots again at each opening.
        MakeSlots();
    }

    void InitOpenState() override
    {
        // Held for as long as the window is open; ReleaseModel lets go of it.
        m_darkness = m_model->KeepMainLightOff();
        m_model->OnRunExperienceContents(EContentsType::Shop);
        m_model->ForceUpdate = [this] {
            // New data may bring another end of the subscription, so this wait is set up again
            // along with the drawing.
            AwaitBuffEnd();
            RefreshOpenState();
        };
        m_model->ForceRedDotUpdate = [this] { ShowRedDots(); };
        // Without this, opening the window on the tab it showed last would look like no change to
        // TryChangeFocusTab, and nothing would be drawn.
        m_focus = ShopSubUI::None;
        const ShopSubUI tab = m_model->openOrderSubUI;
        TryChangeFocusTab(tab == ShopSubUI::None ? ShopSubUI::Summon : tab);
        m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::BothOn);
        StartRoutine([this] { return CallAtResets([this] { OnReset(); }, OpeningToken()); });
        AwaitBuffEnd();
    }

    void ReleaseModel() override
    {
        m_darkness = nullptr;
        // The guide and the red dots were given parts of this view, so they are taken back before
        // the view goes without its model.
        m_model->UnRegisterContentsCellGuide(EContentsType::TouchCommonCubeOpen);
        for (const ERedDotCase tab : {ERedDotCase::ShopSummon, ERedDotCase::ShopSpecial, ERedDotCase::ShopCurrency})
            m_model->UnRegisterRedDotCell(tab);
    }

    // With a subscription ends what it adds to the gold.
    void AwaitBuffEnd()
    {
        // Replaced before the test, so that a former wait also ends when no subscription is left.
        m_buffEnd.Replace();
        if (m_model->buffExpiredTime.first)
            StartRoutine([this] {
                // The second value is the time that remains: with two hours left at 10:00 the call
                // comes once 12:00 is past. The callback holds the model itself, not the view.
                return CallWhenPast(
                    DateTimeHelper::Now() + m_model->buffExpiredTime.second, [model = m_model] { model->ReadAnew(); },
                    m_buffEnd.Token());
            });
    }

    // Once, from the templates that the rows name.
    void MakeSlots()
    {
        for (const ShopRandomBoxTable* box : ShopRandomBoxTable::FindAll()) {
            const bool isSpecial = box->type == ERandomBoxGroup::SRandomBox;
            // A row whose template yields no part gets no slot, and the rest of the window works
            // without it.
            if (auto* slot =
                    MakePart<GoodsRandomBoxSlotUI>(box->templateName, *(isSpecial ? m_goSpecialBoxes : m_goBoxes)))
                m_boxes.emplace_back(box, slot);
        }
        for (const ShopTable* shop : ShopTable::FindAll()) {
            if (!shop->visible)
                continue;
            // Shops of other types get no slot of their own here. Among the currencies Gold has
            // its own parent, and whatever else there is goes under m_goGem.
            if (shop->shopType == EShopType::DailyShop)
                MakeSlot(m_daily, *shop, m_goDaily);
            else if (shop->shopType == EShopType::ShopCurrency)
                MakeSlot(m_currencies, *shop, shop->subType == EShopSubType::Gold ? m_goGold : m_goGem);
        }
    }

    static void MakeSlot(Slots& slots, const ShopTable& shop, const engine::Ref<engine::SceneObject>& parent)
    {
        // The list keeps the address of the row, so the table must outlive the slots.
        if (auto* slot = MakePart<ShopSlotUI>(shop.templateName, *parent))
            slots.emplace_back(&shop, slot);
    }

    void TryChangeFocusTab(ShopSubUI tab)
    {
        // The exchange sets the new focus and yields the former one in a single step. A click on
        // the tab already in focus ends here and leaves its list scrolled as it was.
        if (std::exchange(m_focus, tab) == tab)
            return;
        m_model->openOrderSubUI = tab;
        for (const auto& [own, button] : {std::pair(ShopSubUI::Summon, &m_tabSummon),
                                          {ShopSubUI::Special, &m_tabSpecial},
                                          {ShopSubUI::Currency, &m_tabCurrency}}) {
            // All three are set in one pass, so the tab that loses the focus is switched off
            // without being remembered.
            button->btn->SetMode(own == tab ? EUIDisplayState::Normal : EUIDisplayState::Disable);
            SetShown(button->content, own == tab);
            button->content->SetNormalizedPosition({0, 1});
        }
        // The wait and the guide both belong to the boxes. Left alone, the wait would call
        // ShowBoxes while another tab is shown.
        m_boxesWait.Replace();
        m_model->UnRegisterContentsCellGuide(EContentsType::TouchCommonCubeOpen);
        // Comes before the steps for the single tabs: GuideToFirstBox needs to know which boxes
        // are open, and the market is drawn from the data at hand before the server is asked.
        RefreshOpenState();
        if (tab == ShopSubUI::Currency) {
            m_model->OnContentsJoin(EContentJoinType::ShopGoldTap);
            // A wish for one time only: the exchange clears it, so the next visit to the tab
            // starts at the beginning of the list.
            if (std::exchange(m_model->Scrolled, false))
                StartRoutine([this] { return ScrollToGold(OpeningToken()); });
        } else if (tab == ShopSubUI::Special) {
            AskForTodaysMarket();
        } else {
            GuideToFirstBox();
        }
    }

    void GuideToFirstBox() const
    {
        constexpr std::int32_t FirstBoxID = 100000;
        for (const auto& [box, slot] : m_boxes) {
            // ShowBoxes closes a box that is not on sale, and the guide must not point at a slot
            // nobody can see.
            if (box->ID == FirstBoxID && slot->Object().IsActive())
                m_model->RegisterContentsCellGuide(EContentsType::TouchCommonCubeOpen, slot->GetCellExtraInfo_10Time());
        }
    }

    engine::Task<> ScrollToGold(engine::CancellationToken token)
    {
        constexpr float Delay = 0.1f; // until the slots are laid out
        co_await engine::Seconds(Delay, token);
        // TryChangeFocusTab puts each list at y = 1; 0 is the opposite end, where the gold is.
        m_tabCurrency.content->SetNormalizedPosition({0, 0});
    }

    void OnReset()
    {
        // After a reset the stored market is of the former game day, so this tab asks for another.
        // The other tabs are redrawn from what the model already holds.
        if (m_focus == ShopSubUI::Special)
            AskForTodaysMarket();
        else
            RefreshOpenState();
    }

    // The server draws a new one for each game day.
    void AskForTodaysMarket() const
    {
        m_model->NoteMarketSeen();
        // Game days turn at the reset hour and not at midnight. If that hour were 5, a market set
        // at 23:00 would still be today's at 02:00, and nothing would be asked.
        if (!DateTimeHelper::CheckSameDayFromResetHour(m_model->UserShop.shopDailyMarket.SetTime))
            m_model->TryDailyRefresh(false);
    }

    void RefreshOpenState()
    {
        // Stands before the early return, so that the countdown of the daily market does not go on
        // behind the tab of the boxes.
        m_countdown.Replace();
        if (m_focus == ShopSubUI::Summon) {
            ShowBoxes();
            return ShowRedDots();
        }
        // Slots of the tabs out of focus keep their old content; they are opened again when their
        // tab gets the focus.
        for (const auto& [shop, slot] : m_focus == ShopSubUI::Special ? m_daily : m_currencies)
            slot->Open(*shop, m_model);
        const bool needsGuide = m_model->CountryCode == StringKey::CountryCode::Korea;
        SetShown(m_goGuideSpecial, needsGuide);
        SetShown(m_goGuideCurrency, needsGuide);
        if (m_focus == ShopSubUI::Special) {
            m_stagePackages->Refresh(m_model);
            ShowReroll();
            // This only writes the label. What has to happen at the reset itself is done by the
            // routine that InitOpenState started.
            StartRoutine([this] {
                return CountDown(
                    DateTimeHelper::NextResetTime(),
                    [this](engine::TimeSpan left) {
                        m_textResetTime->SetText(StringConvert::BuildRemainTimeDayRefreshText(left));
                    },
                    m_countdown.Token());
            });
        }
        ShowRedDots();
    }

    // Those on sale now, and anew when the next one begins or ends to be.
    void ShowBoxes()
    {
        m_boxesWait.Replace();
        const engine::DateTime now = DateTimeHelper::Now();
        engine::DateTime nextChange = engine::DateTime::Largest();
        bool hasBox = false;
        bool hasSpecialBox = false;
        for (const auto& [box, slot] : m_boxes) {
            // A start that cannot be read becomes the largest time and an end the smallest. Either
            // way the box is not on sale, and it causes no wait.
            const engine::DateTime start =
                StringConvert::GetDateTime(box->startTime).value_or(engine::DateTime::Largest());
            const engine::DateTime end =
                StringConvert::GetDateTime(box->endTime).value_or(engine::DateTime::Smallest());
            const bool isOnSale = start <= now && now <= end;
            // A box on sale counts with its end, a coming one with its start, and one that is over
            // not at all. At 12:00, with one box on sale until 18:00 and another from 15:00, the
            // next change is at 15:00.
            if (now <= end)
                nextChange = std::min(nextChange, isOnSale ? end : start);
            if (!isOnSale) {
                slot->Close();
                continue;
            }
            slot->Open(m_model->BoxModelOf(*box));
            (box->type == ERandomBoxGroup::SRandomBox ? hasSpecialBox : hasBox) = true;
        }
        // A parent without a box on sale is hidden as a whole.
        SetShown(m_goBoxes, hasBox);
        SetShown(m_goSpecialBoxes, hasSpecialBox);
        // The largest time means that no change lies ahead. Otherwise the call runs ShowBoxes
        // again, which finds the change after that, so one wait at a time is enough.
        if (nextChange < engine::DateTime::Largest())
            StartRoutine([=, this] { return CallWhenPast(nextChange, [this] { ShowBoxes(); }, m_boxesWait.Token()); });
    }

    void ShowRedDots() const
    {
        const auto show = [this](ERedDotCase redDotCase, const ButtonTab& tab) {
            // This runs at each refresh, so the former cell is taken out before the new one goes
            // in. The callback holds its own reference to the dot and does not need the view.
            m_model->UnRegisterRedDotCell(redDotCase);
            m_model->RegisterRedDotCell(
                redDotCase, {[dot = tab.redDot](ERedDotType type) { SetShown(dot, type != ERedDotType::Off); }});
        };
        show(ERedDotCase::ShopSummon, m_tabSummon);
        show(ERedDotCase::ShopSpecial, m_tabSpecial);
        show(ERedDotCase::ShopCurrency, m_tabCurrency);
    }

    void ShowReroll() const
    {
        const RerollPrice price = m_model->GetRerollPrice();
        // Without a cost there is no reroll to be had now: the button is disabled and the price
        // reads "-". A price that the player cannot pay changes only the look of the cost, and the
        // button keeps its normal mode.
        const bool isLeft = price.Cost != nullptr;
        m_btnReset->SetMode(isLeft ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_textReset->SetText(Translated(isLeft ? "[UI_SHOP_BUTTON_REROLL_TEXT]" : "[UI_SHOP_BUTTON_REROLL_WAIT_TEXT]"));
        m_textResetCost->SetText(isLeft ? std::to_string(price.Cost->Count()) : "-");
        m_textResetCost->SetMode(price.CanPay ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        if (isLeft)
            SetIcon(m_imgResetCost, AtlasTarget::StackItemIcon, price.Cost->IconName());
    }

    ButtonTab m_tabSummon;
    ButtonTab m_tabSpecial;
    ButtonTab m_tabCurrency;
    engine::Ref<engine::SceneObject> m_goBoxes; // parents of the slots
    engine::Ref<engine::SceneObject> m_goSpecialBoxes;
    engine::Ref<engine::SceneObject> m_goDaily;
    engine::Ref<engine::SceneObject> m_goGem;
    engine::Ref<engine::SceneObject> m_goGold;
    engine::Ref<engine::SceneObject> m_goGuideSpecial; // for buyers in Korea
    engine::Ref<engine::SceneObject> m_goGuideCurrency;
    engine::Ref<StagePackageListScrollView> m_stagePackages;
    engine::Ref<engine::Label> m_textResetTime;
    engine::Ref<OxButton> m_btnReset;
    engine::Ref<TextHolder> m_textReset;
    engine::Ref<TextHolder> m_textResetCost;
    engine::Ref<engine::Image> m_imgResetCost;
    engine::Ref<OxButton> m_btnHelp;

    // Each slot stands beside the table row it shows. MakeSlots fills the three lists, and their
    // order is that of the tables.
    std::vector<std::pair<const ShopRandomBoxTable*, engine::Ref<GoodsRandomBoxSlotUI>>> m_boxes;
    Slots m_daily;
    Slots m_currencies;
    ShopSubUI m_focus = ShopSubUI::None;
    // Separate sources, so that replacing one wait leaves the other two running.
    engine::CancellationSource m_countdown;
    engine::CancellationSource m_boxesWait;
    engine::CancellationSource m_buffEnd;
    std::shared_ptr<const void> m_darkness; // of the world behind it
};
ENGINE_RECORD(LobbyShopUI);
ENGINE_RECORD(LobbyShopUI::ButtonTab);

ENGINE_DESCRIBE(LobbyShopUI::ButtonTab, "Tarnwick.UI.LobbyShopUI+ButtonTab")
{
    ENGINE_MEMBERS(btn, redDot, content);
}

ENGINE_DESCRIBE(LobbyShopUI, "Tarnwick.UI.LobbyShopUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_tabSummon, m_tabSpecial, m_tabCurrency, m_goBoxes, m_goSpecialBoxes, m_goDaily, m_goGem, m_goGold,
                   m_goGuideSpecial, m_goGuideCurrency, m_stagePackages);
    ENGINE_MEMBERS(m_textResetTime, m_btnReset, m_textReset, m_textResetCost, m_imgResetCost, m_btnHelp);
}

}
