/*
 * Draws the buttons at the side of the home screen from the model and turns presses into calls on
 * it. InitClear brings the marks, timers and panels to a neutral state; InitOpenState then
 * installs callbacks in the model, draws the buttons and registers their guide cells. Later
 * redraws come through those callbacks or from four timers that wait for deals, passes and events
 * to change. The opening token and the timers' cancellation sources keep late calls from touching
 * a closed view. The two small panels get models of their own, which are kept in this view's
 * model.
 */
#include "lobby/home/side/LobbySideUI.h"

#include "features/events/core/EventUserInfo.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/EventGroupTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "lobby/home/side/EventGroupUI.h"
#include "lobby/home/side/SideMenuUI.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuideQuestGroup, "Tarnwick.UI.GuideQuestGroup")
{
    ENGINE_MEMBERS(goGuideQuest, btnOpenUI, btnReward, textDesc, reward, redDot);
}

ENGINE_DESCRIBE(LobbySideUI, "Tarnwick.UI.LobbySideUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_hotDealAnim, m_sideMenuUI, m_eventGroupUI, m_btnSideMenu, m_goSideMenuRedDot,
                   m_goCommonRedDotImage, m_goMailRedDotImage, m_goNewEventGroupAlert, m_textNewEventGroupAlert);
    ENGINE_MEMBERS(m_btnInventory, m_btnDailyAttendance, m_btnEvent, m_btnQuest, m_btnHotDeal, m_btnPackage,
                   m_btnFirstPurchase, m_btnSubscription, m_btnNormalRoulette, m_guideQuest, m_btnSeasonPass);
}

namespace {

using engine::DateTime;

constexpr double HotDealWarningMinutes = 30;

// RegisterGuideCells and ReleaseModel both walk this list, so a new entry is registered and
// released alike, but it also needs a case in GetCellContentsData, or its cell is empty.
constexpr EContentsType GuidedContents[] = {EContentsType::Attendance,
                                            EContentsType::Inventory,
                                            EContentsType::Quest,
                                            EContentsType::ShopPackageTable,
                                            EContentsType::FirstBuyInAppReward,
                                            EContentsType::BattlePass,
                                            EContentsType::Event,
                                            EContentsType::Subscriptions,
                                            EContentsType::NormalRoulette};

// With the contents whose cell they share.
constexpr std::pair<EContentJoinType, EContentsType> Joins[] = {
    {EContentJoinType::Attendance, EContentsType::Attendance},
    {EContentJoinType::Inventory, EContentsType::Inventory},
    {EContentJoinType::Package, EContentsType::ShopPackageTable},
    {EContentJoinType::FirstInAppPurchase, EContentsType::FirstBuyInAppReward}};
// The contents give the cell and also decide the registration: RegisterGuideCells leaves out a
// fly-in whose contents are still locked.
constexpr std::pair<EItemExperienceGuide, EContentsType> FlyIns[] = {
    {EItemExperienceGuide::GoodsInventory, EContentsType::Inventory},
    {EItemExperienceGuide::BattlePass, EContentsType::BattlePass}};

// Sets the button and its dot independently: a hidden button does not clear its dot, so a caller
// that wants both off passes false twice.
void Show(const SideButton& button, bool isShown, bool hasRedDot)
{
    SetShown(button.go, isShown);
    SetShown(button.redDot, hasRedDot);
}

// A button without an icon gives an empty cell instead of a null access.
CellContentsData CellOf(const SideButton& button, engine::Vector2 offset = {})
{
    return button.icon ? GuideCellAt(button.icon->Object(), button.goExperienceGuide, offset) : CellContentsData();
}

// Null when the quest has no guide quest row. The row stays with the design tables, so callers do
// not free it.
const QuestTable* RowOf(const UserEachQuestData& guideQuest)
{
    const QuestTable* row = nullptr;
    return Design().TryFindGuideQuestTable(guideQuest.questId, row) ? row : nullptr;
}

// A player without a record for the pass gets the initial data for it, so callers need no case for
// a missing record. The result is a copy, and changing it does not change the model.
UserBattlePassData RecordOf(const LobbySideUIModel& model, const BattlePassInfo& pass)
{
    const auto found = model.UserBattlePassDataList.find(pass.PassID);
    return found != model.UserBattlePassDataList.end() ? found->second
                                                       : UserBattlePassData::VirtualInitData(pass.PassID);
}

}

