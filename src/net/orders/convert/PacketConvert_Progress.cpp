/*
 * Turns the server's lists about a player's progress, such as stages, quests, mail and battle
 * passes, into player data. Stages and quests first need a design table row, which decides the
 * type they are sorted by; an entry without a row is left out. The other lists go through MapOf,
 * which keys entries by one of their members and throws if two share a key. An empty list gives an
 * empty result.
 */
#include "engine/Log.h"
#include "net/orders/convert/KnownLevels.h"
#include "net/orders/convert/PacketConvert.h"
#include "net/orders/convert/PacketLists.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <string>

namespace Tarnwick::PacketConvert {

// The type comes from the design row, not from the packet. When info is empty or its StageID has
// no row, the pair holds MainStage and no data. MainStage is also a real type, so callers must
// test the optional before using the type.
std::pair<DungeonTable::DungeonType, std::optional<UserDungeonData>>
FromStageInfo(const std::optional<Shared::CStageInfo>& info)
{
    const DungeonTable* row = nullptr;
    if (!info || !Design().TryFindDungeon(info->StageID, row))
        return {DungeonTable::DungeonType::MainStage, std::nullopt};
    // Levels come from the row, counters from the packet. The best time arrives in seconds and is
    // scaled to ticks, so 90 becomes 90 * TicksPerSecond.
    return {row->type,
            UserDungeonData{.groupLv = row->groupLevel,
                            .stepLv = row->stepLevel,
                            .playCnt = info->PlayCount,
                            .clearCnt = info->ClearCount,
                            .clearGrade = info->BestClearGrade,
                            .rewardedGrade = info->RewardedGrade,
                            .bestPlayTime = engine::TimeSpan(info->BestClearSec * engine::TimeSpan::TicksPerSecond),
                            .nonClearWaveValue = info->ClearWave,
                            .recordValue = info->AccumulateValue}};
}

StageMaps FromStageInfoList(const std::vector<Shared::CStageInfo>& infos)
{
    using enum DungeonTable::DungeonType;
    // The position in Types is the index into StageMaps, so GoldRush stages land in stages[3]. The
    // assert below checks only the count: a changed order would still compile and fill the wrong
    // maps.
    constexpr std::array Types{MainStage, HardStage, EventStage, GoldRush, Defence, CandyDrop};
    static_assert(Types.size() == std::tuple_size_v<StageMaps>);

    StageMaps stages;
    for (const Shared::CStageInfo& info : infos) {
        const auto [type, stage] = FromStageInfo(info);
        const auto* const found = std::ranges::find(Types, type);
        // A stage without a row comes back as MainStage, which is in Types, so only the test of
        // stage keeps it out. A type outside Types gives end(), whose index would be 6, one past
        // the last map. AddNew throws if two stages share a key.
        if (stage && found != Types.end())
            AddNew(stages[found - Types.begin()], DungeonKey(stage->groupLv, stage->stepLv), *stage);
    }
    return stages;
}

UserAttendanceData FromAttendanceData(const Shared::CAttendanceInfo& info)
{
    return {.attendanceID = info.AttendanceID,
            .lastRewardTime = info.RewardedTime,
            .step = info.DaysCount,
            .state = static_cast<std::int32_t>(info.State)};
}

ByID<UserAttendanceData> FromAttendanceList(const std::vector<Shared::CAttendanceInfo>& infos)
{
    return MapOf(infos, &UserAttendanceData::attendanceID, FromAttendanceData);
}

QuestConvertResult FromQuestList(const std::vector<Shared::CQuestInfo>& infos)
{
    QuestConvertResult result;
    for (const Shared::CQuestInfo& info : infos) {
        const QuestTable* row = nullptr;
        // The row is found by quest and step together, so a known quest at a step without a row is
        // logged and skipped too. The rest of the list is still converted.
        if (!Design().TryFindQuestTable(info.QuestID, info.Step, row)) {
            engine::Log::Error("QuestTable...not find!!! : " + std::to_string(info.QuestID));
            continue;
        }
        const UserEachQuestData quest{.questId = info.QuestID,
                                      .focusStep = info.Step,
                                      .nowValue = info.Count,
                                      .state = EnumConvert::QuestState(info.State)};
        switch (row->questType) {
        case EQuestType::Daily:
            result.daily.push_back(quest);
            break;
        case EQuestType::Weekly:
            result.weekly.push_back(quest);
            break;
        case EQuestType::Achievement:
            result.achievement.push_back(quest);
            break;
        case EQuestType::GuildQuest:
            result.guild.push_back(quest);
            break;
        case EQuestType::ProfileQuest:
            result.profile.push_back(quest);
            break;
        case EQuestType::Guide:
            // There is a single guide slot, so a later guide quest in the list replaces an earlier
            // one.
            result.guide = quest;
            break;
        case EQuestType::EventQuest:
        case EQuestType::EventRelayQuest:
            // Both event types share one map, so a QuestID repeated within or across them makes
            // AddNew throw.
            AddNew(result.eventQuest, info.QuestID, quest);
            break;
        default: // the point tracks have notices of their own
            break;
        }
    }
    return result;
}

ByID<UserPointStepData> FromPointStepList(const std::vector<Shared::CPointSetpInfo>& infos)
{
    return MapOf(infos, &UserPointStepData::PointID, [](const Shared::CPointSetpInfo& info) {
        return UserPointStepData{.PointID = info.PointID,
                                 .NowValue = info.PointValue,
                                 .RewardedStep = info.RewardedStep,
                                 .UpdateTime = info.UpdateTime};
    });
}

engine::OrderedMap<std::int64_t, UserMailData> FromUserMailInfo(const std::vector<Shared::CPostInfo>& infos)
{
    // Mail without an expiry time gets the largest date, so EndTime can be compared with the
    // current time without a special case.
    return MapOf(infos, &UserMailData::PostUID, [](const Shared::CPostInfo& info) {
        return UserMailData{.PostUID = info.PostID,
                            .PostType = info.PostType,
                            .Title = info.Title,
                            .Message = info.Message,
                            .IsRead = info.IsRead,
                            .IsRewarded = info.IsRewarded,
                            .EndTime = info.ExpiredTime.value_or(engine::DateTime::Largest()),
                            .RewardInfo = FromNotifyItemInfo(info.RewardInfo)};
    });
}

ByID<UserCharacterData> FromCharacters(const std::vector<Shared::CCharacterInfo>& infos)
{
    return MapOf(infos, &UserCharacterData::CharacterID, [](const Shared::CCharacterInfo& info) {
        return UserCharacterData{.CharacterID = info.CharacterID,
                                 .Level = KnownCharacterLevel(info.CharacterID, info.Level)};
    });
}

ByID<UserBattlePassData> FromBattlePass(const std::vector<Shared::CBattlePassInfo>& infos)
{
    // The reward steps are copied whatever the two purchase flags say, so readers of the gold and
    // prism steps must look at the flags as well.
    return MapOf(infos, &UserBattlePassData::battlePassID, [](const Shared::CBattlePassInfo& info) {
        return UserBattlePassData{.battlePassID = info.PassID,
                                  .nowValue = info.TotalPoint,
                                  .rewardedStep = info.RewardedStep,
                                  .rewardedGoldStep = info.RewardedStepGold,
                                  .rewardedPrismStep = info.RewardedStepPrism,
                                  .lastAdViewTime = info.AdViewTime,
                                  .lastAdCount = info.AdViewCount,
                                  .activateGoldPass = info.IsBuyGoldPass,
                                  .activatePrismPass = info.IsBuyPrismPass,
                                  .bonusRewardedCount = info.BonusGetCount};
    });
}

}
