#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "screens/core/UIView.h"

#include <cstdint>

namespace Tarnwick::UI {

ENGINE_ENUM(ELoadingType, std::int32_t, "Tarnwick.UI.ELoadingType", OpeningShort, Opening, Ending);

struct LoadingUIModel : IUIModelBase
{
    ELoadingType LoadingType = ELoadingType::OpeningShort;
};

// The curtain before the screen while the game changes its mode or loads a stage. Whoever opens it closes it. Each
// animation begins with as much of it as is drawn: opened while it is closed, it stays closed.
class LoadingUI : public UIView<LoadingUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LoadingUI; }

    void PlayOpeningShort() { Play(ClipNameOpeningShort); }
    void PlayOpening() { Play(ClipNameOpening); }
    void PlayEnding() { Play(ClipNameEnding); }
    // Closes when the present animation has ended, unless it is opened anew before that.
    void ReserveClose();

private:
    ENGINE_DESCRIBES_PRIVATE(LoadingUI);

    static constexpr std::string_view ClipNameOpening = "Opening";
    static constexpr std::string_view ClipNameOpeningShort = "OpeningShort";
    static constexpr std::string_view ClipNameEnding = "Closing";

    void InitClear() override;
    void Play(std::string_view state);
    engine::Task<> CloseAfterAnimation();

    engine::Ref<engine::Animator> m_directionAnimator;
};
ENGINE_RECORD(LoadingUI);

}
