#pragma once

#include "features/stage/stamina/StaminaChargePopupUIModel.h"
#include "lobby/core/UIView.h"
#include "lobby/core/controls/ImageHolder.h"
#include "lobby/core/controls/OxButton.h"
#include "lobby/core/controls/TextHolder.h"

namespace Tarnwick::UI {

// Shows the stamina growing back, and sells more of it for gems or for an ad. It counts the day's charges by the
// calendar; the controller, which answers a press, counts them by the game day.
class StaminaChargePopupUI : public UIView<StaminaChargePopupUIModel>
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
        void SetModeAll(EUIDisplayState mode) const;
        void SetModeButton(EUIDisplayState mode) const { m_btnClick->SetMode(mode); }
        // Gives the charges that are left today.
        std::int32_t ShowOffer(std::int32_t stamina, std::int32_t dailyLimit,
                               std::pair<engine::DateTime, std::int32_t> lastCharge) const;

        engine::Ref<engine::Label> m_textChargeAmount;
        engine::Ref<engine::Label> m_textChargeRemainCount;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_btnImgBg;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_btnImgIcon;
        engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textAmount; // the price, "free", or the wait for the next ad
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClick;
    };

    UIManager::EUIType UIType() const override { return StaminaChargePopupUIModel::UIType(); }

private:
    ENGINE_DESCRIBES_PRIVATE(StaminaChargePopupUI);

    void Bind() override;
    void InitClear() override { CancelCountdowns(); }
    void InitOpenState() override;
    void ReleaseModel() override { CancelCountdowns(); }

    void OnGem() const { m_model->TryChargeStaminaByGem(); }
    void OnAds() const { m_model->TryChargeStaminaByAds(); }
    void CancelCountdowns();
    void RefreshStaminaUI();
    // Whether it is still growing.
    bool ShowStamina() const;
    void ShowGemSlot() const;
    void ShowAdSlot();
    // Zero or less when an ad may be watched.
    engine::TimeSpan AdCoolDown() const;
    engine::Task<> UpdateStaminaTime(engine::CancellationToken token);
    engine::Task<> UpdateAdFreeTimer(engine::CancellationToken token);

    ChargeStateInfo m_stateInfo;
    ChargeSlot m_slotGem;
    ChargeSlot m_slotAds;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel;

    engine::CancellationSource taskAutoChargeToken;
    engine::CancellationSource taskAdFreeToken;
};
ENGINE_RECORD(StaminaChargePopupUI);
ENGINE_RECORD(StaminaChargePopupUI::ChargeStateInfo);
ENGINE_RECORD(StaminaChargePopupUI::ChargeSlot);

}
