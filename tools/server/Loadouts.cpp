/*
 * Fills a boss challenge record with attack power, health and the texts that list equipment, cores
 * and modules, either from what the player owns or from gear made up for a rival. Both ways pass
 * through AddHero, AddOwnership, AddPiece and AddCore, so equal gear gives equal numbers. These
 * helpers add to the record and append to its texts without resetting anything: FillOwn clears
 * what it rebuilds, while FillRival needs a record whose sums and texts are still empty. A rival's
 * choices come from People::Pick, asked with his user ID and a number for the purpose.
 */
#include "server/Loadouts.h"

#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/items/EquipMainStat.h"
#include "server/Lists.h"
#include "server/People.h"
#include "user/convert/EnumConvert.h"

#include <algorithm>
#include <array>

namespace LocalServer::Loadouts {

using namespace Tarnwick;
using Shared::CBossChallengeSeasonRecordInfo;
using Shared::EEquipSlot;

namespace {

// Also the order in which a rival's pieces are listed in his record.
constexpr std::array Slots{EEquipSlot::Weapon, EEquipSlot::Glove, EEquipSlot::Amulet,
                           EEquipSlot::Armor,  EEquipSlot::Pants, EEquipSlot::Boots};

// What People::Pick is asked for, with a slot's or a module's number added.
constexpr std::int32_t HeroChoice = 200;
// Slots numbered 0 to 9 stay clear of the module purposes, which start at 220.
constexpr std::int32_t PieceChoice = 210;
// Takes up 220 to 223, one for each round of the module loop; active and passive modules share
// these numbers.
constexpr std::int32_t ModuleChoice = 220;

// Writes one entry: commas stand between entries, colons within one. Appending {7, 2} to "5:1"
// gives "5:1,7:2".
void Append(std::string& list, std::initializer_list<std::int32_t> numbers)
{
    char separator = ',';
    for (const std::int32_t number : numbers) {
        // Only an empty list gets no separator; from the second number on the list has text, and
        // the separator has become a colon.
        if (!list.empty())
            list += separator;
        list += std::to_string(number);
        separator = ':';
    }
}

// The record shows only attack and health, so a bonus of another status changes nothing here.
void AddStatus(CBossChallengeSeasonRecordInfo& record, EActorStatusType status, std::int32_t value)
{
    if (status == EActorStatusType::AtkPower || status == EActorStatusType::WeaponAtk)
        record.AttackPower += value;
    if (status == EActorStatusType::MaxHP)
        record.HealthPoint += value;
}

// A hero without a row gives an empty list, so the loops of the callers simply do nothing.
CorvexSDK::RowList<PlayerStatusLevelTable> LevelsOf(const DesignRows& rows, std::int32_t heroID)
{
    const auto* hero = rows.Find<PlayerActorTable>(heroID);
    return hero != nullptr ? rows.FindGroup<PlayerStatusLevelTable>(std::string_view(hero->statusID))
                           : CorvexSDK::RowList<PlayerStatusLevelTable>();
}

// A level's row holds the full values for that level, so just the matching one counts;
// AddOwnership in contrast sums the rows up to the level. Without a matching row the record still
// names the hero and his level.
void AddHero(const DesignRows& rows, CBossChallengeSeasonRecordInfo& record, std::int32_t heroID, std::int16_t level)
{
    record.CharID = heroID;
    record.CharLevel = level;
    for (const PlayerStatusLevelTable* row : LevelsOf(rows, heroID)) {
        if (row->level == level) {
            record.AttackPower += row->atkPower;
            record.HealthPoint += row->maxHP;
        }
    }
}

// What owning a hero of that level gives, whoever fights.
void AddOwnership(const DesignRows& rows, CBossChallengeSeasonRecordInfo& record, std::int32_t heroID,
                  std::int16_t level)
{
    // At level 3 the bonuses of the rows for levels 1, 2 and 3 are added together.
    for (const PlayerStatusLevelTable* row : LevelsOf(rows, heroID)) {
        if (row->level <= level)
            AddStatus(record, row->ownStatusType, row->ownStatusValue);
    }
}

void AddCore(const DesignRows& rows, CBossChallengeSeasonRecordInfo& record, const CoreTable& core, std::int32_t level)
{
    // A core at level 0 or below is not listed either. FillRival relies on this, since its core
    // levels can come out at zero or less.
    if (level <= 0)
        return;
    Append(record.Cores, {core.ID, level});
    for (const CoreLevelTable* row : rows.FindGroup<CoreLevelTable>(core.coreLevelID)) {
        if (row->level <= level)
            AddStatus(record, row->status, row->value);
    }
}

// The grade scales the level's value; the bonuses of all grades reached add up.
void AddPiece(const DesignRows& rows, CBossChallengeSeasonRecordInfo& record, const ItemEquipTable& item,
              std::int32_t grade, std::int32_t level)
{
    // Listed before its rows are looked up, so a piece without matching rows still appears in the
    // text.
    Append(record.EquipItems, {item.ID, grade, level});
    const ItemEquipGradeTable* reached = nullptr;
    for (const ItemEquipGradeTable* row : rows.FindGroup<ItemEquipGradeTable>(item.ID)) {
        if (row->grade <= grade)
            AddStatus(record, row->statusType, row->statusValue);
        if (row->grade == grade)
            reached = row;
    }
    for (const ItemEquipLevelTable* row : rows.FindGroup<ItemEquipLevelTable>(item.equipLevelID)) {
        // The main stat needs both the row of the exact grade and that of the exact level; if one
        // is missing, only the grade bonuses count.
        if (row->level == level && reached != nullptr)
            AddStatus(record, row->status, EquipMainStat(*reached, *row));
    }
}

}

// May be called again on the same record, because sums and texts start afresh. Skills is left
// alone; TextOf makes text in that format from a list of modules.
void FillOwn(const Turn& turn, CBossChallengeSeasonRecordInfo& record)
{
    const Player& player = turn.player;
    record.AttackPower = record.HealthPoint = 0;
    record.EquipItems.clear();
    record.Cores.clear();
    const auto hero = std::ranges::find(player.characters.CharacterList, player.eternal.CharacterID,
                                        &Shared::CCharacterInfo::CharacterID);
    // If the chosen hero is not among those owned, CharID and CharLevel keep their former values.
    if (hero != player.characters.CharacterList.end())
        AddHero(turn.rows, record, hero->CharacterID, hero->Level);
    // All owned heroes add their ownership bonus, the fighting one included.
    for (const Shared::CCharacterInfo& owned : player.characters.CharacterList)
        AddOwnership(turn.rows, record, owned.CharacterID, owned.Level);
    // The worn pieces are known by UID only, so each is looked up in the equipment list for its
    // grade and level. One that is missing there, or has no design row, adds nothing.
    for (const auto& [slot, uid] : player.worn.AttachedItemEquipDic) {
        const auto piece = std::ranges::find(player.equipment.ItemEquipList, uid, &Shared::CItemEquipInfo::ItemUID);
        const auto* row = piece != player.equipment.ItemEquipList.end()
                              ? turn.rows.Find<ItemEquipTable>(piece->ItemTableID)
                              : nullptr;
        if (row != nullptr)
            AddPiece(turn.rows, record, *row, piece->Grade, piece->Level);
    }
    for (const Shared::CCoreInfo& core : player.cores.CoreList) {
        if (const auto* row = turn.rows.Find<CoreTable>(core.CoreTableID))
            AddCore(turn.rows, record, *row, core.CoreLevel);
    }
}

std::string TextOf(const std::vector<Shared::CModuleInfo>& modules)
{
    std::string text;
    for (const Shared::CModuleInfo& module : modules)
        Append(text, {module.ModuleID, module.Level});
    return text;
}

// A rival owns just the hero he fights with, so ownership is added once, unlike in FillOwn.
void FillRival(const Turn& turn, std::int64_t userID, std::int16_t heroLevel, CBossChallengeSeasonRecordInfo& record)
{
    constexpr std::int32_t LevelsOfGrade = 5;
    constexpr std::int32_t MostModules = 4; // of each kind
    const DesignRows& rows = turn.rows;
    const auto heroes = rows.FindAll<PlayerActorTable>();
    if (!heroes.empty()) {
        const std::int32_t choice = People::Pick(userID, HeroChoice, static_cast<std::int32_t>(heroes.size()));
        const std::int32_t heroID = heroes[static_cast<std::size_t>(choice)]->ID;
        AddHero(rows, record, heroID, heroLevel);
        AddOwnership(rows, record, heroID, heroLevel);
    }

    // Who has raised his hero that far wears and has raised about this.
    const std::int32_t grade = heroLevel < 5 ? 1 : heroLevel < 15 ? 2 : heroLevel < 28 ? 3 : heroLevel < 37 ? 4 : 5;
    // Grades 1 to 4 end at levels 5, 10, 15 and 20. The last grade goes on from there without a
    // jump: hero level 37 gives 148 / 5 - 9 = 20, and level 50 gives 40 - 9 = 31.
    const std::int32_t highest = grade < 5 ? grade * LevelsOfGrade : heroLevel * 4 / 5 - 9;
    // Whole-number division: hero level 14 gives 196 / 200 = 0, level 15 gives 1 and level 20
    // gives 2.
    const std::int32_t coreLevel = heroLevel * heroLevel / 200;
    std::string skills; // what those of the weapon begin with
    for (const EEquipSlot slot : Slots) {
        std::vector<const ItemEquipTable*> choices;
        for (const ItemEquipTable* row : rows.FindAll<ItemEquipTable>()) {
            // Slots and equipment types are different enums, so both are turned into a filter to
            // be compared.
            if (EnumConvert::Equip2EquipFilter(row->equipType) == EnumConvert::EquipSlot2EquipFilter(slot))
                choices.push_back(row);
        }
        const std::int32_t purpose = PieceChoice + static_cast<std::int32_t>(slot);
        const std::int32_t choice = People::Pick(userID, purpose, static_cast<std::int32_t>(choices.size()));
        if (choices.empty())
            continue;
        const ItemEquipTable& piece = *choices[static_cast<std::size_t>(choice)];
        // The level lies up to four below the highest, so in grade 1 it runs from 5 down to 1 and
        // never reaches 0. The purpose has already served to choose the piece, hence the other
        // user number for the level.
        AddPiece(rows, record, piece, grade, highest - People::Pick(userID + 1, purpose, LevelsOfGrade));
        // The underscore keeps a weapon from matching skills of another whose name merely begins
        // the same. Without a weapon the prefix stays empty, and every active module fits.
        if (slot == EEquipSlot::Weapon)
            skills = piece.actionName + '_';
    }

    // Each core has the common level or one less. At hero level 15 that is 1 or 0, and those at 0
    // are left out by AddCore.
    for (const CoreTable* core : rows.FindAll<CoreTable>())
        AddCore(rows, record, *core, coreLevel - People::Pick(userID, core->ID, 2));

    const auto offers = rows.FindAll<ModuleRandomTable>(); // other powers are some hero's own
    for (const auto type : {ModuleTable::EModuleType::Active, ModuleTable::EModuleType::Passive}) {
        std::vector<std::int32_t> choices;
        for (const ModuleTable* row : rows.FindAll<ModuleTable>()) {
            const bool fits = type == ModuleTable::EModuleType::Passive || row->skillId.starts_with(skills);
            const bool isOffered = std::ranges::find(offers, row->ID, &ModuleRandomTable::moduleID) != offers.end();
            // Only the rows of level 1 are candidates; the level the rival has reached, 1 to 3, is
            // written beside the ID.
            if (row->moduleType == type && row->level == 1 && isOffered && fits)
                choices.push_back(row->ID);
        }
        for (std::int32_t count = 0; count < MostModules && !choices.empty(); ++count) {
            const auto chosen =
                choices.begin() + People::Pick(userID, ModuleChoice + count, static_cast<std::int32_t>(choices.size()));
            Append(record.Skills, {*chosen, 1 + People::Pick(userID, *chosen, 3)});
            // Removed so that no module is drawn twice, and only after its ID has been written,
            // since erasing invalidates the iterator.
            choices.erase(chosen);
        }
    }
}

}
