/*
 * Runs the stamina popup: the model takes the player's balances and the charge rules, and the view
 * shows them as a stamina line and two offers. RefreshStaminaUI is the centre: it ends the running
 * countdowns, starts the stamina one and redraws both slots, at the opening, on the model's call
 * and at each reset. The ad slot may start a second countdown, which redraws only that slot when
 * it is over. Both countdowns hang on tokens of their own, apart from the opening's token that the
 * reset routine uses.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/stage/stamina/StaminaChargePopupUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::ImageHolder;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;
using engine::TimeSpan;
using namespace StringConvert;

void StaminaChargePopupUIModel::Read(const IUserHandler& player)
{
    CostState = player.User()->GetCommonCostState();
    UserState = player.User()->GetStamina();
    // Prices, amounts and limits come from the design tables, the balances and counts from the
    // player.
    ChargeInfo = Design().GetStaminaChargeInfo();
}

// Shows the stamina growing back, and sells more of it for gems or for an ad. It counts the day's charges by the
// calendar; StaminaLobby, which answers a press, counts them by the game day.
class StaminaChargePopupUI : public ScreenView<StaminaChargePopupUIModel>
{
public:
    struct ChargeStateInfo
    {
        engine::Ref<engine::Label> m_textStaminaValue;
        engine::Ref<engine::Label> m_textStaminaRemainTime;
        engine::Ref<engine::Label> m_textStaminaChargeGap; // keeps its authored text
        engine::Ref<engine::Label> m_textStaminaChargeAmount;
    };

    struct ChargeSlot
    {
        // All but the button.
        void SetModeAll(EUIDisplayState mode) const
        {
            m_btnImgBg->SetMode(mode);
            m_btnImgIcon->SetMode(mode);
            m_textAmount->SetMode(mode);
        }

        // Gives the charges that are left today.
        std::int32_t ShowOffer(std::int32_t stamina, std::int32_t dailyLimit,
                               std::pair<engine::DateTime, std::int32_t> lastCharge) const
        {
            // The count holds only for the day of the last charge: with a limit of 3 and 2 charges
            // made today, 1 is left; if those 2 were yesterday's, it is 3 again.
            const std::int32_t left = DailyUses(EDay::Date, lastCharge).Left(dailyLimit);
            m_textChargeAmount->SetText("x" + BuildUnitNum(stamina));
            m_textChargeRemainCount->SetText(SafeStringFormat(Translated("[UI_NOTI_USECOUNT_TEXT]"), left, dailyLimit));
            return left;
        }

        engine::Ref<engine::Label> m_textChargeAmount;
        engine::Ref<engine::Label> m_textChargeRemainCount;
        engine::Ref<ImageHolder> m_btnImgBg;
        engine::Ref<ImageHolder> m_btnImgIcon;
        engine::Ref<TextHolder> m_textAmount; // the price, "free", or the wait for the next ad
        engine::Ref<OxButton> m_btnClick;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(StaminaChargePopupUI);

    void Bind() override
    {
        On(m_slotGem.m_btnClick->Clicked(), &StaminaChargePopupUIModel::TryChargeStaminaByGem);
        On(m_slotAds.m_btnClick->Clicked(), &StaminaChargePopupUIModel::TryChargeStaminaByAds);
        On(m_btnClose->Clicked(), &StaminaChargePopupUIModel::TryClose);
        On(m_btnClosePanel->Clicked(), &StaminaChargePopupUIModel::TryClose);
    }

    // Cleared at both ends, so that no countdown of one opening writes into the labels of the
    // next.
    void InitClear() override { CancelCountdowns(); }
    void ReleaseModel() override { CancelCountdowns(); }

    void InitOpenState() override
    {
        // Lets the holder of the model have the popup redrawn while it is open, for instance after
        // a charge.
        m_model->ForceUpdateCallStamina = [this] { RefreshStaminaUI(); };
        // Set once for an opening; a refresh does not touch this label.
        m_stateInfo.m_textStaminaChargeAmount->SetText(BuildUnitNum(m_model->UserState.TimeChargeInfo().second));
        RefreshStaminaUI();
        // At a reset the day's counts start over, so the offers have to be drawn again. This
        // routine must not use the countdown tokens, or the first refresh would end it.
        StartRoutine([this] { return CallAtResets([this] { RefreshStaminaUI(); }, OpeningToken()); });
    }

    void CancelCountdowns()
    {
        taskAutoChargeToken.Replace();
        taskAdFreeToken.Replace();
    }

    void RefreshStaminaUI()
    {
        // Must come before the start below: otherwise each refresh would add one more countdown
        // that writes to the same label, and the new one needs a token that is not yet cancelled.
        CancelCountdowns();
        StartRoutine([this] { return UpdateStaminaTime(taskAutoChargeToken.Token()); });
        ShowGemSlot();
        ShowAdSlot();
    }

    // Whether it is still growing.
    bool ShowStamina() const
    {
        const StaminaState& stamina = m_model->UserState;
        const std::int32_t now = stamina.NowStamina();
        m_stateInfo.m_textStaminaValue->SetText(BuildAPerB(now, stamina.MaxValue));
        // A value above the maximum counts as full too: 130 of 120 shows no timer.
        if (now >= stamina.MaxValue) {
            m_stateInfo.m_textStaminaRemainTime->SetText(Translated("[UI_STAMINA_CHARGE_NEXT_MAX_DESC_TEXT]"));
            return false;
        }
        return true;
    }

    engine::Task<> UpdateStaminaTime(engine::CancellationToken token)
    {
        const auto showNextPoint = [this](TimeSpan left) {
            m_stateInfo.m_textStaminaRemainTime->SetText(
                SafeStringFormat(Translated("[UI_STAMINA_CHARGE_NEXT_TIMER_TEXT]"),
                                 BuildTimeText(TimeSpan::FromSeconds(left.Minutes() * 60 + left.Seconds()))));
        };
        // ShowStamina both writes the value and decides whether to go on. At 58 of 60, growing by
        // one, two countdowns run, and then the text for a full bar stays. The next time is asked
        // anew in each round.
        while (ShowStamina())
            co_await CountDown(DateTimeHelper::Now() + m_model->UserState.NextChargeTime(), showNextPoint, token);
    }

    void ShowGemSlot() const
    {
        const StaminaChargeInfo& rules = m_model->ChargeInfo;
        const std::int32_t left =
            m_slotGem.ShowOffer(rules.GemGetValue, rules.GemDailyLimit, m_model->UserState.GemState());
        const EUIDisplayState mode = left < 1 ? EUIDisplayState::Disable : EUIDisplayState::Normal;
        // Set one by one instead of through SetModeAll, because the price needs a mode of its own.
        m_slotGem.m_btnImgBg->SetMode(mode);
        m_slotGem.m_btnClick->SetMode(mode);
        m_slotGem.m_textAmount->SetText(BuildUnitNum(rules.GemCost));
        // Too few gems mark only the price: with 30 gems, a cost of 50 and 2 charges left, the
        // button stays Normal and the press still goes to the model. The mark also wins over
        // Disable when the day's charges are used up.
        m_slotGem.m_textAmount->SetMode(m_model->CostState.Gem < rules.GemCost ? EUIDisplayState::NonCondition : mode);
    }

    void ShowAdSlot()
    {
        const StaminaChargeInfo& rules = m_model->ChargeInfo;
        const std::pair<engine::DateTime, std::int32_t> lastAd = m_model->UserState.AdState();
        const bool isUsedUp = m_slotAds.ShowOffer(rules.AdGetValue, rules.AdDailyLimit, lastAd) < 1;
        const engine::DateTime readyTime = DailyUses(EDay::Date, lastAd).ReadyTime(rules.AdInterval);
        // A slot that is used up gets no timer, as waiting for the interval would not bring
        // another ad today; the refresh at the reset opens it again.
        const bool isCoolingDown = !isUsedUp && readyTime > DateTimeHelper::Now();
        const EUIDisplayState mode = isUsedUp || isCoolingDown ? EUIDisplayState::Disable : EUIDisplayState::Normal;
        m_slotAds.SetModeAll(mode);
        m_slotAds.m_btnClick->SetMode(mode);
        // Written in any case; a countdown, if one starts, then puts the remaining time in its
        // place.
        m_slotAds.m_textAmount->SetText(Translated("[UI_BUTTON_FREE_TEXT]"));
        if (isCoolingDown)
            StartRoutine([&] { return UpdateAdFreeTimer(readyTime, taskAdFreeToken.Token()); });
    }

    engine::Task<> UpdateAdFreeTimer(engine::DateTime readyTime, engine::CancellationToken token)
    {
        co_await CountDown(
            readyTime, [this](TimeSpan left) { m_slotAds.m_textAmount->SetText(BuildTimeText(left)); }, token);
        // Redraws this slot only. RefreshStaminaUI would cancel the very token that this task runs
        // on, and restart the stamina countdown for nothing.
        ShowAdSlot();
    }

    ChargeStateInfo m_stateInfo;
    ChargeSlot m_slotGem;
    ChargeSlot m_slotAds;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;

    // Belongs to UpdateStaminaTime. A refresh takes the token only after the source has been
    // replaced.
    engine::CancellationSource taskAutoChargeToken;
    // Belongs to UpdateAdFreeTimer, and stays unused while no ad is cooling down.
    engine::CancellationSource taskAdFreeToken;
};
ENGINE_RECORD(StaminaChargePopupUI);
ENGINE_RECORD(StaminaChargePopupUI::ChargeStateInfo);
ENGINE_RECORD(StaminaChargePopupUI::ChargeSlot);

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
    // The cancellation sources are left out, being state of the running popup and not widgets.
    ENGINE_MEMBERS(m_stateInfo, m_slotGem, m_slotAds, m_btnClose, m_btnClosePanel);
}

}
