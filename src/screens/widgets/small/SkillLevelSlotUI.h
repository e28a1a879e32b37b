/*
 * Declares a level button that decides nothing by itself: its owner sets the level and the looks
 * from outside and learns of clicks through a callback.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"

#include <cstdint>
#include <functional>

namespace Tarnwick::UI {

// The button of one level in the details of a skill.
class SkillLevelSlotUI : public engine::Component
{
public:
    std::function<void(std::int32_t level)> OnClickLevel; // may be empty

    std::int32_t Level() const { return m_level; }
    void SetLevel(std::int32_t level);
    // Switches the whole object, not just a look of it.
    void SetActive(bool active);
    void SetFocus(bool focused);
    // Independent of the focus: a slot can show both at once.
    void SetDimmed(bool dimmed);

private:
    ENGINE_DESCRIBES_PRIVATE(SkillLevelSlotUI);

    void OnCreated() override;
    void OnClick();

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnLevel;
    engine::Ref<engine::SceneObject> m_dimmed;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::SceneObject> m_objFocus;

    // Passed along with a click; 0 until SetLevel has been called.
    std::int32_t m_level = 0;
};
ENGINE_RECORD(SkillLevelSlotUI);

}
