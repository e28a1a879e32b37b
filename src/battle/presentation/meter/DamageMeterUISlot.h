#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <cstdint>
#include <optional>
#include <string>

namespace engine {
class Image;
class Label;
class Slider;
}

namespace Tarnwick::UI {

// One row of a damage meter, which gives it a source and a rank.
class DamageMeterUISlot : public engine::Component
{
public:
    static constexpr std::string_view NormalAttackIconName = "icon_normalAttack"; // for sources without their own

    // Null when the battle's record has no icon for that source.
    static const std::string* FindIconName(std::string_view skillID);

    // Empty while it shows none.
    const std::string& SkillID() const { return m_skillID; }
    std::int64_t RecordDamage() const { return m_recordDamage.value_or(0); }

    // Empties and hides it.
    void InitSlot();
    // The name is a text key.
    void SetSlotInfo(std::string_view skillID, std::string_view skillName);
    void UpdateDamageUI(std::int64_t recordDamage);
    void SetSliderValue(std::int64_t maxValue);
    // From where it is on the screen, in so many seconds. Nothing when it has that rank already.
    void MoveTo(engine::SceneObject& rank, float slideTime);

private:
    ENGINE_DESCRIBES_PRIVATE(DamageMeterUISlot);

    void ShowIcon(std::string_view name);

    engine::Ref<engine::Slider> m_bar;
    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Label> m_damageText;
    engine::Ref<engine::Label> m_nameText; // may be missing

    std::string m_skillID;
    std::string m_iconName;
    std::optional<std::int64_t> m_recordDamage;
    engine::Ref<engine::SceneObject> m_parent; // its rank; none until it has a source
    engine::Tween m_slide;
};
ENGINE_RECORD(DamageMeterUISlot);

}
