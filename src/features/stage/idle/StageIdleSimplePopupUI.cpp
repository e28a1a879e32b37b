/*
 * Draws the idle reward popup and lets the reward grow while it is open. Refresh shows the stage
 * and the hourly rates, then starts the waits for elapsed time, buffs and the quick idle's red
 * dot. UpdateElapsedTime polls the clock and passes each stretch of time to CompleteSteps, which
 * updates the reward here or asks the server and ends the loop. Refresh stops the earlier waits
 * first, since two loops running at once would add the same step twice. A preview model follows
 * the same path with the elapsed time routine alone.
 */
#include "features/stage/idle/StageIdleSimplePopupUI.h"

#include "engine/text/Format.h"
#include "features/stage/idle/StageIdlePopupUIModel.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageIdleSimplePopupUI::ButtonGroup, "Tarnwick.UI.StageIdleSimplePopupUI+ButtonGroup")
{
    record.Base<IdleButton>();
    ENGINE_MEMBERS(go, redDot);
}

ENGINE_DESCRIBE(StageIdleSimplePopupUI, "Tarnwick.UI.StageIdleSimplePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_screenType, m_btnClosePanel, m_btnClose, m_goValidStage, m_imgStageBgIcon, m_imgStageActorIcon,
                   m_goNonValidStage, m_textTargetStage, m_textGoldPerTime, m_textAccountExpPerTime, m_textElapsedTime,
                   m_scrollView, m_goNoReward, m_btnRapid, m_btnRun, m_btnHelpCenter);
}

namespace {

using engine::TimeSpan;
using namespace StringConvert;

// Time between two looks at the clock in UpdateElapsedTime. It stays below one second so that the
// seconds shown do not skip in normal running.
constexpr double AdPollSeconds = 0.3;

TimeSpan RuleTime(EGlobalRuleID minutesRule)
{
    return TimeSpan::FromMinutes(Design().GetGlobalRuleValue(minutesRule));
}

// How many multiples of the step lie after the first time, up to the second.
std::int32_t StepsBetween(TimeSpan from, TimeSpan to, TimeSpan step)
{
    // Each end is divided on its own, so this counts multiples crossed, not whole steps in the
    // difference. With a step of 10, from 9 to 11 gives 1 - 0 = 1, while from 10 to 19 gives 1 - 1
    // = 0. A step of zero gives 0 instead of a division by zero.
    return step > TimeSpan() ? static_cast<std::int32_t>(to.Ticks() / step.Ticks() - from.Ticks() / step.Ticks()) : 0;
}

}

void StageIdleSimplePopupUI::Bind()
{
    On(m_btnClosePanel->Clicked(), &IdleModelBase::TryClose);
    On(m_btnClose->Clicked(), &IdleModelBase::TryClose);
    On(m_btnRapid.btn->Clicked(), &StageIdleSimplePopupUI::OnRapid);
    On(m_btnRun.btn->Clicked(), &StageIdleSimplePopupUI::OnRun);
    On(m_btnHelpCenter->Clicked(), &StageIdleSimplePopupUI::OnHelpCenter);
    m_scrollView->InitList(ItemClicksOf(*this, m_model));
}

void StageIdleSimplePopupUI::InitOpenState()
{
    m_model->OnOpen();
    // Set before the first Refresh, which hands this function to ReadBuffs as the action for the
    // end of a subscription.
    if (Preview() == nullptr)
        m_model->Refresh = [this] { Refresh(); };
    Refresh();
    // Refresh may have closed the popup for lack of a tier, and the model can be gone by then.
    if (m_model != nullptr)
        m_model->RegisterContentsCellGuide(EContentsType::IntoQuickPatrol, PointerCellAt(*m_btnRapid.go));
}

void StageIdleSimplePopupUI::ReleaseModel()
{
    m_model->UnRegisterContentsCellGuide(EContentsType::IntoQuickPatrol);
    StopWaits();
}

void StageIdleSimplePopupUI::OnRapid() const
{
    m_model->OnRapid();
    m_model->OnOpenRapid();
}

StageIdlePopupUIModel* StageIdleSimplePopupUI::Preview() const
{
    return dynamic_cast<StageIdlePopupUIModel*>(m_model.get());
}

void StageIdleSimplePopupUI::StopWaits()
{
    taskElapsedView.Replace();
    taskRapidRemain.Replace();
    m_refreshToken.Replace();
}

