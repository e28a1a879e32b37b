/*
 * Maps grades, equipment slots and monster types to sprite names. Grades are checked against the
 * range that has sprites and then put into a pattern, while the enumerations go through switches.
 * Outside its range a grade gets a fallback sprite or an empty name, depending on the function.
 */
#include "user/convert/SpriteNameConvert.h"

#include "engine/text/Format.h"

namespace Tarnwick::SpriteNameConvert {
namespace {

using EMonsterType = MonsterActorTable::EMonsterType;

// Both ends belong to the range.
bool IsBetween(std::int32_t value, std::int32_t first, std::int32_t last)
{
    return value >= first && value <= last;
}

}

std::string GachaBoxByGrade(std::int32_t grade)
{
    // The number has two digits: grade 3 gives "icon_gachabox_03", while 0, 1 and 6 give
    // "icon_gachabox_01".
    return engine::Format("icon_gachabox_{0:00}", IsBetween(grade, 2, 5) ? grade : 1);
}

std::string GetSpriteNameSlotBgByGrade(std::int32_t grade)
{
    // Grades such as 0 or 11 get the empty frame here, not that of grade 1 as in the mini slot.
    if (!IsBetween(grade, 1, 10))
        return "frame_item_0_empty";
    // Grades 6 to 9 share one frame: 8 gives "frame_item_6", but 10 gives "frame_item_10".
    const bool isMythic = IsBetween(grade, 6, 9);
    return engine::Format("frame_item_{0}", isMythic ? 6 : grade);
}

std::string GetMiniSlotBGByGrade(std::int32_t grade)
{
    // The range ends at 6 without folding higher grades into it, so 7 falls back to
    // "frame_item_1_ability".
    return engine::Format("frame_item_{0}_ability", IsBetween(grade, 2, 6) ? grade : 1);
}

std::string GetSpriteNameSlotGradeBySubGrade(std::int32_t subGrade)
{
    // Sub-grade 2 gives "icon_item_grade_level_2"; 0 and 4 give no icon.
    return IsBetween(subGrade, 1, 3) ? engine::Format("icon_item_grade_level_{0}", subGrade) : "";
}

std::string_view GetSpriteNameEmptySlotIconByEquip(EEquipFilter slot)
{
    switch (slot) {
    case EEquipFilter::Weapon:
        return "icon_item_weapon_empty";
    case EEquipFilter::Armor:
        return "icon_item_armor_empty";
    case EEquipFilter::Glove:
        return "icon_item_glove_empty";
    case EEquipFilter::Pants:
        return "icon_item_pants_empty";
    case EEquipFilter::Amulet:
        return "icon_item_amulet_empty";
    case EEquipFilter::Boots:
        return "icon_item_boots_empty";
    default:
        // All ends here too, as it is no single slot; the symbol icons do have a sprite for it.
        return "";
    }
}

std::string_view GetSpriteNameSymbolIconByEquip(EEquipFilter slot)
{
    switch (slot) {
    case EEquipFilter::Weapon:
        return "icon_equipment_weapon";
    case EEquipFilter::Armor:
        return "icon_equipment_armor";
    case EEquipFilter::Glove:
        return "icon_equipment_glove";
    case EEquipFilter::Pants:
        return "icon_equipment_pants";
    case EEquipFilter::Amulet:
        return "icon_equipment_amulet";
    case EEquipFilter::Boots:
        return "icon_equipment_boots";
    case EEquipFilter::All:
        return "icon_equipment_all";
    default:
        return "";
    }
}

std::string_view GetSlotIconByMonsterType(EMonsterType type)
{
    switch (type) {
    case EMonsterType::Normal:
        return "icon_ingame_monster_normal";
    case EMonsterType::Elite:
        return "icon_ingame_monster_elite";
    case EMonsterType::Boss:
        return "icon_ingame_monster_boss";
    case EMonsterType::Chest:
        return "icon_ingame_indicator_box_supply";
    case EMonsterType::Product:
        return "icon_ingame_indicator_box_Power up";
    default:
        return "";
    }
}

std::string_view GetIndicatorBG(EMonsterType type)
{
    switch (type) {
    case EMonsterType::Normal:
    case EMonsterType::Elite:
    case EMonsterType::Boss:
        // The three monster types share one background, and so do the two box types below.
        return "icon_ingame_indicator_monster";
    case EMonsterType::Chest:
    case EMonsterType::Product:
        return "icon_ingame_indicator_box";
    default:
        return "";
    }
}

}
