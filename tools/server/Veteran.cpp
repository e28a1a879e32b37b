#include "server/Veteran.h"

#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "server/Lists.h"
#include "user/convert/EnumConvert.h"

namespace LocalServer {

using namespace Tarnwick;

namespace {

constexpr std::int64_t Experience = 14'500; // level 12

// All main stages up to the last victory with all their stars, of which those of the last one are still to be claimed.
// The next one is open.
void WinStages(Turn& turn)
{
    constexpr std::int32_t LastVictory = 10503;
    constexpr std::uint8_t AllStars = 3;
    Player& player = turn.player;
    const auto progressOf = [&player](std::int32_t stageID) -> Shared::CStageInfo& {
        return EntryOf(player.stages.StageList, &Shared::CStageInfo::StageID, stageID);
    };
    std::int32_t last = 0;
    for (const DungeonTable* row : turn.rows.FindAll<DungeonTable>()) {
        if (row->type == DungeonTable::DungeonType::HardStage)
            progressOf(row->ID); // opens it
        if (row->type != DungeonTable::DungeonType::MainStage || row->ID > LastVictory)
            continue;
        progressOf(row->ID) = {.StageID = row->ID,
                               .PlayCount = 1,
                               .ClearCount = 1,
                               .BestClearGrade = AllStars,
                               .BestClearSec = 180,
                               .RewardedGrade = AllStars};
        ++player.eternal.TotalPlayCnt;
        ++player.eternal.TotalClearCount;
        turn.Count(EConditionType::MainStageFirstClear, row->ID);
        last = row->ID;
    }
    if (last != 0)
        progressOf(last).RewardedGrade = 0;
    const auto* next = turn.rows.Find<DungeonTable>([](const DungeonTable& row) {
        return row.type == DungeonTable::DungeonType::MainStage && row.ID > LastVictory;
    });
    if (next != nullptr)
        progressOf(next->ID);
}

// Worn pieces that lack one level, spare ones to merge, one of them locked, and one that waits for its upgrade.
void FillInventory(Turn& turn)
{
    constexpr std::int32_t Stone = 2001;
    constexpr std::int32_t SparePieces = 3;
    const auto give = [&turn](const ItemEquipTable& row, std::uint8_t grade, std::int16_t level) {
        turn.Give(
            {{.ItemType = EItemType::Equip, .ItemTableID = row.ID, .Grade = grade, .Level = level, .Quantity = 1}});
    };
    auto& pieces = turn.player.equipment.ItemEquipList;
    for (auto& weapon : pieces) {
        weapon.Grade = 3;
        weapon.Level = 14;
    }
    for (const auto slot : {Shared::EEquipSlot::Weapon, Shared::EEquipSlot::Glove, Shared::EEquipSlot::Amulet,
                            Shared::EEquipSlot::Armor, Shared::EEquipSlot::Pants, Shared::EEquipSlot::Boots}) {
        const auto* fitting = turn.rows.Find<ItemEquipTable>([slot](const ItemEquipTable& row) {
            return EnumConvert::Equip2EquipFilter(row.equipType) == EnumConvert::EquipSlot2EquipFilter(slot);
        });
        if (fitting == nullptr)
            continue;
        if (slot != Shared::EEquipSlot::Weapon) {
            give(*fitting, 3, 14);
            turn.player.worn.AttachedItemEquipDic[slot] = turn.player.lastEquipmentUid;
        }
        for (const std::uint8_t grade : {1, 2}) {
            for (std::int32_t piece = 0; piece < SparePieces; ++piece)
                give(*fitting, grade, 1);
        }
        if (slot == Shared::EEquipSlot::Weapon) {
            pieces.back().IsLock = true;
            give(*fitting, 4, 20);
        }
    }
    turn.Give({{.ItemType = EItemType::Material, .ItemTableID = Stone, .Quantity = 200}});
}

// The first one is about to complete his last star of the first kind; the second can be unlocked.
void RaiseHeroes(Turn& turn)
{
    constexpr std::int32_t HeroPiece = 2003;
    constexpr std::int32_t TrainingBook = 2004;
    turn.player.characters.CharacterList.front().Level = 25;
    turn.Give({{.ItemType = EItemType::Material, .ItemTableID = TrainingBook, .Quantity = 34}, // three levels
               {.ItemType = EItemType::Material, .ItemTableID = HeroPiece, .Quantity = 60}});
}

}

// Each area of the game has a function of its own.
void LetPlay(Turn& turn)
{
    Player& player = turn.player;
    player.profile.UserNickname = "Veteran";
    player.experience.Exp = Experience;

    WinStages(turn);

    player.stamina.Stamina = 5;
    player.money.Gold = 1'234'567;
    player.money.Gem = 2'450;

    FillInventory(turn);
    RaiseHeroes(turn);
    turn.BeginDeals(); // without their alert
}

}
