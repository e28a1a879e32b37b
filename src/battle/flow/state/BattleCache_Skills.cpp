/*
 * Builds the registries that turn keys into projectile data and into the skill infos of player and
 * monsters. A player skill ID is split into weapon and name, loaded with the tuning of that
 * weapon, and passed through SetInfo, which writes the registry and, for skills that take a slot,
 * the player's AI and the HUD. Monster skills are registered once per set of constants. The
 * entries point into the loaded data instead of copying it, so that data must outlive them.
 */
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/preload/InGamePreloader.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Log.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"
#include "gamedesign/battle/actors/SkillComboData.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "gamedesign/tuning/WeaponSkillConstants.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

using EModuleType = ModuleTable::EModuleType;

// One skill of the player as it is to be registered.
struct BattleCache::SkillEntry
{
    // A view into the skill ID given to BuildPlayerSkill, so an entry must not outlive that call.
    std::string_view weapon;
    std::string skillKey; // within the weapon's tuning
    std::string key;      // in the registry
    std::int32_t level = 0;
    std::string_view iconName;
    EModuleType moduleType{};
    const ItemEquipTable* weaponData = nullptr;
    bool takesSlot = false;
    std::string_view baseSkillID;

    // Looked up anew at each call, so it follows a change of skillKey; null if there is no such
    // skill at that level.
    const PlayerSkillData* Data() const { return GameLogicHandler::Logic().GetWeaponSkill(weapon, skillKey, level); }
};

namespace {

constexpr std::string_view CommonSkills = "Common";

// Gives a pointer to the stored value, or null for an unknown key, without adding an entry.
template <class Map>
const typename Map::mapped_type* FindIn(const Map& map, std::string_view key)
{
    const auto found = map.find(key);
    return found != map.end() ? &found->second : nullptr;
}

// The first one of a key holds.
template <class Map>
void AddOnce(Map& map, const std::string& key, typename Map::mapped_type value)
{
    if (!map.emplace(key, std::move(value)).second)
        engine::Log::WarningOnce("The projectile key \"" + key + "\" is given twice");
}

bool IsActiveSkill(EModuleType type)
{
    // An evolved skill is used from a slot just like an active one.
    return type == EModuleType::Active || type == EModuleType::Evolve;
}

MonsterSkillInfo InfoOf(const MonsterSkillData& data)
{
    MonsterSkillInfo info;
    info.ID = data.actionID;
    info.Type = SkillInfo::EType::Skill;
    info.baseDamage = data.baseDamage;
    info.baseValue = data.baseValue;
    info.rotateSpeed = data.rotateSpeed;
    // Monster skills have no levels of their own here, so each counts as level 1.
    info.skillLevel = 1;
    // Keeps the address, so the data must stay loaded as long as the info is in use.
    info.skillData = &data;
    return info;
}

void PutIntoSlot(PlayerSkillInfo& info, std::string_view iconName, EModuleType moduleType)
{
    PlayerAI& ai = run_state::Player().PlayerAI();
    // Asked before SetSkillSlot, which may give the skill its slot; afterwards a newly learned
    // skill could not be told from one that levels up.
    const bool hadSlot = ai.IsExistSkillSlot(info);
    const std::int32_t index = ai.SetSkillSlot(info);
    // A negative index means that no slot was given. The info is then marked EOE and the HUD stays
    // as it is.
    info.skillSlot = index >= 0 ? static_cast<ESkillSlot>(index) : ESkillSlot::EOE;
    if (index < 0)
        return;
    Tarnwick::UI::MainUIModel::SkillSlotModel& slot = run_state::HudModel().GetSkillSlotModel(index);
    slot.cooltime = 0;
    slot.maxCooltime = info.skillData->cooltime;
    slot.icon = iconName;
    slot.level = info.skillLevel;
    slot.moduleType = moduleType;
    // The HUD model is told what to redraw. Exactly one of the two flags for level-up and learning
    // is raised with it.
    slot.cooltimeDirty = slot.visibleDirty = slot.levelDirty = slot.backgroundDirty = true;
    (hadSlot ? slot.levelUpDirty : slot.learnDirty) = true;
}

}

