/*
 * Fills the stage result screen from its model and sends the player on to the part of the lobby
 * that fits. On opening, the shared base takes the rewards first, then outcome and figures are
 * written, then the layout is rebuilt and the animation for victory or defeat starts. The
 * animation matters beyond its looks, since an event in it fills the reward list. The exit buttons
 * all end in the model's Exit, which passes the choice to the battle mode.
 */
#include "battle/presentation/result/InGameResultUI.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/StageTexts.h"
#include "user/convert/StringConvert.h"

#include <optional>

namespace Tarnwick::UI {

namespace {

using DungeonType = DungeonTable::DungeonType;

constexpr std::string_view StepKey = "[UI_STAGE_STEP_TEXT]";
constexpr std::string_view EventStepKey = "[UI_EVENTSTAGE_STEP_TEXT]"; // 1-1 is a main stage

// Searches stages and events for a pair in which the stage has this group level and the event, of
// type EventStage, names that stage's ID as its value. The first match wins; without one the
// result is empty and the caller has to choose another exit.
std::optional<std::int32_t> EventGroupOf(std::int32_t groupLevel)
{
    for (const EventStageTable* stages : EventStageTable::FindAll()) {
        for (const EventTable* event : EventTable::FindAll()) {
            if (stages->groupLevel == groupLevel && event->eventType == EEventType::EventStage &&
                event->eventValue == stages->ID)
                return event->eventGroupID;
        }
    }
    return std::nullopt;
}

}

ENGINE_DESCRIBE(InGameResultUI, "Tarnwick.UI.InGameResultUI")
{
    record.Base<ResultUIBase>();
    ENGINE_MEMBERS(m_goParticle, m_goVictory, m_goDefeat, m_goGrade, m_gradeMarks, m_textStageName, m_textStep,
                   m_textClearTime, m_textKillCount, m_textMaxCombo, m_goBest);
    ENGINE_MEMBERS(m_goTipBox, m_btnExitToEquip, m_btnExitToCore, m_btnExitToCharacter, m_layoutBuilder);
}

void InGameResultUI::Bind()
{
    On(m_btnExit->Clicked(), &InGameResultUI::OnExit);
    On(m_btnDamageMeter->Clicked(), [this] { OpenDamageMeter(); });
    On(m_btnExitToEquip->Clicked(), [this] { m_model->Exit(LobbySubUI::Inven); });
    On(m_btnExitToCore->Clicked(), [this] { m_model->Exit(LobbySubUI::Core); });
    On(m_btnExitToCharacter->Clicked(), [this] { m_model->Exit(LobbySubUI::CharacterSelect); });
}

void InGameResultUI::InitOpenState()
{
    m_model->manager.CloseTooltipPopup();
    BeginResult(&m_model->manager, m_model->rewards);
    // Only a defeat pauses the battle here; a victory leaves the pause state as it was.
    if (!m_model->isVictory)
        GameLogicHandler::Logic().Pause(true);
    ShowOutcome();
    ShowFigures();
    // Has to follow both Show methods, because they switch objects on and off and change texts
    // that the layout is measured from.
    m_layoutBuilder->RebuildAndDisable();
    m_animator->Play(m_model->isVictory ? "UI_ANIM_InGameResultUI_Clear" : "UI_ANIM_InGameResultUI_Fail");
}

// A title sounds when it is shown, so none may be left for the next opening.
void InGameResultUI::ReleaseModel()
{
    m_goVictory->SetActive(false);
    m_goDefeat->SetActive(false);
    EndResult();
}

void InGameResultUI::ShowOutcome() const
{
    const bool isVictory = m_model->isVictory;
    m_goParticle->SetActive(isVictory);
    m_goVictory->SetActive(isVictory);
    m_goDefeat->SetActive(!isVictory);
    m_goGrade->SetActive(m_model->clearGrade > 0);
    // The counter is raised before the comparison, so marks count from 1: with a clearGrade of 2
    // and three marks, 1 and 2 are lit and 3 is not. A grade of 0 lights none, and the whole group
    // is hidden above.
    for (std::int32_t grade = 0; const auto& mark : m_gradeMarks)
        mark->SetActive(++grade <= m_model->clearGrade);

    bool hasTip = false;
    for (const auto& [button, contents] : {std::pair(m_btnExitToEquip, EContentsType::EquipEnhance),
                                           {m_btnExitToCore, EContentsType::Core},
                                           {m_btnExitToCharacter, EContentsType::Character}}) {
        // After a victory the check is not called at all. After a defeat it must have been set,
        // since calling an empty std::function throws.
        const bool isOffered = !isVictory && m_model->CheckContentsUnLock(contents);
        button->Object().SetActive(isOffered);
        hasTip |= isOffered;
    }
    // The box is shown if at least one of the three buttons is, so it does not stand there empty.
    m_goTipBox->SetActive(hasTip);
}

void InGameResultUI::ShowFigures() const
{
    const StageResult& result = *m_model;
    ITextHandler& texts = GameLogicHandler::Resource().Text();
    m_textStageName->SetText(texts.GetText(result.stageName));
    m_textStep->SetText(result.dungeonType == DungeonType::HardStage
                            ? HardStageText(StepKey, result.groupLevel, result.stepLevel)
                            : StageText(result.dungeonType == DungeonType::EventStage ? EventStepKey : StepKey,
                                        result.groupLevel, result.stepLevel));
    // Minutes are not split into hours: 125 seconds read 02:05, and 3725 read 62:05.
    m_textClearTime->SetText(engine::Format("{0:D2}:{1:D2}", result.clearTime / 60, result.clearTime % 60));
    m_textKillCount->SetText(StringConvert::BuildUnitNum(result.killCount));
    m_textMaxCombo->SetText(StringConvert::BuildUnitNum(result.maxComboCount));
    m_goBest->SetActive(result.isBest);
}

void InGameResultUI::OnExit() const
{
    const DungeonType type = m_model->dungeonType;
    // An event stage whose group is not found takes the else branch and leaves for Stage, as an
    // ordinary stage does.
    if (const auto event = type == DungeonType::EventStage ? EventGroupOf(m_model->groupLevel) : std::nullopt)
        m_model->Exit(LobbySubUI::Event, *event);
    else
        m_model->Exit(type == DungeonType::HardStage ? LobbySubUI::HardMode : LobbySubUI::Stage);
}

}
