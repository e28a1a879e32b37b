/*
 * Fills one cost display with an icon and an "owned/needed" text, or switches it off. The caller
 * passes both amounts in, so nothing here looks up what the player has.
 */
#include "screens/widgets/items/ConsumeSlotUI.h"

#include "engine/Error.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ConsumeSlotUI, "Tarnwick.UI.ConsumeSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(iconImg, amountText, useCompare, lackTextFormat, enoughTextFormat);
}

void ConsumeSlotUI::UpdateView(EItemType type, std::string_view iconName, std::int64_t owned, std::int64_t needed)
{
    Object().SetActive(true);
    // Relies on the order of EItemType: kinds up to Currency pass.
    if (type > EItemType::Currency)
        throw engine::Error(engine::Format("The argument _type is out of range: nothing costs {0}", type));
    SetIcon(iconImg, type == EItemType::Currency ? AtlasTarget::CurrencyIcon : AtlasTarget::StackItemIcon, iconName);

    std::string_view format = "{0}/{1}";
    // Equal amounts count as enough: 5 owned of 5 needed takes enoughTextFormat, 4 of 5 takes
    // lackTextFormat.
    if (useCompare)
        format = owned < needed ? lackTextFormat : enoughTextFormat;
    amountText->SetText(
        engine::Format(format, engine::Format("{0:#,##0}", owned), engine::Format("{0:#,##0}", needed)));
}

void ConsumeSlotUI::SetOff()
{
    Object().SetActive(false);
}

}
