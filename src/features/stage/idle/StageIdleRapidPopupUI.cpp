/*
 * Draws the quick idle popup and keeps it current. Refresh redraws both ways to pay, and runs on
 * opening, at each midnight and when the first subscription ends. It replaces both cancellation
 * sources first, so waits of an earlier run do not act beside the new ones. Between refreshes, the
 * end of the ad countdown redraws the ad side alone.
 */
#include "features/stage/idle/StageIdleRapidPopupUI.h"

#include "resources/items/ItemInfo.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageIdleRapidPopupUI::AdsButton, "Tarnwick.UI.StageIdleRapidPopupUI+AdsButton")
{
    record.Base<IdleButton>();
    ENGINE_MEMBERS(icon, redDot);
}

ENGINE_DESCRIBE(StageIdleRapidPopupUI, "Tarnwick.UI.StageIdleRapidPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_btnClose, m_textRapidNoti, m_textAdsNoti, m_textConsumeNoti, m_btnAds,
                   m_btnConsume);
}

namespace {

using namespace StringConvert;

std::string CountText(std::int32_t left, std::int32_t daily)
{
    return SafeStringFormat(Translated("[UI_NOTI_USECOUNT_TEXT]"), left, daily);
}

}

void StageIdleRapidPopupUI::AdsButton::SetMode(EUIDisplayState mode) const
{
    // Icon and text are never shown together. Disable keeps the icon, just as Normal does.
    SetShown(icon, mode != EUIDisplayState::NonCondition);
    SetShown(text, mode == EUIDisplayState::NonCondition);
    IdleButton::SetMode(mode);
}

void StageIdleRapidPopupUI::Bind()
{
    On(m_btnClosePanel->Clicked(), &IdleModelBase::TryClose);
    On(m_btnClose->Clicked(), &IdleModelBase::TryClose);
    On(m_btnAds.btn->Clicked(), &StageIdleRapidPopupUI::OnAds);
    On(m_btnConsume.btn->Clicked(), &StageIdleRapidPopupUI::OnConsume);
}

void StageIdleRapidPopupUI::InitOpenState()
{
    Refresh();
    // Uses the token of the opening, because Refresh replaces the other two sources and would end
    // this wait on its first run.
    StartRoutine([this] { return CallAtMidnights([this] { Refresh(); }, OpeningToken()); });
    m_model->RegisterContentsCellGuide(EContentsType::TryToQuickPatrolEnergy,
                                       PointerCellAt(m_btnConsume.btn->Object()));
}

void StageIdleRapidPopupUI::ReleaseModel()
{
    // Takes back the registration made in InitOpenState, while the model is still there to ask.
    m_model->UnRegisterContentsCellGuide(EContentsType::TryToQuickPatrolEnergy);
    StopWaits();
}

void StageIdleRapidPopupUI::StopWaits()
{
    taskAds.Replace();
    m_refreshToken.Replace();
}

void StageIdleRapidPopupUI::Refresh()
{
    StopWaits();
    // Has to come before ShowCostWay, which reads the buffs: ReadBuffs fills them before its first
    // wait. When the subscription ends, the callback starts the whole refresh again.
    StartRoutine([this] { return m_model->ReadBuffs(m_refreshToken.Token(), [this] { Refresh(); }); });
    m_textRapidNoti->SetText(SafeStringFormat(Translated("[UI_STAGEIDLE_QUICK_IDLE_DESC_TEXT]"),
                                              Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_REWARD_MAXTIME)));
    ShowAdWay();
    ShowCostWay();
}

void StageIdleRapidPopupUI::ShowAdWay()
{
    const std::int32_t daily = Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_ADVIEW_DAILY_COUNT);
    const bool hasAds = m_model->CheckStageIdleRapidCanAdsRemainCount();
    const auto [isReady, untilAd] = m_model->CheckStageIdleRapidCanAdsCooltime();
    // With a daily count of 3 and 1 ad watched this shows 2 of 3. Once no ads remain it shows 0
    // without subtracting.
    m_textAdsNoti->SetText(CountText(hasAds ? daily - m_model->idleRapidState->GetTodayAdsCount() : 0, daily));
    SetShown(m_btnAds.redDot, hasAds && isReady);
    // A used up count wins over a running wait, so no countdown starts. The refresh at midnight
    // asks again.
    if (!hasAds)
        return m_btnAds.SetMode(EUIDisplayState::Disable);
    m_btnAds.SetMode(isReady ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
    // The lambda captures locals by reference, so it must be called before this method returns.
    // The coroutine itself takes the time and the token by value and can outlive them.
    if (!isReady)
        StartRoutine([&] { return CountDownToAd(DateTimeHelper::Now() + untilAd, taskAds.Token()); });
}

engine::Task<> StageIdleRapidPopupUI::CountDownToAd(engine::DateTime readyTime, engine::CancellationToken token)
{
    co_await CountDown(
        readyTime, [this](engine::TimeSpan left) { m_btnAds.text->SetText(BuildTimeText(left)); }, token);
    // Asks the model again instead of assuming that the ad is ready. If some time is still left, a
    // new countdown starts.
    ShowAdWay();
}

void StageIdleRapidPopupUI::ShowCostWay() const
{
    std::shared_ptr<ItemInfo> cost;
    // Without a cost item the button and its texts stay as they were.
    if (!Design().TryBuildConsumeFirstItemInfo(Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_CONSUME_ID), cost))
        return;
    SetIcon(&m_btnConsume.img->Image(), AtlasTarget::CurrencyIcon, cost->IconName());
    // A free use needs neither the count nor the check of the player's items, so the count text is
    // emptied.
    if (!m_model->idleRapidState->IsNotFree) {
        m_btnConsume.text->SetText(Translated("[UI_BUTTON_FREE_TEXT]"));
        m_btnConsume.SetMode(EUIDisplayState::Normal);
        m_textConsumeNoti->SetText("");
        return;
    }

    const std::int32_t daily = Design().GetGlobalRuleValue(EGlobalRuleID::FASTIDLE_DAILY_COUNT);
    const std::int32_t bonus = m_model->BuffValue(EEntryBuffType::AddFastIdleDailyCount).value_or(0);
    // Daily 3, bonus 2 and 4 uses leave 1. If the bonus then ends, 3 + 0 - 4 is raised from -1 to
    // 0.
    const std::int32_t left = std::max(daily + bonus - m_model->idleRapidState->GetTodayConsumeCount(), 0);
    m_btnConsume.text->SetText(std::to_string(cost->Count()));
    // The total shown is the daily count alone, with the bonus as a separate addition: daily 3,
    // bonus 2 and no uses give 5 of 3, followed by the buff text for 2.
    m_textConsumeNoti->SetText(CountText(left, daily) + BuildBuffText(std::max(bonus, 0)));
    // Comes before the cost check, so a used up count disables the button even if the player can
    // pay. NonCondition is left for a cost that the player cannot meet.
    if (left == 0)
        m_btnConsume.SetMode(EUIDisplayState::Disable);
    else if (m_model->checkerItemEnough->CheckHaveItemInfo(*cost).isEnough)
        m_btnConsume.SetMode(EUIDisplayState::Normal);
    else
        m_btnConsume.SetMode(EUIDisplayState::NonCondition);
}

}
