/*
 * Ranks the player's sources of damage and shares a fixed set of rows among the strongest.
 * UpdateRecordDamageUI stores a source's running total; Rank then sorts the records, gets a row
 * for each leading one from SlotFor and moves it under the object of its rank. Rows and rank
 * objects are built once by Prepare, which Init and UpdateRecordDamageUI both call first. While
 * the view is folded away figures are still stored, and ShowView brings the display up to date.
 * FillAtOnce sends the battle's whole record down the same path.
 */
#include "battle/presentation/meter/DamageMeter.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/meter/DamageMeterUISlot.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "screens/core/controls/ImageHolder.h"
#include "user/convert/StringConvert.h"

#include <ranges>

namespace Tarnwick::UI {

namespace {

constexpr std::string_view SLOT_PREFIX = "Slot_";

const DamageRecord& PlayerRecord()
{
    return GameLogicHandler::Logic().Cache().PlayerDamageRecord;
}

}

ENGINE_DESCRIBE(DamageMeter::SlotInitializer, "Tarnwick.UI.DamageMeter+SlotInitializer")
{
    ENGINE_MEMBERS(m_maxSlot, m_slotParent, m_slotTemplate, m_slotSize);
}

ENGINE_DESCRIBE(DamageMeter::ViewToggle, "Tarnwick.UI.DamageMeter+ViewToggle")
{
    ENGINE_MEMBERS(m_toggle, m_view, m_imageHolder);
}

ENGINE_DESCRIBE(DamageMeter::TransparentSlider, "Tarnwick.UI.DamageMeter+TransparentSlider")
{
    ENGINE_MEMBERS(m_slider, m_canvasGroup);
}

ENGINE_DESCRIBE(DamageMeter, "Tarnwick.UI.DamageMeter")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotInitializer, m_viewToggle, m_transparentSlider, m_totalDamageText, m_emptyRecordObj,
                   m_slotTweenTime);
}

void DamageMeter::Prepare()
{
    // A second run would build another set of rows and subscribe again.
    if (std::exchange(m_isPrepared, true))
        return;
    BuildRanks();
    if (m_viewToggle.m_toggle)
        m_bindings.push_back(m_viewToggle.m_toggle->Changed().Subscribe([this](bool isOn) { ShowView(isOn); }));
    if (m_transparentSlider.m_slider) {
        m_bindings.push_back(m_transparentSlider.m_slider->Changed().Subscribe(
            [this](float alpha) { m_transparentSlider.m_canvasGroup->SetAlpha(alpha); }));
    }
}

void DamageMeter::BuildRanks()
{
    // The rank objects stay in order while rows move between them, so m_slots[i] need not be the
    // row at rank i. With m_maxSlot at 4 they are named Slot_0 to Slot_3.
    for (std::int32_t rank = 0; rank < m_slotInitializer.m_maxSlot; ++rank) {
        engine::SceneObject& root = engine::SceneObject::Create(std::string(SLOT_PREFIX) + std::to_string(rank),
                                                                &m_slotInitializer.m_slotParent->Object());
        auto& options = root.AddComponent<engine::LayoutOptions>();
        for (const engine::EAxis axis : {engine::EAxis::Horizontal, engine::EAxis::Vertical})
            options.SetPreferred(axis, Along(m_slotInitializer.m_slotSize, axis));
        root.SetActive(false);
        m_slotRoots.emplace_back(root);
        m_slots.emplace_back(m_slotInitializer.m_slotTemplate->Object().Clone(&root).GetComponent<DamageMeterUISlot>());
        m_slots.back()->InitSlot();
    }
}

void DamageMeter::Init()
{
    Prepare();
    m_recordedDamages.clear();
    for (const engine::Ref<DamageMeterUISlot>& slot : m_slots)
        slot->InitSlot();
    for (const engine::Ref<engine::SceneObject>& root : m_slotRoots)
        root->SetActive(false);
    if (m_emptyRecordObj)
        m_emptyRecordObj->SetActive(true);
}

