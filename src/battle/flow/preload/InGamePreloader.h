#pragma once

#include "engine/Task.h"

#include <cstdint>
#include <memory>
#include <set>
#include <string>

class PlayerActor;
struct DungeonTable;
struct ItemEquipTable;
struct PreloadConstants;

// Loads music, actions and clips and fills the pools at a battle's start, so that no first use stalls a step. The hub
// owns it for all battles.
class InGamePreloader
{
public:
    // Does most at once; the weapons' effects follow when the player is there.
    void Init(const DungeonTable& dungeon);
    static void PreloadSkillWeapon(PlayerActor& player, const ItemEquipTable& weaponTable);

private:
    using Names = std::set<std::string, std::less<>>;

    engine::Task<> Preload(const DungeonTable* dungeon);
    void PreloadWeaponActionData(const DungeonTable& dungeon);
    void PreloadWeaponClips(const std::string& weaponKey);
    void PreloadClip(const std::string& name);
    void PreloadCommonEffects();
    void PreloadDungeonEffects(const DungeonTable& dungeon);
    void PreloadOthers() const;
    void PreloadWeaponEffects(const DungeonTable& dungeon, const PlayerActor& player);
    // Each up to the quality's limit.
    template <class Counts>
    void PreloadEffects(const Counts& counts);
    void PreloadEffect(const std::string& name, std::int32_t count);
    std::int32_t Capped(std::int32_t count) const;

    Names m_preloadEffects;           // handled in this battle, loaded or not
    Names m_weaponSkillAnimationClip; // handled in this battle, loaded or not
    std::shared_ptr<const PreloadConstants> m_preloadConstants;
    std::int32_t m_effectQualityBasePreloadMax = 0; // instances of one effect
};
