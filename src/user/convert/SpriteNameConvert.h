/*
 * Offers lookups from grades, equipment slots and monster types to sprite names, each depending on
 * its argument alone.
 */
#pragma once

#include "gamedesign/tables/MonsterActorTable.h"
#include "user/records/EEquipFilter.h"

#include <cstdint>
#include <string>
#include <string_view>

// Names of sprites; an empty one: there is none.
namespace Tarnwick::SpriteNameConvert {

std::string GachaBoxByGrade(std::int32_t grade);
std::string GetSpriteNameSlotBgByGrade(std::int32_t grade);
std::string GetMiniSlotBGByGrade(std::int32_t grade);
std::string GetSpriteNameSlotGradeBySubGrade(std::int32_t subGrade);
// The functions that return a view give string literals, which live as long as the program; those
// that build a name return their own string.
std::string_view GetSpriteNameEmptySlotIconByEquip(EEquipFilter slot);
std::string_view GetSpriteNameSymbolIconByEquip(EEquipFilter slot);
std::string_view GetSlotIconByMonsterType(MonsterActorTable::EMonsterType type);
std::string_view GetIndicatorBG(MonsterActorTable::EMonsterType type);

}
