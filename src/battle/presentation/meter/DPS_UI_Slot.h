#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <memory>

struct SkillDPSRecord;
namespace engine {
class Image;
class Label;
}

namespace Tarnwick::UI {

// One row of the list of damage per second. It follows its record, which it keeps past the battle's end.
class DPS_UI_Slot : public engine::Component
{
public:
    void SetSlot(std::shared_ptr<SkillDPSRecord> dpsRecord);

private:
    ENGINE_DESCRIBES_PRIVATE(DPS_UI_Slot);

    void Refresh() const;

    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Label> m_idText;
    engine::Ref<engine::Label> m_totalDamageText;
    engine::Ref<engine::Label> m_totalDPSText; // over the time played
    engine::Ref<engine::Label> m_dpsText;      // over the time of its animations
    engine::Ref<engine::Label> m_criticalText;
    engine::Ref<engine::Label> m_noneCriticalText;

    std::shared_ptr<SkillDPSRecord> m_record;
    engine::Subscription m_changed;
};
ENGINE_RECORD(DPS_UI_Slot);

}
