/*
 * Works out from the design tables and the game clock where the league stands, and when that will
 * change. Now takes a snapshot that does not follow the clock, so a caller takes a new one once
 * NextChange has passed.
 */
#include "features/league/LeagueSchedule.h"

#include "engine/Log.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick {

using UI::ERoundState;

LeagueSchedule LeagueSchedule::Now()
{
    LeagueSchedule now;
    // Looked up first, so that it is also filled in when no season is running and the method
    // returns early.
    Design().TryFindBossChallengeNextSeasonRound(now.next);
    IUtilFunction::RowList<BossChallengeModeTable> season;
    if (!Design().TryFindBossChallengeNowSeason(season)) {
        now.state = ERoundState::EndToNextSeason;
        return now;
    }
    // The last row is taken as the season's last round, so the rows must be in the order of the
    // rounds.
    const BossChallengeModeTable& last = *season.back();
    now.seasonEnd = last.endTime;
    if (!Design().TryFindBossChallengeNowSeasonRound(now.round)) {
        now.state = ERoundState::EndToNextRound;
        // Only logged: the state stays EndToNextRound, and NextChange then gives the latest time.
        if (now.next == nullptr)
            engine::Log::Error("시즌이 종료되지 않았는데 다음 라운드가 존재하지 않습니다.");
    } else if (now.round->closeTime >= DateTimeHelper::Now()) {
        // The closing moment itself still counts as open.
        now.state = ERoundState::StartToClose;
    } else {
        // In a season of four rounds, a closed round 2 gives CloseToRoundEnd and a closed round 4
        // gives CloseToSeasonEnd.
        now.state = now.round->round == last.round ? ERoundState::CloseToSeasonEnd : ERoundState::CloseToRoundEnd;
    }
    return now;
}

// An open round changes at its closing time, a closed one at its end. Without a round it is the
// start of the next that counts, whether in this season or a later one.
engine::DateTime LeagueSchedule::NextChange() const
{
    if (round != nullptr)
        return state == ERoundState::StartToClose ? round->closeTime : round->endTime;
    return next != nullptr ? next->startTime : engine::DateTime::Largest();
}

}
