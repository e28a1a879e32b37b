#pragma once

#include "engine/Curve.h"
#include "engine/Ref.h"
#include "engine/ui/OpacityGroup.h"
#include "lobby/core/UIView.h"

#include <cstdint>

namespace Tarnwick::UI {

ENGINE_ENUM(ELoadingType, std::int32_t, "Tarnwick.UI.ELoadingType", OpeningShort, Opening, Ending);

struct LoadingUIModel : IUIModelBase
{
    ELoadingType LoadingType = ELoadingType::OpeningShort;
};

// The curtain before the screen while the game changes its mode or loads a stage. Whoever opens it closes it.
class LoadingUI : public UIView<LoadingUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LoadingUI; }

    void PlayOpeningShort() { Play(m_openingShort); }
    void PlayOpening() { Play(m_opening); }
    void PlayEnding() { Play(m_closing); }
    // Closes when the present animation has ended.
    void ReserveClose();

private:
    ENGINE_DESCRIBES_PRIVATE(LoadingUI);

    void InitClear() override;
    void Play(const engine::Curve& opacity);
    engine::Task<> Animate(const engine::Curve& opacity);
    engine::Task<> CloseAfterAnimation();

    engine::Ref<engine::OpacityGroup> m_curtain;
    // The curtain's opacity over the seconds; an animation ends with its last key.
    engine::Curve m_openingShort;
    engine::Curve m_opening;
    engine::Curve m_closing;
    engine::Routine m_animation;
};
ENGINE_RECORD(LoadingUI);

}
