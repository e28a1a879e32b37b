#include "features/equipment/EquipTexts.h"

#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "lobby/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

std::string GradeGainText(const ItemEquipGradeTable& grade)
{
    std::string text;
    if (grade.statusType != EActorStatusType::EOE)
        text = StringConvert::BuildStatusText(grade.statusType, grade.statusValue);
    const ModuleTable* power = nullptr;
    if (!grade.modules.empty() && Design().TryFindModule(grade.modules.front().ID, grade.modules.front().Level, power))
        text += (text.empty() ? "" : "<br>") + Translated(power->description);
    return text;
}

bool GivesAttack(const ItemEquipTable& equip)
{
    const EEquipFilter slot = EnumConvert::Equip2EquipFilter(equip.equipType);
    return slot == EEquipFilter::Weapon || slot == EEquipFilter::Glove || slot == EEquipFilter::Amulet;
}

}