// Folded away it only keeps count, since it hears of every hit. It catches up here.
void DamageMeter::ShowView(bool isShown)
{
    // Must come first: SetTotalDamageRecord asks IsFoldedAway, which reads this state, and would
    // otherwise leave the label as it was.
    m_viewToggle.m_view->SetActive(isShown);
    m_viewToggle.m_imageHolder->SetMode(isShown ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    SetTotalDamageRecord(m_totalDamage);
    if (isShown)
        Rank(true);
}

bool DamageMeter::IsFoldedAway() const
{
    // A meter without a view counts as unfolded.
    return m_viewToggle.m_view && !m_viewToggle.m_view->IsActive();
}

void DamageMeter::UpdateRecordDamageUI(std::string_view skillName, std::string_view skillID,
                                       std::int64_t accRecordDamage, bool skipTween)
{
    Prepare();
    if (m_emptyRecordObj)
        m_emptyRecordObj->SetActive(false);
    const auto known = std::ranges::find(m_recordedDamages, skillID, &DamageMeterData::SkillID);
    // The figure is a running total and replaces the old one: 100 and then 250 leaves 250, not
    // 350. Updating in place also keeps one record for each id, on which SlotFor relies.
    if (known != m_recordedDamages.end())
        known->RecordDamage = accRecordDamage;
    else
        m_recordedDamages.push_back({std::string(skillID), std::string(skillName), accRecordDamage});
    if (!IsFoldedAway())
        Rank(skipTween);
}

void DamageMeter::Rank(bool skipTween)
{
    // Stable, so that sources with equal damage keep their order and their rows do not swap
    // needlessly.
    if (!std::ranges::is_sorted(m_recordedDamages, std::greater(), &DamageMeterData::RecordDamage))
        std::ranges::stable_sort(m_recordedDamages, std::greater(), &DamageMeterData::RecordDamage);
    // Sources beyond the last row stay recorded and may climb into view later.
    for (std::size_t rank = 0; rank < std::min(m_recordedDamages.size(), m_slots.size()); ++rank) {
        engine::SceneObject& root = *m_slotRoots[rank];
        if (!root.IsActive()) {
            root.SetActive(true);
            ForceLayoutUpdate(); // a row may slide there at once
        }
        const DamageMeterData& source = m_recordedDamages[rank];
        DamageMeterUISlot& slot = SlotFor(source);
        slot.SetSlotInfo(source.SkillID, source.SkillName);
        // A row that is still hidden has no place to slide from, so it is put there directly.
        slot.MoveTo(root, skipTween || !slot.Object().IsActive() ? 0 : m_slotTweenTime);
        // Before SetSliderValue, which divides the damage stored here by the battle's total.
        slot.UpdateDamageUI(source.RecordDamage);
        slot.SetSliderValue(PlayerRecord().TotalDamage);
        slot.Object().SetActive(true);
    }
}

// Its own row, else one that is unused or whose source is no longer among the strongest.
DamageMeterUISlot& DamageMeter::SlotFor(const DamageMeterData& source) const
{
    const auto own =
        std::ranges::find(m_slots, source.SkillID, [](const auto& slot) -> auto& { return slot->SkillID(); });
    if (own != m_slots.end())
        return **own;
    // The search cannot fail, as Rank asks only for sources among the first N: if this one has no
    // row, the others hold at most N - 1 of the N rows. With rows for A, B, C and D, an E that
    // overtakes D makes the ranked A, B, C and E, so E takes D's row.
    const auto ranked = m_recordedDamages | std::views::take(m_slots.size());
    return **std::ranges::find_if(m_slots, [&ranked](const engine::Ref<DamageMeterUISlot>& slot) {
        return std::ranges::count(ranked, slot->SkillID(), &DamageMeterData::SkillID) == 0;
    });
}

void DamageMeter::SetTotalDamageRecord(std::int64_t totalDamage)
{
    m_totalDamage = totalDamage;
    if (m_totalDamageText && !IsFoldedAway())
        m_totalDamageText->SetText(StringConvert::FormatNumber(totalDamage));
}

void DamageMeter::ForceLayoutUpdate() const
{
    engine::Layout::RebuildNow(*m_slotInitializer.m_slotParent);
}

void DamageMeter::FillAtOnce()
{
    Init();
    std::vector<const DamageRecord::SkillDamageRecord*> records;
    PlayerRecord().GetAllRecordDamageNoneAlloc(records);
    for (const DamageRecord::SkillDamageRecord* record : records) {
        if (record != nullptr)
            UpdateRecordDamageUI(record->skillName, record->skillID, record->accDamage, true);
    }
    // Ranking the sources does not touch the label of the total.
    SetTotalDamageRecord(PlayerRecord().TotalDamage);
    ForceLayoutUpdate();
}

}
