#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

struct SkillDPSRecord;

namespace Tarnwick::UI {

class DPS_UI_Slot;

// The developers' list of damage per second on the HUD, hidden unless they ask for it: a row for each source.
class DPS_UI : public engine::Component
{
public:
    void RegisterDPSUI(std::shared_ptr<SkillDPSRecord> dpsRecord);
    // Hides and empties it.
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(DPS_UI);

    engine::Ref<engine::SceneObject> m_slotParent;
    engine::Ref<DPS_UI_Slot> m_slotTemplate;

    std::vector<engine::Ref<DPS_UI_Slot>> m_slots;
};
ENGINE_RECORD(DPS_UI);

}
