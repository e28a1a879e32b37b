#pragma once

#include "battle/presentation/core/UIObject.h"
#include "engine/Math.h"

#include <string>
#include <vector>

class Actor;
namespace engine {
class Slider;
}

namespace Tarnwick::UI {

class DuplicatedSliderUI;

// The gauges over one actor: its HP and, where the template has them, its shield and endurance. EntityUI hands it out,
// steps it, and returns it to its pool once it has ended.
class HPUI : public UIObject
{
public:
    void Init() override;
    void CustomUpdate(float dt) override;
    void CleanUp();

    // False for one that is dead or deleted.
    bool TrySetOwner(Actor& owner);
    // Reads its values, which show with the next step.
    void Set(Actor& owner);
    // For a death: the bar shows its last values, and stays where it is for a moment.
    void ScheduleRelease();
    bool HasRelease() const { return m_hasRelease; }

private:
    ENGINE_DESCRIBES_PRIVATE(HPUI);

    bool CheckInvalidAnim(const Actor& owner) const;
    bool CheckDistance(const Actor& owner) const;
    void UpdatePosition(Actor& owner);
    void ReadFills(const Actor& owner);
    void SetGauge(float dt);
    void ShowPlainBars() const;

    bool m_useDuplicatedSlider = false;
    engine::Ref<DuplicatedSliderUI> m_duplicatedSliderUI; // or else the next
    engine::Ref<engine::Slider> m_hpSlider;
    engine::Ref<engine::Slider> m_shieldSlider; // may be missing, as may the next
    engine::Ref<engine::Slider> m_groggySlider;
    float m_releaseTime = 0.7f;                        // seconds from its owner's death
    std::vector<std::string> m_invalidAnims{"Appear"}; // actions in which the owner has no bar

    engine::Ref<Actor> m_owner;
    engine::Vector3 m_screenPoint;
    bool m_hasRelease = false;
    float m_releaseTimer = 0;
    float m_hpFill = 0;     // 0 to 1
    float m_shieldFill = 0; // 0 to 1
    float m_groggyFill = 0; // 0 to 1
};
ENGINE_RECORD(HPUI);

}
