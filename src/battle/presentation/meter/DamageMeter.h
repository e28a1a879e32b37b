#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Label;
class LayoutRect;
class OpacityGroup;
class Slider;
class Toggle;
}
namespace CorvexSDK::Legacy::UI {
class ImageHolder;
}

namespace Tarnwick::UI {

class DamageMeterUISlot;

// Ranks the player's sources of damage in this battle and shows the strongest, each with its share of the total. The
// HUD's hears of every hit; those of the pause screen and the popup are filled when they are shown.
class DamageMeter : public engine::Component
{
public:
    struct SlotInitializer
    {
        std::int32_t m_maxSlot = 4;
        engine::Ref<engine::LayoutRect> m_slotParent; // arranges the ranks
        engine::Ref<DamageMeterUISlot> m_slotTemplate;
        engine::Vector2 m_slotSize;
    };

    // Folds the meter away. A meter may be without.
    struct ViewToggle
    {
        engine::Ref<engine::Toggle> m_toggle;
        engine::Ref<engine::SceneObject> m_view;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder;
    };

    // Lets the battle shine through. A meter may be without.
    struct TransparentSlider
    {
        engine::Ref<engine::Slider> m_slider;
        engine::Ref<engine::OpacityGroup> m_canvasGroup;
    };

    // Empties it.
    void Init();
    // All that the source has dealt so far; the name is a text key.
    void UpdateRecordDamageUI(std::string_view skillName, std::string_view skillID, std::int64_t accRecordDamage,
                              bool skipTween);
    void SetTotalDamageRecord(std::int64_t totalDamage);
    void ForceLayoutUpdate() const;
    // From the battle's own record.
    void FillAtOnce();

private:
    ENGINE_DESCRIBES_PRIVATE(DamageMeter);

    struct DamageMeterData
    {
        std::string SkillID;
        std::string SkillName;
        std::int64_t RecordDamage = 0;
    };

    // At the first use, which may come before the meter is ever active.
    void Prepare();
    void BuildRanks();
    void ShowView(bool isShown);
    bool IsFoldedAway() const;
    void Rank(bool skipTween);
    DamageMeterUISlot& SlotFor(const DamageMeterData& source) const;

    SlotInitializer m_slotInitializer;
    ViewToggle m_viewToggle;
    TransparentSlider m_transparentSlider;
    engine::Ref<engine::Label> m_totalDamageText; // may be missing, as may the next
    engine::Ref<engine::SceneObject> m_emptyRecordObj;
    float m_slotTweenTime = 0.5f; // seconds in which a row slides to its new rank

    bool m_isPrepared = false;
    std::int64_t m_totalDamage = 0;
    std::vector<DamageMeterData> m_recordedDamages; // once ranked, the strongest first
    std::vector<engine::Ref<DamageMeterUISlot>> m_slots;
    std::vector<engine::Ref<engine::SceneObject>> m_slotRoots; // one for each rank
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(DamageMeter);
ENGINE_RECORD(DamageMeter::SlotInitializer);
ENGINE_RECORD(DamageMeter::ViewToggle);
ENGINE_RECORD(DamageMeter::TransparentSlider);

}
