#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <span>
#include <string>

struct ItemEquipGradeTable;
struct ItemEquipTable;

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

class ConsumeSlotUI;

// What a grade adds to a piece of equipment: its statistic, its power, or both on two lines; empty for none.
std::string GradeGainText(const ItemEquipGradeTable& grade);
// Whether its main statistic is the attack, not the life.
bool GivesAttack(const ItemEquipTable& equip);
// Fills the slots with what a group of costs takes, and hides the others. Whether the player has it all.
bool ShowEquipCost(std::span<const engine::Ref<ConsumeSlotUI>> slots, std::int32_t consumeID,
                   const ICheckItemEnough& checker);

}