// Opening and closing

void LobbySideUI::Bind()
{
    // The array lives for this call alone, so each handler copies its target. The model is read
    // through this at the press, which lets the handlers serve whichever model is set by then.
    const std::pair<const SideButton&, ELobbySideUI> plainButtons[] = {
        {m_btnHotDeal, ELobbySideUI::HotDeal},
        {m_btnFirstPurchase, ELobbySideUI::FirstPurchase},
        {m_btnQuest, ELobbySideUI::Quest},
        {m_btnSubscription, ELobbySideUI::Subscription},
        {m_btnInventory, ELobbySideUI::Inventory}};
    for (const auto& [button, target] : plainButtons)
        On(button.button->Clicked(), [this, target] { m_model->TryOpenLobbySideUI(target); });
    On(m_btnPackage.button->Clicked(), [this] { m_model->OnOpenShopHotDealPackage(ECalendarPeriodType::None); });
    On(m_btnDailyAttendance.button->Clicked(), &LobbySideUI::OnDailyAttendance);
    On(m_btnEvent.button->Clicked(), &LobbySideUI::OnEventGroup);
    On(m_btnSideMenu->Clicked(), &LobbySideUI::OnSideButtonGroup);
    On(m_guideQuest.btnOpenUI->Clicked(), [this] { m_model->TryOpenGuideQuestUI(); });
    On(m_guideQuest.btnReward->Clicked(), &LobbySideUI::OnGuideQuestReward);
    On(m_btnSeasonPass.btnSeasonPass->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::SeasonPass); });
    // This button may be absent, as may its text, which SetNormalRoulette tests in the same way.
    if (m_btnNormalRoulette.button)
        On(m_btnNormalRoulette.button->Clicked(), &LobbySideUI::OnNormalRoulette);
    m_guideQuest.reward->SetMethod(ItemClicksOf(*this, m_model));
}

// Switches off marks that the drawing methods do not clear themselves: SetAttendance and SetEvent
// turn the attendance dot and the new event notice on, but not off. Without this, marks from an
// earlier opening would remain.
void LobbySideUI::InitClear()
{
    CancelTimers();
    for (const SideButton* button : {&m_btnDailyAttendance, &m_btnInventory, &m_btnQuest, &m_btnSubscription,
                                     &m_btnPackage, &m_btnFirstPurchase, &m_btnEvent, &m_btnNormalRoulette}) {
        button->SwitchExperienceGuide(false);
        SetShown(button->redDot, false);
    }
    for (const auto& mark : {m_goNewEventGroupAlert, m_goSideMenuRedDot, m_goCommonRedDotImage, m_goMailRedDotImage,
                             m_guideQuest.redDot, m_btnSeasonPass.goExperienceGuide})
        SetShown(mark, false);
    ClosePanels();
}

