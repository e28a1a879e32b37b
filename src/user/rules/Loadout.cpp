#include "user/rules/Loadout.h"

#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

std::vector<PureItemEquipData> WornEquipment(const IUserCacheReader& user)
{
    std::vector<PureItemEquipData> items;
    const auto owned = user.GetItemEquipList();
    for (EquipInstalledState slots = user.GetEquipInstalledState(); slots.MoveNext();) {
        const auto equip = owned->find(slots.Current());
        if (equip == owned->end())
            continue;
        PureItemEquipData& item = items.emplace_back();
        item.ItemEquipID = equip->second->ItemEquipID;
        item.Grade = equip->second->Grade;
        item.Level = equip->second->Level;
    }
    return items;
}

std::int32_t SelectedCharacterID(const IUserCacheReader& user)
{
    const std::int32_t selected = user.GetEternalState().CharacterID;
    const PlayerActorTable* row = nullptr;
    return Design().TryFindPlayerActorTable(selected, row) ? selected : 1;
}

}
