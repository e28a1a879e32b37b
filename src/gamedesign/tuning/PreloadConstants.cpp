/*
 * Registers the preload counts, finds a stage's effects by its full key and lists the weapon keys
 * from the equipment enumeration.
 */
#include "gamedesign/tuning/PreloadConstants.h"

#include "gamedesign/tables/ItemEquipTable.h"

// The struct stands outside PreloadConstants, which only has an alias for it, yet it is registered
// under the nested name.
ENGINE_DESCRIBE(PreloadDungeonData, "PreloadConstants+DungeonData")
{
    ENGINE_MEMBERS(DungeonType, GroupLevel, StepLevel);
}

ENGINE_DESCRIBE(PreloadConstants::CommonPreloadData, "PreloadConstants+CommonPreloadData")
{
    ENGINE_MEMBERS(PreloadCount, FollowQualitySetting);
}

ENGINE_DESCRIBE(PreloadConstants::WeaponEffectData, "PreloadConstants+WeaponEffectData")
{
    ENGINE_MEMBERS(HitEffects, ArtEffects);
}

ENGINE_DESCRIBE(PreloadConstants::ETCPreloadData, "PreloadConstants+ETCPreloadData")
{
    ENGINE_MEMBERS(preloadType, templateName, preloadCount);
}

ENGINE_DESCRIBE(PreloadConstants, "PreloadConstants")
{
    ENGINE_MEMBERS(m_commonPreloadDatas, m_dungeonToEffectFair, m_playerToEffectFair, m_weaponHitEffectDic,
                   m_etcPreloadDatas);
}

// Subtracts two comparisons, each 0 or 1: a greater type gives 1 - 0 = 1, a lesser one 0 - 1 = -1.
// Stages that differ only in their levels give 0.
std::int32_t PreloadDungeonData::CompareTo(const PreloadDungeonData& other) const
{
    return (DungeonType > other.DungeonType) - (DungeonType < other.DungeonType);
}

// Mixes in the same three fields that operator== compares, so equal stages hash alike; a field
// added to one belongs in both.
std::size_t std::hash<PreloadDungeonData>::operator()(const PreloadDungeonData& dungeon) const
{
    return engine::KeyHash()(
        std::pair(static_cast<std::int32_t>(dungeon.DungeonType), std::pair(dungeon.GroupLevel, dungeon.StepLevel)));
}

bool PreloadConstants::TryGetDungeonPreloadEffet(const DungeonData& dungeon, const EffectCounts*& effects) const
{
    const auto found = m_dungeonToEffectFair.find(dungeon);
    effects = found != m_dungeonToEffectFair.end() ? &found->second : nullptr;
    return effects != nullptr;
}

const std::vector<std::string>& PreloadConstants::WeaponKeys()
{
    // Built on the first call and kept, so the returned reference stays valid for later callers.
    static const std::vector<std::string> keys = [] {
        // Kinds valued below Glove count as weapons, so a new weapon kind needs a smaller value
        // than Glove to be listed.
        constexpr auto firstArmour = static_cast<std::int64_t>(Tarnwick::EEquipType::Glove);
        std::vector<std::string> weapons;
        for (const engine::Enumerator& kind : engine::EnumerationOf<Tarnwick::EEquipType>().Enumerators()) {
            if (kind.value < firstArmour)
                weapons.push_back(std::string(kind.name) + "01");
        }
        return weapons;
    }();
    return keys;
}