void LobbySideUI::InitOpenState()
{
    // A model that was replaced or closed may still be called.
    const auto whileOpen = [this](auto action) {
        // The token is copied in, so the wrapper keeps testing the opening it was made for, even
        // after the view has opened again.
        return [token = OpeningToken(), action] {
            if (!token.IsCancelled())
                action();
        };
    };
    m_model->RefreshButtonUI = whileOpen([this] { SetActivitySubUIButtons(); });
    m_model->UpdateDailyAttendanceRedDot = whileOpen([this] { SetShown(m_btnDailyAttendance.redDot, false); });
    m_model->UpdateQuestState = whileOpen([this] { SetQuest(); });
    m_model->OpenSideMenu = whileOpen([this] { OnSideButtonGroup(); });
    // This and ClosePanels return a result, which the wrapper above would drop, so they test the
    // token themselves. After closing they give false, and errorKey is left as it was.
    m_model->OpenEventGroupUI = [this, token = OpeningToken()](std::string& errorKey) {
        return !token.IsCancelled() && TryOpenEventGroup(errorKey);
    };
    m_model->ClosePanels = [this, token = OpeningToken()] { return !token.IsCancelled() && ClosePanels(); };

    if (m_model->TakeFirstOpening()) {
        // Must come before the drawing below, because SetEvent may store a new group here.
        m_alertEventGroupID = 0;
        m_model->CheckAnyRelayShopProductExist();
        m_model->RegisterAlertEndEvent();
    }
    SetActivitySubUIButtons();
    CheckChangeCondition();
    CheckEndEvent();
    RegisterGuideCells();
}

// The timers go first, so that none of their actions redraws a view that is being closed.
void LobbySideUI::Close()
{
    CancelTimers();
    ClosePanels();
    UIView::Close();
}

bool LobbySideUI::ClosePanels()
{
    // Read before the panels close, since afterwards both would be inactive and the caller could
    // not learn whether there was anything to close.
    const bool wasOpen = m_sideMenuUI->Object().IsActive() || m_eventGroupUI->Object().IsActive();
    m_sideMenuUI->Close();
    m_eventGroupUI->Close();
    return wasOpen;
}

// Mirrors RegisterGuideCells, except that the fly-ins are released without asking whether their
// contents were unlocked when they were registered.
void LobbySideUI::ReleaseModel()
{
    for (const EContentsType contents : GuidedContents)
        m_model->UnRegisterContentsCellGuide(contents);
    for (const auto& [join, contents] : Joins)
        m_model->UnRegisterContentsJoin(join);
    for (const auto& [flyIn, contents] : FlyIns)
        m_model->UnRegisterItemExperienceCellGuide(flyIn);
}

// Guide cells

void LobbySideUI::RegisterGuideCells()
{
    // Registered for locked contents too, unlike the fly-ins below.
    for (const EContentsType contents : GuidedContents)
        m_model->RegisterContentsCellGuide(contents, GetCellContentsData(contents));
    RegisterJoinCells();
    for (const auto& [flyIn, contents] : FlyIns) {
        if (m_model->CheckContentsUnlock(contents))
            m_model->RegisterItemExperienceCellGuide(flyIn, GetCellContentsData(contents));
    }
}

// Runs at the end of each full redraw and again from RegisterGuideCells, so a join is registered
// repeatedly without being released in between.
void LobbySideUI::RegisterJoinCells()
{
    for (const auto& [join, contents] : Joins)
        m_model->RegisterContentsJoin(join, GetCellContentsData(contents));
}

CellContentsData LobbySideUI::GetCellContentsData(EContentsType contents) const
{
    switch (contents) {
    case EContentsType::Attendance:
        return CellOf(m_btnDailyAttendance);
    case EContentsType::Inventory:
        return CellOf(m_btnInventory);
    case EContentsType::Quest:
        // The one cell here with an offset; the other calls of CellOf use zero.
        return CellOf(m_btnQuest, {0, 50});
    case EContentsType::ShopPackageTable:
        return CellOf(m_btnPackage);
    case EContentsType::FirstBuyInAppReward:
        return CellOf(m_btnFirstPurchase);
    case EContentsType::BattlePass:
        // The season pass is not a SideButton with an icon, so the cell is taken from its whole
        // object.
        return GuideCellAt(*m_btnSeasonPass.go, m_btnSeasonPass.goExperienceGuide);
    case EContentsType::Event:
        return CellOf(m_btnEvent);
    case EContentsType::Subscriptions:
        return CellOf(m_btnSubscription);
    case EContentsType::NormalRoulette:
        return CellOf(m_btnNormalRoulette);
    default:
        return {};
    }
}

// Drawing

