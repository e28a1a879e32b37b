#pragma once

#include "battle/presentation/core/UIObject.h"
#include "engine/Math.h"

class Actor;
struct DamageFontAnimationCurveInfo;
struct DamageFontInfo;
namespace engine {
class ClipPlayer;
}

namespace Tarnwick::UI {

// The flight of a damage number, which its text and its images both make: it starts at its actor, follows that for a
// while, and moves by its style's curves or clip. EntityUI steps it, and returns it to its pool once it has ended.
class DamageElement : public UIObject
{
public:
    struct Flight
    {
        engine::Ref<Actor> Target;
        const DamageFontInfo* FontInfo = nullptr;
        const DamageFontAnimationCurveInfo* AnimCurveInfo = nullptr; // null: by the clip, or unmoving
        engine::Vector3 AddPos;                                      // canvas units, as are the curves' positions
        float FollowTime = 0;                                        // seconds
        float MaxDistance = 0;      // across the viewport: an actor that moves farther is not followed on
        float DistanceInterval = 0; // seconds in which that is measured
    };

    void Init() override;
    void CustomUpdate(float dt) override;
    void CleanUp();
    // Whether it is over that actor, in that style.
    bool Shows(const Actor& actor, const DamageFontInfo& style) const;

protected:
    // It shows from its first step on.
    void Begin(const Flight& flight);

private:
    ENGINE_DESCRIBES_PRIVATE(DamageElement);

    void UpdatePosition(float dt);
    engine::Vector3 CalcWorldPosition() const;
    engine::Vector3 CalcScreenPoint(engine::Vector3 worldPosition) const;
    void MoveByCurves(const DamageFontAnimationCurveInfo& curves);

    engine::Ref<engine::ClipPlayer> m_animation;

    Flight m_flight;
    float m_unit = 1;               // of the canvas, in pixels
    engine::Vector3 m_basePosition; // in the world
    engine::Vector3 m_prevPosition; // on the screen, before the curves move it
    engine::Vector2 m_prevVP;       // where the present interval began
    float m_durationTimer = 0;      // seconds since it began
    float m_distanceTimer = 0;
    float m_duration = 0;
    bool m_isEscape = false; // it follows no more
    bool m_isShown = false;
};
ENGINE_RECORD(DamageElement);

}
