#pragma once

#include "battle/flow/state/CountRecords.h"
#include "battle/flow/state/DamageRecord.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Math.h"
#include "engine/OrderedMap.h"
#include "gamedesign/battle/flow/ModuleRecords.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "user/records/ContinueGameData.h"

#include <array>
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class Actor;
class MonsterActor;
class PlayerActor;
struct DungeonTable;
struct GroupProjectileDataGroup;
struct ModuleRandomTable;
struct ProjectileConstants;
struct ProjectileDataGroup;
namespace SubTypeModuleData {
struct AddInGameItemDropData;
}
namespace engine {
struct Sprite;
}
namespace Tarnwick {
struct EntryBuffState;
namespace Shared {
struct CModuleInfo;
}
namespace UI {
struct ModuleRequestUIModel;
}
}

// The run state: all that a battle gathers and that belongs to no single actor. The hub owns it, resets it with Init
// and InitBattleCache and steps it; what a resumed battle must see again goes into the continue-game record as it
// changes. Each block of operations has a .cpp of its own.
class BattleCache
{
public:
    using EMonsterType = MonsterActorTable::EMonsterType;
    using EntryBuffStates = engine::OrderedMap<Tarnwick::EEntryBuffType, Tarnwick::EntryBuffState>;
    using CountByID = engine::OrderedMap<std::int32_t, std::int32_t>;
    using DamageRecord = ::DamageRecord;
    using OwnedModuleData = ::OwnedModuleData;
    using PlayerRequestModuleAssembly = ::PlayerRequestModuleAssembly;

    static constexpr std::int32_t ACTIVE_SLOT_MAX_CNT = 4;
    static constexpr std::int32_t PASSIVE_SLOT_MAX_CNT = 8;
    static constexpr std::int32_t OfferSlotCount = 3;

    enum class EDropItemType : std::uint8_t
    {
        Gold,
        Item
    };
    enum class ECostType : std::uint8_t
    {
        Stamina,
        Gem,
        Gold,
        ModulePoint,
        ModuleResetCount
    };

    struct RerollData
    {
        std::int32_t rerollCount = 0;
        std::int32_t rerollBuffCount = 0; // how many an entry buff has added
    };

    // Of each kind: how many are left, and how many there were.
    struct ResurrectionData
    {
        std::int32_t adsCount = 0;
        std::int32_t adsMaxCount = 0;
        std::int32_t statusCount = 0;
        std::int32_t statusMaxCount = 0;
        std::int32_t statusAddCount = 0; // how many of these an entry buff has added
        std::int32_t gemCount = 0;
        std::int32_t gemMaxCount = 0;
        bool disableResurrection = false;
    };

    struct ItemDropInfo
    {
        std::uint32_t key = 0; // of the passive's module that added it; 0: a design row
        std::int32_t itemID = 0;
        std::int32_t gold = 0;
        std::int32_t weight = 0; // 0: always dropped
        bool showGoldText = false;
    };

    DamageRecord PlayerDamageRecord;
    ConsumeItemRecord PlayerConsumeItemRecord;
    MonsterGroggyRecord GroggyRecord;

    // BattleCache.cpp

    // Before the stage and the hub's tuning assets are there. Throws when the table of levels has fewer than two rows.
    void Init(const EntryBuffStates& entryBuffStates);
    void InitBattleCache(const DungeonTable& dungeonTable, const EntryBuffStates& entryBuffStates);
    void UpdateBattleCache();

    // Off, groggy gauges do not recover: while the player levels up.
    bool IsEndurabilityRecoveryState() const { return m_isEndurabilityRecoveryState; }
    void SetEndurabilityRecoveryState(bool flag) { m_isEndurabilityRecoveryState = flag; }

    std::int32_t Gold() const { return m_gold; }
    void IncreaseGold(Actor* actor, std::int32_t gold, bool showGoldText);
    std::int32_t GetPlayerConsumeItem(std::int32_t itemID) const { return PlayerConsumeItemRecord.CountOf(itemID); }

