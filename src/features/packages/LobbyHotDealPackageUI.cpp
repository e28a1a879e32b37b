/*
 * Shows the packages of one period at a time together with the track of point rewards, drawn from
 * a snapshot that the model takes of the player's data. Read fills the snapshot and UpdateViews
 * draws timers, red dots, products and steps from it; opening, a change of tab, a reset and a
 * change of the offers lead there. Clicks go the other way, through the functions of the model.
 * The table Periods holds what differs between the tabs, so one path draws whichever is open. The
 * timers share one cancellation source, which each draw replaces.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/ui/Slider.h"
#include "features/packages/HotPackageSlotUI.h"
#include "features/packages/LobbyHotDealPackageUIModel.h"
#include "features/packages/deals/HotDealPackageStepSlotUI.h"
#include "features/shop/offers/ShopOffer.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "services/store/ILocalDB.h"
#include "services/store/LoginCookie.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// The view draws from these fields alone, so they must be filled before it draws. When the point
// is not found, PointStep keeps what it had.
void LobbyHotDealPackageUIModel::Read(const IUserHandler& player)
{
    PackageShopState = player.User()->GetUserShop().shopPackageState;
    countryCode = player.Local()->GetLoginCookie().CountryCode;
    if (Design().TryFindPoint(EPointType::HotPackage, Point))
        PointStep = player.User()->GetPointStep(Point->ID);
    else
        engine::Log::Error("The packages give no points: the tables lack them");
}

void LobbyHotDealPackageUIModel::OnOffersChanged(const IUserHandler& player)
{
    // The order matters: the refresh draws from the fields that Read fills, so the other way round
    // it would show the old purchases and points.
    Read(player);
    CallIfSet(RefreshHotDealPackage);
}

// The packages of the day, the week and the month on three tabs, below the rewards for the points that they give.
class LobbyHotDealPackageUI : public ScreenView<LobbyHotDealPackageUIModel>
{
public:
    struct TabGroup
    {
        engine::Ref<OxButton> m_btn;
        engine::Ref<engine::SceneObject> m_redDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyHotDealPackageUI);

    // What sets one tab apart. The tab and the set time are pointers to members, because the table
    // is static and shared: each use joins them to a view or to a shop state with ->* or .*.
    struct Period
    {
        ECalendarPeriodType type;
        EShopType shopType;
        TabGroup LobbyHotDealPackageUI::* tab;
        engine::DateTime UserPackageShopState::* setTime; // of the purchases that are stored
        bool (*isPresent)(engine::DateTime);
        engine::TimeSpan (*timeLeft)(std::int32_t resetHour);
    };
    static const Period Periods[3];

    void Bind() override
    {
        On(m_btnClose->Clicked(), &LobbyHotDealPackageUIModel::TryClose);
        // The handlers keep a reference to the entry beyond this loop. That holds because Periods
        // is static, and ChangeTap relies on it too, since it compares addresses and not contents.
        for (const Period& period : Periods)
            On((this->*period.tab).m_btn->Clicked(), [this, &period] { ChangeTap(period); });
        m_hotPackageSlotUIList->OnClickItem = ItemClicksOf(*this, m_model);
        m_hotPackageSlotUIList->OnBuy = [this](const HotPackage& package) {
            // The local copy keeps the model alive until Buy returns, even if the click closes the
            // screen and m_model is cleared meanwhile.
            if (const std::shared_ptr<LobbyHotDealPackageUIModel> model = m_model)
                Buy(*model, package);
        };
        m_stepSlotUIList->InitList(ItemClicksOf(*this, m_model), [this] {
            if (m_model != nullptr) // another finger may have closed the screen
                m_model->TryRewardShopPackageProgress();
        });
        // The gauge does not move with the list by itself, so it is placed again at each scroll.
        On(m_stepSlotUIList->View().Scrolled(), [this](double) { PlaceGauge(); });
    }

    void InitOpenState() override
    {
        m_model->OnRunExperienceContents();
        m_model->OnRunContentsJoin();
        m_model->OnContentsJoin();
        m_model->RefreshHotDealPackage = [this] { UpdateViews(); };
        // Forgets the tab of the last opening. Otherwise ChangeTap would return early when the
        // same tab is asked for, and the screen would keep its old contents.
        m_period = nullptr;
        // A period without an entry, such as None, opens the first tab, which is the daily one.
        const Period* asked = std::ranges::find(Periods, m_model->initTargetPeriod, &Period::type);
        ChangeTap(asked != std::end(Periods) ? *asked : Periods[0]);
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
        // A reset makes stored purchases outdated without any news of the offers, so the screen
        // also draws itself anew at the resets while this opening lasts.
        StartRoutine([this] { return CallAtResets([this] { UpdateViews(); }, OpeningToken()); });
    }

    // The countdowns write to the labels of this view, so they end together with its model.
    void ReleaseModel() override { m_countdown.Replace(); }

    void ChangeTap(const Period& period)
    {
        // Stores the new tab and compares the old one in a single step. A click on the open tab
        // ends here and keeps its scroll position.
        if (std::exchange(m_period, &period) == &period)
            return;
        for (const Period& each : Periods)
            (this->*each.tab).m_btn->SetMode(&each == m_period ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        UpdateViews();
        // Only a change of tab sets the position. A refresh calls UpdateViews alone, so a purchase
        // does not throw the player back in the list.
        m_hotPackageSlotUIList->View().SetPosition(1);
    }

    void UpdateViews()
    {
        // Ends the timers of the last draw before ShowTimeLeft starts new ones under the fresh
        // token. Without it, every draw would add two more routines that write to the same labels.
        m_countdown.Replace();
        ShowTimeLeft(m_textResetTime, *m_period, "[UI_SHOP_HOT_PACKAGE_RESET_TEXT]");
        // The points follow the monthly period whichever tab is open, so the third entry of
        // Periods must stay the monthly one.
        ShowTimeLeft(m_sectionTimerText, Periods[2], "[UI_SHOP_HOT_PACKAGE_TOTAL_PERCHASE_DAY_RESET_TEXT]");
        // The dots tell of free packages on the closed tabs as well, so the models of each period
        // are built here and not just those of the open one.
        for (const Period& period : Periods)
            SetShown(
                (this->*period.tab).m_redDot,
                std::ranges::any_of(GetShopModels(period), [](const HotPackage& each) { return each.IsFreeNow(); }));
        UpdateProducts();
        UpdateSteps();
    }

    void ShowTimeLeft(const engine::Ref<engine::Label>& label, const Period& period, std::string_view key)
    {
        const std::int32_t resetHour = Design().GetGlobalRuleValue(EGlobalRuleID::DAILY_RESET_TIME);
        const engine::DateTime end = DateTimeHelper::Now() + period.timeLeft(resetHour);
        // This outlives the call, as it goes into the routine with a reference to the label and a
        // view of the key. Pass a label that is a member and a key that is a literal, never a
        // temporary.
        const auto show = [&label, key](engine::TimeSpan left) {
            label->SetText(StringConvert::BuildRemainTimeText(left, key));
        };
        StartRoutine([this, end, show] { return CountDown(end, show, m_countdown.Token()); });
    }

    // All that the tables have, with the purchases of the present period.
    std::vector<HotPackage> GetShopModels(const Period& period) const
    {
        std::vector<HotPackage> packages;
        IUtilFunction::Rows<ShopTable> shops;
        if (!Design().TryFindShopTable(period.shopType, shops))
            engine::Log::Error(engine::Format("The shop has no {0}", period.shopType));
        const UserPackageShopState& bought = m_model->PackageShopState;
        // Stored counts hold only for the period in which they were set. With two purchases from
        // last week, the weekly tab gets a count of 0 although the record still says 2. The time
        // of the last advert is passed on regardless.
        const bool counts = period.isPresent(bought.*period.setTime);
        for (const ShopTable* shop : shops) {
            const auto state = std::ranges::find(bought.validList, shop->ID, &UserPackageShopEachState::ShopID);
            const bool isKnown = state != bought.validList.end();
            const engine::DateTime lastAdTime = isKnown ? state->LastAdTime : engine::DateTime();
            HotPackage package{.Offer = ShopProductHelper::GetShopDetailInfo(
                                   *shop, isKnown && counts ? state->TotalBuyCount : 0, lastAdTime),
                               .IsLocked = !m_model->CheckSatisfyCondition(shop->conditionType, shop->conditionValue)};
            // To the list a null offer means an empty place, so a package without details must not
            // get through. The price below also needs the offer.
            if (package.Offer == nullptr)
                continue;
            package.Price = m_model->PriceOf(*package.Offer->FocusProduct, lastAdTime);
            packages.push_back(std::move(package));
        }
        return packages;
    }

    void UpdateProducts() const
    {
        std::vector<HotPackage> packages = GetShopModels(*m_period);
        if (m_model->countryCode == StringKey::CountryCode::Korea) {
            const std::size_t rest = packages.size() % 3;
            packages.resize(packages.size() + (rest == 0 ? 3 : rest));
        }
        m_hotPackageSlotUIList->UpdateModel(std::move(packages));
    }

    // The buy button also reports clicks on locked and sold out packages, so the reason for a
    // refusal is chosen here. The first that applies wins: a package both locked and sold out gets
    // the notice of the lock. The offer must not be null.
    static void Buy(const LobbyHotDealPackageUIModel& model, const HotPackage& package)
    {
        const ITargetShopProductDetail& offer = *package.Offer;
        if (package.IsLocked)
            model.NoticeLockPackage(*offer.ShopTable);
        else if (package.IsSoldOut())
            model.PopupToast("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]");
        else if (package.Price.Type == EShopCostType::Free &&
                 AdReadyTime(*offer.FocusProduct, offer.LastAdTime) > DateTimeHelper::Now())
            model.PopupToast("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
        else
            model.TryShopProudct(offer.ShopID());
    }

    // One entry for each item of a step. What the tables lack leaves the track as it was.
    void UpdateSteps() const
    {
        using Entry = HotDealPackageStepSlotUIList::Entry;
        std::vector<Entry> steps;
        const PointStepTable* step = nullptr;
        const UserPointStepData& progress = m_model->PointStep;
        m_textPurchaseDate->SetText(std::to_string(progress.NowValue));
        // Each turn asks for the step after the last one found, beginning at 0, until the tables
        // have no further one. Without a point the loop does not run and the track becomes empty.
        for (std::int32_t last = 0;
             m_model->Point != nullptr && Design().TryFindPointNextStepTable(m_model->Point->ID, last, step);
             last = step->step) {
            std::vector<std::shared_ptr<ItemInfo>> items;
            if (!Design().TryBuildRewardItemInfoList(step->rewardID, items))
                return engine::Log::Error(engine::Format("Step {0} of the packages' points has no reward", step->step));
            for (const std::shared_ptr<ItemInfo>& item : items)
                steps.push_back({step, item, progress.NowValue, progress.RewardedStep});
        }
        // Counts slots and not steps, so that the gauge agrees with the list: a reached step with
        // two items moves it by two. It has to come before the entries are moved away below.
        const auto reached = std::ranges::count_if(
            steps, [](const Entry& entry) { return entry.pointStepTable->needPoint <= entry.nowValue; });
        // The range begins at 1 because the gauge starts in the middle of the first slot. With
        // five slots and three reached, the value 3 lies halfway between 1 and 5, which is the
        // middle of the third slot.
        m_sliderPurchaseDate->SetRange(1, static_cast<float>(steps.size()));
        m_sliderPurchaseDate->SetValue(static_cast<float>(reached));
        m_stepSlotUIList->UpdateModel(std::move(steps));
        // Comes after UpdateModel, since it measures the length of the list's new content.
        PlaceGauge();
    }

    // From the middle of the first step to that of the last, wherever they are scrolled.
    void PlaceGauge() const
    {
        const engine::ListView& steps = m_stepSlotUIList->View();
        if (steps.Count() == 0)
            return;
        engine::LayoutRect& rect = *m_sliderPurchaseDate->GetComponent<engine::LayoutRect>();
        // Half a slot is left out at either end. Five slots of 100 without gaps make a content of
        // 500, so the gauge is 400 long and begins 50 after the start of the content.
        rect.SetSizeDelta({static_cast<float>(steps.ContentLength()) - m_sliderSizeByStep, rect.SizeDelta().y});
        rect.SetAnchoredPosition(
            {static_cast<float>(steps.OffsetFromStart()) + m_sliderSizeByStep / 2, rect.AnchoredPosition().y});
    }

    engine::Ref<OxButton> m_btnClose;
    TabGroup m_dailyTabGroup;
    TabGroup m_weeklyTabGroup;
    TabGroup m_monthlyTabGroup;
    engine::Ref<engine::Label> m_textResetTime; // of the tab
    engine::Ref<HotPackageSlotUIList> m_hotPackageSlotUIList;

    engine::Ref<engine::Label> m_textPurchaseDate; // the points
    engine::Ref<engine::Label> m_sectionTimerText; // until they begin anew
    engine::Ref<HotDealPackageStepSlotUIList> m_stepSlotUIList;
    engine::Ref<engine::Slider> m_sliderPurchaseDate; // behind the steps
    float m_sliderSizeByStep = 0;                     // the length of a step's slot

    const Period* m_period = nullptr;
    engine::CancellationSource m_countdown;
};
ENGINE_RECORD(LobbyHotDealPackageUI);
ENGINE_RECORD(LobbyHotDealPackageUI::TabGroup);

// The order is part of the contract: the first entry is the tab that opens by default, and the
// third gives the time left for the points.
const LobbyHotDealPackageUI::Period LobbyHotDealPackageUI::Periods[3] = {
    {ECalendarPeriodType::Daily, EShopType::DailyHotPackage, &LobbyHotDealPackageUI::m_dailyTabGroup,
     &UserPackageShopState::SetTimeDaily, DateTimeHelper::CheckSameDayFromResetHour,
     DateTimeHelper::GetResetRemainTimeDaily},
    {ECalendarPeriodType::Weekly, EShopType::WeeklyHotPackage, &LobbyHotDealPackageUI::m_weeklyTabGroup,
     &UserPackageShopState::SetTimeWeekly, DateTimeHelper::CheckSameWeekFromResetHour,
     DateTimeHelper::GetResetRemainTimeWeekly},
    {ECalendarPeriodType::Monthly, EShopType::MonthlyHotPackage, &LobbyHotDealPackageUI::m_monthlyTabGroup,
     &UserPackageShopState::SetTimeMonthly, DateTimeHelper::CheckSameMonthFromResetHour,
     DateTimeHelper::GetResetRemainTimeMonthly},
};

ENGINE_DESCRIBE(LobbyHotDealPackageUI::TabGroup, "Tarnwick.UI.LobbyHotDealPackageUI+TabGroup")
{
    ENGINE_MEMBERS(m_btn, m_redDot);
}

ENGINE_DESCRIBE(LobbyHotDealPackageUI, "Tarnwick.UI.LobbyHotDealPackageUI")
{
    record.Base<UIBase>();
    // The class assigns none of the fields listed here and only uses them. Its own running state,
    // m_period and m_countdown, stays out of the record.
    ENGINE_MEMBERS(m_btnClose, m_dailyTabGroup, m_weeklyTabGroup, m_monthlyTabGroup, m_textResetTime,
                   m_hotPackageSlotUIList);
    ENGINE_MEMBERS(m_textPurchaseDate, m_sectionTimerText, m_stepSlotUIList, m_sliderPurchaseDate, m_sliderSizeByStep);
}

}