void LobbySideUI::SetActivitySubUIButtons()
{
    // Also runs as RefreshButtonUI, so it can be called repeatedly during one opening. The timers
    // started below are replaced at each run and do not pile up.
    const LobbySideUIModel& model = *m_model;
    Show(m_btnInventory, model.UnlockState.unlockInventory, model.CheckAnyUseablePackage());
    SetAttendance();
    SetQuest();
    SetHotDeal();
    Show(m_btnFirstPurchase, model.AbleFirstIAPReward, model.CheckAbleFirstIAPReward());
    SetNormalRoulette();
    Show(m_btnPackage, model.UnlockState.unlockHotDealPackage,
         model.AnyPurchasableHotDealPackageFreeAndAdView || model.AnyRewardableHotDealPackageProgress);
    SetSeasonPass();
    SetEvent();
    Show(m_btnSubscription, model.UnlockState.unlockSubscriptions, model.CheckExtendableAnySubscription());
    SetSideMenuRedDot();
    RegisterJoinCells();
}

// The dot stays until the reward was taken.
void LobbySideUI::SetAttendance()
{
    SetShown(m_btnDailyAttendance.go, m_model->UnlockState.unlockAttendance);
    if (!m_model->UnlockState.unlockAttendance)
        return;
    const AttendanceTable* row = nullptr;
    if (!Design().TryFindAttendanceTable(DailyAttendanceID, row))
        return engine::Log::Error(engine::Format("ID({0})로 테이블을 찾을 수 없습니다.", DailyAttendanceID));

    const DateTime now = DateTimeHelper::Now();
    const auto start = StringConvert::GetDateTime(row->startTime);
    const auto end = StringConvert::GetDateTime(row->endTime);
    const auto& record = m_model->DailyUserAttendanceData;
    // Both ends of the period count as inside it. A start or end without a value, or a missing
    // attendance record, gives false.
    const bool hasAttended = start && end && *start <= now && now <= *end && record &&
                             record->attendanceState() == EAttendanceState::Attended;
    if (m_model->TryOpenAttendanceUI(DailyAttendanceID, false) || hasAttended)
        SetShown(m_btnDailyAttendance.redDot, true);
}

void LobbySideUI::SetQuest()
{
    const bool isUnlocked = m_model->UnlockState.unlockQuest;
    // The unlock test comes first, so quests are not searched for rewards while locked, and a
    // locked button shows no dot.
    Show(m_btnQuest, isUnlocked, isUnlocked && m_model->CheckAnyQuestRewardable());
    SetGuideQuest();
}

void LobbySideUI::SetGuideQuest()
{
    const bool isValid = m_model->TryGetValidGuideQuest();
    SetShown(m_guideQuest.goGuideQuest, isValid);
    const QuestTable* row = isValid ? RowOf(m_model->FocusGuideQuest) : nullptr;
    if (row == nullptr)
        return;
    const std::string text = StringConvert::BuildGuideQuestText(Translated(row->description), row->conditionType,
                                                                row->conditionValue, row->goalCount);
    m_guideQuest.textDesc->SetText("<color=#55fffd>" + text + "</color>");
    // With a goal of 10, a value of 9 shows no dot, while 10 or more does.
    SetShown(m_guideQuest.redDot, m_model->FocusGuideQuest.nowValue >= row->goalCount);
    // Just the first item of the reward is shown; if none can be built, the item cell is switched
    // off so that it does not keep that of an earlier quest.
    if (std::shared_ptr<ItemInfo> reward; Design().TryBuildRewardFirstItemInfo(row->rewardID, reward))
        m_guideQuest.reward->UpdateView(*reward);
    else
        m_guideQuest.reward->SetOff();
}

