/*
 * Binds one row to a shared damage record and rewrites its numbers when the record reports a
 * change. SetSlot subscribes, clears the numbers and chooses between icon and id; Refresh later
 * reads the current values from the record.
 */
#include "battle/presentation/meter/DPS_UI_Slot.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/state/SkillDPSRecord.h"
#include "battle/presentation/meter/DamageMeterUISlot.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DPS_UI_Slot, "Tarnwick.UI.DPS_UI_Slot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_icon, m_idText, m_totalDamageText, m_totalDPSText, m_dpsText, m_criticalText, m_noneCriticalText);
}

void DPS_UI_Slot::SetSlot(std::shared_ptr<SkillDPSRecord> dpsRecord)
{
    // Subscribes before the pointer is moved away in the next step. The callback holds this row's
    // address, so the subscription must not outlast the row.
    m_changed = dpsRecord->IsDirty.Subscribe([this] { Refresh(); });
    m_record = std::move(dpsRecord);
    // These zeros stand until the record first reports a change.
    for (engine::Label* number : {m_totalDamageText.Get(), m_totalDPSText.Get(), m_dpsText.Get(), m_criticalText.Get(),
                                  m_noneCriticalText.Get()})
        number->SetText("0");

    const std::string* icon = DamageMeterUISlot::FindIconName(m_record->skillID);
    m_icon->Object().SetActive(icon != nullptr);
    if (icon != nullptr)
        GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, *icon, m_icon.Get());
    m_idText->SetText(m_record->subID);
    // The id stands in for an icon that was not found, but a record without a skillID shows
    // neither at first.
    m_idText->Object().SetActive(icon == nullptr && !m_record->skillID.empty());
}

void DPS_UI_Slot::Refresh() const
{
    // The subID may have been filled in since SetSlot. Once there is one, it shows even beside an
    // icon.
    if (!m_record->subID.empty()) {
        m_idText->SetText(m_record->subID);
        m_idText->Object().SetActive(true);
    }
    m_totalDamageText->SetText(engine::Format("{0}", m_record->TotalDamage()));
    m_totalDPSText->SetText(engine::Format("{0}", m_record->PlayTimeBase_DPS()));
    m_dpsText->SetText(engine::Format("{0}", m_record->AnimationBase_DPS()));
    m_criticalText->SetText(engine::Format("{0}%", m_record->CriticalRatio()));
    m_noneCriticalText->SetText(engine::Format("{0}%", m_record->NoneCriticalRatio()));
}

}
