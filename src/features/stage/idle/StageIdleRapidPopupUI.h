#pragma once

#include "features/stage/idle/IdleButton.h"
#include "features/stage/idle/StageIdleRapidPopupUIModel.h"
#include "lobby/core/ScreenView.h"

namespace Tarnwick::UI {

// Offers a block of idle reward at once, for an ad or for a cost. It only shows the limits: the controller answers a
// press that breaks one.
class StageIdleRapidPopupUI : public ScreenView<StageIdleRapidPopupUIModel>
{
public:
    struct AdsButton : IdleButton
    {
        // With NonCondition the text, which counts down, takes the icon's place.
        void SetMode(EUIDisplayState mode) const;

        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> icon;
        engine::Ref<engine::SceneObject> redDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(StageIdleRapidPopupUI);

    void Bind() override;
    void InitClear() override { StopWaits(); }
    void InitOpenState() override;
    void ReleaseModel() override;

    void OnAds() const { m_model->OnAds(); }
    void OnConsume() const { m_model->OnConsume(); }
    void StopWaits();
    void Refresh();
    void ShowAdWay();
    engine::Task<> CountDownToAd(engine::DateTime readyTime, engine::CancellationToken token);
    void ShowCostWay() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textRapidNoti;
    engine::Ref<engine::Label> m_textAdsNoti;
    engine::Ref<engine::Label> m_textConsumeNoti;
    AdsButton m_btnAds;
    IdleButton m_btnConsume; // its image is the cost's icon

    engine::CancellationSource taskAds;
    engine::CancellationSource m_refreshToken; // until the first subscription ends
};
ENGINE_RECORD(StageIdleRapidPopupUI);
ENGINE_RECORD(StageIdleRapidPopupUI::AdsButton);

}