    void InitResurrectionStatus(const PlayerActor& player);
    ResurrectionData GetResurrectionData() const { return m_resurrections; }
    void SetResurrectionData(const ResurrectionData& data) { m_resurrections = data; }
    bool CheckCanResurrect() const;
    void InvalidateResurrect();
    void IncreaseResurrectionCountStatus() { ++m_resurrections.statusCount; }
    void IncreaseResurrectionCountGem() { ++m_resurrections.gemCount; }
    void IncreaseResurrectionCountAds() { ++m_resurrections.adsCount; }
    void DecreaseResurrectionCountStatus() { --m_resurrections.statusCount; }
    void DecreaseResurrectionCountGem() { --m_resurrections.gemCount; }
    void DecreaseResurrectionCountAds() { --m_resurrections.adsCount; }

    RerollData GetRerollData() const { return m_rerolls; }
    // Up to the tuning's maximum, and what an entry buff adds to it.
    void SetResetCount(std::int32_t value);
    // Of all costs only rerolls are counted in battle.
    void AddCostResource(ECostType target, std::int32_t value);
    void ConsumeCostResource(ECostType target, std::int32_t value) { AddCostResource(target, -value); }

    // A token limits how often the monsters of one spawn use their skills. A known UID keeps its token.
    void SetSkillToken(std::int32_t uid, std::int32_t maxCount, float regenTime, std::int32_t regenCount);
    bool CheckSkillToken(std::int32_t uid) const;
    void UseSkillToken(std::int32_t uid);

    // False only for a small monster that shows no bar at present.
    static bool CheckAutoOwnedHPUI(const Actor* actor);
    static void PlayRiseBossHPUI(Actor& actor, float duration);
    static void AssignBossHPUI(Actor& actor);
    static void SetBossHPUI(Actor& actor);
    static void SetHPUI(Actor& actor);

    // BattleCache_Experience.cpp

    std::int32_t Level() const { return m_level; }
    std::int32_t MaxLevel() const { return m_maxLevel; }
    std::int32_t Exp() const { return m_exp; }
    std::int32_t NextLevelExp() const { return m_nextLevelExp; }
    float ExpRatio() const;
    void ExpUp(std::int32_t value);
    void LevelUp(bool clearEXP);
    // Both are brought within the table.
    void SetContinueGameExpNLevel(std::int32_t exp, std::int32_t level);
    void EnqueueExpSound();

    // BattleCache_Hits.cpp: the combo on groggy monsters, the streak of attacks, and kills.

    std::int32_t ComboCount() const { return m_comboCount; }
    std::int32_t IncreaseComboCount(std::int32_t count);
    void ClearComboCount();

    std::int32_t HitUpCount() const { return m_hitUpCount; }
    std::int32_t MaxHitUpCount() const { return m_maxHitUpCount; }
    void IncreaseHitCount();
    void SetMaxHitCount(std::int32_t maxHitCount) { m_maxHitUpCount = maxHitCount; }
    // A shown count earns a grade's sprite, or, beyond the last grade, a mark at every interval.
    static bool TryGetHitSprite(std::int32_t hitCount, std::shared_ptr<const engine::Sprite>& sprite);
    static bool TryGetHitIntervalCount(std::int32_t hitCount, std::int32_t& count);

    void IncreaseTotalKillCountPerStage(EMonsterType monsterType, std::int32_t monsterID);
    void IncreaseTotalKillCountPerGoldRushStage(EMonsterType monsterType, std::int32_t monsterID);
    std::int32_t GetTotalKillCountPerStage(EMonsterType monsterType) const { return m_stageKills.Of(monsterType); }
    std::int32_t GetTotalKillCountPerGoldRushStage(EMonsterType monsterType) const
    {
        return m_goldRushKills.Of(monsterType);
    }
    const CountByID& IDToTotalKillCountPerStageDict() const { return m_stageKills.byID; }
    const CountByID& IDToTotalKillCountPerGoldRushStageDict() const { return m_goldRushKills.byID; }
    void SetTotalKillCountPerStage(const ContinueGameData& saved);

    // BattleCache_Drops.cpp

    void CreateDropItem(Actor* actor, EDropItemType itemType, std::int32_t dropTableID, engine::Vector3 dropPosition,
                        engine::Quaternion dropRotation);
    // Null when there is no such group.
    std::vector<ItemDropInfo>* GetItemDropList(std::int32_t groupID);
    void AddItemDropInfo(std::uint32_t key, const SubTypeModuleData::AddInGameItemDropData& data);
    void RemoveItemDropInfo(std::uint32_t key, std::int32_t groupID);