void LobbySideUI::SetHotDeal()
{
    const HotDealInfo& deals = m_model->PeriodHotDealAble;
    const DateTime now = DateTimeHelper::Now();
    const bool isShown = deals.able && now <= deals.lastAbleTime;
    SetShown(m_btnHotDeal.go, isShown);
    m_btnHotDeal.text->SetText(std::to_string(deals.ableCount));
    // Stopping the animation can leave the button at a size from the middle of it, so the scale is
    // put back to 1 as well.
    m_hotDealAnim->SetEnabled(false);
    m_hotDealAnim->Object().GetTransform().SetLocalScale({1, 1, 1});

    // Cancelled before the early return, so that timers of earlier deals do not act on a button
    // that is now hidden.
    taskPeriodHotDealEnable.Cancel();
    taskFirstHotDealEnable.Cancel();
    if (!isShown)
        return;
    // Hides the button when the last deal runs out, without waiting for a redraw.
    StartTimer(taskPeriodHotDealEnable, deals.lastAbleTime, [this] { SetShown(m_btnHotDeal.go, false); });
    // The animation draws attention to the deal that ends first: with firstAbleTime at 12:00 it
    // starts at 11:30, if that is still ahead.
    if (const DateTime warning = deals.firstAbleTime.AddMinutes(-HotDealWarningMinutes); warning > now)
        StartTimer(taskFirstHotDealEnable, warning, [this] { m_hotDealAnim->SetEnabled(true); });
}

void LobbySideUI::SetNormalRoulette()
{
    Show(m_btnNormalRoulette, m_model->AbleNormalRoulette, m_model->CheckAbleNormalRoulette());
    if (m_btnNormalRoulette.text && m_model->EventUserInfo != nullptr)
        m_btnNormalRoulette.text->SetText(Translated(m_model->EventUserInfo->NameTextKey()));
}

// Shows one season pass and plans its own next run. Passes that have ended are skipped; the others
// all count towards the next change, whatever their type, but just those of type SeasonPass can
// appear on the button.
void LobbySideUI::SetSeasonPass()
{
    const DateTime now = DateTimeHelper::Now();
    DateTime nextChange = DateTime::Largest();
    std::vector<const BattlePassInfo*> passes;
    for (const auto& [passID, pass] : m_model->BattlePassInfo) {
        const auto [period, timeToChange] = pass.CheckTimeValid(now);
        if (period == BattlePassInfo::EPeriodState::AfterEnd)
            continue;
        // Ends up as the earliest change: with passes changing in 3 and 5 hours, the redraw comes
        // in 3.
        nextChange = std::min(nextChange, now + timeToChange);
        if (pass.PassTable->type == EBattlePassType::SeasonPass)
            passes.push_back(&pass);
    }
    if (!m_model->UnlockState.unlockBattlePass || passes.empty())
        return m_btnSeasonPass.SetOff();

    // The lowest tabOrder wins, so orders 3, 1 and 2 show the pass with 1. The list must not be
    // empty here, which the return above ensures.
    const BattlePassInfo& shown = *std::ranges::min(passes, {}, [](auto* pass) { return pass->PassTable->tabOrder; });
    // Looks at all listed passes, so the dot can stand for a reward in a pass other than the one
    // shown.
    const bool canReward =
        std::ranges::any_of(passes, [this](auto* pass) { return pass->CheckAnyCanReward(RecordOf(*m_model, *pass)); });
    const BattlePassNormalState state = shown.CheckStepState(RecordOf(*m_model, shown).nowValue);
    const std::string title = Translated(shown.PassTable->titleName);
    // While ingNormal is set, the button shows the value against what the step needs; otherwise a
    // fixed text takes the place of the numbers.
    if (state.ingNormal)
        m_btnSeasonPass.Set(state.completedStep, state.userFocusValue, state.needValue, title, canReward);
    else
        m_btnSeasonPass.SetNormalMax(state.completedStep, Translated("[UI_BATTLEPASS_POINT_MAX_TEXT]"), title,
                                     canReward);
    // The timer calls this method again, which sets the next timer, so the button follows one
    // change after another while the view is open.
    StartTimer(taskSeasonPassRefresh, nextChange, [this] { SetSeasonPass(); });
}

