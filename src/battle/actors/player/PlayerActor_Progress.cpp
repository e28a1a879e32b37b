/*
 * Turns the account's progress into the hero's strength in two steps. InitOutGameInfo collects the
 * rows for character level, equipment, cores, owned characters and guild, and takes up the weapon.
 * AppendOutGameInfo then adds them to the statistics and grants their modules through the battle's
 * cache. The second step works from the members that the first one fills, so it has to come after
 * it, and both need the row that Init takes.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ModuleTableExtension.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/ResourceHandler.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/CharacterHelper.h"

#include <algorithm>

namespace {

using CorvexSDK::RowList;
using engine::Format;
using engine::Log;
using Tarnwick::EActorStatusType;
using Tarnwick::EEquipType;
using Tarnwick::PureItemEquipData;

constexpr std::int32_t DefaultWeaponID = 100;

// Null, with a log line, beyond the rows: levels come from the server.
template <class Row>
const Row* RowAt(RowList<Row> rows, std::int64_t index, std::int32_t id)
{
    // The index has 64 bits so that a caller can subtract 1 from any 32-bit level without
    // overflow. Level 0 then arrives as -1 and is turned down here.
    if (index >= 0 && index < std::ssize(rows))
        return rows[static_cast<std::size_t>(index)];
    Log::Warning(Format("{0} {1} has no row at place {2}", engine::RecordOf<Row>().Name(), id, index));
    return nullptr;
}

RowList<ItemEquipGradeTable> GradesOf(const PureItemEquipData& item)
{
    const RowList<ItemEquipGradeTable> grades = ItemEquipGradeTable::FindGroup(item.ItemEquipID);
    if (grades.empty())
        Log::Information(Format("{0} ItemEquipGradeTable 데이터가 없습니다", item.ItemEquipID));
    return grades;
}

void GrantRow(std::int32_t moduleID, std::int32_t index)
{
    if (const ModuleTable* row = RowAt(ModuleTable::FindGroup(moduleID), index, moduleID))
        GameLogicHandler::Logic().Cache().CompleteUpRequestModule(*row, false, false);
}

// Turns a level into a place in the group. Level 2 is place 2 when the group starts at level 0,
// and place 1 otherwise. Level 0 of such another group becomes place -1, for which RowAt logs and
// nothing is granted. An ID of 0 or below means no module.
void AppendModule(std::int32_t moduleID, std::int32_t level)
{
    if (moduleID <= 0 || level < 0)
        return;
    const RowList<ModuleTable> levels = ModuleTable::FindGroup(moduleID);
    const bool isFromZero = !levels.empty() && Script::GameDesign::Data::ModuleTableExtension::IsStartZeroLevel(levels);
    GrantRow(moduleID, isFromZero ? level : level - 1);
}

// False, with a log line, when one is missing.
bool TryCollectLevels(const Tarnwick::UserCoreData& owned, std::vector<const CoreLevelTable*>& rows)
{
    const auto fail = [](const std::string& text) {
        Log::Error(text);
        return false;
    };
    const CoreTable* core = nullptr;
    if (!GameLogicHandler::Resource().TryFindCoreTable(owned.coreID, core))
        return fail(Format("{0}로 CoreTable을 찾을 수 없습니다.", owned.coreID));
    std::int32_t level = 0;
    if (!GameLogicHandler::Resource().TryFindCoreMinLevel(owned.coreID, level))
        return fail(Format("{0}로 CoreTable 찾을 수 없습니다.", owned.coreID));
    // Both ends count: a lowest level of 1 and an own level of 3 give three rows. Each lookup
    // fills a pointer added just before, so a failure can leave a null one at the end, and the
    // caller has to drop the list.
    for (; level <= owned.coreLevel; ++level) {
        if (!GameLogicHandler::Resource().TryFindCoreLevelTable(core->coreLevelID, level, rows.emplace_back()))
            return fail(Format("{0}, {1}로 CoreLevelTable 찾을 수 없습니다.", core->coreLevelID, level));
    }
    return true;
}

}

void PlayerActor::InitOutGameInfo(const GameLogicDesc& desc)
{
    // Takes rows of exactly this level, whereas cores and guild also count the levels below.
    m_characterLevels =
        Tarnwick::FilterRows(PlayerStatusLevelTable::FindGroup(m_data->statusID),
                             [&desc](const auto& row) { return row.level == desc.outGameCharacterLevel; });
    InitEquipItemData(desc.equipItems);
    InitCoreData(desc.coreDatas);

    std::vector<Tarnwick::UserCharacterData> owned;
    for (const auto& [id, character] : desc.ownedCharacters)
        owned.push_back(character);
    m_ownedBonuses = Tarnwick::CharacterHelper::CalculateOwnStatusTotal(owned);

    m_guildLevels.clear();
    if (desc.guildLevel < 1)
        return;
    for (const GuildLevelTable* level : GuildLevelTable::FindAll()) {
        // Relies on ascending IDs: the first row above the guild's level ends the search.
        if (level->ID > desc.guildLevel)
            break;
        m_guildLevels.push_back(level);
    }
}

void PlayerActor::InitEquipItemData(const std::vector<PureItemEquipData>& items)
{
    const Tarnwick::ResourceHandler& resources = GameLogicHandler::Resource();
    m_weapon = m_armor = {};
    for (const PureItemEquipData& item : items) {
        Equipped found;
        if (!resources.TryFindEquip(item.ItemEquipID, found.item)) {
            Log::Warning(Format("ItemEquipTable has no row {0}", item.ItemEquipID));
            continue;
        }
        // Types before Glove count as weapons. Items that are neither weapon nor armor are passed
        // over here, but still add statistics and modules through m_equipItems. Of several weapons
        // the last one wins.
        const bool isWeapon = found.item->equipType < EEquipType::Glove;
        if (!isWeapon && found.item->equipType != EEquipType::Armor)
            continue;
        if (!resources.TryFindEquipGradeTable(item.ItemEquipID, item.Grade, found.grade))
            return Log::Error(
                Format("{0} {1}로 ItemEquipGradeTable을 찾을 수 없습니다.", item.ItemEquipID, item.Grade));
        (isWeapon ? m_weapon : m_armor) = found;
    }
    m_equipItems = items;
    // This weapon goes into m_weapon but not into m_equipItems, so it brings its start modules and
    // no statistics.
    if (m_weapon.item == nullptr && resources.TryFindEquipGradeTable(DefaultWeaponID, 1, m_weapon.grade))
        m_weapon.item = ItemEquipTable::Find(DefaultWeaponID);
    AttachWeapon(m_weapon.item, true, false);
}

void PlayerActor::InitCoreData(const std::vector<Tarnwick::UserCoreData>& cores)
{
    m_coreLevels.clear();
    // One core that fails empties the list for all, which also removes a null pointer left by
    // TryCollectLevels.
    if (!std::ranges::all_of(cores, [this](const auto& core) { return TryCollectLevels(core, m_coreLevels); }))
        m_coreLevels.clear();
}

void PlayerActor::AppendOutGameInfo()
{
    AppendStatus();
    for (const PlayerStatusLevelTable* level : m_characterLevels) {
        for (std::size_t i = 0; i < level->moduleIDs().size(); ++i)
            AppendModule(level->moduleIDs()[i], level->moduleLvs()[i]);
    }
    AppendEquipModules();
    // The first row of the module group is granted at each core level; the level itself does not
    // choose the row.
    for (const CoreLevelTable* level : m_coreLevels) {
        if (level->moduleID > 0)
            GrantRow(level->moduleID, 0);
    }
    for (const GuildLevelTable* level : m_guildLevels)
        AppendModule(level->playerModuleID, 1);
    GameLogicHandler::Logic().Cache().BuildPlayerSkill("Sword01_Resurrect", 1, {}, {}, ModuleTable::EModuleType::Core,
                                                       false);
}

void PlayerActor::AppendStatus()
{
    for (const PlayerStatusLevelTable* level : m_characterLevels) {
        Status().AddCharacterValue(EActorStatusType::MaxHP, level->maxHP);
        Status().AddCharacterValue(EActorStatusType::AtkPower, level->atkPower);
    }
    for (const PureItemEquipData& item : m_equipItems)
        AppendEquipStatus(item);
    // With useCorePassiveOnly the cores add no statistics, yet AppendOutGameInfo still grants
    // their modules.
    if (!GameLogicHandler::Logic().LevelDesign().Data().useCorePassiveOnly) {
        for (const CoreLevelTable* level : m_coreLevels)
            Status().AddCoreValue(level->status, level->value);
    }
    for (const auto& [type, value] : m_ownedBonuses)
        Status().AddOwnedValue(type, value);
}

// Every grade up to the item's own adds its bonus, and its own scales the level's value.
void PlayerActor::AppendEquipStatus(const PureItemEquipData& item)
{
    const ItemEquipTable* row = ItemEquipTable::Find(item.ItemEquipID);
    const auto levels =
        row != nullptr ? ItemEquipLevelTable::FindGroup(row->equipLevelID) : RowList<ItemEquipLevelTable>();
    if (levels.empty())
        return Log::Information(Format("{0} ItemEquipLevelTable 데이터가 없습니다", item.ItemEquipID));
    for (const ItemEquipGradeTable* grade : GradesOf(item)) {
        // The level's value counts only at the item's own grade. When the level has no row, that
        // value is left out and the grade bonuses still count.
        const ItemEquipLevelTable* level =
            grade->grade == item.Grade ? RowAt(levels, std::int64_t{item.Level} - 1, row->equipLevelID) : nullptr;
        if (level != nullptr) {
            // The rate is in thousandths on top of the whole: 250 gives a factor of 1.25, so a
            // level value of 200 adds 250.
            const float factor = static_cast<float>(grade->enhanceStatusRate) * 0.001f + 1;
            Status().AddEquipValue(level->status, factor * static_cast<float>(level->value));
        }
        if (grade->grade <= item.Grade)
            Status().AddEquipValue(grade->statusType, static_cast<float>(grade->statusValue));
    }
}

// One that several grades give is granted last, at its highest level.
void PlayerActor::AppendEquipModules() const
{
    std::vector<ItemEquipTable::Module> modules;
    if (m_weapon.grade != nullptr) {
        for (const auto& [id, level] : m_weapon.grade->startModule)
            modules.push_back({id, level});
    }
    // Module 7 at level 1, then 9 at level 1, then 7 at level 3 leave 9 at 1 followed by 7 at 3.
    // The list spans all items, so a module that two of them give is merged as well.
    const auto add = [&modules](ItemEquipTable::Module module) {
        if (const auto former = std::ranges::find(modules, module.ID, &ItemEquipTable::Module::ID);
            former != modules.end()) {
            module.Level = std::max(module.Level, former->Level);
            modules.erase(former);
        }
        modules.push_back(module);
    };
    for (const PureItemEquipData& item : m_equipItems) {
        for (const ItemEquipGradeTable* grade : GradesOf(item)) {
            // Needs the grades in ascending order, unlike AppendEquipStatus, which goes through
            // them all.
            if (grade->grade > item.Grade)
                break;
            std::ranges::for_each(grade->modules, add);
        }
    }
    for (const auto& [id, level] : modules)
        AppendModule(id, level);
}

// The key is what stands before the first underscore in the skill ID of the weapon's first start
// module: "Sword01_Attack" gives "Sword01". An ID without an underscore comes back whole, as
// substr then runs to the end.
std::string PlayerActor::GetWeaponKeyFromEquipData() const
{
    if (m_weapon.grade == nullptr || m_weapon.grade->startModule.empty())
        return {};
    const auto [id, level] = m_weapon.grade->startModule.front();
    const ModuleTable* module = RowAt(ModuleTable::FindGroup(id), std::int64_t{level} - 1, id);
    return module != nullptr ? module->skillId.substr(0, module->skillId.find('_')) : std::string();
}