void StageIdleSimplePopupUI::Refresh()
{
    StopWaits();
    const auto& [groupLv, stepLv, record] = m_model->lastDungeonData;
    const StageIdleTable* tier = nullptr;
    if (!Design().TryGetStageIdleTarget(groupLv, stepLv, *record, tier))
        return m_model->TryClose();

    // ReadBuffs has to start before the rates are drawn, because PerHourText looks up the buffs
    // that it fills.
    if (Preview() == nullptr) {
        StartRoutine([this] { return m_model->ReadBuffs(m_refreshToken.Token(), m_model->Refresh); });
        StartRoutine([this] { return UpdateRapidRedDot(taskRapidRemain.Token()); });
    }
    ShowPayingStage();
    m_textGoldPerTime->SetText(PerHourText(tier->idleGold, EEntryBuffType::AddStageIdleGoldRate));
    m_textAccountExpPerTime->SetText(PerHourText(tier->idleAccountExp, EEntryBuffType::AddStageIdleExpRate));
    StartRoutine([this] { return UpdateElapsedTime(taskElapsedView.Token()); });
}

void StageIdleSimplePopupUI::ShowPayingStage() const
{
    const auto& [groupLv, stepLv, record] = m_model->lastDungeonData;
    const DungeonTable* stage = nullptr;
    // A stage that is not cleared does not count yet, so the one before it is shown. If the lookup
    // finds none, the popup shows its state without a valid stage, and the stage pointer is not
    // read.
    const bool isValid = record->isClear() ? Design().TryFindMainDungeon(groupLv, stepLv, stage)
                                           : Design().TryFindPrevMainDungeon(groupLv, stepLv, stage);
    SetShown(m_goValidStage, isValid);
    SetShown(m_goNonValidStage, !isValid);
    m_textTargetStage->SetText(isValid ? StageTitle(*stage) : "");
    if (isValid) {
        SetIcon(m_imgStageBgIcon, AtlasTarget::StageIcon, stage->stageBgIconName);
        SetIcon(m_imgStageActorIcon, AtlasTarget::StageIcon, stage->stageActorIconName);
    }
}

std::string StageIdleSimplePopupUI::PerHourText(std::int32_t perMinute, EEntryBuffType buff) const
{
    // Widened before multiplying: in 32 bits, more than 35,791,394 per minute would overflow.
    const std::int64_t perHour = std::int64_t{perMinute} * 60;
    std::string amount = BuildUnitNum(perHour);
    // The buff is per mille, so 100 means a tenth. For 420 per hour, a float holds 4.2 as slightly
    // less, the result stays just under 42, and the conversion cuts it to 41.
    if (const std::optional<std::int32_t> perMille = m_model->BuffValue(buff); perMille && Preview() == nullptr) {
        // The order and the precision are part of the rule: 420 with a buff of 100 gives 41. A bonus of 0 shows too.
        const float bonus = static_cast<float>(perHour) / 100 * static_cast<float>(*perMille) / 10;
        amount += engine::Format("<color=#00A421>(+{0:N0})</color>", engine::ToInt32(bonus));
    }
    return SafeStringFormat(Translated("[UI_STAGEIDLE_REWARD_PER_HOUR_TIME_TEXT]"), amount);
}

engine::Task<> StageIdleSimplePopupUI::UpdateElapsedTime(engine::CancellationToken token)
{
    const TimeSpan baseStep = RuleTime(EGlobalRuleID::IDLE_REWARD_INTERVAL);
    const TimeSpan cap = RuleTime(EGlobalRuleID::IDLE_REWARD_MAXTIME);
    const engine::DateTime start = m_model->StartTime();
    // A clock that is behind the start counts as no time passed, not as a negative one.
    TimeSpan elapsed = std::max(m_model->Now() - start, TimeSpan());
    // The first state is drawn before any wait, so the popup is filled at once. A full period
    // cannot grow, so it needs no polling.
    const bool isFull = elapsed >= cap;
    ShowElapsed(std::min(elapsed, cap));
    SetShown(m_btnRun.redDot,
             Preview() == nullptr && (isFull || elapsed >= RuleTime(EGlobalRuleID::IDLE_REWARD_RED_DOT_TIME)));
    // A full period can be collected even if the cap is shorter than one base step.
    SetGetButton(isFull || elapsed >= baseStep);
    ShowRewards();
    if (isFull)
        co_return;

    for (;;) {
        co_await engine::RealSeconds(AdPollSeconds, token);
        // Never back: a step that the clock passes twice would be added twice.
        const TimeSpan before = std::exchange(elapsed, std::max(m_model->Now() - start, elapsed));
        // Runs at most once per routine, when the first base step is complete, since SetGetButton
        // also sets m_canGet.
        if (!m_canGet && elapsed >= baseStep) {
            SetGetButton(true);
            ShowRewards();
        }
        if (elapsed >= cap)
            break;
        // Redraws only when a whole second is crossed: from 10.2 to 10.5 seconds nothing changes,
        // from 10.8 to 11.1 the label does.
        if (StepsBetween(before, elapsed, TimeSpan::FromSeconds(1)) > 0)
            ShowElapsed(elapsed);
        // The server was asked and the waits were stopped, so this loop must not go on counting.
        if (!CompleteSteps(before, elapsed))
            co_return;
    }
    // This replaces the routine's own source too. Nothing below waits, so both calls still run.
    StopWaits();
    ShowElapsed(cap);
    ShowRewards();
}

