/*
 * Fills the slots of the module offer and hands them to the UI. A draw gathers the rows of up to
 * four pools in m_cachedRandomTable, passes them one by one to ModuleDraw::Consider and lets Pick
 * choose by weight; the chosen rows then go into the slots that are not locked. Reserved offers
 * are shown before anything is drawn, one per request. The slots are input as well as output,
 * because their contents and locks limit what a draw may bring, so they are cleared only after the
 * draw has read them.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTableExtension.h"
#include "kit/core/RateBox.h"
#include "resources/ResourceHandler.h"

#include <algorithm>
#include <ranges>

using EModuleType = ModuleTable::EModuleType;
using Script::GameDesign::Data::ModuleTableExtension::Maxlevel;
using Script::GameDesign::Data::ModuleTableExtension::MinLevel;
using Tarnwick::UserOwnedModuleData;
using Tarnwick::UserRequestModuleData;

// One draw of an offer: gathers the candidates from the pools' rows, then picks among them by weight.
class BattleCache::ModuleDraw
{
public:
    ModuleDraw(const BattleCache& cache, std::int32_t count) : m_cache(cache), m_count(count) {}

    // False when the module lacks the row of its next level, which ends the draw.
    bool Consider(const ModuleRandomTable& entry);
    // Fewer than asked for when the candidates run out.
    ModuleRows Pick();

private:
    struct Candidate
    {
        std::int32_t moduleID = 0;
        std::int32_t Weight = 0;
        const ModuleTable* row = nullptr;
    };

    bool IsOffered(std::int32_t moduleID, bool lockedOnly) const;
    bool IsKnown(std::int32_t moduleID) const { return std::ranges::find(m_known, moduleID) != m_known.end(); }
    void ConsiderEvolution(std::int32_t moduleID, CorvexSDK::RowList<ModuleTable> levels);

    const BattleCache& m_cache;
    // Also steers the filter in Consider: a draw of one row leaves out what any slot shows, a
    // larger one only what a locked slot shows.
    std::int32_t m_count;
    std::vector<Candidate> m_candidates;
    std::vector<std::int32_t> m_known; // the candidates' modules, and those whose evolution is one
};

bool BattleCache::ModuleDraw::IsOffered(std::int32_t moduleID, bool lockedOnly) const
{
    return std::ranges::any_of(m_cache.m_userRequestModuleDatas, [&](const auto& slot) {
        return slot->moduleId == moduleID && (slot->isLock || !lockedOnly);
    });
}

bool BattleCache::ModuleDraw::Consider(const ModuleRandomTable& entry)
{
    const std::int32_t moduleID = entry.moduleID;
    // Rows that ask for more than m_level and modules in m_originModuleList are passed over; true
    // lets the draw go on with the next row.
    if (m_cache.m_level < entry.playerLevel || std::ranges::count(m_cache.m_originModuleList, moduleID) != 0)
        return true;
    // Pools may share a module. It stays one candidate and its weights add up: 30 from one pool
    // and 20 from another give 50. The sum is made in double, so that it cannot overflow before it
    // is clamped. A module that is known only as the base of an evolution has no candidate of its
    // own, and nothing is added.
    if (IsKnown(moduleID)) {
        if (const auto same = std::ranges::find(m_candidates, moduleID, &Candidate::moduleID);
            same != m_candidates.end())
            same->Weight = engine::SaturateToInt32(static_cast<double>(same->Weight) + entry.weight);
        return true;
    }
    // Locked slots stay on show beside the new rows, so their modules may not come twice. If just
    // one row is drawn, the unlocked slot's present module is barred as well, so that the redraw
    // brings something else.
    if (IsOffered(moduleID, m_count != 1))
        return true;

    const CorvexSDK::RowList<ModuleTable> levels = ModuleTable::FindGroup(moduleID);
    // A module at its top level can be offered only through its evolution.
    if (const UserOwnedModuleData* owned = nullptr;
        m_cache.TryGetOwnedModuleData(moduleID, owned) && owned->moduleLevel >= Maxlevel(levels)) {
        ConsiderEvolution(moduleID, levels);
        return true;
    }
    const ModuleTable* row = m_cache.FindNextLevel(moduleID);
    if (row == nullptr)
        return false;
    // Only a module at its lowest level needs a new slot. A row above that level belongs to a
    // module that has one already, so it may be offered even when its type is full.
    if (m_cache.GetRemainSlotSpace(row->moduleType) >= 1 || row->level != MinLevel(levels, false)) {
        m_known.push_back(moduleID);
        m_candidates.push_back({moduleID, entry.weight, row});
    }
    return true;
}

void BattleCache::ModuleDraw::ConsiderEvolution(std::int32_t moduleID, CorvexSDK::RowList<ModuleTable> levels)
{
    // Levels count from 1 and rows from 0: with a top level of 5 the row is levels[4]. The check
    // below covers an empty group and one with gaps in its levels.
    const std::int32_t place = Maxlevel(levels) - 1;
    if (place < 0 || place >= std::ssize(levels)) {
        engine::Log::WarningOnce(engine::Format("Module {0} has no row that could name its evolution", moduleID));
        return;
    }
    const ModuleTable& top = *levels[place];
    // The evolution needs a second module, named by the top row, which the player must own at
    // level 1 or higher.
    if (const UserOwnedModuleData* partner = nullptr;
        !m_cache.TryGetOwnedModuleData(top.evolveCondition, partner) || partner->moduleLevel < 1)
        return;
    // Both groups are looked up by the ID of the evolved module: one holds the row to offer, the
    // other gives the candidate its ID and weight. Without either there is nothing to weigh or to
    // show.
    const CorvexSDK::RowList<ModuleTable> evolved = ModuleTable::FindGroup(top.evolveChangeSkill);
    const CorvexSDK::RowList<ModuleRandomTable> pool = ModuleRandomTable::FindGroup(top.evolveChangeSkill);
    if (evolved.empty() || pool.empty()) {
        engine::Log::WarningOnce(engine::Format("The evolution of module {0} lacks its row or its pool", moduleID));
        return;
    }
    if (IsOffered(pool.front()->moduleID, true) || IsKnown(top.evolveChangeSkill))
        return;
    // The base module is marked too, so that its row in a further pool does not run through this a
    // second time.
    m_known.insert(m_known.end(), {top.evolveChangeSkill, moduleID});
    m_candidates.push_back({pool.front()->moduleID, pool.front()->weight, evolved.front()});
}

BattleCache::ModuleRows BattleCache::ModuleDraw::Pick()
{
    // Local copies, since the rows picked here are not yet in the slots that GetRemainSlotSpace
    // counts.
    std::int32_t actives = m_cache.GetRemainSlotSpace(EModuleType::Active);
    std::int32_t passives = m_cache.GetRemainSlotSpace(EModuleType::Passive);
    ModuleRows picked;
    while (std::ssize(picked) < m_count && !m_candidates.empty()) {
        // Built anew for each pick, because the candidates shrink and with them the total of the
        // weights.
        CorvexSDK::Roulette roulette(m_candidates, [](const Candidate& candidate) { return candidate.Weight; });
        const ModuleTable* row = roulette.Pick(&GameLogicHandler::Logic().Randomizer()).row;
        // Removed before the test for room, so a row that is turned down cannot come up again and
        // the loop always ends.
        m_candidates.erase(std::ranges::find(m_candidates, row, &Candidate::row));

        // Types other than active and passive have no limit here.
        std::int32_t* room = row->moduleType == EModuleType::Active    ? &actives
                             : row->moduleType == EModuleType::Passive ? &passives
                                                                       : nullptr;
        if (room != nullptr) {
            // With one active slot left, the first new active module takes it and a second one is
            // dropped. The drop does not count towards m_count, so another candidate can fill the
            // place.
            if (*room <= 0 && row->level == MinLevel(ModuleTable::FindGroup(row->ID), true))
                continue;
            --*room;
        }
        picked.push_back(row);
    }
    return picked;
}

// A locked offer keeps the slot that it would take.
std::int32_t BattleCache::GetRemainSlotSpace(EModuleType moduleType) const
{
    const auto left = [&](std::int32_t slots, const OwnedModules& owned) {
        // Owned modules marked freeSlot take no room. With 6 slots, 3 modules without that mark
        // and 1 locked offer of the type, 2 are left.
        const auto taken = std::ranges::count(owned, false, &UserOwnedModuleData::freeSlot);
        const auto kept = std::ranges::count_if(
            m_userRequestModuleDatas, [&](const auto& slot) { return slot->isLock && slot->moduleType == moduleType; });
        return slots - static_cast<std::int32_t>(taken + kept);
    };
    switch (moduleType) {
    case EModuleType::Active:
        return left(ACTIVE_SLOT_MAX_CNT, m_userOwnedModuleDataActiveSkills);
    case EModuleType::Passive:
        return left(PASSIVE_SLOT_MAX_CNT, m_userOwnedModuleDataPassiveSkills);
    case EModuleType::Evolve:
    case EModuleType::Supply:
        // Never full, so these types pass the test in Consider and keep their locks in
        // GetRequestModuleUnlockCount.
        return 1;
    default:
        return -1;
    }
}

BattleCache::ModuleRows BattleCache::PickRandomModule(std::int32_t count, std::optional<std::int32_t> poolID)
{
    const PlayerActor& player = run_state::Player();
    const auto poolOf = [](const ItemEquipGradeTable* grade) { return grade != nullptr ? grade->moduleRandomID : 0; };
    m_cachedRandomTable.clear();
    // Any of the four may be missing and is then 0, which is skipped. The rows are simply strung
    // together; Consider merges the modules that occur twice. They stay cached after the draw for
    // TryFindRandomModulePool.
    for (const std::int32_t pool : {poolID.value_or(0), m_nowDungeon->randomModuleID,
                                    poolOf(player.EquipWeaponGradeData()), poolOf(player.EquipArmorGradeData())}) {
        if (pool > 0)
            std::ranges::copy(ModuleRandomTable::FindGroup(pool), std::back_inserter(m_cachedRandomTable));
    }

    ModuleDraw draw(*this, count);
    for (const ModuleRandomTable* entry : m_cachedRandomTable) {
        if (!draw.Consider(*entry))
            return {};
    }
    return draw.Pick();
}

void BattleCache::InitRequestModuleList()
{
    // Every slot is replaced here, locked or not, but the draw must come first as it reads the old
    // ones.
    const ModuleRows rows = PickRandomModule(OfferSlotCount, std::nullopt);
    for (std::size_t index = 0; index < m_userRequestModuleDatas.size(); ++index) {
        *m_userRequestModuleDatas[index] = {};
        if (index < rows.size())
            m_userRequestModuleDatas[index]->Apply(*rows[index]);
    }
}

void BattleCache::BuildRequestModuleDatas(std::optional<std::int32_t> randomModuleID)
{
    // A reserved offer replaces the draw, so randomModuleID and the locks are not looked at. It is
    // removed only after use, since BuildReservedOffer reads it by reference.
    if (!m_reservedModuleQueue.empty()) {
        BuildReservedOffer(m_reservedModuleQueue.front());
        m_reservedModuleQueue.pop_front();
        return;
    }
    // The count must be taken before the loop, as it may release locks and so decides which slots
    // are refilled. If two slots are open and one row comes back, the second is left empty.
    const ModuleRows rows = PickRandomModule(GetRequestModuleUnlockCount(), randomModuleID);
    auto next = rows.begin();
    for (const auto& slot : m_userRequestModuleDatas) {
        if (slot->isLock)
            continue;
        *slot = {};
        if (next != rows.end()) {
            slot->Apply(**next++);
            slot->isSelectable = true;
        }
    }
}

void BattleCache::BuildReservedOffer(const ContinueGameData::ModuleSelectInfo& offer)
{
    for (std::int32_t index = 0; index < OfferSlotCount; ++index) {
        UserRequestModuleData& slot = *m_userRequestModuleDatas[index];
        // A list shorter than the offer reads as 0 at its end. Those slots are emptied, and so is
        // one whose module has no next level.
        const std::int32_t moduleID = index < std::ssize(offer.moduleSelections) ? offer.moduleSelections[index] : 0;
        if (const ModuleTable* row = moduleID != 0 ? FindNextLevel(moduleID) : nullptr) {
            slot.Apply(*row);
            // With a selectedIndex of 1 just the second slot can be chosen; -1 leaves all of them
            // open.
            slot.isSelectable = offer.selectedIndex == index || offer.selectedIndex == -1;
        } else {
            slot = {};
        }
    }
}

void BattleCache::AddContinueReservedModule(std::span<const ContinueGameData::ModuleSelectInfo> modules)
{
    // Appended, so offers that already wait are shown first.
    m_reservedModuleQueue.insert(m_reservedModuleQueue.end(), modules.begin(), modules.end());
}

std::int32_t BattleCache::GetRequestModuleUnlockCount()
{
    std::int32_t count = 0;
    for (const auto& slot : m_userRequestModuleDatas) {
        // Changes locks as well as counting. When a type is full, with this lock counted in, the
        // lock stays only on a module that the player owns. A released lock gives its room back at
        // once, which the test of the next slot already sees.
        if (slot->isLock && GetRemainSlotSpace(slot->moduleType) == 0)
            slot->isLock = IsOwnedModule(slot->moduleId, slot->moduleType);
        count += slot->isLock ? 0 : 1;
    }
    return count;
}

void BattleCache::ChangeRequestModuleLock(std::int32_t slotIndex, bool value)
{
    m_userRequestModuleDatas.at(slotIndex)->isLock = value;
}

PlayerRequestModuleAssembly BattleCache::GetRequestModuleAssembly() const
{
    PlayerRequestModuleAssembly offer;
    for (const auto& slot : m_userRequestModuleDatas) {
        // Empty slots get an entry too, so that the positions match those of the slots.
        Tarnwick::RequestModuleInfo& info = offer.RequestModuleInfos.emplace_back(slot);
        if (slot->moduleId == 0 ||
            !GameLogicHandler::Resource().TryFindModule(slot->moduleId, NextLevelOf(slot->moduleId), info.moduleTable))
            continue;
        const CorvexSDK::RowList<ModuleTable> levels = ModuleTable::FindGroup(slot->moduleId);
        const UserOwnedModuleData* owned = nullptr;
        info.minLevel = MinLevel(levels, false);
        info.maxLevel = Maxlevel(levels);
        // False only for an owned module that is marked freeSlot.
        info.hasSlotSpace = !TryGetOwnedModuleData(slot->moduleId, owned) || !owned->freeSlot;
    }
    return offer;
}

std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel>
BattleCache::GetModuleGainUIModel(bool isDefaultPick, Tarnwick::SelectCountInfo selectCountInfo,
                                  std::int32_t randomModuleID, bool isTutorial, bool useFadeOut,
                                  bool showStartProduction)
{
    // The slots must be filled before GetRequestModuleAssembly reads them. A default pick draws
    // without the given pool, though the model still receives its ID.
    BuildRequestModuleDatas(isDefaultPick ? std::nullopt : std::optional(randomModuleID));
    const auto model = GameLogicHandler::ModuleRequestUIModel();
    model->UpdateModel(GetOwnedModuleAssembly(), GetRequestModuleAssembly(), randomModuleID, m_rerolls.rerollCount,
                       isDefaultPick, isTutorial, useFadeOut, showStartProduction, selectCountInfo);
    return model;
}

bool BattleCache::TryFindRandomModulePool(std::int32_t moduleID, const ModuleRandomTable*& row) const
{
    if (m_cachedRandomTable.empty())
        engine::Log::Warning(engine::Format("{0}이 유효하지 않습니다.", "ModuleRandomTable"));
    // Searches the rows of the latest draw in the order of its pools, so the first pool that holds
    // the module wins. Before any draw the list is empty and row becomes null.
    const auto found = std::ranges::find(m_cachedRandomTable, moduleID, &ModuleRandomTable::moduleID);
    row = found != m_cachedRandomTable.end() ? *found : nullptr;
    return row != nullptr;
}