void LobbySideUI::SetEvent()
{
    Show(m_btnEvent, m_model->UnlockState.unlockEvent,
         !m_model->GetRelayShopOpen().empty() || m_model->CheckAnyEventNotiActivate());
    // One group is announced at a time, the first in list order that has a description and was not
    // announced before. With groups 3, 5 and 8, where 3 was announced and 5 has no description, 8
    // is taken. Its ID is kept so that TryOpenEventGroup can register it as announced.
    const LobbySideUIModel::IDSet alerted = m_model->GetAlertNewEventGroup();
    for (const std::int32_t groupID : m_model->GetEventGroupList()) {
        const EventGroupTable* row = nullptr;
        if (!Design().TryFindEventGroupTable(groupID, row) || row->newEventDesc.empty() || alerted.contains(groupID))
            continue;
        m_alertEventGroupID = groupID;
        SetShown(m_goNewEventGroupAlert, true);
        return m_textNewEventGroupAlert->SetText(Translated(row->newEventDesc));
    }
}

void LobbySideUI::SetSideMenuRedDot()
{
    const bool hasMail = m_model->CheckAnyUnProcessedMail();
    const bool hasNotice = m_model->CheckAnyCanOpenNotice();
    SetShown(m_goSideMenuRedDot, hasMail || hasNotice);
    SetShown(m_goMailRedDotImage, hasMail);
    // Mail goes before notices: with both waiting, the mail mark is shown and the common one is
    // not. The dot on the menu button stands for either.
    SetShown(m_goCommonRedDotImage, hasNotice && !hasMail);
}

// Presses

void LobbySideUI::OnDailyAttendance()
{
    // Finds the row by type, whereas SetAttendance uses DailyAttendanceID; the two have to lead to
    // the same row for the dot and the press to agree.
    if (const AttendanceTable* row = nullptr; Design().TryFindAttendanceTable(EAttendanceType::DailyAttendance, row))
        m_model->TryOpenAttendanceUI(row->ID, true);
}

void LobbySideUI::OnNormalRoulette()
{
    // Asked again at the press, because the button may have been drawn while the event was still
    // running. The guide mark stays on if the press ends in the toast.
    if (!m_model->CheckNormalRouletteRunning())
        return m_model->PopupToast(Translated("[CODE_CONTENTS_EVENTUNLOCK_TEXT]"));
    m_btnNormalRoulette.SwitchExperienceGuide(false);
    m_model->TryEnterSubUI(LobbySubUI::NormalRoulette);
}

void LobbySideUI::OnGuideQuestReward()
{
    if (RowOf(m_model->FocusGuideQuest) != nullptr)
        m_model->TryOpenGuideQuestUI();
}

void LobbySideUI::OnEventGroup()
{
    if (std::string errorKey; !TryOpenEventGroup(errorKey))
        m_model->PopupToast(Translated(errorKey));
}

// Returns false with a text key in errorKey when there is no group to show, and leaves the message
// to the caller. On success errorKey is cleared, so a key from an earlier call does not survive.
bool LobbySideUI::TryOpenEventGroup(std::string& errorKey)
{
    const std::vector<std::int32_t> groups = m_model->GetEventGroupList();
    errorKey = groups.empty() ? "[UI_EVENT_TOASTPOPUP_CLOSE_DESC_TEXT]" : "";
    if (!groups.empty()) {
        std::shared_ptr<EventGroupUIModel>& panel = m_model->EventGroupUIModel;
        // The panel's model is made at the first use and its callbacks are copied then; replacing
        // one of them in this view's model later does not reach the panel.
        if (panel == nullptr) {
            panel = std::make_shared<EventGroupUIModel>();
            panel->OpenEventUI = m_model->TryOpenEventUI;
            panel->CheckEventGroupAlert = m_model->CheckEventGroupAlert;
            panel->OnRunExperienceContents = m_model->OnRunExperienceContents;
        }
        // Renewed at each opening, since the running events may have changed since the panel model
        // was made.
        panel->EventGroupList = groups;
        m_eventGroupUI->Open(panel);
    }
    // Zero means that no notice has been shown. The group counts as announced on any attempt to
    // open the panel, and the notice goes away even if there was no group to open.
    if (m_alertEventGroupID > 0)
        m_model->RegisterAlertNewEventGroup(m_alertEventGroupID);
    SetShown(m_goNewEventGroupAlert, false);
    return errorKey.empty();
}

