/*
 * Opens the lobby's home screen and keeps it up to date. InitOpenState installs the refresh
 * callbacks in the model, draws the stage panel and the activity buttons, and opens the hero and
 * the side menu as embedded views with models of their own. Later changes arrive through those
 * callbacks and are passed on to the side menu by CallSideMenu, which does nothing while
 * m_sideModel is null. A separate routine polls the season table and swaps the background.
 */
#include "lobby/home/stage/LobbyStageUI.h"

#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/text/Format.h"
#include "engine/ui/Slider.h"
#include "gamedesign/tables/MainLobbyResourceTable.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "lobby/home/side/LobbySideUI.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/small/RedDotUI.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LobbyStageUI::ActivityButton, "Tarnwick.UI.LobbyStageUI+ActivityButton")
{
    ENGINE_MEMBERS(go, button, icon, redDot, goExperienceGuide, goLock);
}

ENGINE_DESCRIBE(LobbyStageUI::CharacterChangeButton, "Tarnwick.UI.LobbyStageUI+CharacterChangeButton")
{
    ENGINE_MEMBERS(root, btnCharacter, redDotUI);
}

ENGINE_DESCRIBE(LobbyStageUI, "Tarnwick.UI.LobbyStageUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textStageName, m_textStageStep, m_btnFocusDungeon, m_imgStageBg, m_imgStageActor, m_goStageLock,
                   m_goStartLock, m_imgStageLock, m_imgStartLock, m_lockAnim, m_textLock);
    ENGINE_MEMBERS(m_sliderWave, m_textWave, m_goBestRecord, m_textBestRecord, m_btnStart, m_imgStart, m_textStart,
                   m_textLocking, m_imgCost, m_textCost, m_goStageExperienceGuide);
    ENGINE_MEMBERS(m_btnStageIdle, m_btnHardMode, m_btnEventDungeon, m_btnBossChallenge, m_btnStageRewardTotal,
                   m_btnCharacterChange, m_actorProfileUI, m_lobbySideUI, m_objOriBG, m_listChangeBG, m_animator);
}

namespace {

// A seasonal background can thus appear or go about this many seconds late.
constexpr double BackgroundPollSeconds = 30;

bool HasEnded(const MainLobbyResourceTable* season)
{
    return DateTimeHelper::CheckTimeNow(season->endTime) != 0;
}

// The end is tested with HasEnded first, so a season that counts as ended cannot count as running
// too, whatever the range check says about the last moment.
bool IsRunning(const MainLobbyResourceTable* season)
{
    return !HasEnded(season) &&
           DateTimeHelper::CheckTimeInBetween(season->startTime, season->endTime, DateTimeHelper::Now()) == 0;
}

}

void LobbyStageUI::Bind()
{
    // The focus is read at the click and not when the handler is bound, so the button starts the
    // stage that is in focus by then.
    On(m_btnStart->Clicked(), [this] { m_model->TryEnterMainStage(m_focusDungeon.first, m_focusDungeon.second); });
    On(m_btnFocusDungeon->Clicked(), [this] { m_model->TrySelect(); });
    On(m_btnStageIdle.button->Clicked(), [this] {
        // A click on this button or on the star reward takes away its guide mark before the
        // request goes out; the mark has done its work once the player follows it.
        SetShown(m_btnStageIdle.goExperienceGuide, false);
        m_model->TryOpenLobbySideUI(ELobbySideUI::StageIdle);
    });
    On(m_btnStageRewardTotal.button->Clicked(), [this] {
        m_btnStageRewardTotal.SwitchExperienceGuide(false);
        m_model->TryOpenLobbySideUI(ELobbySideUI::StarReward);
    });
    On(m_btnHardMode.button->Clicked(), [this] { m_model->OpenHardModeSelectUI(); });
    On(m_btnEventDungeon.button->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::EventDungeonMode); });
    On(m_btnBossChallenge.button->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::BossChallengeMode); });
    On(m_btnCharacterChange.btnCharacter->Clicked(), [this] { m_model->TryEnterSubUI(LobbySubUI::CharacterSelect); });
}

// Brings the view to a neutral state: no waits, no side model and no guide marks. SetQuest only
// switches marks on, so marks from an earlier quest are cleared here.
void LobbyStageUI::InitClear()
{
    CancelWaits();
    m_sideModel = nullptr;
    for (const ActivityButton* activity : {&m_btnStageIdle, &m_btnHardMode, &m_btnEventDungeon, &m_btnBossChallenge})
        SetShown(activity->goExperienceGuide, false);
    SetShown(m_goStageExperienceGuide, false);
    m_btnStageRewardTotal.SwitchExperienceGuide(false);
    SetShown(m_btnCharacterChange.root, false);
}

