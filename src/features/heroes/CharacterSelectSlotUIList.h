/*
 * A grid of character slots that relays the events of its slots to two callbacks of its own, so an
 * owner sets them once on the list and not slot by slot.
 */
#pragma once

#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/characters/CharacterSelectSlotUI.h"

namespace Tarnwick::UI {

class CharacterSelectSlotUIList
    : public SlotGrid<std::shared_ptr<CharacterSelectSlotUI::CharacterSelectSlotModel>, CharacterSelectSlotUI>
{
public:
    std::function<void(std::int32_t characterID)> OnClickCharacter;
    std::function<void(std::int32_t characterID)> RemoveIsNewCharacter;

private:
    void SetUp(CharacterSelectSlotUI& slot) override
    {
        slot.OnClickCharacter = Relay(OnClickCharacter);
        slot.RemoveIsNewCharacter = Relay(RemoveIsNewCharacter);
    }
    /* The slot draws from its model alone; its position in the grid plays no part. */
    void Show(CharacterSelectSlotUI& slot, const Entry& model, std::int32_t) override { slot.UpdateViews(model); }
};
ENGINE_RECORD(CharacterSelectSlotUIList);

}