void LobbySideUI::OnSideButtonGroup()
{
    std::shared_ptr<SideMenuUIModel>& panel = m_model->SideMenuUIModel;
    if (panel == nullptr) {
        panel = std::make_shared<SideMenuUIModel>();
        panel->OpenSetting = m_model->OpenSetting;
        panel->OpenMailPopup = m_model->OpenMailPopup;
        panel->OpenNoticePopup = m_model->OpenNoticePopup;
        panel->CheckAnyRewardMail = m_model->CheckAnyUnProcessedMail;
        // The panel model is stored in its owner, so a shared pointer back would form a cycle and
        // keep both alive. With the plain pointer, this must not be called once the owner is gone.
        panel->CheckAllOpenedNotice = [owner = m_model.get()] { return owner->IsOpendNoticeAll(); };
        panel->GetRecentTimeOpenNotice = m_model->GetRecentTimeOpenNotice;
        panel->RegisterContentsJoin = m_model->RegisterContentsJoin;
        panel->UnRegisterContentsJoin = m_model->UnRegisterContentsJoin;
    }
    m_sideMenuUI->Open(panel);
}

// Time

void LobbySideUI::CheckChangeCondition()
{
    if (m_model == nullptr)
        return;
    // One subscription whose rewardedTime fails the same-day check is enough to ask for the
    // notice.
    const auto isOfAnotherDay = [](const auto& entry) {
        return !DateTimeHelper::CheckSameDay(entry.second.rewardedTime);
    };
    if (m_model->UnlockState.unlockSubscriptions && std::ranges::any_of(m_model->userSubscriptionData, isOfAnotherDay))
        m_model->NoticeAfterResetTime();
    if (m_model->CheckAnyRevivableShopRepeatHotDeal())
        m_model->NoticeAfterResetTime();
}

void LobbySideUI::CheckEndEvent()
{
    const DateTime now = DateTimeHelper::Now();
    std::optional<DateTime> nearest;
    for (const auto& [eventID, event] : m_model->GetEventList()) {
        // An end equal to now is left out; otherwise the event that has just set off the timer
        // could be chosen again and the timer would fire at once. With ends at 10:00, 12:00 and
        // 15:00 and the time 10:00, 12:00 is taken.
        if (const DateTime end = event->UserEventData().endTime; end > now && (!nearest || end < *nearest))
            nearest = end;
    }
    if (!nearest)
        return taskCheckEndEvent.Cancel();
    // The panel closes first, because its list may still hold the group of the event that has
    // ended. The search for the next end waits until the notification calls back, and the token
    // covers a call that comes after the view has closed.
    StartTimer(taskCheckEndEvent, *nearest, [this] {
        m_eventGroupUI->Close();
        m_model->OnEndEventNotify([this, token = OpeningToken()] {
            if (!token.IsCancelled())
                CheckEndEvent();
        });
    });
}

void LobbySideUI::StartTimer(engine::CancellationSource& timer, DateTime time, const std::function<void()>& action)
{
    // Comes before Token(), so that the routine gets the token of the new source. Each timer has
    // its own source, so restarting one leaves the others running.
    timer.Replace();
    StartRoutine([&] { return CallWhenPast(time, action, timer.Token()); });
}

// Used by InitClear and Close; a timer missing from this list would go on running after the view
// has closed.
void LobbySideUI::CancelTimers()
{
    for (auto* timer : {&taskPeriodHotDealEnable, &taskFirstHotDealEnable, &taskSeasonPassRefresh, &taskCheckEndEvent})
        timer->Cancel();
}

}
