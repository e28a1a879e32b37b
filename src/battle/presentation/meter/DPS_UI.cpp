/*
 * Builds the damage list by cloning a template row for each registered record, and destroys the
 * rows on CleanUp.
 */
#include "battle/presentation/meter/DPS_UI.h"

#include "battle/presentation/meter/DPS_UI_Slot.h"
#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DPS_UI, "Tarnwick.UI.DPS_UI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotParent, m_slotTemplate);
}

void DPS_UI::RegisterDPSUI(std::shared_ptr<SkillDPSRecord> dpsRecord)
{
    engine::SceneObject& row = m_slotTemplate->Object().Clone(m_slotParent.Get());
    // The clone is switched on whatever the template's own state is.
    row.SetActive(true);
    m_slots.emplace_back(row.GetComponent<DPS_UI_Slot>())->SetSlot(std::move(dpsRecord));
}

void DPS_UI::CleanUp()
{
    Object().SetActive(false);
    // The list is emptied first, so it holds no row that is being destroyed.
    for (const engine::Ref<DPS_UI_Slot>& slot : std::exchange(m_slots, {}))
        slot->Object().DestroyNow();
}

}
