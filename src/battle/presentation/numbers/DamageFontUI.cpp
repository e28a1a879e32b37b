/*
 * Writes a damage number in its style, starts its flight and answers the size of the text, around
 * which DamageUIHandler has the images laid.
 */
#include "battle/presentation/numbers/DamageFontUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DamageFontUI, "Tarnwick.UI.DamageFontUI")
{
    record.Base<DamageElement>();
    ENGINE_MEMBERS(m_damageText);
}

namespace {

std::string BuildText(const DamageFontInfo& style, std::int32_t damage, std::int32_t combo)
{
    const std::string& message = combo < 1 ? style.fontMessage : style.comboTextMessage;
    // A message such as [MISS_TEXT] is a key to translate; others are formatted as they stand.
    const bool isKey = message.starts_with('[') && message.ends_with("_TEXT]");
    const engine::FormatArgument arguments[] = {damage, combo};
    // Damage is argument 0 and combo argument 1. If the message cannot be formatted, the bare
    // damage is shown.
    if (auto text = engine::TryFormat(isKey ? Translated(message) : message, arguments))
        return std::move(*text);
    engine::Log::WarningOnce("A damage number cannot be written as " + message);
    return std::to_string(damage);
}

}

engine::Vector2 DamageFontUI::Set(const Flight& flight, std::int32_t damage, std::int32_t combo)
{
    const DamageFontInfo& style = *flight.FontInfo;
    m_damageText->GetRect().SetAnchoredPosition({});
    m_damageText->SetText(BuildText(style, damage, combo));
    m_damageText->SetFontSize(style.fontSize);
    m_damageText->SetColor(style.fontColor);
    Begin(flight);
    // Measured last, because the size depends on the text and font size set above.
    return {m_damageText->PreferredSize(engine::EAxis::Horizontal),
            m_damageText->PreferredSize(engine::EAxis::Vertical)};
}

}
