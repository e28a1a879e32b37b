/*
 * Caps a level from the server at the last one in this program's tables. Each public function
 * finds the row of its piece, hero or core and passes a pointer to the member that names the row's
 * group of levels; KnownLevel does the comparison for all three.
 */
#include "net/orders/convert/KnownLevels.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"

namespace Tarnwick::PacketConvert {
namespace {

template <class Level, class Owner, class Base, class Key>
std::int32_t KnownLevel(const Owner* owner, Key Base::* groupOfLevels, std::int32_t level)
{
    // Without the owner's row there is no group to compare with, so the level passes unchanged.
    if (owner == nullptr)
        return level;
    const auto levels = Level::FindGroup(owner->*groupOfLevels);
    // Relies on the last row having the highest level. If that is 50, then 50 passes and 53
    // becomes 50; low levels are not raised.
    if (levels.empty() || level <= levels.back()->level)
        return level;
    engine::Log::WarningOnce(engine::Format("{0} {1} has no level {2}: it counts as level {3}",
                                            engine::RecordOf<Owner>().Name(), owner->ID, level, levels.back()->level));
    return levels.back()->level;
}

}

std::int32_t KnownEquipLevel(std::int32_t equipID, std::int32_t level)
{
    return KnownLevel<ItemEquipLevelTable>(ItemEquipTable::Find(equipID), &ItemEquipTable::equipLevelID, level);
}

std::int32_t KnownCharacterLevel(std::int32_t characterID, std::int32_t level)
{
    return KnownLevel<PlayerStatusLevelTable>(PlayerActorTable::Find(characterID), &PlayerActorTable::statusID, level);
}

std::int32_t KnownCoreLevel(std::int32_t coreID, std::int32_t level)
{
    return KnownLevel<CoreLevelTable>(CoreTable::Find(coreID), &CoreTable::coreLevelID, level);
}

}
