/*
 * Reads the player's state through the cache reader and builds copies of the worn equipment and of
 * the selected character.
 */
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
        // A slot without an owned item is skipped, so the list can be shorter than the slots and
        // an index in it is no slot number.
        if (equip == owned->end())
            continue;
        PureItemEquipData& item = items.emplace_back();
        item.ItemEquipID = equip->second->ItemEquipID;
        item.Grade = equip->second->Grade;
        item.Level = equip->second->Level;
    }
    return items;
}

UserCharacterData SelectedCharacter(const IUserCacheReader& user)
{
    constexpr std::int32_t First = 1;
    const std::int32_t selected = user.GetEternalState().CharacterID;
    const PlayerActorTable* row = nullptr;
    const std::int32_t id = Design().TryFindPlayerActorTable(selected, row) ? selected : First;
    const auto owned = user.GetCharacters();
    const auto character = owned.find(id);
    // The design row decides the ID, not ownership. A character that the player does not own is
    // therefore returned under that ID at level 1.
    return character != owned.end() ? character->second : UserCharacterData{.CharacterID = id, .Level = 1};
}

}
