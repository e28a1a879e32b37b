/*
 * Runs the boss challenge: places the player in a league for a round, scores his battles, ranks
 * him and settles rounds and seasons with mailed rewards. Join settles what is over before it
 * opens a place; Enter admits to a battle, and Finish scores it through Score, tells the new
 * standing and draws the rewards. A league stores only the records of its players, while rivals
 * are worked out anew for each ranking. The player's nextTier is 0 while the round of his standing
 * is unsettled, and paidSeason keeps a season from being paid twice.
 */
#include "server/Leagues.h"

#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRewardRuleTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Loadouts.h"
#include "server/Mails.h"
#include "server/People.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <limits>

namespace LocalServer::Leagues {

using namespace Tarnwick;
using Shared::CBossChallengeSeasonParticipationInfo;
using Shared::EBossChallengeJoinState;

namespace {

// Also the size of the table of hero levels in RankingOf, so a further tier needs a further pair
// there.
constexpr std::int32_t TopTier = 7;
constexpr std::int32_t DefaultPlayers = 50;
constexpr std::size_t ShownRankers = 3;

const BossChallengeTierTable* TierRow(const DesignRows& rows, std::int32_t seasonID, std::int32_t tier)
{
    for (const BossChallengeTierTable* row : rows.FindGroup<BossChallengeTierTable>(seasonID)) {
        if (row->tier == tier)
            return row;
    }
    return nullptr;
}

const BossChallengeModeTable* RoundRow(const DesignRows& rows, std::int32_t seasonID, std::int32_t roundID)
{
    for (const BossChallengeModeTable* row : rows.FindGroup<BossChallengeModeTable>(seasonID)) {
        if (row->round == roundID)
            return row;
    }
    return nullptr;
}

// Rounds are looked up by their number within a season, so the number alone does not identify one.
bool IsOfRound(const CBossChallengeSeasonParticipationInfo& standing, const BossChallengeModeTable& round)
{
    return standing.SeasonID == round.ID && standing.RoundID == round.round;
}

// A tier without a row, or with a count that is not positive, falls back to DefaultPlayers.
std::int32_t PlayersOf(const DesignRows& rows, const League& league)
{
    const auto* row = TierRow(rows, league.seasonID, league.tierID);
    return row != nullptr && row->groupUserCount > 0 ? row->groupUserCount : DefaultPlayers;
}

// All four numbers together identify a league, as leagueID is counted within one round and tier.
// The pointer goes into world.leagues and holds only until OpenLeague removes or adds an entry.
// Null once the league has been dropped.
League* FindLeague(World& world, const CBossChallengeSeasonParticipationInfo& standing)
{
    const auto league = std::ranges::find_if(world.leagues, [&standing](const League& entry) {
        return entry.seasonID == standing.SeasonID && entry.roundID == standing.RoundID &&
               entry.tierID == standing.TierID && entry.leagueID == standing.LeagueID;
    });
    return league != world.leagues.end() ? &*league : nullptr;
}

// Leaves the record as it was if nobody is found, so a ranked player then keeps what his stored
// record shows.
void ShowPerson(const Turn& turn, std::int64_t userID, Record& record)
{
    const std::optional<Person> found = People::Find(turn, userID);
    if (!found)
        return;
    const Person& person = *found;
    record.UserID = userID;
    record.Nickname = person.profile.UserNickname;
    record.PortraitID = People::DecorationOf(person, EProfileItemSlotType::Portrait);
    record.PortraitFrameID = People::DecorationOf(person, EProfileItemSlotType::PortraitEdge);
    record.TitleID = People::DecorationOf(person, EProfileItemSlotType::Title);
    record.TitleFrameID = People::DecorationOf(person, EProfileItemSlotType::TitleEdge);
    record.TitleBGID = People::DecorationOf(person, EProfileItemSlotType::TitleBackground);
    if (const Guild* guild = Guilds::GuildOf(turn.world, person.userID)) {
        record.GuildID = guild->info.GuildID;
        record.GuildIconID = guild->info.IconTableID;
        record.GuildBGID = guild->info.BackgroundTableID;
        record.GuildName = guild->info.Name;
    }
}

// Rivals fight the first battle at once and up to three more a day. What a battle brings was measured with players.
void ScoreRival(const Turn& turn, const League& league, Record& record)
{
    constexpr std::int32_t Zeal = 300;
    constexpr std::int32_t Luck = 301;
    const auto* round = RoundRow(turn.rows, league.seasonID, league.roundID);
    // Time after closeTime adds no battles, so a round settled late counts the same ones as at its
    // close. Without a row for the round the clock runs on to the present.
    const engine::DateTime until = round != nullptr ? std::min(turn.now, round->closeTime) : turn.now;
    const std::int64_t hours =
        std::max((until - league.begin).Ticks(), std::int64_t{0}) / engine::TimeSpan::TicksPerHour;
    const std::int64_t pause = 8 + People::Pick(record.UserID, Zeal, 16);
    // The first battle is there at hour 0. After 48 hours, a pause of 13 and a head start of 3
    // give 1 + 51 / 13 = 4 battles.
    const std::int64_t battles = 1 + (hours + People::Pick(record.UserID, Zeal, 8)) / pause;
    const std::int64_t attack = record.AttackPower; // who has more also hits critically more often, and harder
    // An attack of 1000 and a pick of 30 give 1000 * 270 * 100 / 100 = 270000 for each battle. The
    // pick is made without the round, so it favours the same rivals in each.
    const std::int64_t mean = attack * (150 + attack * 12 / 100) * (70 + People::Pick(record.UserID, Luck, 60)) / 100;
    record.Score = mean * battles;
    const std::int32_t luckiest = battles > 1 ? People::Pick(record.UserID, Luck + league.roundID, 25) : 0;
    // A mean of 270000 and a pick of 20 make the best battle 324000. After a single battle the
    // pick is 0, since best and total must then be equal.
    record.RoundBestScore = mean + mean * luckiest / 100; // per cent
}

// Of all who have fought.
std::vector<Record> RankingOf(const Turn& turn, const League& league)
{
    // Hero levels by tier. Who fights all his battles rises in most weeks, who fights one a day in some.
    constexpr std::array<std::pair<std::int32_t, std::int32_t>, TopTier> Levels{
        {{8, 36}, {22, 52}, {36, 58}, {44, 62}, {50, 62}, {54, 62}, {58, 62}}};
    constexpr std::int32_t Step = 7; // no divisor of the rivals' count
    constexpr std::int32_t Strength = 302;
    std::vector<Record> records;
    for (const Record& player : league.records) {
        // Who has joined without scoring is left out of the ranking, though he still takes up one
        // of the places counted below.
        if (player.Score <= 0)
            continue;
        // The stored record is copied first, so what is filled in here shows in the ranking and
        // does not change the league.
        ShowPerson(turn, player.UserID, records.emplace_back(player));
        if (player.UserID == turn.player.userID)
            Loadouts::FillOwn(turn, records.back());
    }
    // The tier is clamped to 1 to 7 and shifted to an index from 0, so tier 3 reads the levels 36
    // to 58.
    const auto [lowest, highest] = Levels[static_cast<std::size_t>(std::clamp(league.tierID, 1, TopTier) - 1)];
    // Rivals fill the places that joined players leave. With 50 places and 3 joined, of whom 2
    // have scored, 47 rivals are wanted and the ranking has 49 entries, provided there are that
    // many rivals. A count below 1 skips the loop.
    const std::int32_t rivals =
        std::min(PlayersOf(turn.rows, league) - static_cast<std::int32_t>(league.records.size()), People::RivalCount);
    const std::int32_t first =
        People::Pick(league.seasonID * 100 + league.roundID, league.tierID * 100 + league.leagueID, People::RivalCount);
    for (std::int32_t rival = 0; rival < rivals; ++rival) {
        // Walks around the circle of rivals in steps of 7. As 7 is prime and does not divide their
        // count, no rival comes up twice within RivalCount steps.
        const std::int64_t userID = People::FirstRival + (first + rival * Step) % People::RivalCount;
        Record& record = records.emplace_back();
        ShowPerson(turn, userID, record);
        const std::int32_t level = lowest + People::Pick(userID, Strength, highest - lowest + 1);
        Loadouts::FillRival(turn, userID, static_cast<std::int16_t>(level), record);
        // Reads the user ID and the attack power from the record, so it has to follow the calls
        // that fill it.
        ScoreRival(turn, league, record);
    }
    // Stable, so that at equal scores players stay ahead of rivals, who were added after them.
    // Equal scores still get different ranks.
    std::ranges::stable_sort(records, std::ranges::greater(), &Record::Score);
    for (std::size_t index = 0; index < records.size(); ++index)
        records[index].Rank = static_cast<std::int32_t>(index + 1);
    return records;
}

// 0 for who has not fought.
std::int32_t RankOf(const std::vector<Record>& ranking, std::int64_t userID)
{
    const auto own = std::ranges::find(ranking, userID, &Record::UserID);
    return own != ranking.end() ? own->Rank : 0;
}

// Compares the rank with the bounds of the tier. Not having fought costs tierDown_NotPlay tiers, a
// rank beyond tierKeep_EndRank costs one. A fall stops at 1 and a rise at TopTier; a tier without
// a row is kept.
std::int32_t TierAfter(const Turn& turn, const CBossChallengeSeasonParticipationInfo& standing, std::int32_t players)
{
    const auto* row = TierRow(turn.rows, standing.SeasonID, standing.TierID);
    if (row == nullptr)
        return standing.TierID;
    if (standing.UserRank == 0)
        return std::max(standing.TierID - row->tierDown_NotPlay, 1);
    const auto rank = [&](std::int32_t bound) {
        // A rate is per thousand of the ranked players, rounded up: a bound of 100 among 48
        // players gives (4800 + 999) / 1000 = 5 ranks.
        return row->endRankCheckType == EEndRankCheckType::Rate ? (bound * players + 999) / 1000 : bound;
    };
    if (standing.UserRank <= rank(row->tierUp_EndRank))
        return std::min(standing.TierID + 1, TopTier);
    return standing.UserRank <= rank(row->tierKeep_EndRank) ? standing.TierID : std::max(standing.TierID - 1, 1);
}

// With which the player begins that round, or the next season after the last one: each round of his season that he has
// let pass since then counts like one in which he didn't fight.
std::int32_t TierAt(const Turn& turn, const CBossChallengeSeasonParticipationInfo& last, std::int32_t roundID)
{
    // Once the last round is settled, nextTier already holds what came of it.
    std::int32_t tier = turn.player.nextTier != 0 ? turn.player.nextTier : last.TierID;
    for (const auto* round : turn.rows.FindGroup<BossChallengeModeTable>(last.SeasonID)) {
        // Read anew for each round, as the fall depends on the tier reached so far. Only rounds
        // strictly between the two count: from round 3 to round 6 these are 4 and 5.
        const auto* row = TierRow(turn.rows, last.SeasonID, tier);
        if (round->round > last.RoundID && round->round < roundID && row != nullptr)
            tier = std::max(tier - row->tierDown_NotPlay, 1);
    }
    return tier;
}

void Send(Turn& turn, EPostType type, std::int32_t rewardID)
{
    constexpr double DaysToClaim = 30;
    Mails::Send(turn, type, turn.Draw(rewardID, 1, turn.random), turn.now.AddDays(DaysToClaim));
}

// Takes effect once for a standing, as a nextTier other than 0 marks it as settled. A round whose
// row is missing counts as over. Who has not fought gets his next tier but no mail.
void SettleRound(Turn& turn, CBossChallengeSeasonParticipationInfo& standing)
{
    const auto* round = RoundRow(turn.rows, standing.SeasonID, standing.RoundID);
    if (turn.player.nextTier != 0 || (round != nullptr && turn.now <= round->endTime))
        return;
    const League* league = FindLeague(turn.world, standing);
    // The rank and the number of ranked players must come from the same ranking, since bounds
    // given as a rate depend on that number. If the league is gone, the rank noted last stands.
    const std::vector<Record> ranking = league != nullptr ? RankingOf(turn, *league) : std::vector<Record>();
    if (league != nullptr)
        standing.UserRank = RankOf(ranking, turn.player.userID);
    turn.player.nextTier = TierAfter(turn, standing, static_cast<std::int32_t>(ranking.size()));
    if (standing.UserRank == 0)
        return;
    // An endRank of 0 leaves a band open: one that starts at 11 takes rank 11 and everything
    // behind it.
    for (const auto* band : turn.rows.FindGroup<BossChallengeRoundRankingTable>(standing.SeasonID)) {
        if (band->tier == standing.TierID && band->startRank <= standing.UserRank &&
            (standing.UserRank <= band->endRank || band->endRank == 0))
            Send(turn, EPostType::BossChallengeRoundReward, band->roundRewardID);
    }
}

// Pays everybody who has a tier for that of the last round, or for a better one that he has reached in it.
void SettleSeason(Turn& turn, const CBossChallengeSeasonParticipationInfo& standing, bool wasRoundSettled)
{
    // The last row of the group is taken for the final round, so the rows must come in the order
    // of the rounds.
    const auto rounds = turn.rows.FindGroup<BossChallengeModeTable>(standing.SeasonID);
    if (turn.player.paidSeason == standing.SeasonID || rounds.empty() || turn.now <= rounds.back()->endTime)
        return;
    const std::int32_t last = rounds.back()->round;
    // Earlier servers paid, together with the last round, those who had fought in it, and did not write that down.
    const bool wasPaid =
        turn.player.paidSeason == 0 && wasRoundSettled && standing.RoundID == last && standing.UserRank > 0;
    // Noted before the early return and before the mail, so a season paid by the old rule, or one
    // without a row for the tier, is not looked at again.
    turn.player.paidSeason = standing.SeasonID;
    if (wasPaid)
        return;
    // Who was in the final round in tier 4 and rose to 5 is paid for 5; who fell to 3 is still
    // paid for 4. For one who let that round pass, TierAt works out the tier he would have held in
    // it.
    const std::int32_t held = standing.RoundID == last ? standing.TierID : TierAt(turn, standing, last);
    if (const auto* tier = TierRow(turn.rows, standing.SeasonID, std::max(held, TierAt(turn, standing, last + 1))))
        Send(turn, EPostType::BossChallengeSeasonReward, tier->seasonRewardID);
}

// With room for one more; a new one when there is none.
League& OpenLeague(Turn& turn, const BossChallengeModeTable& round, std::int32_t tier)
{
    constexpr double DaysKept = 30; // for those who have not seen how it ended
    std::vector<League>& leagues = turn.world.leagues;
    // Comes before the search, because erasing moves the leagues that remain and would spoil a
    // reference already taken.
    std::erase_if(leagues, [&turn](const League& league) { return league.begin.AddDays(DaysKept) < turn.now; });
    std::int32_t id = 1;
    for (League& league : leagues) {
        if (league.seasonID != round.ID || league.roundID != round.round || league.tierID != tier)
            continue;
        // The first league with room is taken, so a new one opens only when all of this round and
        // tier are full. If 1 and 2 are full, the new one gets the number 3.
        if (std::ssize(league.records) < PlayersOf(turn.rows, league))
            return league;
        id = std::max(id, league.leagueID + 1);
    }
    // Starts without records; Join adds the player's. The hours in which rivals fight are counted
    // from this moment.
    return leagues.emplace_back(League{.seasonID = round.ID,
                                       .roundID = static_cast<std::int16_t>(round.round),
                                       .tierID = tier,
                                       .leagueID = id,
                                       .begin = turn.now});
}

// By the rule of the round: a reward for each portion of damage, up to the limit.
Items RewardsOf(Turn& turn, const BossChallengeModeTable& round, std::int64_t damage)
{
    // Needs a standing, since its tier chooses the rules. Finish and Sweep come here only after
    // that has been checked.
    Items rewards;
    for (const BossChallengeRewardRuleTable* rule :
         turn.rows.FindGroup<BossChallengeRewardRuleTable>(round.bossChallengeRewardRuleID)) {
        if (rule->tier != turn.player.league->TierID || rule->damagePerCount <= 0)
            continue;
        // With 1000 damage per count and a rate of 1, damage of 2500 makes 2.5 portions and thus 2
        // draws. The limit is applied before the cast, so that huge damage cannot go beyond 32
        // bits.
        const double portions = static_cast<double>(damage) / rule->damagePerCount * rule->rateDamagePerCount;
        const auto times = static_cast<std::int32_t>(std::min<double>(portions, rule->getLimitRewardCount));
        std::ranges::move(turn.Draw(rule->rewardID, times, turn.random), std::back_inserter(rewards));
    }
    return rewards;
}

// The running round, while it is open for battles on this stage; null otherwise.
const BossChallengeModeTable* OpenRound(const Turn& turn, std::int32_t stageID)
{
    // RoundAt gives a round until its endTime, but entering and sweeping end at closeTime.
    const auto* round = RoundAt(turn.rows, turn.now);
    return round != nullptr && turn.now <= round->closeTime && round->roundByDungeonID == stageID ? round : nullptr;
}

}

// Both ends are included. Score goes by this alone, so a battle entered before closeTime can still
// be counted until endTime.
const BossChallengeModeTable* RoundAt(const DesignRows& rows, engine::DateTime moment)
{
    return rows.Find<BossChallengeModeTable>(
        [moment](const BossChallengeModeTable& row) { return row.startTime <= moment && moment <= row.endTime; });
}

void Join(Turn& turn)
{
    Player& player = turn.player;
    // Must come first: tier and rank of the former round are read below and are final only once it
    // is settled.
    Settle(turn);
    const auto* round = RoundAt(turn.rows, turn.now);
    if (round == nullptr || round->closeTime < turn.now || (player.league && IsOfRound(*player.league, *round)))
        return;

    // These values stand for who has never joined before; otherwise the branch below replaces them
    // from the former standing.
    CBossChallengeSeasonParticipationInfo standing{.SeasonID = round->ID,
                                                   .RoundID = static_cast<std::int16_t>(round->round),
                                                   .TierID = 1,
                                                   .PrevTierID = 1,
                                                   .JoinState = EBossChallengeJoinState::JoinSeason};
    if (const auto& last = player.league) {
        const bool isSameSeason = last->SeasonID == round->ID;
        standing.PrevTierID = last->TierID;
        // In a new season every round after his last one counts as missed, so the bound is the
        // largest number there is.
        standing.TierID = TierAt(turn, *last, isSameSeason ? round->round : std::numeric_limits<std::int32_t>::max());
        // Also true for one who skipped a round: after round 2, joining round 4 gives 3 < 4.
        standing.IsPrevRoundNoPlay = last->UserRank == 0 || (isSameSeason && last->RoundID + 1 < round->round);
        // Taken from the old season, whose row says in which tier of the new season one starts. A
        // newSeasonTier of 0 leaves the tier as it is.
        const auto* tier = TierRow(turn.rows, last->SeasonID, standing.TierID);
        if (isSameSeason)
            standing.JoinState = EBossChallengeJoinState::JoinRound;
        else if (tier != nullptr && tier->newSeasonTier > 0)
            standing.TierID = tier->newSeasonTier;
    }
    People::ShowOneself(turn);
    League& league = OpenLeague(turn, *round, standing.TierID);
    standing.LeagueID = league.leagueID;
    Record own;
    own.UserID = player.userID;
    Loadouts::FillOwn(turn, own);
    // Takes up a place at once, but with a score of 0 it is not ranked until damage has been done.
    league.records.push_back(own);
    // Replaced only at the end, since the branch above reads the former standing and, through
    // TierAt, nextTier. The 0 then marks the new round as unsettled.
    player.league = standing;
    player.nextTier = 0;
}

// The round goes first, because the pay for the season depends on the nextTier that it sets.
void Settle(Turn& turn)
{
    if (auto& standing = turn.player.league) {
        // Read before SettleRound, which would otherwise make a round settled just now look like
        // one settled earlier.
        const bool wasRoundSettled = turn.player.nextTier != 0;
        SettleRound(turn, *standing);
        SettleSeason(turn, *standing, wasRoundSettled);
    }
}

void TellStanding(Turn& turn)
{
    auto& standing = turn.player.league;
    Answer::CNotifyBossChallengeParticipationInfo notice;
    Table table = RankingOf(turn);
    if (standing) {
        // Until the round is settled the rank follows the scores; afterwards it stays the one by
        // which the reward was paid.
        if (turn.player.nextTier == 0)
            standing->UserRank = RankOf(table.records, turn.player.userID);
        notice.ParticipationInfo = standing;
        standing->JoinState = EBossChallengeJoinState::None; // each round is announced once
    }
    // A SeasonID of 0 means that no battle has been recorded yet.
    if (const auto& record = turn.player.leagueRecord; record.SeasonID != 0)
        turn.Notify(record);
    // Cut only after the player's own rank has been looked up, which may lie beyond the first
    // three.
    table.records.resize(std::min(table.records.size(), ShownRankers));
    notice.RankerList = std::move(table.records);
    turn.Notify(notice);
}

// Chooses the league to show. Between two seasons it is the first league of the top tier in the
// last round, otherwise the player's own; if he has none, the table is empty.
Table RankingOf(const Turn& turn)
{
    const auto rounds = turn.rows.FindAll<BossChallengeModeTable>();
    const auto* running = RoundAt(turn.rows, turn.now);
    const BossChallengeModeTable* last = nullptr;
    const BossChallengeModeTable* next = nullptr;
    // Relies on rows in order of time: last ends up as the latest round that is over, next as the
    // first still to come.
    for (const BossChallengeModeTable* round : rounds) {
        if (round->endTime < turn.now)
            last = round;
        if (round->startTime > turn.now && next == nullptr)
            next = round;
    }
    const auto& standing = turn.player.league;
    League league;
    if (running == nullptr && last != nullptr && (next == nullptr || next->ID != last->ID)) {
        // Used as it is when no such league is stored. Having no records, it is then ranked with
        // rivals alone.
        league = {.seasonID = last->ID,
                  .roundID = static_cast<std::int16_t>(last->round),
                  .tierID = TopTier,
                  .leagueID = 1,
                  .begin = last->startTime};
        if (const League* top = FindLeague(
                turn.world, {.SeasonID = league.seasonID, .RoundID = league.roundID, .TierID = TopTier, .LeagueID = 1}))
            league = *top;
    } else if (standing) {
        const League* own = FindLeague(turn.world, *standing);
        if (own == nullptr)
            return {};
        league = *own;
    } else {
        return {};
    }
    return {.seasonID = league.seasonID, .roundID = league.roundID, .records = RankingOf(turn, league)};
}

// The payment is the last step, so none of the refusals before it costs anything.
EErrorCode Enter(Turn& turn, const DungeonTable& stage)
{
    const auto* round = OpenRound(turn, stage.ID);
    if (round == nullptr)
        return EErrorCode::RANKING_CAN_NOT_START_BOSSCHALLENGE;
    if (!turn.player.league || !IsOfRound(*turn.player.league, *round))
        return EErrorCode::RANKING_NOT_EXISTS_PARTICIPATION_INFO;
    EntryOf(turn.player.stages.StageList, &Shared::CStageInfo::StageID, stage.ID);
    return turn.Pay(stage.consumeID);
}

// A result means that a round is running and that the player stands in it. The pointer goes into
// the records of his league and holds only until these change.
Record* Score(Turn& turn, std::int64_t damage)
{
    Player& player = turn.player;
    const auto* round = RoundAt(turn.rows, turn.now);
    if (round == nullptr || !player.league || !IsOfRound(*player.league, *round))
        return nullptr;
    League* league = FindLeague(turn.world, *player.league);
    if (league == nullptr)
        return nullptr;
    Record& own = EntryOf(league->records, &Record::UserID, player.userID);
    Loadouts::FillOwn(turn, own);
    // Battles of 300 and 200 leave a best of 300 and a score of 500. Ranks go by the score, sweeps
    // by the best.
    own.RoundBestScore = std::max(own.RoundBestScore, damage);
    own.Score += damage;
    player.league->UserScore = own.Score;
    player.leagueRecord = {
        .SeasonID = round->ID, .RoundID = static_cast<std::int16_t>(round->round), .Score = own.RoundBestScore};
    return &own;
}

Items Finish(Turn& turn, const Request::CFinishStageRequest& result, Answer::CFinishStageResponse& answer)
{
    const auto& record = turn.player.leagueRecord;
    const auto* round = RoundAt(turn.rows, turn.now);
    // A record from another round counts as none, so the first battle of a round is compared with
    // 0.
    const bool isSecond = round != nullptr && record.SeasonID == round->ID && record.RoundID == round->round;
    // Has to be read before Score, which overwrites the record behind this reference.
    const std::int64_t best = isSecond ? record.Score : 0;
    // A negative value in the request would otherwise lower the total score.
    const std::int64_t damage = std::max(result.BossChallengeDemaged, std::int64_t{0});
    Record* own = Score(turn, damage);
    if (own == nullptr)
        return {};
    own->Skills = Loadouts::TextOf(result.ModuleInfoList);
    answer.BossChallengeRoundPrevBestScore = best;
    answer.IsNewBossChallengeRoundBestScore = damage > best;
    answer.BossChallengeTotalScore = own->Score;
    TellStanding(turn);
    // Score has found the round at the same moment, so it is not null here. The items are returned
    // as drawn, without turn.Give.
    return RewardsOf(turn, *round, damage);
}

// Repeats the player's best battle of the round without a fight. It costs as much as entering and
// brings the base reward of the stage and the portions for that damage, but adds nothing to the
// score.
EErrorCode Sweep(Turn& turn, std::int32_t stageID, Items& rewards)
{
    const auto* round = OpenRound(turn, stageID);
    const auto* stage = turn.rows.Find<DungeonTable>(stageID);
    if (round == nullptr || stage == nullptr)
        return EErrorCode::RANKING_CAN_NOT_USE_SWEEP;
    const auto& record = turn.player.leagueRecord;
    // Having joined is not enough: only Score writes this record, so a match shows that he has
    // fought in this round and has a best to repeat.
    if (!turn.player.league || !IsOfRound(*turn.player.league, *round) || record.SeasonID != round->ID ||
        record.RoundID != round->round)
        return EErrorCode::RANKING_NOT_EXISTS_PARTICIPATION_INFO;
    if (const EErrorCode code = turn.Pay(stage->consumeID); code != EErrorCode::SUCCESS)
        return code;
    rewards = turn.Draw(stage->baseRewardID, 1, turn.random);
    std::ranges::move(RewardsOf(turn, *round, record.Score), std::back_inserter(rewards));
    rewards = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

}
