/*
 * Handles a player's battles in stages and the idle rewards beside them, from entry and finish to
 * star rewards, stamina charges and idle claims. Each handler reads the request, works on the
 * player held by the Turn, fills the answer and returns an error code; StageOperations gathers the
 * handlers into one table. StartStage issues a token, FinishStage accepts a keyed result if it
 * matches that token, then books progress, rewards, counts and records. Finishing clears the token
 * and keeps the answer, so a result sent twice is answered again without a second reward. Opened
 * stages live in the player's StageList, which several handlers share.
 */
#include "engine/formats/ProtocolBuffers.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "server/EventDungeons.h"
#include "server/Guilds.h"
#include "server/Leagues.h"
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/Operation.h"
#include "server/Stages.h"
#include "server/Token.h"

#include <algorithm>
#include <iterator>
#include <limits>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::EStagePlayResultState;

namespace {

// Null means that the stage is not open to the player. The pointer leads into his own list, so
// writes through it change his progress, and it should not be kept across Open, which appends to
// that list.
Shared::CStageInfo* FindStage(Player& player, std::int32_t stageID)
{
    return FindIn(player.stages.StageList, &Shared::CStageInfo::StageID, stageID);
}

EErrorCode StartStage(Turn& turn, const Request::CStartStageRequest& request, Answer::CStartStageResponse& answer)
{
    const auto* stage = turn.rows.Find<DungeonTable>(request.StageID);
    Player& player = turn.player;
    // League stages skip the check for an opened stage; every other kind must already be in the
    // player's list.
    const bool isLeague = stage != nullptr && stage->type == DungeonTable::DungeonType::BossChallenge;
    if (stage == nullptr || (!isLeague && FindStage(player, request.StageID) == nullptr))
        return EErrorCode::STAGE_NOT_OPENED_STAGE;
    // One of three ways of entry is taken: the league's, the event dungeon's, or the plain cost in
    // the stage's row. A refusal returns before the token is replaced, so the record of an earlier
    // battle stays as it was.
    const EErrorCode code = isLeague                          ? Leagues::Enter(turn, *stage)
                            : EventDungeons::Includes(*stage) ? EventDungeons::Enter(turn, *stage, request.IsAd)
                                                              : turn.Pay(stage->consumeID);
    if (code != EErrorCode::SUCCESS)
        return code;

    // A new token makes the key of any earlier battle useless. The remembered finish goes with it,
    // so IsRepeated cannot answer for the old battle, and so do the former stages, which
    // FinishStage would otherwise prefer to the entries in the current list.
    player.stageToken = MakeToken(turn.random);
    player.lastFinish.reset();
    player.resurrections = 0;
    player.formerStages.clear();
    turn.Notify(Answer::CNotifyUserStageTryInfo{.UniqueToken = player.stageToken});

    answer.StageID = request.StageID;
    answer.GuildLevel = static_cast<std::int16_t>(Guilds::OwnLevel(turn));
    // The dictionary holds item UIDs, while the answer needs whole items. A UID that the player's
    // equipment does not contain is left out.
    for (const auto& [slot, uid] : player.worn.AttachedItemEquipDic) {
        const auto* piece = FindIn(player.equipment.ItemEquipList, &Shared::CItemEquipInfo::ItemUID, uid);
        if (piece != nullptr)
            answer.EquipList.push_back(*piece);
    }
    answer.CoreList = player.cores.CoreList;
    const auto* character =
        FindIn(player.characters.CharacterList, &Shared::CCharacterInfo::CharacterID, player.eternal.CharacterID);
    answer.CharacterInfo = character != nullptr ? *character : Shared::CCharacterInfo();
    return EErrorCode::SUCCESS;
}

// The highest grade whose time the player has held out; a victory earns them all. The entries are in the order of the
// grades, from 0.
std::uint8_t GradeOf(const DungeonTable& stage, std::int32_t seconds, bool isVictory)
{
    const auto& grades = stage.starMissionCondition;
    // The test runs before the decrement, so four entries are tried as grades 3, 2, 1 and the loop
    // never reaches 0. With times of 0, 60, 120 and 180, a defeat after 130 seconds fails grade 3
    // and returns 2, while a victory returns 3 at once. With fewer than two entries the body does
    // not run and the grade is 0.
    for (std::size_t grade = std::min<std::size_t>(grades.size(), 4); grade-- > 1;) {
        if (isVictory || seconds >= grades[grade].Time)
            return static_cast<std::uint8_t>(grade);
    }
    return 0;
}

// Finds a stage by its place instead of its ID; null tells the caller that the group has no such
// step.
const DungeonTable* FindRow(const Turn& turn, DungeonTable::DungeonType type, std::int32_t group, std::int32_t step)
{
    return turn.rows.Find<DungeonTable>(
        [&](const DungeonTable& row) { return row.type == type && row.groupLevel == group && row.stepLevel == step; });
}

// None when there is no such stage or it is open.
std::optional<Shared::CStageInfo> Open(Player& player, const DungeonTable* stage)
{
    if (stage == nullptr || FindStage(player, stage->ID) != nullptr)
        return std::nullopt;
    // The caller gets a copy of the new entry for its messages, which stays good when the list
    // grows again. Since an open stage is refused above, a repeated victory neither adds a second
    // entry nor resets its progress.
    return player.stages.StageList.emplace_back(Shared::CStageInfo{.StageID = stage->ID});
}

// A victory opens the next stage of its kind, and that in a main stage its hard twin, which nothing else opens. The
// answer has room for a main stage only.
void OpenFollowers(Turn& turn, const DungeonTable& cleared, Answer::CFinishStageResponse& answer)
{
    using enum DungeonTable::DungeonType;
    if (cleared.type == HardStage || cleared.type == BossChallenge)
        return;
    // After the last step of a group comes the first step of the next: if 3-10 is cleared and
    // there is no 3-11, 4-1 is tried. If that is missing too, Open receives null and nothing
    // opens.
    const DungeonTable* next = FindRow(turn, cleared.type, cleared.groupLevel, cleared.stepLevel + 1);
    if (next == nullptr)
        next = FindRow(turn, cleared.type, cleared.groupLevel + 1, 1);
    std::optional<Shared::CStageInfo> opened = Open(turn.player, next);
    if (cleared.type == MainStage) {
        // The following main stage travels in the answer, so the variable is free to carry the
        // hard twin to the notice below. The twin has the group and step of the cleared stage, not
        // of the next one. For other kinds the variable still holds the next stage.
        answer.NextStageInfo = opened;
        opened = Open(turn.player, FindRow(turn, HardStage, cleared.groupLevel, cleared.stepLevel));
    }
    if (opened)
        turn.Notify(Answer::CNotifyStageListInfo{.StageList = {*opened}});
}

// Runs for every accepted result, including a surrender, which therefore counts as a play and as a
// defeat. The first clear has to be passed in, because by now the clear count has already grown.
void CountFinish(Turn& turn, const DungeonTable& stage, const Request::CFinishStageRequest& request, bool isFirstClear)
{
    const bool isMain = stage.type == DungeonTable::DungeonType::MainStage;
    const bool isVictory = request.StagePlayResultState == EStagePlayResultState::Victory;
    turn.Count(EConditionType::PlayDungeonCount, stage.ID);
    turn.Count(EConditionType::StagePlay, stage.ID);
    if (isMain)
        turn.Count(EConditionType::MainStagePlay, stage.ID);
    if (stage.type == DungeonTable::DungeonType::HardStage)
        turn.Count(EConditionType::HardModeStagePlay, stage.ID);
    if (isMain && isFirstClear)
        turn.Count(EConditionType::MainStageFirstClear, stage.ID);
    turn.Count(isVictory ? EConditionType::ClearDungeonID : EConditionType::DefeatDungeonID, stage.ID);
    for (const Shared::CMonsterKillInfo& kill : request.MonsterKillInfoList) {
        const auto* monster = turn.rows.Find<MonsterActorTable>(kill.MonsterID);
        // A negative number from the request counts as zero, so it cannot lower a total. A monster
        // without a row still counts as a kill, but as neither boss nor elite.
        const std::int64_t kills = std::max(kill.KillCount, 0);
        turn.Count(EConditionType::MonsterKillCount, 0, kills);
        turn.Count(EConditionType::MonsterKillValue, 0, kills);
        if (monster != nullptr && monster->monsterType == MonsterActorTable::EMonsterType::Boss) {
            turn.Count(EConditionType::BossMonsterKillCount, 0, kills);
            turn.Count(EConditionType::BossMonsterKillValue, 0, kills);
        }
        if (monster != nullptr && monster->monsterType == MonsterActorTable::EMonsterType::Elite) {
            turn.Count(EConditionType::EliteMonsterKillCount, 0, kills);
            turn.Count(EConditionType::EliteMonsterKillValue, 0, kills);
        }
    }
}

// The best that the player's profile tells of him.
void NoteRecords(Turn& turn, const DungeonTable& stage, const Request::CFinishStageRequest& request)
{
    using enum DungeonTable::DungeonType;
    // Counts the cleared stages of one type by walking the whole list. The main and hard records
    // are thus numbers of stages, not the highest stage ID, and they are right only after
    // FinishStage has raised the clear count.
    const auto cleared = [&turn](DungeonTable::DungeonType type) {
        return static_cast<std::int32_t>(
            std::ranges::count_if(turn.player.stages.StageList, [&](const Shared::CStageInfo& progress) {
                const auto* row = turn.rows.Find<DungeonTable>(progress.StageID);
                return row != nullptr && row->type == type && progress.ClearCount > 0;
            }));
    };
    const Shared::CUserRecordInfo before = turn.player.profile.UserRecordInfo.value_or(Shared::CUserRecordInfo());
    Shared::CUserRecordInfo best = before;
    best.MaxMainStage = cleared(MainStage);
    best.MaxHardStage = cleared(HardStage);
    // The remaining records come from single battles and can only rise, hence the maximum with the
    // old value.
    best.MaxCombo = std::max(best.MaxCombo, request.MaxHitCount);
    if (stage.type == GoldRush)
        best.MaxGoldPunchKill = std::max(best.MaxGoldPunchKill, FindStage(turn.player, stage.ID)->AccumulateValue);
    if (stage.type == Defence)
        best.MaxDefenseWaveCount = std::max<std::int32_t>(best.MaxDefenseWaveCount, request.ClearWave);
    // Comparing the written messages covers all their fields at once. When nothing has changed,
    // the profile stays untouched and no notice goes out.
    if (engine::WriteMessage(best) == engine::WriteMessage(before))
        return;
    turn.player.profile.UserRecordInfo = best;
    turn.Notify(Answer::CNotifyUserProfileRecordInfo{.UserRecordInfo = best});
}

// Key, stage and result must all agree with the remembered finish. The same key with another
// result is no repeat and goes on to the usual checks.
bool IsRepeated(const Player& player, const Request::CFinishStageRequest& request)
{
    return player.lastFinish && request.StageUniqueKey == player.lastFinishToken &&
           request.StageID == player.lastFinish->StageID &&
           request.StagePlayResultState == player.lastFinish->StagePlayResultState;
}

// The tutorial is played on the first main stage, without an entry.
bool MayFinish(const Player& player, const Request::CFinishStageRequest& request, const DungeonTable& stage,
               const Shared::CStageInfo& progress)
{
    // A key that is given must match the current token. As RememberFinish and ReleaseStageTry
    // empty the token, a used or released key fails here.
    if (!request.StageUniqueKey.empty())
        return request.StageUniqueKey == player.stageToken;
    // The exception for the tutorial ends with the first victory on that stage, when the clear
    // count is no longer zero. Apart from it, a finish without a key passes only as a surrender.
    const bool isTutorial = stage.type == DungeonTable::DungeonType::MainStage && stage.groupLevel == 1 &&
                            stage.stepLevel == 1 && progress.ClearCount == 0;
    return isTutorial || request.StagePlayResultState == EStagePlayResultState::Surrender;
}

void RememberFinish(Player& player, const std::string& token, const Answer::CFinishStageResponse& answer)
{
    // A defeat or surrender without a key leaves the token and the remembered answer alone, so it
    // does not end a battle entered with a token. A tutorial victory is remembered under its empty
    // key; without that, its repeat would be refused, as the stage is then cleared.
    if (token.empty() && answer.StagePlayResultState != EStagePlayResultState::Victory)
        return;
    player.stageToken.clear();
    player.lastFinish = answer;
    player.lastFinishToken = token;
}

// The candies of the harvest trail, like the gold also of a lost battle. A battle has no more monsters than its row
// says, and none drops two.
Items GatheredOnTrail(const Turn& turn, const DungeonTable& stage, const Request::CFinishStageRequest& request)
{
    // The request's count is capped by the row: 50 candies reported in a stage with 30 monsters
    // yield 30.
    const std::int64_t candies = Stages::CountGathered(turn, request, ECurrencyType::HalloweenCandy);
    return turn.CurrencyItem(ECurrencyType::HalloweenCandy,
                             std::min<std::int64_t>(candies, stage.validationMonsterKillCount));
}

EErrorCode FinishStage(Turn& turn, const Request::CFinishStageRequest& request, Answer::CFinishStageResponse& answer)
{
    Player& player = turn.player;
    const auto* stage = turn.rows.Find<DungeonTable>(request.StageID);
    // Progress kept among the former stages takes precedence over the current list, so that such a
    // battle is booked on the entry set aside for it and not on a present one with the same ID.
    Shared::CStageInfo* former = FindIn(player.formerStages, &Shared::CStageInfo::StageID, request.StageID);
    Shared::CStageInfo* progress = former != nullptr ? former : FindStage(player, request.StageID);
    const EStagePlayResultState result = request.StagePlayResultState;
    // Must come before the other checks, because a finished battle has lost its token and
    // MayFinish would refuse it. The stored answer is used again with no new rewards or counts,
    // but its stage entry is refreshed, since stars may have been claimed in the meantime.
    if (IsRepeated(player, request)) {
        answer = *player.lastFinish;
        Stages::TellPresent(player, answer);
        return EErrorCode::SUCCESS;
    }
    if (stage == nullptr || progress == nullptr)
        return EErrorCode::STAGE_NOT_OPENED_STAGE;
    if (result == EStagePlayResultState::None || result > EStagePlayResultState::Surrender || request.PlayTimeSec < 0)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    if (!MayFinish(player, request, *stage, *progress))
        return EErrorCode::STAGE_NO_TRY_RECORD;

    // Set before the calls below that take the turn, so that all of them see the same value.
    turn.isOfFormerEvent = former != nullptr;
    const bool isVictory = result == EStagePlayResultState::Victory;
    // Has to be settled before the clear count is raised; the best time, the first-clear reward
    // and the counts all rely on it.
    const bool isFirstClear = isVictory && progress->ClearCount == 0;
    Items rewards;
    if (result != EStagePlayResultState::Surrender) { // whoever gives up hears of no counts
        ++progress->PlayCount;
        ++player.eternal.TotalPlayCnt;
        const int wavesWon = request.ClearWave - (isVictory ? 0 : 1); // not the one that was lost
        // The comparison is made in int because a defeat in wave 0 gives -1, which must lose
        // against the stored value and not wrap around. A defeat in wave 8 counts 7 waves, a
        // victory there 8.
        progress->ClearWave = static_cast<std::uint8_t>(std::max<int>(progress->ClearWave, wavesWon));
        answer.ClearGrade = GradeOf(*stage, request.PlayTimeSec, isVictory);
        progress->BestClearGrade = std::max(progress->BestClearGrade, answer.ClearGrade);
        // Gold and the extra items below are collected for defeats as well; the drawn stage
        // rewards further down need a victory.
        rewards = turn.CurrencyItem(ECurrencyType::Gold, request.ResultGold);
        if (stage->type == DungeonTable::DungeonType::EventStage)
            std::ranges::move(GatheredOnTrail(turn, *stage, request), std::back_inserter(rewards));
        if (EventDungeons::Includes(*stage))
            std::ranges::move(EventDungeons::Finish(turn, *stage, request, *progress), std::back_inserter(rewards));
        if (stage->type == DungeonTable::DungeonType::BossChallenge)
            std::ranges::move(Leagues::Finish(turn, request, answer), std::back_inserter(rewards));
    }
    const auto add = [&](std::int32_t rewardID) {
        std::ranges::move(turn.Draw(rewardID, 1, turn.random), std::back_inserter(rewards));
    };
    if (isVictory) {
        ++progress->ClearCount;
        ++player.eternal.TotalClearCount;
        // The first clear always sets the time, as there is no earlier clear to compare with.
        // Later a strictly shorter time is needed, so an equal one is not a new best.
        answer.IsBestTime = isFirstClear || request.PlayTimeSec < progress->BestClearSec;
        if (answer.IsBestTime)
            progress->BestClearSec = request.PlayTimeSec;
        add(stage->baseRewardID);
        // These rewards ask for a battle that lasted long enough. With entries at 60 and 120
        // seconds, a victory after 90 draws the first reward and passes 0 for the second.
        for (const DungeonTable::ClearRewardValue& reward : stage->clearRewardID)
            add(request.PlayTimeSec >= reward.Time ? reward.RewardID : 0);
        if (isFirstClear)
            add(stage->firstClearRewardID);
    }

    answer.StageID = request.StageID;
    answer.StagePlayResultState = result;
    answer.ClearWave = request.ClearWave;
    answer.PlayTimeSec = request.PlayTimeSec;
    answer.IsFirstClear = isFirstClear;
    answer.TotalPlayCnt = player.eternal.TotalPlayCnt;
    answer.TotalVictoryCnt = player.eternal.TotalClearCount;
    // Stars of these stages are mailed at once instead of waiting for RewardStars. This stands
    // before TellPresent, so that the answer can show the raised rewarded grade, and before
    // OpenFollowers, since progress may not survive an append to the stage list.
    if (former != nullptr || turn.IsOfSettledEvent(*stage))
        Mails::Send(turn, EPostType::EventDailyQuestReward, Stages::TakeStars(turn, *progress));
    Stages::TellPresent(player, answer);
    // A victory booked on former progress opens nothing in the current list.
    if (isVictory && former == nullptr)
        OpenFollowers(turn, *stage, answer);
    answer.RewardList = turn.Give(rewards);
    CountFinish(turn, *stage, request, isFirstClear);
    NoteRecords(turn, *stage, request);
    // Comes last so that the stored answer is complete, with rewards and next stage; a repeat gets
    // exactly what stands in it at this point.
    RememberFinish(player, request.StageUniqueKey, answer);
    return EErrorCode::SUCCESS;
}

// Of one stage, or of all main stages.
EErrorCode RewardStars(Turn& turn, const Request::CRewardStageStarMissionRequest& request,
                       Answer::CRewardStageStarMissionResponse& answer)
{
    answer.IsAll = request.IsAll;
    if (!request.IsAll && FindStage(turn.player, request.StageID) == nullptr)
        return EErrorCode::STAGE_NOT_OPENED_STAGE;
    Items rewards;
    Answer::CNotifyStageListInfo paid;
    for (Shared::CStageInfo& progress : turn.player.stages.StageList) {
        const auto* stage = turn.rows.Find<DungeonTable>(progress.StageID);
        // Stages whose earned stars are all paid are passed over, so each entry that reaches
        // TakeStars has at least one star to pay.
        if (stage == nullptr || progress.RewardedGrade >= progress.BestClearGrade)
            continue;
        // For a claim of all, the stage ID in the request plays no part and other kinds of stage
        // are skipped. Otherwise just the named stage passes, whatever its kind.
        if (request.IsAll ? stage->type != DungeonTable::DungeonType::MainStage : stage->ID != request.StageID)
            continue;
        std::ranges::move(Stages::TakeStars(turn, progress), std::back_inserter(rewards));
        // Copied after TakeStars, so that the notice carries the new rewarded grade.
        paid.StageList.push_back(progress);
    }
    // The test looks at the stages and not at the rewards, because a star may be taken without
    // yielding an item.
    if (paid.StageList.empty())
        return EErrorCode::STAGE_GET_ALL_STAR_MISSION_REWARD;
    turn.Notify(paid);
    answer.RewardList = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

EErrorCode Resurrect(Turn& turn, const Request::CResurrectRequest&, Answer::CResurrectResponse& answer)
{
    // Counts within one battle, as StartStage sets the number back to zero. The answer holds the
    // count with this resurrection included.
    answer.UseResurrectionCount = ++turn.player.resurrections;
    return EErrorCode::SUCCESS;
}

EErrorCode ReleaseStageTry(Turn& turn, const Request::CReleaseUserStageTryRecordRequest&,
                           Answer::CReleaseUserStageTryRecordResponse&)
{
    // From here on a finish with the old key is refused and CheckContinuable finds no record. The
    // remembered finish is kept, so a repeat of it is still answered.
    turn.player.stageToken.clear();
    return EErrorCode::SUCCESS;
}

EErrorCode CheckContinuable(Turn& turn, const Request::CCheckStageContinuableRequest& request,
                            Answer::CCheckStageContinuableResponse&)
{
    // The empty token is handled first, or a request with an empty token would match it and pass
    // for a battle that can go on.
    if (turn.player.stageToken.empty())
        return EErrorCode::STAGE_NO_TRY_RECORD;
    return request.UniqueToken == turn.player.stageToken ? EErrorCode::SUCCESS
                                                         : EErrorCode::STAGE_NOT_MATCHED_SAVE_RECORD;
}

EErrorCode ChargeStamina(Turn& turn, const Request::CChargeStaminaRequest& request,
                         Answer::CChargeStaminaResponse& answer)
{
    auto& stamina = turn.player.stamina;
    const DesignRows& rows = turn.rows;
    // The count belongs to the day of the last purchase and is reset lazily, at the first charge
    // on another day.
    if (!turn.IsToday(stamina.UseGemTime))
        stamina.UseGemCount = 0;

    std::int32_t gained = 0;
    if (request.IsAdView) {
        const EErrorCode code =
            turn.PayByAdvert(stamina.AdViewCount, stamina.AdViewTime,
                             {.mostPerDay = rows.Rule(EGlobalRuleID::STAMINA_BUY_ADVIEW_DAILY_COUNT),
                              .pause = rows.Rule(EGlobalRuleID::STAMINA_BUY_ADVIEW_INTERVAL),
                              .tooMany = EErrorCode::STAMINA_VIEW_ADS_COUNT_OVER,
                              .tooSoon = EErrorCode::STAMINA_VIEW_ADS_REMAIN_INTERVAL});
        if (code != EErrorCode::SUCCESS)
            return code;
        gained = rows.Rule(EGlobalRuleID::STAMINA_BUY_ADVIEW_GET);
    } else {
        // Limit and price are both checked before anything is taken, so a refused purchase costs
        // no gems and uses up none of the day's count.
        if (stamina.UseGemCount >= rows.Rule(EGlobalRuleID::STAMINA_BUY_DAILY_COUNT))
            return EErrorCode::STAMINA_PURCHASE_COUNT_OVER;
        const std::int32_t price = rows.Rule(EGlobalRuleID::STAMINA_BUY_GEM);
        if (turn.player.money.Gem < price)
            return EErrorCode::COMMON_NOT_ENOUGH_COST;
        turn.player.money.Gem -= price;
        ++stamina.UseGemCount;
        stamina.UseGemTime = turn.now;
        gained = rows.Rule(EGlobalRuleID::STAMINA_BUY_GET);
    }
    // Regeneration is brought up to date on the old amount before the charge is added, and before
    // the answer reads the time of the last charge.
    turn.RegenerateStamina();
    stamina.Stamina += gained;

    answer.Stamina = stamina.Stamina;
    answer.AdViewCount = stamina.AdViewCount;
    answer.AdViewTime = stamina.AdViewTime;
    answer.UseGemCount = stamina.UseGemCount;
    answer.UseGemTime = stamina.UseGemTime;
    answer.LastChargeTime = stamina.LastChargeTime;
    return EErrorCode::SUCCESS;
}

// Whole minutes since the last claim, held between 0 and the longest time in the rules. With a
// limit of 600, 700 minutes count as 600, and a start later than now counts as 0. The idle info
// must be present, as it is read without a check.
std::int64_t IdleMinutes(const Turn& turn)
{
    const engine::TimeSpan idle = turn.now - turn.player.idle.StageIdelInfo->AutoIdleStartTime;
    const std::int64_t longest = turn.rows.Rule(EGlobalRuleID::IDLE_REWARD_MAXTIME);
    // The inner maximum keeps the upper bound from falling below 0, for which std::clamp has no
    // defined result.
    return std::clamp<std::int64_t>(idle.Ticks() / engine::TimeSpan::TicksPerMinute, 0,
                                    std::max<std::int64_t>(longest, 0));
}

// What a claim would give now. Only whole steps count, as in the popup. The extra items are the same ones until they
// are claimed, however often they are asked for.
Items GrownIdleItems(const Turn& turn)
{
    const std::int64_t minutes = IdleMinutes(turn);
    // Rounds down to whole intervals: 47 minutes at an interval of 10 pay for 40. The lower bound
    // of 1 prevents a division by zero.
    const std::int64_t paid = minutes - minutes % std::max(turn.rows.Rule(EGlobalRuleID::IDLE_REWARD_INTERVAL), 1);
    const engine::DateTime start = turn.player.idle.StageIdelInfo->AutoIdleStartTime;
    Items items = paid > 0 ? turn.IdleItems(EIdleRewardType::BothBase, paid, start) : Items();
    const std::int64_t seconds = start.Ticks() / engine::TimeSpan::TicksPerSecond;
    // The dice are seeded from the start time, which changes with a claim and not with a look, so
    // asking again cannot roll for better items. The remainder plus one brings the seconds, far
    // too many for 32 bits, into the range from 1 to the largest int32.
    CorvexSDK::Well512 dice(static_cast<std::int32_t>(seconds % std::numeric_limits<std::int32_t>::max()) + 1);
    // The extra items are given the full minutes, not those rounded down to whole intervals.
    std::ranges::move(turn.ExtraIdleItems(minutes, dice), std::back_inserter(items));
    return items;
}

EErrorCode ReceiveAutoIdle(Turn& turn, const Request::CReceiveStageAutoIdleRequest&,
                           Answer::CReceiveStageAutoIdleResponse& answer)
{
    // Uses the same interval, with the same lower bound of 1, as GrownIdleItems, so a claim that
    // passes here covers at least one whole step.
    if (IdleMinutes(turn) < std::max(turn.rows.Rule(EGlobalRuleID::IDLE_REWARD_INTERVAL), 1))
        return EErrorCode::STAGEIDLE_NOT_SPEND_MIN_INTERVAL_NOT_PASSED;
    // The items must be worked out before the start time moves to now; afterwards no minutes would
    // be left and the dice would have another seed.
    const Items items = GrownIdleItems(turn);
    turn.player.idle.StageIdelInfo->AutoIdleStartTime = turn.now;
    answer.StageIdelInfo = turn.player.idle.StageIdelInfo;
    answer.RewardList = turn.Give(items);
    turn.Count(EConditionType::StageIdleReward);
    return EErrorCode::SUCCESS;
}

// The first one is free.
EErrorCode ReceiveFastIdle(Turn& turn, const Request::CReceiveStageFastIdleRequest& request,
                           Answer::CReceiveStageFastIdleResponse& answer)
{
    // All changes are made on a copy that is stored after the last check, so a refusal on the way
    // leaves the player's idle info as it was.
    Shared::CStageIdelInfo idle = *turn.player.idle.StageIdelInfo;
    const DesignRows& rows = turn.rows;
    if (!turn.IsToday(idle.UseStaminaTime))
        idle.UseStaminaCount = 0;

    if (request.IsAdView) {
        const EErrorCode code = turn.PayByAdvert(idle.AdViewCount, idle.AdViewTime,
                                                 {.mostPerDay = rows.Rule(EGlobalRuleID::FASTIDLE_ADVIEW_DAILY_COUNT),
                                                  .pause = rows.Rule(EGlobalRuleID::FASTIDLE_ADVIEW_INTERVAL),
                                                  .tooMany = EErrorCode::STAGEIDLE_USED_AD_VIEW_MAX_COUNT,
                                                  .tooSoon = EErrorCode::STAGEIDLE_REMAIN_AD_VIEW_COOLTIME});
        if (code != EErrorCode::SUCCESS)
            return code;
    } else if (!idle.IsUsedFree) {
        // The free claim is used before stamina is asked for and does not count towards the daily
        // limit. A claim by advert leaves it unspent.
        idle.IsUsedFree = true;
    } else {
        // The player's benefit widens the daily limit: a rule of 3 and a benefit of 1 allow four
        // paid claims, and the fifth is refused. The count rises after the payment has succeeded.
        if (idle.UseStaminaCount >=
            rows.Rule(EGlobalRuleID::FASTIDLE_DAILY_COUNT) + turn.BenefitOf(EEntryBuffType::AddFastIdleDailyCount))
            return EErrorCode::STAGEIDLE_USED_USE_STAMINA_MAX_COUNT;
        const EErrorCode code = turn.Pay(rows.Rule(EGlobalRuleID::FASTIDLE_CONSUME_ID));
        if (code != EErrorCode::SUCCESS)
            return code;
        ++idle.UseStaminaCount;
        idle.UseStaminaTime = turn.now;
    }
    turn.player.idle.StageIdelInfo = idle;
    answer.StageIdelInfo = idle;
    // Pays for a fixed span from the rules, not for time that has passed. The start time of the
    // ordinary idle reward is not moved, so that reward keeps growing.
    answer.RewardList =
        turn.Give(turn.IdleItems(EIdleRewardType::Rapid, rows.Rule(EGlobalRuleID::FASTIDLE_REWARD_MAXTIME)));
    turn.Count(EConditionType::StageIdleReward);
    return EErrorCode::SUCCESS;
}

EErrorCode RefreshAutoIdle(Turn& turn, const Request::CRefreshStageAutoIdleRequest& request,
                           Answer::CRefreshStageAutoIdleResponse& answer)
{
    answer.IsOpen = request.IsOpen;
    // A look without a claim: nothing is given and the start time stays. The list comes from the
    // same function that ReceiveAutoIdle pays by, so both agree at the same moment.
    answer.RewardList = GrownIdleItems(turn);
    return EErrorCode::SUCCESS;
}

}

// Raises the rewarded grade star by star up to the best grade and draws the reward of each. From
// grade 1 to a best of 3 it takes entries 2 and 3; a second call finds nothing left. The items are
// only returned, so the caller must give or mail them, or they are lost.
Items Stages::TakeStars(Turn& turn, Shared::CStageInfo& progress)
{
    Items rewards;
    const auto* stage = turn.rows.Find<DungeonTable>(progress.StageID);
    while (stage != nullptr && progress.RewardedGrade < progress.BestClearGrade) {
        const std::size_t star = ++progress.RewardedGrade;
        // A star without an entry in the row yields no item but is still marked as rewarded and
        // counted, so the loop comes to its end.
        if (star < stage->starMissionCondition.size())
            std::ranges::move(turn.Draw(stage->starMissionCondition[star].RewardID, 1, turn.random),
                              std::back_inserter(rewards));
        turn.Count(EConditionType::StageStarReward, stage->ID);
    }
    return rewards;
}

// Reads the current list even when the battle was booked on former progress. A stage missing there
// is shown as a fresh entry with nothing but its ID, so answer.StageID must be set beforehand.
void Stages::TellPresent(const Player& player, Answer::CFinishStageResponse& answer)
{
    const auto& stages = player.stages.StageList;
    const auto present = std::ranges::find(stages, answer.StageID, &Shared::CStageInfo::StageID);
    answer.PlayStageInfo = present != stages.end() ? *present : Shared::CStageInfo{.StageID = answer.StageID};
}

// Follows each reported item through its row to a currency and adds up those of the wanted type.
// Items without a row or currency are skipped, and negative quantities count as zero. The sum has
// no upper limit here; GatheredOnTrail sets its own.
std::int64_t Stages::CountGathered(const Turn& turn, const Request::CFinishStageRequest& result, ECurrencyType currency)
{
    std::int64_t count = 0;
    for (const Shared::CInGameItemInfo& item : result.InGameItemInfoList) {
        const auto* drop = turn.rows.Find<InGameItemTable>(item.ItemTableID);
        const auto* row = drop != nullptr ? turn.rows.Find<CurrencyTable>(drop->currencyID) : nullptr;
        if (row != nullptr && row->type == currency)
            count += std::max(item.Quantity, 0);
    }
    return count;
}

std::span<const Operation> StageOperations()
{
    // Static, because the returned span only points to the table and must outlive this call. A new
    // handler needs an entry here, and continuing a stage is agreed to without a handler of its
    // own.
    static constexpr Operation operations[] = {
        On<&StartStage>({GS2CPacket::NotifyStaminaInfo}),
        On<&FinishStage>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyExpInfo}),
        On<&RewardStars>(),
        On<&Resurrect>(),
        WithoutNews(On<&ReleaseStageTry>()),
        On<&CheckContinuable>(),
        WithoutNews(Agree<Request::CContinueStageRequest, Answer::CContinueStageResponse>()),
        On<&ChargeStamina>({GS2CPacket::NotifyMoneyInfo}),
        On<&ReceiveAutoIdle>({GS2CPacket::NotifyMoneyInfo}),
        On<&ReceiveFastIdle>({GS2CPacket::NotifyMoneyInfo}),
        On<&RefreshAutoIdle>(),
    };
    return operations;
}

}
