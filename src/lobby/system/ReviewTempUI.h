/*
 * Pairs the rating popup with a model of three callbacks, through which the view reaches the lobby
 * without knowing ReviewLobby.
 */
#pragma once

#include "engine/Ref.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

struct ReviewTempUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::ReviewNoticeUI;

    // Leaves the callbacks empty. They must be set before the view uses them, since calling an
    // empty std::function throws.
    ReviewTempUIModel() = default;
    explicit ReviewTempUIModel(IOutGameManager& manager);

    std::function<void()> OnOpenReview;
    std::function<void()> OnRate;
    std::function<void(UIManager::EUIType)> OnClose;

    // OnClose serves other screens too, so the popup has to name itself.
    void TryClose() const { OnClose(Screen); }
};

// Asks the player to rate the game. For a second only the close button counts, so that no stray tap answers.
class ReviewTempUI : public ScreenView<ReviewTempUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ReviewTempUI);

    void Bind() override;
    // Locks the controls that RestoreActive unlocks later; without this step the delay would have
    // no effect.
    void InitClear() override { SetUsable(false); }
    void InitOpenState() override;
    engine::Task<> RestoreActive();
    void SetUsable(bool usable);

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnRate;
};
ENGINE_RECORD(ReviewTempUI);

}
