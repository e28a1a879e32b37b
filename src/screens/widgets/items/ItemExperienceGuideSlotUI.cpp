/*
 * Moves an icon along two straight legs, from the start to a random burst point and from there to
 * the destination. Init fixes the three points, then the owner calls Progress with a growing ratio
 * and Rest at the end.
 */
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"

#include "engine/scene/SceneObject.h"
#include "kit/core/Well512.h"

#include <cmath>
#include <numbers>

namespace Tarnwick {

ENGINE_DESCRIBE(ItemExperienceGuideSlotUI, "Tarnwick.ItemExperienceGuideSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_stepSplitRatio, m_imgItem);
}

namespace {

constexpr std::int32_t DelayedIcons = 5;

engine::Vector2 InsideUnitCircle()
{
    CorvexSDK::Well512& random = CorvexSDK::Well512::Random();
    // The root spreads the points evenly over the disc; a plain random radius would crowd them at
    // the centre.
    const float radius = std::sqrt(random.Next(0.0f, 1.0f));
    const float angle = random.Next(0.0f, 2 * std::numbers::pi_v<float>);
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

// 50 to 150 pixels, in the direction of the value.
float BurstOffset(float value)
{
    // For example, 0.5 gives 100 and -0.2 gives -70.
    return value == 0 ? -100 : std::copysign(std::min(std::abs(value), 1.0f) * 100 + 50, value);
}

}

void ItemExperienceGuideSlotUI::SetImage(engine::Image& image)
{
    m_imgItem->SetSprite(image.GetSprite());
}

void ItemExperienceGuideSlotUI::Init(engine::Vector3 start, engine::Vector3 destination, std::int32_t delay)
{
    Object().SetActive(true);
    GetTransform().SetPosition(start);
    const engine::Vector2 direction = InsideUnitCircle();
    initPos = start;
    stepPos = start + engine::Vector3{BurstOffset(direction.x), BurstOffset(direction.y), 0};
    desPos = destination;
    delayIndex = delay;
}

void ItemExperienceGuideSlotUI::Progress(float ratio)
{
    if (ratio < m_stepSplitRatio) {
        // Follows a quarter circle, so the burst starts fast and slows down.
        const float left = 1 - engine::Clamp01(ratio / m_stepSplitRatio);
        GetTransform().SetPosition(initPos + (stepPos - initPos) * std::sqrt(1 - left * left));
        return;
    }
    // A split of 1 leaves no second leg, and the test avoids dividing by zero.
    float share = m_stepSplitRatio < 1 ? (ratio - m_stepSplitRatio) / (1 - m_stepSplitRatio) : 1;
    // Index 4 flies while the share goes from 0.1 to 0.6, index 0 from 0.5 to 1.
    if (delayIndex >= 0 && delayIndex < DelayedIcons)
        share = (share - 0.1f * static_cast<float>(DelayedIcons - delayIndex)) * 2;
    share = engine::Clamp01(share);
    GetTransform().SetPosition(stepPos + (desPos - stepPos) * (1 - std::sqrt(1 - share * share)));
}

void ItemExperienceGuideSlotUI::Rest()
{
    Object().SetActive(false);
}

}
