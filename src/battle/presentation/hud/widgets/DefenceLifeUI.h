#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {
class ClipPlayer;
class Image;
class Label;
}

namespace Tarnwick::UI {

struct MainUIModel;

// The portal's lives on the HUD of a defence battle. Losses that come together are shown one after the other, and now
// and then the hero warns of them. Times are seconds.
class DefenceLifeUI : public engine::Component
{
public:
    static constexpr std::string_view SUB_LIFE_TEXT = "-1";

    void Init(const MainUIModel& model, std::int32_t maxLife, float subLifeInterval);
    // Clears the model's marks that it has handled.
    void CustomUpdate(MainUIModel& model, float dt);
    std::int32_t RemainLife(const MainUIModel& model) const;

private:
    ENGINE_DESCRIBES_PRIVATE(DefenceLifeUI);

    void ShowAtOnce(const MainUIModel& model);
    void TakeLosses(const MainUIModel& model);
    void ShowNextLoss();
    void ShowLives(std::int32_t lives);

    engine::Ref<engine::Label> m_lifeCountText;
    engine::Ref<engine::Image> m_heartImage;
    std::vector<engine::Ref<engine::ClipPlayer>> m_subLifeAnimations; // take turns; each is on a label
    float m_monsterWarningInterval = 7;

    std::int32_t m_maxLife = 0;
    std::int32_t m_shownLife = 0;
    std::int32_t m_prevLifeCount = 0; // lives lost, as last heard
    std::int32_t m_waitingLosses = 0;
    std::size_t m_nextAnimation = 0;
    float m_subLifeInterval = 0;
    float m_subLifeTimer = 0; // since the last loss was shown
    float m_warningTimer = 0; // since the last warning
};
ENGINE_RECORD(DefenceLifeUI);

}
