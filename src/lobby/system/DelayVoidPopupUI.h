#pragma once

#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"

#include <functional>

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

struct DelayVoidPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::DelayVoidPopupUI;

    DelayVoidPopupUIModel() = default;
    explicit DelayVoidPopupUIModel(IOutGameManager& manager);

    engine::TimeSpan Delay;                          // read on opening: at least 0.1 s, and more than 10 s count as 5 s
    std::function<void(UIManager::EUIType)> OnClose; // the lobby's way to close a screen

    void TryClose() const { OnClose(Screen); }
};

// An empty popup that closes itself after a while: in the queue it holds the others back while an effect plays.
class DelayVoidPopupUI : public ScreenView<DelayVoidPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(DelayVoidPopupUI);

    void InitOpenState() override;
    void SetDevNoti();
    engine::Task<> ProcessDelay(double seconds);

    engine::Ref<engine::Label> m_textDevNoti;
};
ENGINE_RECORD(DelayVoidPopupUI);

}