bool StageIdleSimplePopupUI::CompleteSteps(TimeSpan from, TimeSpan to)
{
    const TimeSpan baseStep = RuleTime(EGlobalRuleID::IDLE_REWARD_INTERVAL);
    const std::int32_t baseSteps = StepsBetween(from, to, baseStep);
    const bool hasExtraStep = StepsBetween(from, to, RuleTime(EGlobalRuleID::IDLE_ADD_REWARD_INTERVAL)) > 0;
    // The mere presence of a rate buff counts, even with a value of 0. Base steps then go to the
    // server instead of being added here.
    const bool isRaised = m_model->BuffValue(EEntryBuffType::AddStageIdleGoldRate) ||
                          m_model->BuffValue(EEntryBuffType::AddStageIdleExpRate);
    // Tested first, so a preview never reaches the request to the server.
    if (Preview() != nullptr) {
        if (baseSteps > 0 || hasExtraStep)
            ShowRewards();
    } else if (hasExtraStep || (isRaised && baseSteps > 0)) {
        // Stops the waits before asking, so that no step is counted while the answer is on its
        // way.
        StopWaits();
        m_model->OnRequestRefresh();
        return false;
    } else if (baseSteps > 0) {
        // One poll can cross several steps, for example after the app was paused. With an interval
        // of 5 minutes, 2 steps add the reward of 10 minutes in one call.
        m_model->AddBaseReward(baseSteps * static_cast<std::int32_t>(baseStep.TotalMinutes()));
        ShowRewards();
    }
    return true;
}

void StageIdleSimplePopupUI::ShowElapsed(TimeSpan elapsed) const
{
    m_textElapsedTime->SetText(BuildTimeText(elapsed) + " <color=#c7d3e3>" + (Preview() != nullptr ? "<size=20>" : "") +
                               Translated("[UI_STAGEIDLE_REWARD_EARNINGS_MAX_TIME_TEXT]"));
}

void StageIdleSimplePopupUI::SetGetButton(bool canGet)
{
    // Remembered so that the polling loop can tell whether the button has already been turned on.
    m_canGet = canGet;
    m_btnRun.SetMode(canGet ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
}

void StageIdleSimplePopupUI::ShowRewards() const
{
    // Has to come first, because the roll replaces the expectedRewards that the list below is
    // built from.
    if (StageIdlePopupUIModel* preview = Preview())
        preview->RollPreview();

    std::vector<ItemInfoEx> entries;
    for (const std::shared_ptr<ItemInfo>& item : ItemConvert::BuildOverview(m_model->expectedRewards))
        entries.push_back({item, {.buffCount = Preview() == nullptr && IsBuffed(*item)}});
    SetShown(m_goNoReward, entries.empty());
    m_scrollView->UpdateModel(std::move(entries));
    // Each update takes the list back to its start, wherever the player had scrolled.
    m_scrollView->View().ScrollTo(0);
}

bool StageIdleSimplePopupUI::IsBuffed(const ItemInfo& item) const
{
    // An id has meaning only within its item type, so both are compared. Only gold and account
    // experience can be marked as raised.
    const std::int32_t id = ItemConvert::GetItemID(item);
    if (item.ItemType() == EItemType::Currency && id == static_cast<std::int32_t>(ECurrencyType::Gold))
        return m_model->buffState.contains(EEntryBuffType::AddStageIdleGoldRate);
    if (item.ItemType() == EItemType::Point && id == static_cast<std::int32_t>(EPointType::AccountExp))
        return m_model->buffState.contains(EEntryBuffType::AddStageIdleExpRate);
    return false;
}

engine::Task<> StageIdleSimplePopupUI::UpdateRapidRedDot(engine::CancellationToken token)
{
    for (;;) {
        const bool hasAds = m_model->CheckStageIdleRapidCanAdsRemainCount();
        const auto [isReady, left] = m_model->CheckStageIdleRapidCanAdsCooltime();
        SetShown(m_btnRapid.redDot, hasAds && isReady);
        // Once the dot is on, nothing here can turn it off, so the routine ends. The next Refresh
        // starts it again.
        if (hasAds && isReady)
            co_return;
        // With the day's ads used up, until the next day brings new ones.
        co_await UntilPast(hasAds ? DateTimeHelper::Now() + left : DateTimeHelper::Now().Date().AddDays(1), token);
    }
}

}
