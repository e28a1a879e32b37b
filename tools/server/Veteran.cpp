#include "server/Veteran.h"

#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "server/Guilds.h"
#include "server/Leagues.h"
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/People.h"
#include "server/Quests.h"
#include "user/convert/EnumConvert.h"

namespace LocalServer {

using namespace Tarnwick;

namespace {

constexpr std::int64_t Experience = 14'500; // level 12

// They fit the stages that he has won.
constexpr Shared::CUserRecordInfo BestResults{
    .MaxMainStage = 15, .MaxCombo = 240, .MaxGoldPunchKill = 64, .MaxDefenseWaveCount = 6};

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
        if (row->type == DungeonTable::DungeonType::GoldRush)
            progressOf(row->ID).AccumulateValue = BestResults.MaxGoldPunchKill;
        if (row->type == DungeonTable::DungeonType::Defence)
            progressOf(row->ID).ClearWave = BestResults.MaxDefenseWaveCount;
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

// He leads a guild of twelve, with three who want to join. Two finished quests are what it lacks for its next level.
void LeadGuild(Turn& turn)
{
    using Shared::EGuildMemberClass;
    constexpr std::int32_t Members = 12;
    constexpr std::int32_t Applicants = 3;
    constexpr std::int64_t PointsToNextLevel = 20;
    const auto* next = turn.rows.Find<GuildLevelTable>(2);
    if (next == nullptr)
        return;
    const auto id = static_cast<std::int32_t>(turn.world.guilds.size() + 1);
    Guild& guild = turn.world.guilds.emplace_back();
    guild.info = {.GuildID = id,
                  .Name = "Wayfarers",
                  .JoinType = Shared::EGuildJoinType::SignUp,
                  .IconTableID = turn.rows.Rule(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_ICON),
                  .BackgroundTableID = turn.rows.Rule(EGlobalRuleID::GUILD_EMBLEM_DEFAULT_BACKGROUND),
                  .Language = Shared::EGuildLanguageType::En,
                  .Notice = "Bring your own sword. Snacks are on the guild.",
                  .Exp = next->needGuildEXP - PointsToNextLevel,
                  .CreateTime = turn.now.AddDays(-30),
                  .UpdateTime = turn.now};
    guild.members.push_back({.UserID = turn.player.userID,
                             .Class = EGuildMemberClass::Leader,
                             .Contribution = 640,
                             .JoinTime = guild.info.CreateTime});
    for (std::int64_t rival = People::FirstRival; std::ssize(guild.applicants) < Applicants; ++rival) {
        if (Guilds::GuildOf(turn.world, rival) != nullptr)
            continue;
        const std::int32_t number = static_cast<std::int32_t>(guild.members.size());
        const engine::DateTime joined = turn.now.AddDays(-30 + 2 * number);
        if (number == Members)
            guild.applicants.push_back(
                {.UserID = rival, .Class = EGuildMemberClass::SendJoin, .JoinTime = turn.now.AddHours(-1)});
        else
            guild.members.push_back({.UserID = rival,
                                     .Class = number == 1 ? EGuildMemberClass::SubLeader : EGuildMemberClass::Member,
                                     .Contribution = 10 * People::Pick(rival, number, 60),
                                     .JoinTime = joined});
        if (number != Members)
            guild.history.push_back({.WriteTime = joined,
                                     .HistoryType = EGuildHistoryType::Join,
                                     .Contents = People::Find(turn, rival)->profile.UserNickname});
    }
    guild.info.MemberCount = Members;
    Quests::BeginGuildDay(turn);
}

// In the middle of his league.
void ClimbLeague(Turn& turn)
{
    constexpr std::int32_t Tier = 3;
    constexpr std::size_t Rank = 25;
    const BossChallengeModeTable* round = Leagues::RoundAt(turn.rows, turn.now);
    if (round == nullptr)
        return;
    turn.player.league = Shared::CBossChallengeSeasonParticipationInfo{
        .SeasonID = round->ID, .RoundID = static_cast<std::int16_t>(round->round - 1), .TierID = Tier, .UserRank = 1};
    turn.player.nextTier = Tier;
    Leagues::Join(turn);
    const auto ranking = Leagues::RankingOf(turn).records;
    if (ranking.size() >= Rank)
        Leagues::Score(turn, ranking[Rank - 1].Score + 1);
    turn.player.league->JoinState = Shared::EBossChallengeJoinState::None;
}

// Two of the day's quests are finished, his own and the guild's, and the day's first chest is reached.
void FinishQuests(Turn& turn)
{
    for (const auto type : {EQuestType::Daily, EQuestType::GuildQuest}) {
        std::int32_t count = 2;
        for (Shared::CQuestInfo& quest : turn.player.quests.QuestList) {
            const QuestTable* step = Quests::StepOf(turn.rows, quest);
            if (step == nullptr || step->questType != type || count-- <= 0)
                continue;
            quest.Count = step->goalCount;
            quest.State = Shared::EQuestState::Completed;
        }
    }
    turn.Give(turn.PointItem(EPointType::DailyQuest, 20));
}

// Three portraits with a frame, two titles with a frame and a ground, whose quests are done. He wears the first of each
// kind.
void Decorate(Turn& turn)
{
    turn.player.profile.UserRecordInfo = BestResults;
    for (const std::int32_t itemID : {8001, 25001, 25005, 25011, 8002, 25021, 25031, 25041}) {
        const auto* row = turn.rows.Find<ItemProfileTable>(itemID);
        if (row == nullptr)
            continue;
        turn.Give({{.ItemType = EItemType::Profile, .ItemTableID = itemID, .Quantity = 1}});
        turn.player.decorations.ProfileItemAttachDictionary.emplace(row->subType, itemID);
        if (auto* quest = FindIn(turn.player.quests.QuestList, &Shared::CQuestInfo::QuestID, row->questID))
            quest->State = Shared::EQuestState::Rewarded;
    }
}

// Worn pieces that can be raised, spare ones to merge, one of them locked, and one that waits for its upgrade.
void FillInventory(Turn& turn)
{
    constexpr std::uint8_t WeaponGrade = 5; // strong enough for his next stage
    constexpr std::uint8_t WornGrade = 4;
    constexpr std::int16_t WornLevel = 19;
    constexpr std::int32_t Stone = 2001;
    constexpr std::int32_t SparePieces = 3;
    const auto give = [&turn](const ItemEquipTable& row, std::uint8_t grade, std::int16_t level) {
        turn.Give(
            {{.ItemType = EItemType::Equip, .ItemTableID = row.ID, .Grade = grade, .Level = level, .Quantity = 1}});
    };
    auto& pieces = turn.player.equipment.ItemEquipList;
    for (auto& weapon : pieces) {
        weapon.Grade = WeaponGrade;
        weapon.Level = WornLevel;
    }
    for (const auto slot : {Shared::EEquipSlot::Weapon, Shared::EEquipSlot::Glove, Shared::EEquipSlot::Amulet,
                            Shared::EEquipSlot::Armor, Shared::EEquipSlot::Pants, Shared::EEquipSlot::Boots}) {
        const auto* fitting = turn.rows.Find<ItemEquipTable>([slot](const ItemEquipTable& row) {
            return EnumConvert::Equip2EquipFilter(row.equipType) == EnumConvert::EquipSlot2EquipFilter(slot);
        });
        if (fitting == nullptr)
            continue;
        if (slot != Shared::EEquipSlot::Weapon) {
            give(*fitting, WornGrade, WornLevel);
            turn.player.worn.AttachedItemEquipDic[slot] = turn.player.lastEquipmentUid;
        }
        for (const std::uint8_t grade : {1, 2}) {
            for (std::int32_t piece = 0; piece < SparePieces; ++piece)
                give(*fitting, grade, 1);
        }
        if (slot == Shared::EEquipSlot::Weapon) {
            pieces.back().IsLock = true;
            give(*fitting, WornGrade, WornLevel + 1);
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

// The first one lacks a level to its skill.
void RaiseCores(Turn& turn)
{
    constexpr std::int32_t Shard = 2002;
    if (auto* might = FindIn(turn.player.cores.CoreList, &Shared::CCoreInfo::CoreTableID, 1))
        might->CoreLevel = 4;
    turn.Give({{.ItemType = EItemType::Material, .ItemTableID = Shard, .Quantity = 12}});
}

// One that ends in two days, so that its extension is on sale. Today's reward has been paid.
void Subscribe(Turn& turn)
{
    constexpr std::int32_t RoyalLicence = 19001;
    turn.player.subscriptions.SubscriptionList = {{.SubscriptionID = RoyalLicence,
                                                   .PurchaseCount = 1,
                                                   .RewardedTime = turn.now,
                                                   .ExpireTime = turn.now.AddDays(2)}};
}

// Today's reward is that of the last day.
void ComeOnSixDays(Turn& turn)
{
    for (Shared::CAttendanceInfo& attendance : turn.player.attendance.AttendanceList) {
        attendance.DaysCount = 6;
        attendance.RewardedTime = turn.now.AddDays(-1);
    }
}

// Beside the first one: with rewards, without, and with both a text of the game's own and an end.
void ReceiveMails(Turn& turn)
{
    constexpr std::int32_t Stone = 2001;
    constexpr std::int32_t Ticket = 3001;
    Items gifts = turn.CurrencyItem(ECurrencyType::Gold, 5'000);
    gifts.push_back({.ItemType = EItemType::Material, .ItemTableID = Stone, .Quantity = 5});
    gifts.push_back({.ItemType = EItemType::Ticket, .ItemTableID = Ticket, .Quantity = 1});
    const std::vector<Shared::CPostInfo> mails{{.PostType = EPostType::Update, .IsRead = true},
                                               {.PostType = EPostType::Sorry, .RewardInfo = gifts},
                                               {.PostType = EPostType::BossChallengeSeasonReward,
                                                .ExpiredTime = turn.now.AddDays(7),
                                                .RewardInfo = turn.CurrencyItem(ECurrencyType::Gem, 100)}};
    for (const Shared::CPostInfo& mail : mails)
        Mails::Add(turn.player, mail);
}

// Two steps of the season pass are to be claimed, and one of the festival's.
void ClimbPasses(Turn& turn)
{
    constexpr std::int32_t SeasonPoint = 5;
    constexpr std::int32_t FestivalPoint = 10;
    for (const auto& [pointID, count] : {std::pair(SeasonPoint, 240), {FestivalPoint, 70}})
        turn.Give({{.ItemType = EItemType::Point, .ItemTableID = pointID, .Quantity = count}});
}

// Ten boxes and two more, and a package of each kind that is opened by hand.
void PackBag(Turn& turn)
{
    turn.Give({{.ItemType = EItemType::Ticket, .ItemTableID = 3001, .Quantity = 12}});
    for (const std::int32_t package : {4001, 4003})
        turn.Give({{.ItemType = EItemType::Package, .ItemTableID = package, .Quantity = 1}});
}

// He can try each event three times, and has something to spend. The wheel's jackpot lacks one piece.
void JoinFestival(Turn& turn)
{
    for (const auto& [type, count] : {std::pair(ECurrencyType::HalloweenCandle, 3),
                                      {ECurrencyType::EventBilliardsSnowball, 3},
                                      {ECurrencyType::HalloweenCandy, 120}})
        turn.Give(turn.CurrencyItem(type, count));
    for (const std::int32_t piece : {9001, 20901})
        turn.Give({{.ItemType = EItemType::Etc, .ItemTableID = piece, .Quantity = 1}});
    turn.Give(turn.PointItem(EPointType::EventGamePoint, 18)); // two draws before a reward
}

}

// Each area of the game has a function of its own.
void LetPlay(Turn& turn)
{
    Player& player = turn.player;
    player.profile.UserNickname = "Veteran";
    player.experience.Exp = Experience;
    turn.Count(EConditionType::AccountLevel, 0, turn.AccountLevel() - 1);

    WinStages(turn);
    LeadGuild(turn);
    FinishQuests(turn);
    Decorate(turn);

    player.stamina.Stamina = 5;
    player.money.Gold = 1'234'567;
    player.money.Gem = 2'450;

    FillInventory(turn);
    PackBag(turn);
    JoinFestival(turn);
    ClimbPasses(turn);
    RaiseHeroes(turn);
    RaiseCores(turn);
    ClimbLeague(turn);
    ComeOnSixDays(turn);
    ReceiveMails(turn);
    turn.BeginDeals(); // without their alert
    Subscribe(turn);
}

}
