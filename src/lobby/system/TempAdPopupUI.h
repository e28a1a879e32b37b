/*
 * Carries the end of a placeholder ad from the close button to the game. The view calls TryEnd,
 * which does not report a result itself but hands the stored callback to OnEndAd.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "services/EAdTryResult.h"

#include <functional>

namespace Tarnwick::UI {

struct TempAdPopupUIModel : IUIModelBase
{
    using ResultCall = std::function<void(EAdTryResult)>;

    explicit TempAdPopupUIModel(std::function<void(const ResultCall&)> onEndAd) : OnEndAd(std::move(onEndAd)) {}

    std::function<void(const ResultCall&)> OnEndAd; // the game master's; closes the popup
    // Not a constructor argument, so it has to be set on the model afterwards.
    ResultCall resultCall;

    void TryEnd() const { OnEndAd(resultCall); }
};

// Stands in for a rewarded ad: counts down, then offers the button that reports it as watched.
class TempAdPopupUI : public UIView<TempAdPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::TempAdPopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(TempAdPopupUI);

    void Bind() override { On(m_btnAdCompleteClose->Clicked(), &TempAdPopupUIModel::TryEnd); }
    void InitOpenState() override;
    // The token is taken by value because the coroutine goes on after the call that started it.
    engine::Task<> ProcessTime(engine::CancellationToken opening);
    void ShowCounting(bool isCounting);
    void ShowTime(int seconds);

    // Hidden during the countdown, so that the ad cannot be ended early.
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnAdCompleteClose;
    engine::Ref<engine::Label> m_textTimer;
};
ENGINE_RECORD(TempAdPopupUI);

}
