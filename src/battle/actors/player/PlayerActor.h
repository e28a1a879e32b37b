#pragma once

#include "battle/actors/core/Actor.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "resources/items/PureItemData.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class PlayerAI;
class Weapon;
struct CoreLevelTable;
struct GameLogicDesc;
struct GuildLevelTable;
struct ItemEquipGradeTable;
struct ItemEquipTable;
struct PlayerConstants;
struct PlayerSkillInfo;
struct PlayerStatusLevelTable;
namespace engine {
class SphereCollider;
}
namespace Tarnwick {
struct UserCoreData;
}

// The hero: the one actor of the player's side, and the figure that the lobby shows. It brings the account's progress
// into the battle, holds weapons and looks for targets. The hub takes it from its pool, steps it and cleans it up,
// which gives it back. Each block of operations has a .cpp of its own.
class PlayerActor final : public Actor
{
public:
    // PlayerActor.cpp

    // Null, with a log line, when the row's tuning asset is missing: such a hero cannot be made.
    static std::shared_ptr<const ::PlayerConstants> FindConstants(const ActorTable& data);

    // The row is a PlayerActorTable. Both throw engine::Error without its tuning asset.
    void Preload(const ActorTable& data) override;
    void Init(const ActorTable& data, EGameLogicMode mode, std::string_view overrideAI,
              std::string_view overrideStatusID) override;
    void CleanUp() override;
    void CustomUpdate(float frameTime) override;

    void OnAttack(Actor& target, FunctionContext& context) override;
    // Nothing while it is being revived.
    void OnHit(Actor* attacker, FunctionContext& context, std::string_view passiveID) override;
    void OnHeal(Actor* caster, FunctionContext& context) override;
    // Nothing once an event dungeon has ended.
    void OnDead(Actor* attacker, bool onEvent, bool isLastDead) override;
    void Resurrect();

    // Its AI, row and constants are there from the first Init on, also after CleanUp.
    ::PlayerAI& PlayerAI() const { return *m_playerAI; }
    const PlayerActorTable& Data() const { return *m_data; }
    const ::PlayerConstants& PlayerConstants() const { return *m_playerConstants; }
    float GetAreaRadius() const { return m_data->areaRadius * m_data->scale; }

    // PlayerActor_Progress.cpp

    // Reads the account's progress, and takes up the weapon.
    void InitOutGameInfo(const GameLogicDesc& desc);
    // Without a weapon among them it takes a new player's.
    void InitEquipItemData(const std::vector<Tarnwick::PureItemEquipData>& items);
    // Adds that progress to statistics and modules; the statistics follow at their next recalculation.
    void AppendOutGameInfo();
    // "Sword01"; empty without a weapon.
    std::string GetWeaponKeyFromEquipData() const;

    // Null when it has none.
    const ItemEquipTable* EquipWeaponData() const { return m_weapon.item; }
    const ItemEquipGradeTable* EquipWeaponGradeData() const { return m_weapon.grade; }
    const ItemEquipTable* EquipArmorData() const { return m_armor.item; }
    const ItemEquipGradeTable* EquipArmorGradeData() const { return m_armor.grade; }
    const std::vector<const PlayerStatusLevelTable*>& CharacterLevelData() const { return m_characterLevels; }
    // Of each core, all levels up to its own.
    const std::vector<const CoreLevelTable*>& CoreLevelData() const { return m_coreLevels; }

    // PlayerActor_Weapons.cpp

    // Those in its hands that are not the row's fade out. Nothing without a row.
    void AttachWeapon(const ItemEquipTable* row, bool useTakeChild, bool useDissolve);
    void PreloadWeapon(const ItemEquipTable& row);
    void ShowWeaponAll(bool isShow, bool useTakeChild, bool useDissolve);
    void ShowAllWeaponImmediately(bool isShow);
    void SetVisibleAllAndLock(bool visible, bool useTakeChild, bool useDissolveWeapon) override;
    void SetVisibleAll(bool visible, bool useTakeChild, bool useDissolveWeapon) override;
    // SetVisibleAll reaches the weapons again.
    void UnlockWeaponVisible() { m_lockedWeaponVisible = false; }
    // Also the weapons that it does not hold now.
    void OnPetrified(bool isPetrified) override;

    // PlayerActor_Targets.cpp

    // By the skill's rule; null when nobody qualifies, and without a skill.
    Actor* FindTarget(const PlayerSkillInfo* skill) const;

private:
    struct Equipped
    {
        const ItemEquipTable* item = nullptr;
        const ItemEquipGradeTable* grade = nullptr;
    };

    void OnCreated() override;

    void TakeRow(const ActorTable& data);
    void CreateMissingAI();
    void FitPlayerArea();
    void SaveHP();

    void InitCoreData(const std::vector<Tarnwick::UserCoreData>& cores);
    void AppendStatus();
    void AppendEquipStatus(const Tarnwick::PureItemEquipData& item);
    void AppendEquipModules() const;

    // Null for an empty name, or when its template cannot be made. A new one may start hidden.
    Weapon* LoadWeapon(const std::string& address, std::string_view boneName, bool startsHidden);
    void StepWeapons(float frameTime);
    void CleanUpWeapons();

    ::PlayerAI* m_playerAI = nullptr; // the actor's AI
    const PlayerActorTable* m_data = nullptr;
    std::shared_ptr<const ::PlayerConstants> m_playerConstants;
    engine::Ref<engine::SphereCollider> m_playerAreaCollider;
    EGameLogicMode m_currentMode = EGameLogicMode::InGame;

    std::vector<const PlayerStatusLevelTable*> m_characterLevels;
    std::vector<Tarnwick::PureItemEquipData> m_equipItems;
    Equipped m_weapon;
    Equipped m_armor;
    std::vector<const CoreLevelTable*> m_coreLevels;
    engine::OrderedMap<Tarnwick::EActorStatusType, std::int32_t> m_ownedBonuses; // of all owned characters
    std::vector<const GuildLevelTable*> m_guildLevels;

    std::map<std::string, Weapon*, std::less<>> m_weaponDict; // all that are loaded, by template
    std::vector<Weapon*> m_currentWeaponList;                 // in its hands
    std::vector<Weapon*> m_detachWaitWeapons;                 // fading out
    bool m_lockedWeaponVisible = false;                       // locked hidden
};
ENGINE_RECORD(PlayerActor);
