/*
 * Tracks the modules a player owns during a battle and applies what they grant. A chosen row goes
 * through CompleteUpRequestModule, which enters it in one of three lists (active, passive, core)
 * and then builds its skill, plays its effect and appends its passives. Starting modules and picks
 * replayed from a saved battle take the same path without feedback or effects. The level a module
 * reaches next is derived from these lists, so the order in which modules are taken matters.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ModuleTableExtension.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/StageRecords.h"
#include "resources/ResourceHandler.h"

#include <algorithm>
#include <stdexcept>

using EModuleType = ModuleTable::EModuleType;
using Tarnwick::UserOwnedModuleData;
using Tarnwick::Shared::CModuleInfo;

namespace {

const ModuleTable* FindModule(std::int32_t moduleID, std::int32_t level)
{
    const ModuleTable* row = nullptr;
    GameLogicHandler::Resource().TryFindModule(moduleID, level, row);
    return row;
}

std::vector<const ModuleTable*> RowsOf(const std::vector<DungeonTable::Module>& modules)
{
    std::vector<const ModuleTable*> rows;
    // Each listed module contributes the rows of its group whose level matches. A level that the
    // table lacks adds nothing and raises no error.
    for (const DungeonTable::Module& module : modules)
        std::ranges::copy_if(ModuleTable::FindGroup(module.ID), std::back_inserter(rows),
                             [&](const ModuleTable* row) { return row->level == module.Level; });
    return rows;
}

// A module that takes a slot only from this level on goes behind those that took theirs before.
void SetOwnedModule(std::vector<UserOwnedModuleData>& list, const ModuleTable& row)
{
    const auto owned = std::ranges::find(list, row.ID, &UserOwnedModuleData::moduleId);
    if (owned == list.end()) {
        // An equal or lower level falls through both branches and leaves the owned entry as it is.
        list.push_back({row.ID, row.level, row.freeSlot});
    } else if (owned->moduleLevel < row.level) {
        // Read before the entry is overwritten, since the old flag decides whether it moves.
        const bool wasFree = owned->freeSlot;
        *owned = {row.ID, row.level, row.freeSlot};
        // With A, B, C owned and B free until now, the rotation gives A, C, B; the others keep
        // their order.
        if (wasFree)
            std::rotate(owned, owned + 1, list.end());
    }
}

std::vector<Tarnwick::OwnedModuleInfo> WithRows(const std::vector<UserOwnedModuleData>& list)
{
    std::vector<Tarnwick::OwnedModuleInfo> infos;
    for (const UserOwnedModuleData& owned : list) {
        // An owned module whose row cannot be found is left out, so the result can be shorter than
        // the list.
        if (const ModuleTable* row = FindModule(owned.moduleId, owned.moduleLevel))
            infos.push_back({owned, row});
    }
    return infos;
}

void PlayModuleEffect(const ModuleTable& row)
{
    const InGameConstants& tuning = GameLogicHandler::Logic().InGameConstants();
    // Core modules and other types have no effect key and end at the check below.
    const std::string* effect = row.moduleType == EModuleType::Evolve    ? &tuning.EvolveModuleKey
                                : row.moduleType == EModuleType::Passive ? &tuning.PassiveModuleKey
                                : row.moduleType == EModuleType::Active  ? &tuning.ActiveModuleKey
                                                                         : nullptr;
    if (effect == nullptr || effect->empty())
        return;
    engine::Transform& player = run_state::Player().GetTransform();
    // When the effect follows the player, the player's transform is passed as parent and the
    // position is just the offset. Otherwise the offset is added to the player's position at this
    // moment.
    const engine::Vector3 position =
        tuning.UseFollowParent ? tuning.ModuleOffset : player.Position() + tuning.ModuleOffset;
    GameLogicHandler::Effect().PlayEffectFromInGame(*effect, GameLogicHandler::Clock().LevelDesignClock(), position,
                                                    engine::Quaternion(), tuning.ModuleScale,
                                                    tuning.UseFollowParent ? &player : nullptr, false);
}

}

void BattleCache::InitModules()
{
    m_userOwnedModuleDataActiveSkills.clear();
    m_userOwnedModuleDataPassiveSkills.clear();
    m_userOwnedModuleDataPassiveStatuses.clear();
    m_originModuleList.clear();
    m_initPlayerModules.clear();
    m_initMonsterModules.clear();
    m_reservedModuleQueue.clear();
    m_cachedRandomTable.clear();
    // Each slot gets an object of its own. None may stay null, because CompleteUpRequestModule
    // reads moduleId through every pointer it searches.
    std::ranges::generate(m_userRequestModuleDatas, [] { return std::make_shared<Tarnwick::UserRequestModuleData>(); });
}

// Only selects the rows. They take effect through AddInitPlayerModule and AddInitMonsterModule,
// which do nothing while these lists are empty.
void BattleCache::SetInitModules(const DungeonTable& dungeonTable)
{
    m_initMonsterModules = RowsOf(dungeonTable.monsterModuleID);
    m_initPlayerModules = RowsOf(dungeonTable.playerModuleID);
}

void BattleCache::AddInitPlayerModule()
{
    for (const ModuleTable* row : m_initPlayerModules)
        CompleteUpRequestModule(*row, false, false);
}

void BattleCache::AddInitMonsterModule(MonsterActor& monsterActor) const
{
    // A monster receives just the passives of the rows; nothing enters the owned lists, which
    // belong to the player.
    for (const ModuleTable* row : m_initMonsterModules)
        monsterActor.AppendPassives(&monsterActor, row->addPassiveID, true);
}

void BattleCache::CompleteUpRequestModule(const ModuleTable& upModuleTable, bool useFeedback, bool useEffect)
{
    // Ownership comes first, and a refused evolution grants no skill, effect or passive. The
    // request slot below is unlocked in either case.
    if (TakeModule(upModuleTable))
        SelectModule(upModuleTable, useFeedback, useEffect);
    const auto slot =
        std::ranges::find(m_userRequestModuleDatas, upModuleTable.ID, &Tarnwick::UserRequestModuleData::moduleId);
    if (slot != m_userRequestModuleDatas.end())
        (*slot)->isLock = false;
}

// False for the evolution of a module that the player does not have.
bool BattleCache::TakeModule(const ModuleTable& row)
{
    if (row.moduleType == EModuleType::Active) {
        SetOwnedModule(m_userOwnedModuleDataActiveSkills, row);
    } else if (row.moduleType == EModuleType::Passive) {
        SetOwnedModule(m_userOwnedModuleDataPassiveSkills, row);
    } else if (row.moduleType == EModuleType::Core) {
        SetOwnedModule(m_userOwnedModuleDataPassiveStatuses, row);
    } else if (row.moduleType == EModuleType::Evolve) {
        // Only the active list is searched, so an evolution needs its origin there under the ID it
        // was taken with.
        const auto origin =
            std::ranges::find(m_userOwnedModuleDataActiveSkills, row.originSkillId, &UserOwnedModuleData::moduleId);
        if (origin == m_userOwnedModuleDataActiveSkills.end()) {
            engine::Log::Error(
                "Evolve Module Fail : 배정/조건/완료 등의 로직등의 변화가 대두된 원천 구조 변화되었을때 뜰 내용");
            return false;
        }
        // The evolution takes over its origin's entry, keeping the place in the list and the
        // freeSlot flag. From here on the origin's ID is no longer found among the owned modules.
        origin->moduleId = row.ID;
        origin->moduleLevel = 1;
    }
    return true;
}

void BattleCache::SelectModule(const ModuleTable& row, bool useFeedback, bool useEffect)
{
    PlayerActor& player = run_state::Player();
    // A row without a skill still reaches the feedback, the effect and the passives below.
    if (!row.skillId.empty()) {
        if (row.moduleType == EModuleType::Evolve) {
            // The origin's skill is looked up in the last row of its group and its slot cleared
            // before the evolved skill is built. The group must have rows, as back() is called
            // unchecked.
            player.PlayerAI().ClearSkillSlot(ModuleTable::FindGroup(row.originSkillId).back()->skillId);
            // Keeps the origin's ID on record, since TakeModule has already replaced it in the
            // owned list.
            m_originModuleList.push_back(row.originSkillId);
        }
        BuildPlayerSkill(row.skillId, row.level, row.icon, row.name, row.moduleType, row.freeSlot);
    }
    // The icon is for passives that occupy a slot; free ones are added without it.
    if (useFeedback && row.moduleType == EModuleType::Passive && !row.freeSlot)
        GameLogicHandler::Logic().IEntityUI().ActivateFeedbackIcon_Module(player, row);
    if (useEffect)
        PlayModuleEffect(row);
    player.AppendPassives(&player, row.addPassiveID, false);
}

void BattleCache::AddContinueInstantModule(std::span<const ContinueGameData::ModuleSelectInfo> modules)
{
    for (const ContinueGameData::ModuleSelectInfo& pick : modules) {
        // Picks must be replayed in their saved order, because each one raises the level that the
        // next lookup finds: a module with levels from 1 picked three times gives 1, 2 and 3. A
        // saved index outside its selections makes at() throw, while a missing row is skipped.
        if (const ModuleTable* row = FindNextLevel(pick.moduleSelections.at(pick.selectedIndex)))
            CompleteUpRequestModule(*row, false, false);
    }
}

// The result points into one of the lists, so it must not be kept while modules are added or
// cleared: a push_back can move the entries, and a rotation can put another module in their place.
bool BattleCache::TryGetOwnedModuleData(std::int32_t id, const UserOwnedModuleData*& data) const
{
    for (const OwnedModules* list : {&m_userOwnedModuleDataActiveSkills, &m_userOwnedModuleDataPassiveSkills,
                                     &m_userOwnedModuleDataPassiveStatuses}) {
        if (const auto owned = std::ranges::find(*list, id, &UserOwnedModuleData::moduleId); owned != list->end()) {
            data = &*owned;
            return true;
        }
    }
    data = nullptr;
    return false;
}

std::int32_t BattleCache::NextLevelOf(std::int32_t moduleID) const
{
    // An owned module at level 3 gives 4, with no check that such a level exists. One not owned
    // starts at the lowest level of its group, and an ID without rows gives 0.
    if (const UserOwnedModuleData* owned = nullptr; TryGetOwnedModuleData(moduleID, owned))
        return owned->moduleLevel + 1;
    const CorvexSDK::RowList<ModuleTable> rows = ModuleTable::FindGroup(moduleID);
    return rows.empty() ? 0 : Script::GameDesign::Data::ModuleTableExtension::MinLevel(rows, false);
}

const ModuleTable* BattleCache::FindNextLevel(std::int32_t moduleID) const
{
    const std::int32_t level = NextLevelOf(moduleID);
    const ModuleTable* row = FindModule(moduleID, level);
    // A module already at its top level ends up here too, so callers must expect null.
    if (row == nullptr)
        engine::Log::Error(
            engine::Format("{0} 모듈 중 {1} 레벨에 해당하는 데이터를 찾을 수 없습니다.", moduleID, level));
    return row;
}

bool BattleCache::IsNewModule(std::int32_t moduleId, EModuleType moduleType) const
{
    if (moduleType == EModuleType::Evolve)
        return true;
    // Core modules are refused with an exception rather than answered with false.
    if (moduleType != EModuleType::Active && moduleType != EModuleType::Passive)
        throw std::out_of_range("Only modules that take slots can be new");
    const OwnedModules& list =
        moduleType == EModuleType::Active ? m_userOwnedModuleDataActiveSkills : m_userOwnedModuleDataPassiveSkills;
    const auto owned = std::ranges::find(list, moduleId, &UserOwnedModuleData::moduleId);
    return owned != list.end() && owned->freeSlot;
}

OwnedModuleData BattleCache::GetOwnedModuleAssembly() const
{
    return {WithRows(m_userOwnedModuleDataActiveSkills), WithRows(m_userOwnedModuleDataPassiveSkills),
            WithRows(m_userOwnedModuleDataPassiveStatuses)};
}

std::vector<CModuleInfo> BattleCache::GetUserOwnModuleList() const
{
    std::vector<CModuleInfo> modules;
    // Core modules are not included; GetUserOwnedCoreModuleList reports those.
    for (const OwnedModules* list : {&m_userOwnedModuleDataActiveSkills, &m_userOwnedModuleDataPassiveSkills}) {
        for (const UserOwnedModuleData& owned : *list)
            modules.push_back({owned.moduleId, owned.moduleLevel});
    }
    return modules;
}

std::vector<CModuleInfo> BattleCache::GetUserOwnedCoreModuleList()
{
    // The player may not exist yet or any more, in which case the list is empty.
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    if (player == nullptr)
        return {};
    std::vector<CModuleInfo> modules;
    // The source is the player's core levels, not the list that TakeModule fills for core modules.
    for (const CoreLevelTable* level : player->CoreLevelData()) {
        const CorvexSDK::RowList<ModuleTable> rows = ModuleTable::FindGroup(level->moduleID);
        // An ID of 0 or a group without rows is passed over, which also keeps front() off an empty
        // list. The reported level is that of the group's first row.
        if (level->moduleID != 0 && !rows.empty())
            modules.push_back({level->moduleID, rows.front()->level});
    }
    return modules;
}
