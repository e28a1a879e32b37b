#pragma once

#include <string>

struct ItemEquipGradeTable;
struct ItemEquipTable;

namespace Tarnwick::UI {

// What a grade adds to a piece of equipment: its statistic, its power, or both on two lines; empty for none.
std::string GradeGainText(const ItemEquipGradeTable& grade);
// Whether its main statistic is the attack, not the life.
bool GivesAttack(const ItemEquipTable& equip);

}