    // BattleCache_Skills.cpp

    bool TryGetProjectileData(std::string_view key, const ProjectileDataGroup*& data) const;
    bool TryGetProjectileGroupData(std::string_view key, const GroupProjectileDataGroup*& data) const;

    // Registers the skill "Weapon_Name" with its follow-ups, or gives it the level.
    void BuildPlayerSkill(std::string_view skillID, std::int32_t skillLevel, std::string_view iconName,
                          std::string_view moduleName, ModuleTable::EModuleType moduleType, bool freeSlot);
    void BuildMonsterSkill(const MonsterActor& monster);
    // Under the name "Common", by its action.
    void BuildCommonSkill(const MonsterSkillData& data);
    // Null when there is none. Attacks go by "Attack1" … and "DashAttack", other skills by their whole ID.
    const PlayerSkillInfo* GetPlayerSkillInfo(std::string_view skillID) const;
    const MonsterSkillInfo* GetMonsterSkillInfo(std::string_view name, std::string_view skillKey) const;

    // BattleCache_Modules.cpp: what the player owns.

    void AddInitPlayerModule();
    void AddInitMonsterModule(MonsterActor& monsterActor) const;
    void CompleteUpRequestModule(const ModuleTable& upModuleTable, bool useFeedback, bool useEffect);
    void AddContinueInstantModule(std::span<const ContinueGameData::ModuleSelectInfo> modules);
    bool TryGetOwnedModuleData(std::int32_t id, const Tarnwick::UserOwnedModuleData*& data) const;
    // The row that a pick of the module would give; logs when there is none.
    const ModuleTable* FindNextLevel(std::int32_t moduleID) const;
    // "New" is an evolution, or a module held at a level that takes no slot. Throws for cores and supplies.
    bool IsNewModule(std::int32_t moduleId, ModuleTable::EModuleType moduleType) const;
    bool IsOwnedModule(std::int32_t moduleId, ModuleTable::EModuleType moduleType) const
    {
        return !IsNewModule(moduleId, moduleType);
    }
    OwnedModuleData GetOwnedModuleAssembly() const;
    std::vector<Tarnwick::Shared::CModuleInfo> GetUserOwnModuleList() const;
    static std::vector<Tarnwick::Shared::CModuleInfo> GetUserOwnedCoreModuleList();

    // BattleCache_Offers.cpp: what the player is offered.

    using OfferSlots = std::array<std::shared_ptr<Tarnwick::UserRequestModuleData>, OfferSlotCount>;
    const OfferSlots& RequestModuleDatas() const { return m_userRequestModuleDatas; }
    void InitRequestModuleList();
    // The oldest reserved offer, else a draw for the unlocked slots.
    void BuildRequestModuleDatas(std::optional<std::int32_t> randomModuleID);
    void AddContinueReservedModule(std::span<const ContinueGameData::ModuleSelectInfo> modules);
    // First lifts the lock of a module for which no room is left.
    std::int32_t GetRequestModuleUnlockCount();
    void ChangeRequestModuleLock(std::int32_t slotIndex, bool value);
    PlayerRequestModuleAssembly GetRequestModuleAssembly() const;
    // Makes a new offer and fills the locator's model with it.
    std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel>
    GetModuleGainUIModel(bool isDefaultPick, Tarnwick::SelectCountInfo selectCountInfo, std::int32_t randomModuleID,
                         bool isTutorial, bool useFadeOut, bool showStartProduction);
    // Among the pools of the last draw.
    bool TryFindRandomModulePool(std::int32_t moduleID, const ModuleRandomTable*& row) const;

private:
    template <class Value>
    using ByName = std::map<std::string, Value, std::less<>>;
    using OwnedModules = std::vector<Tarnwick::UserOwnedModuleData>;
    using ModuleRows = std::vector<const ModuleTable*>;
    struct SkillEntry;
    class ModuleDraw;

