/*
 * Builds the texts and cost rows that equipment screens share. The functions keep no state: they
 * look up design data, and the cost row also asks the given checker what the player owns.
 */
#include "features/equipment/EquipTexts.h"

#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

std::string GradeGainText(const ItemEquipGradeTable& grade)
{
    std::string text;
    if (grade.statusType != EActorStatusType::EOE)
        text = StringConvert::BuildStatusText(grade.statusType, grade.statusValue);
    const ModuleTable* power = nullptr;
    // Only the first module counts. The line break is added just when a statistic stands before
    // it, so a lone power begins without an empty line.
    if (!grade.modules.empty() && Design().TryFindModule(grade.modules.front().ID, grade.modules.front().Level, power))
        text += (text.empty() ? "" : "<br>") + Translated(power->description);
    return text;
}

bool GivesAttack(const ItemEquipTable& equip)
{
    const EEquipFilter slot = EnumConvert::Equip2EquipFilter(equip.equipType);
    return slot == EEquipFilter::Weapon || slot == EEquipFilter::Glove || slot == EEquipFilter::Amulet;
}

bool ShowEquipCost(std::span<const engine::Ref<ConsumeSlotUI>> slots, std::int32_t consumeID,
                   const ICheckItemEnough& checker)
{
    IUtilFunction::ItemInfoList costs;
    // Starts as false when the cost group cannot be built, so an unknown ID never counts as
    // affordable.
    bool isEnough = Design().TryBuildConsumeItemInfoList(consumeID, costs);
    for (std::size_t place = 0; place < slots.size(); ++place) {
        if (place >= costs.size()) {
            slots[place]->SetOff();
            continue;
        }
        const ItemInfo& cost = *costs[place];
        const ItemPossession held = checker.CheckHaveItemInfo(cost);
        slots[place]->UpdateView(cost.ItemType(), cost.IconName(), held.owned, cost.Count());
        // One cost that falls short makes the whole result false, yet the loop goes on so that the
        // remaining slots are still filled or hidden.
        isEnough = isEnough && held.isEnough;
    }
    return isEnough;
}

}