void LobbyStageUI::InitOpenState()
{
    // The callbacks go in before OnOpen, so that a refresh requested from there finds them. The
    // focus is read after OnOpen and before OpenPanel, which draws the stage in focus.
    InstallRefreshes();
    m_model->OnOpen();
    m_focusDungeon = m_model->NowDungeonState.GetDungeonKey();
    OpenPanel();
    DrawActivityButtons();
    OpenActorAndSideMenu();
    // Needs the side model that OpenActorAndSideMenu has just stored; any earlier, the quest would
    // not reach the side menu.
    SetQuest();
    if (m_model->OnSideMenu)
        CallSideMenu(&LobbySideUIModel::OpenSideMenu);
    // The routine takes the token of this opening and hands it to each of its waits, so cancelling
    // the token reaches it between polls.
    StartRoutine([this] { return UpdateMainLobbyChange(OpeningToken()); });
    m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::BothOn);
    RegisterGuideCells();
}

// The cells of the event dungeons and the boss challenge stay registered.
void LobbyStageUI::ReleaseModel()
{
    for (const EContentsType contents : {EContentsType::StageIdle, EContentsType::Stage, EContentsType::HardMode})
        m_model->UnRegisterContentsCellGuide(contents);
    CancelWaits();
    m_actorProfileUI->Close();
    m_lobbySideUI->Close();
    m_sideModel = nullptr;
}

// Called both when the view is cleared and when its model is released, so a wait started for one
// opening does not act on the next.
void LobbyStageUI::CancelWaits()
{
    taskStageIdleNoti.Replace();
    taskCheckStaminaCharged.Replace();
}

void LobbyStageUI::InstallRefreshes()
{
    // All three callbacks redraw the whole screen. The ones below are narrower:
    // UpdateCallIdleState touches only the idle button, and UpdateUnlockState leaves the stage
    // panel alone.
    m_model->RefereshUI = m_model->UpdateCallStamina = m_model->OnFoldNotice = [this] { Refresh(); };
    m_model->UpdateCallIdleState = [this] { DrawIdleButton(); };
    m_model->UpdateDailyAttendanceRedDot = [this] { CallSideMenu(&LobbySideUIModel::UpdateDailyAttendanceRedDot); };
    m_model->UpdateQuestState = [this] { SetQuest(); };
    m_model->UpdateUnlockState = [this] {
        DrawActivityButtons();
        CallSideMenu(&LobbySideUIModel::RefreshButtonUI);
    };
}

// Opens both embedded views or neither. A missing model, or a figure model of another type, is
// logged, and m_sideModel stays null, so later calls to the side menu are skipped while the rest
// of the screen goes on working.
void LobbyStageUI::OpenActorAndSideMenu()
{
    const auto figure = std::dynamic_pointer_cast<ActorProfileUIModel>(m_model->ActorProfileUIModel);
    if (figure == nullptr || m_model->LobbySideUIModel == nullptr)
        return engine::Log::Error(engine::Format("{0} 형식이 올바르지 않습니다.",
                                                 figure == nullptr ? "ActorProfileUIModel" : "LobbySideUIModel"));
    // bind_front keeps its own copy of TryEnterSubUI; assigning a new function to the model later
    // would not change what a touch on the hero does.
    figure->OnShortTouch = std::bind_front(m_model->TryEnterSubUI, LobbySubUI::CharacterSelect);
    m_actorProfileUI->Open(figure);
    m_actorProfileUI->SetPlayerLobbyAppearState(false);
    m_lobbySideUI->Open(m_model->LobbySideUIModel);
    // Stored only after Open, so CallSideMenu cannot reach the side menu before it has been
    // opened.
    m_sideModel = m_model->LobbySideUIModel;
}

void LobbyStageUI::Refresh()
{
    RefreshPanel();
    DrawActivityButtons();
    CallSideMenu(&LobbySideUIModel::RefreshButtonUI);
}

// Takes a pointer to the model's field rather than the function itself, so the callback is looked
// up at the call, and one that is not installed is skipped.
void LobbyStageUI::CallSideMenu(std::function<void()> LobbySideUIModel::* action) const
{
    if (m_sideModel != nullptr)
        CallIfSet((*m_sideModel).*action);
}

// Guides