    struct SkillToken
    {
        std::int32_t count = 0;
        std::int32_t maxCount = 0;
        std::int32_t regenCount = 0;
        float regenTime = 0; // seconds
        float timer = 0;
    };

    struct Kills
    {
        std::array<std::int32_t, ContinueGameData::MonsterClasses> byType{};
        CountByID byID;

        std::int32_t Of(EMonsterType type) const { return byType.at(static_cast<std::size_t>(type)); }
        std::int32_t Add(EMonsterType type) { return ++byType.at(static_cast<std::size_t>(type)); }
    };

    void UpdateSkillTokens(float dt);

    void InitLevels();
    std::int32_t NeedExpFrom(std::int32_t level) const;
    void ShowLevel() const;
    void Update_Exp();

    void InitHits();
    void UpdateHits(float dt);
    static void OnUpdateHit(std::int32_t hitCount);

    void MakeDrop(const ItemDropInfo& drop, Actor* actor, EDropItemType itemType, engine::Vector3 position,
                  engine::Quaternion rotation);

    void BuildProjectileData();
    void BuildWeaponSkill(SkillEntry entry, std::int32_t defaultEquipID);
    bool SetInfo(const SkillEntry& entry);

    void InitModules();
    void SetInitModules(const DungeonTable& dungeonTable);
    bool TakeModule(const ModuleTable& row);
    void SelectModule(const ModuleTable& row, bool useFeedback, bool useEffect);
    std::int32_t NextLevelOf(std::int32_t moduleID) const;

    std::int32_t GetRemainSlotSpace(ModuleTable::EModuleType moduleType) const;
    ModuleRows PickRandomModule(std::int32_t count, std::optional<std::int32_t> poolID);
    void BuildReservedOffer(const ContinueGameData::ModuleSelectInfo& offer);

    const DungeonTable* m_nowDungeon = nullptr;
    std::int32_t m_gold = 0;
    ResurrectionData m_resurrections;
    RerollData m_rerolls;
    bool m_isEndurabilityRecoveryState = true;
    engine::OrderedMap<std::int32_t, SkillToken> m_skillTokenDict;

    std::int32_t m_level = 0;
    std::int32_t m_maxLevel = 0;
    std::int32_t m_exp = 0;
    std::int32_t m_nextLevelExp = 0;
    std::int32_t m_waitingExpSounds = 0;
    std::int32_t m_expFrameCount = 0; // steps since the last of those sounds

    // The timers count down, in seconds of the stage's clock.
    std::int32_t m_comboCount = 0;
    std::int32_t m_comboMaxCount = 0;
    float m_comboTimer = 0;
    std::int32_t m_hitUpCount = 0;
    std::int32_t m_maxHitUpCount = 0;
    std::int32_t m_viewHitUpCount = 0; // how far the HUD has counted
    float m_hitUpTimer = 0;
    float m_hitUpCountUpTimer = 0;
    Kills m_stageKills;
    Kills m_goldRushKills;

    std::map<std::int32_t, std::vector<ItemDropInfo>> m_itemDropInfoDict;
    std::vector<ItemDropInfo> m_cachedItemDropInfoList; // the weighted entries of one drop

    std::vector<std::shared_ptr<const ProjectileConstants>> m_projectileAssets;
    ByName<const ProjectileDataGroup*> m_projectileDataDict;
    ByName<std::shared_ptr<const GroupProjectileDataGroup>> m_projectileGroupDataDict;
    ByName<PlayerSkillInfo> m_playerSkillInfoDict;
    ByName<ByName<MonsterSkillInfo>> m_monsterSkillInfoDict;

    OwnedModules m_userOwnedModuleDataActiveSkills;
    OwnedModules m_userOwnedModuleDataPassiveSkills;
    OwnedModules m_userOwnedModuleDataPassiveStatuses; // cores
    std::vector<std::int32_t> m_originModuleList;      // replaced by their evolution, and never offered again
    ModuleRows m_initPlayerModules;
    ModuleRows m_initMonsterModules;

    OfferSlots m_userRequestModuleDatas;
    std::deque<ContinueGameData::ModuleSelectInfo>
        m_reservedModuleQueue; // offers that a resumed boss challenge repeats
    std::vector<const ModuleRandomTable*> m_cachedRandomTable;
};
