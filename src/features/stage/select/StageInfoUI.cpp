/*
 * Writes the stage's name and modifiers once at the opening, then keeps the start button in step
 * with the clock through a routine that runs each second. UpdatePeriod is the one place that sets
 * m_bossChallengeState; OnClickStart reads it to choose between entering the stage and a toast
 * that says why not. A guide pointer is laid on the start button until the local store holds this
 * step as done.
 */
#include "features/stage/select/StageInfoUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringKey.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageInfoUI, "Tarnwick.UI.StageInfoUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnStart, m_textStageName, m_textDebuff, m_textBuff);
}

namespace {

using enum StageInfoUI::EBossChallengeState;

// Progress is compared by the number of the step, so the order of the enum's values matters here.
constexpr EContentsType GuideStep = EContentsType::TouchBossChallengeBattlePopupStart;

std::string Line(std::string_view key)
{
    return "- " + Translated(key) + "\n";
}

// After the lines that are given. It ends at a module without a row.
std::string ModuleLines(std::span<const DungeonTable::Module> modules, std::string lines = {})
{
    for (const DungeonTable::Module& module : modules) {
        const ModuleTable* row = nullptr;
        if (!Design().TryFindModule(module.ID, module.Level, row)) {
            engine::Log::Error(engine::Format("{0}, {1}이 유효하지 않습니다.", module.ID, module.Level));
            return lines;
        }
        lines += Line(row->shortDescription);
    }
    // The fallback needs an empty text: without modules but with the line on revival given, that
    // line stands alone.
    return lines.empty() ? Line(StringKey::HardMode::Buff_Debuff_None) : lines;
}

// Empty for a state without one.
std::string_view RefusalOf(StageInfoUI::EBossChallengeState state)
{
    switch (state) {
    case CloseToEnd:
        return "[UI_BOSSCHALLANGE_ROUND_CLOSE_NOTI_TEXT]";
    case LastCloseToEnd:
        return "[UI_BOSSCHALLANGE_ROUND_LAST_CLOSE_TIME_TEXT]";
    case CloseToNextRound:
        return "[UI_BOSSCHALLANGE_ROUND_WAIT_NOTI_TEXT]";
    case CloseToNextSeason:
    case End:
        return "[UI_BOSSCHALLANGE_SEASON_WAIT_NOTI_TEXT]";
    // None and StartToClose end here, and OnClickStart shows no toast for an empty text.
    default:
        return {};
    }
}

}

void StageInfoUI::Bind()
{
    On(m_btnDimmed->Clicked(), &StageInfoUIModel::TryClose);
    On(m_btnClose->Clicked(), &StageInfoUIModel::TryClose);
    On(m_btnStart->Clicked(), &StageInfoUI::OnClickStart);
}

void StageInfoUI::InitOpenState()
{
    if (const DungeonTable* stage = m_model->dungeonInfo.table) {
        const std::string noRevival =
            stage->allResurrectionUse ? "" : Line("[UI_STAGE_BUFF_INFO_ALL_RESURRECTION_NOT_USE_TEXT]");
        m_textDebuff->SetText(ModuleLines(stage->playerModuleID, noRevival));
        m_textBuff->SetText(ModuleLines(stage->monsterModuleID));
        m_textStageName->SetText(Translated(stage->stageName));
    }
    // FollowPeriods updates before its first wait, so the button does not stand for a second in an
    // old mode. The loop has no end of its own and relies on the opening's token.
    StartRoutine([this] { return FollowPeriods(OpeningToken()); });
    if (IsGuideDue())
        m_model->RegisterContentsCellGuide(GuideStep, PointerCellAt(m_btnStart->Object()));
    else
        m_model->UnRegisterContentsCellGuide(GuideStep);
}

void StageInfoUI::ReleaseModel()
{
    m_model->UnRegisterContentsCellGuide(GuideStep);
}

engine::Task<> StageInfoUI::FollowPeriods(engine::CancellationToken token)
{
    for (;;) {
        UpdatePeriod();
        co_await engine::Seconds(1, token);
    }
}

void StageInfoUI::UpdatePeriod()
{
    const BossChallengeModeTable* period = nullptr;
    const bool isRunning = Design().TryFindBossChallengeNowSeasonRound(period);
    // The period is read only if one was found. A running period is closed from closeTime on, that
    // moment included; what remains of it is the settling of the round.
    const bool isOpen = isRunning && DateTimeHelper::Now() < period->closeTime;
    m_btnStart->SetMode(isOpen ? EUIDisplayState::Normal : EUIDisplayState::Disable);

    // With a season whose last row is round 4, a closed round 2 gives CloseToEnd and a closed
    // round 4 LastCloseToEnd. Between periods the next one decides: round 1 means that a new
    // season is awaited, round 3 only a new round.
    CorvexSDK::RowList<BossChallengeModeTable> season;
    if (isOpen)
        m_bossChallengeState = StartToClose;
    else if (isRunning && Design().TryFindBossChallengeNowSeason(season))
        m_bossChallengeState = period->round == season.back()->round ? LastCloseToEnd : CloseToEnd;
    else if (isRunning)
        engine::Log::Error("시즌 진행 중이 아닙니다.");
    else if (Design().TryFindBossChallengeNextSeasonRound(period))
        m_bossChallengeState = period->round == 1 ? CloseToNextSeason : CloseToNextRound;
    else
        m_bossChallengeState = EBossChallengeState::End;
}

bool StageInfoUI::IsGuideDue() const
{
    return m_model->GetBossChallengeGuideComplete() < static_cast<std::int32_t>(GuideStep);
}

void StageInfoUI::OnClickStart() const
{
    // Another kind of stage leaves the guide's progress untouched too.
    if (!m_model->IsBossChallenge())
        return;
    if (IsGuideDue()) // first, as entering may close the popup
        m_model->RegisterBossChallengeGuideComplete(static_cast<std::int32_t>(GuideStep));
    if (m_bossChallengeState == StartToClose)
        m_model->EnterDungeon();
    else if (const std::string_view refusal = RefusalOf(m_bossChallengeState); !refusal.empty())
        m_model->PopupToast(Translated(refusal));
}

}