void BattleCache::BuildProjectileData()
{
    m_projectileDataDict.clear();
    m_projectileGroupDataDict.clear();
    // Cleared after the dictionaries, whose plain pointers lead into these assets. Holding the
    // assets here is what keeps those pointers valid.
    m_projectileAssets.clear();
    Tarnwick::IConstantsHandler& constants = GameLogicHandler::Resource().Constants();

    // Read first, so on a key that occurs again in the player's or the monsters' list the common
    // entry holds.
    if (const auto common = constants.FindConstants<ProjectileConstants>("ProjectileConstants")) {
        m_projectileAssets.push_back(common);
        for (const auto& [key, projectile] : common->projectileDatas)
            AddOnce(m_projectileDataDict, key, &projectile);
        // The common asset stores only the salvo under its key, so a group object is made for it.
        for (const auto& [key, salvo] : common->groupProjectileDatas)
            AddOnce(m_projectileGroupDataDict, key, std::make_shared<GroupProjectileDataGroup>(key, salvo));
    }
    for (const std::string_view name : {"PlayerProjectileConstants", "MonsterProjectileConstants"}) {
        const auto asset = constants.FindConstants<ProjectileConstants>(name);
        if (!asset)
            continue;
        m_projectileAssets.push_back(asset);
        for (const ProjectileDataGroup& projectile : asset->ProjectileList())
            AddOnce(m_projectileDataDict, projectile.key, &projectile);
        for (const GroupProjectileDataGroup& salvo : asset->ProjectileGroupList())
            AddOnce(m_projectileGroupDataDict, salvo.key, {asset, &salvo});
    }
}

bool BattleCache::TryGetProjectileData(std::string_view key, const ProjectileDataGroup*& data) const
{
    const auto* found = FindIn(m_projectileDataDict, key);
    data = found != nullptr ? *found : nullptr;
    return data != nullptr;
}

bool BattleCache::TryGetProjectileGroupData(std::string_view key, const GroupProjectileDataGroup*& data) const
{
    const auto* found = FindIn(m_projectileGroupDataDict, key);
    data = found != nullptr ? found->get() : nullptr;
    return data != nullptr;
}

void BattleCache::BuildPlayerSkill(std::string_view skillID, std::int32_t skillLevel, std::string_view iconName,
                                   std::string_view moduleName, EModuleType moduleType, bool freeSlot)
{
    // Done before anything can fail, so that the damage display knows icon and name even if no
    // skill is registered.
    PlayerDamageRecord.AddSkillIcon(skillID, iconName);
    PlayerDamageRecord.AddSkillDescription(skillID, moduleName);
    if (skillID.empty())
        return;
    // An ID such as "Sword_Skill1_2" gives the weapon "Sword" and the name "Skill1"; what follows
    // the second underscore remains only in the key.
    const std::size_t split = skillID.find('_');
    if (split == std::string_view::npos) {
        engine::Log::WarningOnce("The skill \"" + std::string(skillID) + "\" names no weapon");
        return;
    }
    const std::string_view weapon = skillID.substr(0, split);
    const std::string_view rest = skillID.substr(split + 1);
    const std::string name(rest.substr(0, rest.find('_')));

    const Tarnwick::ResourceHandler& resources = GameLogicHandler::Resource();
    resources.Json().LoadArtActionData(weapon);
    resources.Json().LoadGameDesignActionData(weapon);
    const auto tuning = resources.Constants().FindConstants<WeaponSkillConstants>(std::string(weapon) + "Constants");
    if (!tuning)
        return;

    PlayerActor& player = run_state::Player();
    SkillEntry entry{.weapon = weapon,
                     .skillKey = name,
                     .key = std::string(skillID),
                     .level = skillLevel,
                     .iconName = iconName,
                     .moduleType = moduleType,
                     .weaponData = player.EquipWeaponData(),
                     .takesSlot = IsActiveSkill(moduleType) && !freeSlot};
    // One entry for each step of the chain: a MaxAttackCount of 3 registers "Attack1" to
    // "Attack3". These keys and that of the dash attack carry no weapon, unlike those of the other
    // skills.
    if (name == "Attack") {
        for (int step = 1; step <= tuning->MaxAttackCount; ++step) {
            entry.key = entry.skillKey = name + std::to_string(step);
            SetInfo(entry);
        }
        player.PlayerAI().MaxAttackCount = tuning->MaxAttackCount;
    } else if (name == "DashAttack") {
        entry.key = name;
        SetInfo(entry);
    } else if (name == "Resurrect") {
        // Keeps its full ID as the key and needs neither a weapon of its own nor follow-up skills.
        SetInfo(entry);
    } else {
        BuildWeaponSkill(std::move(entry), tuning->DefaultEquipID);
    }
}

