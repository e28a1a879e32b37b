#include "features/stage/stamina/StaminaChargePopupUI.h"

#include "lobby/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StaminaChargePopupUI::ChargeStateInfo, "Tarnwick.UI.StaminaChargePopupUI+ChargeStateInfo")
{
    ENGINE_MEMBERS(m_textStaminaValue, m_textStaminaRemainTime, m_textStaminaChargeGap, m_textStaminaChargeAmount);
}

ENGINE_DESCRIBE(StaminaChargePopupUI::ChargeSlot, "Tarnwick.UI.StaminaChargePopupUI+ChargeSlot")
{
    ENGINE_MEMBERS(m_textChargeAmount, m_textChargeRemainCount, m_btnImgBg, m_btnImgIcon, m_textAmount, m_btnClick);
}

ENGINE_DESCRIBE(StaminaChargePopupUI, "Tarnwick.UI.StaminaChargePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_stateInfo, m_slotGem, m_slotAds, m_btnClose, m_btnClosePanel);
}

namespace {

using engine::TimeSpan;
using namespace StringConvert;

constexpr double PollSeconds = 0.3;

}

void StaminaChargePopupUI::ChargeSlot::SetModeAll(EUIDisplayState mode) const
{
    m_btnImgBg->SetMode(mode);
    m_btnImgIcon->SetMode(mode);
    m_textAmount->SetMode(mode);
}

std::int32_t StaminaChargePopupUI::ChargeSlot::ShowOffer(std::int32_t stamina, std::int32_t dailyLimit,
                                                         std::pair<engine::DateTime, std::int32_t> lastCharge) const
{
    const std::int32_t used = DateTimeHelper::CheckSameDay(lastCharge.first) ? std::max(lastCharge.second, 0) : 0;
    const std::int32_t left = used < dailyLimit ? dailyLimit - used : 0;
    m_textChargeAmount->SetText("x" + BuildUnitNum(stamina));
    m_textChargeRemainCount->SetText(SafeStringFormat(Translated("[UI_NOTI_USECOUNT_TEXT]"), left, dailyLimit));
    return left;
}

void StaminaChargePopupUI::Bind()
{
    On(m_slotGem.m_btnClick->Clicked(), &StaminaChargePopupUI::OnGem);
    On(m_slotAds.m_btnClick->Clicked(), &StaminaChargePopupUI::OnAds);
    On(m_btnClose->Clicked(), &StaminaChargePopupUIModel::TryClose);
    On(m_btnClosePanel->Clicked(), &StaminaChargePopupUIModel::TryClose);
}

void StaminaChargePopupUI::InitOpenState()
{
    m_model->ForceUpdateCallStamina = [this] { RefreshStaminaUI(); };
    m_stateInfo.m_textStaminaChargeAmount->SetText(BuildUnitNum(m_model->UserState.TimeChargeInfo().second));
    RefreshStaminaUI();
}

void StaminaChargePopupUI::CancelCountdowns()
{
    taskAutoChargeToken.Replace();
    taskAdFreeToken.Replace();
}

void StaminaChargePopupUI::RefreshStaminaUI()
{
    CancelCountdowns();
    if (ShowStamina())
        StartRoutine([this] { return UpdateStaminaTime(taskAutoChargeToken.Token()); });
    ShowGemSlot();
    ShowAdSlot();
}

bool StaminaChargePopupUI::ShowStamina() const
{
    const StaminaState& stamina = m_model->UserState;
    const std::int32_t now = stamina.NowStamina();
    m_stateInfo.m_textStaminaValue->SetText(BuildAPerB(now, stamina.MaxValue));
    if (now >= stamina.MaxValue) {
        m_stateInfo.m_textStaminaRemainTime->SetText(Translated("[UI_STAMINA_CHARGE_NEXT_MAX_DESC_TEXT]"));
        return false;
    }
    const TimeSpan next = stamina.NextChargeTime();
    m_stateInfo.m_textStaminaRemainTime->SetText(
        SafeStringFormat(Translated("[UI_STAMINA_CHARGE_NEXT_TIMER_TEXT]"),
                         BuildTimeText(TimeSpan::FromSeconds(next.Minutes() * 60 + next.Seconds()))));
    return true;
}

engine::Task<> StaminaChargePopupUI::UpdateStaminaTime(engine::CancellationToken token)
{
    do
        co_await engine::Seconds(PollSeconds, token);
    while (ShowStamina());
}

void StaminaChargePopupUI::ShowGemSlot() const
{
    const StaminaChargeInfo& rules = m_model->ChargeInfo;
    const std::int32_t left =
        m_slotGem.ShowOffer(rules.GemGetValue, rules.GemDailyLimit, m_model->UserState.GemState());
    const EUIDisplayState mode = left < 1 ? EUIDisplayState::Disable : EUIDisplayState::Normal;
    m_slotGem.m_btnImgBg->SetMode(mode);
    m_slotGem.SetModeButton(mode);
    m_slotGem.m_textAmount->SetText(BuildUnitNum(rules.GemCost));
    m_slotGem.m_textAmount->SetMode(m_model->CostState.Gem < rules.GemCost ? EUIDisplayState::NonCondition : mode);
}

TimeSpan StaminaChargePopupUI::AdCoolDown() const
{
    const engine::DateTime lastAd = m_model->UserState.AdState().first;
    if (!DateTimeHelper::CheckSameDay(lastAd))
        return TimeSpan();
    return lastAd + TimeSpan::FromSeconds(m_model->ChargeInfo.AdInterval) - DateTimeHelper::Now();
}

void StaminaChargePopupUI::ShowAdSlot()
{
    const StaminaChargeInfo& rules = m_model->ChargeInfo;
    const bool isUsedUp = m_slotAds.ShowOffer(rules.AdGetValue, rules.AdDailyLimit, m_model->UserState.AdState()) < 1;
    const bool isCoolingDown = !isUsedUp && AdCoolDown() > TimeSpan();
    const EUIDisplayState mode = isUsedUp || isCoolingDown ? EUIDisplayState::Disable : EUIDisplayState::Normal;
    m_slotAds.SetModeAll(mode);
    m_slotAds.SetModeButton(mode);
    m_slotAds.m_textAmount->SetText(Translated("[UI_BUTTON_FREE_TEXT]"));
    if (isCoolingDown)
        StartRoutine([this] { return UpdateAdFreeTimer(taskAdFreeToken.Token()); });
}

engine::Task<> StaminaChargePopupUI::UpdateAdFreeTimer(engine::CancellationToken token)
{
    for (TimeSpan left = AdCoolDown(); left > TimeSpan(); left = AdCoolDown()) {
        m_slotAds.m_textAmount->SetText(BuildTimeText(left));
        co_await engine::RealSeconds(PollSeconds, token);
    }
    ShowAdSlot();
}

}
