#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "gamedesign/tables/DungeonTable.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// Names a stage. The order is that of the types alone while equality is of all three, so it is no key for a sorted map.
struct PreloadDungeonData
{
    DungeonTable::DungeonType DungeonType{};
    std::int32_t GroupLevel = 0;
    std::int32_t StepLevel = 0;

    friend bool operator==(const PreloadDungeonData&, const PreloadDungeonData&) = default;
    // -1, 0 or 1.
    std::int32_t CompareTo(const PreloadDungeonData& other) const;
};
ENGINE_RECORD(PreloadDungeonData);

template <>
struct std::hash<PreloadDungeonData>
{
    std::size_t operator()(const PreloadDungeonData& dungeon) const;
};

// How many instances of each template are made before a battle.
struct PreloadConstants
{
    using DungeonData = PreloadDungeonData;

    static constexpr std::int32_t DEFAULT_PRELOAD_COUNT = 2;

    using EffectCounts = engine::OrderedMap<std::string, std::int32_t>;

    ENGINE_NESTED_ENUM(EETCPreloadType, std::int32_t, "PreloadConstants+EETCPreloadType", PowerUpPod = 0, Indicator = 1,
                       FieldDropItem = 2);

    struct CommonPreloadData
    {
        std::int32_t PreloadCount = 0;
        bool FollowQualitySetting = false; // the quality's limit counts instead
    };

    struct WeaponEffectData
    {
        EffectCounts HitEffects;
        EffectCounts ArtEffects;
    };

    struct ETCPreloadData
    {
        EETCPreloadType preloadType{};
        std::string templateName;
        std::int32_t preloadCount = 0;
    };

    engine::OrderedMap<std::string, CommonPreloadData> m_commonPreloadDatas;
    engine::OrderedMap<DungeonData, EffectCounts> m_dungeonToEffectFair;
    EffectCounts m_playerToEffectFair;
    engine::OrderedMap<std::string, WeaponEffectData> m_weaponHitEffectDic;
    std::vector<ETCPreloadData> m_etcPreloadDatas;

    const engine::OrderedMap<std::string, CommonPreloadData>& CommonPreloadDatas() const
    {
        return m_commonPreloadDatas;
    }
    const EffectCounts& PlayerPreloadDatas() const { return m_playerToEffectFair; }
    const engine::OrderedMap<std::string, WeaponEffectData>& WeaponPreloadDatas() const { return m_weaponHitEffectDic; }
    const std::vector<ETCPreloadData>& ETCPreloadDatas() const { return m_etcPreloadDatas; }

    // Null, and false, when there is none.
    bool TryGetDungeonPreloadEffet(const DungeonData& dungeon, const EffectCounts*& effects) const;

    // The first weapon of each kind, "Sword01".
    static const std::vector<std::string>& WeaponKeys();
};

ENGINE_RECORD(PreloadConstants::CommonPreloadData);
ENGINE_RECORD(PreloadConstants::WeaponEffectData);
ENGINE_RECORD(PreloadConstants::ETCPreloadData);
ENGINE_RECORD(PreloadConstants);
