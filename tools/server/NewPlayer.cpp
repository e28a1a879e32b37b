/*
 * Builds the complete state of a player who signs in for the first time. A Turn is set up around
 * the still empty player, so that what the Turn's methods do and what is assigned directly end up
 * in the same object. Identity and money come first, then hero, weapon and stages, then the first
 * day and the welcome mail. The veteran account is played forward last, on top of that finished
 * start.
 */
#include "server/NewPlayer.h"

#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "server/Mails.h"
#include "server/Turn.h"
#include "server/Veteran.h"

#include <algorithm>
#include <tuple>

namespace LocalServer {

using namespace Tarnwick;

namespace {

constexpr std::int32_t FirstWeapon = 100; // the one of the tutorial battle
constexpr std::int64_t WelcomeGems = 100;

// Takes the weapon named by the rule if it has a row, else the first row whose type comes before
// Glove. This relies on the weapon types standing ahead of Glove in the enum. With neither, the ID
// is returned as it is.
std::int32_t WeaponOf(const DesignRows& rows)
{
    const std::int32_t id = rows.Rule(EGlobalRuleID::ACCOUNT_DEFAULT_WEAPON_EQUIP_ITEMID, FirstWeapon);
    const auto* any =
        rows.Find<ItemEquipTable>([](const ItemEquipTable& row) { return row.equipType < EEquipType::Glove; });
    return rows.Find<ItemEquipTable>(id) == nullptr && any != nullptr ? any->ID : id;
}

std::int32_t CharacterOf(const DesignRows& rows)
{
    const auto characters = rows.FindAll<PlayerActorTable>();
    // Without a rule the first hero of the table is taken, or ID 1 if the table is empty.
    return rows.Rule(EGlobalRuleID::START_DEFAULT_PLAYER_ID, characters.empty() ? 1 : characters.front()->ID);
}

void OpenFirstStages(Player& player, const DesignRows& rows)
{
    using enum DungeonTable::DungeonType;
    for (const auto type : {MainStage, EventStage, GoldRush, Defence, CandyDrop}) {
        const DungeonTable* first = nullptr;
        for (const DungeonTable* row : rows.FindAll<DungeonTable>()) {
            // The group is compared before the step, so group 1 step 2 comes before group 2 step
            // 1.
            if (row->type == type && (first == nullptr || std::tie(row->groupLevel, row->stepLevel) <
                                                              std::tie(first->groupLevel, first->stepLevel)))
                first = row;
        }
        // A type without any rows gets no entry.
        if (first != nullptr)
            player.stages.StageList.push_back({.StageID = first->ID});
    }
}

}

Player NewPlayer(const Shared::CLoginInfo& login, std::int64_t userID, World& world, const DesignRows& rows,
                 CorvexSDK::Well512& random)
{
    Player player;
    Turn turn(player, world, rows, random);
    player.linkID = login.LinkID;
    player.userID = userID;
    player.push = {.IsPushOn = login.IsPushOn, .IsNightPushOn = login.IsNightPushOn};
    player.profile = {.UserNickname = "Player" + std::to_string(userID),
                      .IsFreeChangeNickname = true,
                      .UserRecordInfo = Shared::CUserRecordInfo()};

    player.money.Gold = rows.Rule(EGlobalRuleID::ACCOUNT_DEFAULT_GOLD_VALUE);
    player.money.Gem = rows.Rule(EGlobalRuleID::ACCOUNT_DEFAULT_GEM_VALUE);
    player.stamina = {.Stamina = turn.MaxStamina(), .LastChargeTime = turn.now};
    player.idle.StageIdelInfo = Shared::CStageIdelInfo{.AutoIdleStartTime = turn.now};

    player.eternal.CharacterID = CharacterOf(rows);
    player.characters.CharacterList = {{.CharacterID = player.eternal.CharacterID, .Level = 1, .IsAttach = true}};
    // This counter, the weapon's ItemUID and the UID worn in the weapon slot below must agree.
    player.lastEquipmentUid = 1;
    player.equipment.ItemEquipList = {{.ItemUID = 1, .ItemTableID = WeaponOf(rows), .Grade = 1, .Level = 1}};
    player.worn.AttachedItemEquipDic[Shared::EEquipSlot::Weapon] = 1;
    turn.AddWhatAllOwn();
    OpenFirstStages(player, rows);
    turn.BeginDay();
    Mails::Add(player, {.PostType = EPostType::Launch, // whose template welcomes him in his language
                        .RewardInfo = turn.CurrencyItem(ECurrencyType::Gem, WelcomeGems)});
    if (login.LinkID == VeteranAccount)
        LetPlay(turn);
    return player;
}

}