// A skill of another kind of weapon than the one in hand brings its own.
void BattleCache::BuildWeaponSkill(SkillEntry entry, std::int32_t defaultEquipID)
{
    // The weapon in hand is kept only if its type occurs in the key: with a type text of "Sword",
    // "Sword_Skill1" keeps it and "Bow_Skill1" does not. Types that are not active use the default
    // weapon of the tuning in any case.
    const bool usesOwnWeapon =
        IsActiveSkill(entry.moduleType) && entry.weaponData != nullptr &&
        entry.key.find(engine::EnumerationText(entry.weaponData->equipType)) != std::string::npos;
    if (!usesOwnWeapon)
        entry.weaponData = ItemEquipTable::Find(defaultEquipID);
    // Checked before the preload, so no weapon is loaded for a skill without data.
    const PlayerSkillData* data = entry.Data();
    if (data == nullptr)
        return;
    if (entry.weaponData != nullptr)
        GameLogicHandler::Logic().Preloader().PreloadSkillWeapon(run_state::Player(), *entry.weaponData);
    SetInfo(entry);

    // A copy, because baseSkillID is only a view and entry.key is overwritten in the loop.
    const std::string firstSkill = entry.key;
    entry.baseSkillID = firstSkill;
    // Only the first skill of a combo gets a slot; the ones that follow refer to it through
    // baseSkillID.
    entry.takesSlot = false;
    while (data->skillComboData) {
        entry.skillKey = data->skillComboData->comboSkillID;
        entry.key = std::string(entry.weapon) + "_" + entry.skillKey;
        // False also ends a combo that leads back to one of its own skills, since that one already
        // has this level. Without the break such a ring would never end.
        if (!SetInfo(entry))
            break;
        data = entry.Data();
    }
}

// False when nothing has changed: the skill has that level already, or no data for it.
bool BattleCache::SetInfo(const SkillEntry& entry)
{
    const PlayerSkillData* data = entry.Data();
    if (data == nullptr)
        return false;
    // Comes after the check for data, so a failed lookup leaves no empty entry behind.
    const auto [place, isNew] = m_playerSkillInfoDict.try_emplace(entry.key);
    PlayerSkillInfo& info = place->second;
    if (!isNew && info.skillLevel == entry.level)
        return false;

    // Taken from the data and not from the key, so it holds for any name.
    const bool isAttack = data->Type() == PlayerSkillType::Attack || data->Type() == PlayerSkillType::DashAttack;
    info.ID = entry.key;
    info.skillKey = entry.skillKey;
    info.Type = isAttack ? SkillInfo::EType::Attack : SkillInfo::EType::Skill;
    info.baseDamage = data->baseDamage;
    info.groggyPoint = data->groggyPoint;
    info.baseValue = data->baseValue;
    info.rotateSpeed = data->rotateSpeed;
    info.skillComboData = data->skillComboData.get();
    info.weaponData = entry.weaponData;
    info.skillData = data;
    info.skillLevel = entry.level;
    info.weapon = entry.weapon;
    info.isEvolveSkill = entry.moduleType == EModuleType::Evolve;
    info.baseSkillID = entry.baseSkillID;

    // Follows the assignments above, as the slot reads the level and the cooldown from the info.
    if (entry.takesSlot)
        PutIntoSlot(info, entry.iconName, entry.moduleType);
    // Raised once per key, when the info is complete. A rise in level changes the same entry and
    // raises nothing.
    if (isNew)
        run_state::Player().SkillEventHandler().NewSkillAcquiredEvent.Raise(run_state::Player());
    return true;
}

void BattleCache::BuildMonsterSkill(const MonsterActor& monster)
{
    const MonsterConstants& tuning = monster.MonsterConstants();
    if (tuning.SkillDataArray.empty())
        return;
    // Monsters with the same constantsName share one set of infos, so a further monster of that
    // kind finds its skills already there.
    ByName<MonsterSkillInfo>& skills = m_monsterSkillInfoDict[monster.Data().constantsName];
    for (const std::shared_ptr<const MonsterSkillData>& data : tuning.SkillDataArray) {
        if (!data || skills.contains(data->skillKey))
            continue;
        MonsterSkillInfo& info = skills.emplace(data->skillKey, InfoOf(*data)).first->second;
        // InfoOf sets the ID to the action; the key within the tuning and the combo are added
        // here.
        info.skillKey = data->skillKey;
        info.skillComboData = data->skillComboData.get();
    }
}

void BattleCache::BuildCommonSkill(const MonsterSkillData& data)
{
    // Filed under "Common" and by action ID, where the skills of a monster are filed by skillKey.
    // A repeated action keeps its first info.
    m_monsterSkillInfoDict[std::string(CommonSkills)].try_emplace(data.actionID, InfoOf(data));
}

const PlayerSkillInfo* BattleCache::GetPlayerSkillInfo(std::string_view skillID) const
{
    return FindIn(m_playerSkillInfoDict, skillID);
}

const MonsterSkillInfo* BattleCache::GetMonsterSkillInfo(std::string_view name, std::string_view skillKey) const
{
    // Null for an unknown name as well as for an unknown skill of a known one.
    const ByName<MonsterSkillInfo>* skills = FindIn(m_monsterSkillInfoDict, name);
    return skills != nullptr ? FindIn(*skills, skillKey) : nullptr;
}
