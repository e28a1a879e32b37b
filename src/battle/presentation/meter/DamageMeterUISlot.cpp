/*
 * Draws one source of damage as an icon, a name, a figure and a bar, and moves itself between
 * ranks. The meter calls SetSlotInfo, MoveTo, UpdateDamageUI and SetSliderValue in that order.
 * Each of the first three compares with what was last shown, so repeated hits redo little work;
 * InitSlot clears those remembered values.
 */
#include "battle/presentation/meter/DamageMeterUISlot.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "kit/core/SimpleTweener.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DamageMeterUISlot, "Tarnwick.UI.DamageMeterUISlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_bar, m_icon, m_damageText, m_nameText);
}

const std::string* DamageMeterUISlot::FindIconName(std::string_view skillID)
{
    const DamageRecord::TextByID& icons = GameLogicHandler::Logic().Cache().PlayerDamageRecord.SkillIDToIconName();
    const auto found = icons.find(skillID);
    return found != icons.end() ? &found->second : nullptr;
}

void DamageMeterUISlot::InitSlot()
{
    m_skillID.clear();
    m_iconName.clear();
    // Without a value, not 0, so that a first figure of 0 still differs and gets written.
    m_recordDamage.reset();
    m_parent = nullptr;
    m_damageText->SetText({});
    if (m_nameText)
        m_nameText->SetText({});
    Object().SetActive(false);
}

void DamageMeterUISlot::SetSlotInfo(std::string_view skillID, std::string_view skillName)
{
    if (m_skillID == skillID)
        return;
    m_skillID = skillID;
    const std::string* icon = FindIconName(skillID);
    ShowIcon(icon != nullptr ? *icon : NormalAttackIconName);
    if (m_nameText)
        m_nameText->SetText(Translated(skillName));
}

void DamageMeterUISlot::ShowIcon(std::string_view name)
{
    if (m_iconName == name)
        return;
    m_iconName = name;
    GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, name, m_icon.Get());
}

void DamageMeterUISlot::UpdateDamageUI(std::int64_t recordDamage)
{
    // Looked up again at each update, so a source that began with the fallback icon gets its own
    // once the record has one.
    if (const std::string* icon = FindIconName(m_skillID))
        ShowIcon(*icon);
    if (std::exchange(m_recordDamage, recordDamage) != recordDamage)
        m_damageText->SetText(StringConvert::FormatNumber(recordDamage));
}

void DamageMeterUISlot::SetSliderValue(std::int64_t maxValue)
{
    // 250 of 1000 fills a quarter. A total of 0 gives an empty bar instead of a division by zero.
    m_bar->SetValueQuietly(maxValue > 0 ? static_cast<float>(RecordDamage()) / static_cast<float>(maxValue) : 0);
}

void DamageMeterUISlot::MoveTo(engine::SceneObject& rank, float slideTime)
{
    if (std::exchange(m_parent, rank).Get() == &rank)
        return;
    // A slide still under way aims at the former rank and would pull against the new placement.
    m_slide.Kill();
    const bool slides = slideTime > 0;
    // Only a sliding row keeps its place on the screen under the new parent; the tween then brings
    // its anchored position to zero.
    Object().SetParent(&rank, slides);
    engine::LayoutRect& rect = *engine::LayoutRect::Of(Object());
    if (slides)
        m_slide = engine::Tweens::MoveAnchored(rect, {}, slideTime).Ease(SimpleTweener::Elastic::InOut).Start();
    else
        rect.StretchOverParent();
}

}