void LobbyStageUI::RegisterGuideCells() const
{
    // For activities the guide points at the icon; for the main stage it points at the start
    // button itself.
    const auto cellOf = [](const ActivityButton& activity) {
        return GuideCellAt(activity.icon->Object(), activity.goExperienceGuide);
    };
    const auto& registerCell = m_model->RegisterContentsCellGuide;
    registerCell(EContentsType::StageIdle, cellOf(m_btnStageIdle));
    registerCell(EContentsType::Stage, GuideCellAt(m_btnStart->Object(), m_goStageExperienceGuide));
    registerCell(EContentsType::HardMode, cellOf(m_btnHardMode));
    registerCell(EContentsType::EventDungeon, cellOf(m_btnEventDungeon));
    registerCell(EContentsType::BossChallenge, cellOf(m_btnBossChallenge));
}

void LobbyStageUI::SetQuest() const
{
    const UserEachQuestData& quest = m_model->FocusGuideQuest;
    // Only a quest still in progress gets a mark on this screen; the side menu is told of the
    // quest in any state.
    if (quest.state == EQuestEachState::proceeding)
        MarkWayToQuest(quest.questId);
    // The quest must be written before UpdateQuestState runs, as the side menu draws from its own
    // model.
    if (m_sideModel != nullptr)
        m_sideModel->FocusGuideQuest = quest;
    CallSideMenu(&LobbySideUIModel::UpdateQuestState);
}

void LobbyStageUI::MarkWayToQuest(std::int32_t questID) const
{
    const QuestTable* row = nullptr;
    if (!Design().TryFindGuideQuestTable(questID, row))
        return engine::Log::Error("퀘스트 테이블이 존재하지 않습니다.");
    switch (row->conditionType) {
    // These conditions all lead to the main stage, so a quest with MonsterKillCount, for example,
    // marks the start button.
    case EConditionType::MainStageFirstClear:
    case EConditionType::MonsterKillValue:
    case EConditionType::BossMonsterKillValue:
    case EConditionType::EliteMonsterKillValue:
    case EConditionType::MonsterKillCount:
    case EConditionType::BossMonsterKillCount:
    case EConditionType::EliteMonsterKillCount:
    case EConditionType::GotaChest:
        return SetShown(m_goStageExperienceGuide, true);
    case EConditionType::StageIdleReward:
        return SetShown(m_btnStageIdle.goExperienceGuide, true);
    case EConditionType::StageStarReward:
        return m_btnStageRewardTotal.SwitchExperienceGuide(true);
    // Other conditions have no button to mark here.
    default:
        return;
    }
}

// The seasonal background

// One that has ended stays while later seasons are still to come.
engine::Task<> LobbyStageUI::UpdateMainLobbyChange(engine::CancellationToken token) const
{
    std::vector<const MainLobbyResourceTable*> coming;
    // Seasons that are already over are dropped once, at the start; the table rows themselves are
    // only pointed to.
    std::ranges::remove_copy_if(MainLobbyResourceTable::FindAll(), std::back_inserter(coming), HasEnded);
    while (!coming.empty()) {
        // Takes the first match in table order, so when two seasons overlap, that one keeps the
        // screen until its end. Say A runs on days 1 to 10 and B on days 20 to 30: on day 5 A is
        // shown and leaves the list, from day 11 the loop waits here with A's background still up,
        // and on day 20 B replaces it.
        const auto running = std::ranges::find_if(coming, IsRunning);
        if (running == coming.end()) {
            co_await engine::Seconds(BackgroundPollSeconds, token);
            continue;
        }
        // The row is copied out first, because erase invalidates the iterator.
        const MainLobbyResourceTable* season = *running;
        coming.erase(running);
        ShowBackground(season->changeBackground);
        do
            co_await engine::Seconds(BackgroundPollSeconds, token);
        while (!HasEnded(season));
    }
    ShowBackground({});
}

void LobbyStageUI::ShowBackground(std::string_view name) const
{
    bool isSeasonal = false;
    // Goes through the whole list even after a match, since the other backgrounds have to be
    // hidden. An empty entry is tested before its name is read.
    for (const engine::Ref<engine::SceneObject>& background : m_listChangeBG) {
        const bool isNamed = background && background->Name() == name;
        SetShown(background, isNamed);
        isSeasonal |= isNamed;
    }
    // A name that matches no entry brings the default back, so a wrong name in the table does not
    // leave the screen without a background.
    SetShown(m_objOriBG, !isSeasonal);
}

}
