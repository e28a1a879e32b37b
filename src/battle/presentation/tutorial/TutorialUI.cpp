/*
 * Leads the player through the steps of a tutorial, one at a time, on an overlay above the battle.
 * BeginStep loads a step into the model and starts DelayUISetting, which waits for the delay and
 * the target, shows the step and only then lets taps count. A tap, a long enough drag or a timer
 * asks the model to complete the step; its answer arrives in OnRecvTutorialCompleted, which goes
 * on or closes. The waits of a step share one token, replaced whenever a step begins or the
 * overlay lets go of its model.
 */
#include "battle/presentation/tutorial/TutorialUI.h"

#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/core/UIPanel.h"
#include "battle/presentation/hud/MainUI.h"
#include "services/IAdJustHandler.h"

namespace Tarnwick::UI {

namespace {

constexpr std::int32_t PadStep = 0;
constexpr std::int32_t AutoPlayStep = 10;
constexpr float NoDashSeconds = 30;
constexpr double TapDelaySeconds = 0.5; // after the guide to tap has appeared
constexpr double NewTargetSeconds = 1;  // in which it is seen before the step points at it
constexpr float DraggedGuideAlpha = 0.3f;

// Null when the battle's HUD is not a MainUI, so callers have to check it before binding drags.
MainUI* BattleHud()
{
    return dynamic_cast<MainUI*>(&run_state::Hud());
}

bool PlaysByItself()
{
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    return player != nullptr && player->PlayerAI().IsAuto();
}

// A pause screen that closes above the step lets the battle go on.
engine::Task<> HoldBattle(engine::CancellationToken step)
{
    for (;; co_await engine::NextFrame(step)) {
        if (!GameLogicHandler::Logic().IsPause())
            GameLogicHandler::Logic().Pause(true);
    }
}

}

ENGINE_DESCRIBE(TutorialUI, "Tarnwick.UI.TutorialUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvasGroup, m_inputBlocker, m_baseFullSize, m_tutorialPosition, m_tutorialBox, m_buttonNext,
                   m_buttonFullSizeNext, m_buttonTouchDesc, m_buttonTouchDrag);
    ENGINE_MEMBERS(m_highLight, m_touchGuide, m_touchDrag, m_description, m_descImage, m_descTapIcon, m_descriptionText,
                   m_dimdArray, m_margin);
}

void TutorialUI::Bind()
{
    for (const auto& button : {m_buttonNext, m_buttonFullSizeNext, m_buttonTouchDesc, m_buttonTouchDrag}) {
        if (button)
            On(button->Clicked(), &TutorialUI::OnClickTutorialNext);
    }
}

void TutorialUI::InitOpenState()
{
    // The model calls back into this object, so the callback must not be used after the overlay is
    // gone.
    m_model->OnRecvTutorialCompleted = [this](std::int32_t, std::int32_t) { OnRecvTutorialCompleted(); };
    BeginStep();
}

void TutorialUI::ReleaseModel()
{
    CancelToken();
    // The overlay may close after the battle's description is gone, and the HUD must not be asked
    // for then.
    if (MainUI* hud = GameLogicHandler::Logic().HasLogicDesc() ? BattleHud() : nullptr)
        hud->UnBindTouchDragEvent();
}

void TutorialUI::ReleaseControls()
{
    run_state::Hud().SetSkillBlocker(false);
    run_state::Hud().LockVirtualPadPosition(false);
    if (MainUI* hud = BattleHud())
        hud->UnBindTouchDragEvent();
}

void TutorialUI::PressTarget(const engine::SceneObject& control)
{
    // It is enough that the step's button lies below the control in the scene. The press goes
    // through the same check as a tap, so it is ignored while the step still holds taps back.
    if (m_model != nullptr && m_currentButtonOnClicked && m_currentButtonOnClicked->Object().IsBelow(control))
        OnClickTutorialNext();
}

void TutorialUI::BeginStep()
{
    m_model->RefreshUIModelByStep(m_model->currentTutorialGroupId, m_model->currentTutorialStep);
    CancelToken();
    DelayUISetting(m_stepWaits.Token()).Forget();
}

// Clears what belongs to one step, so that neither an old wait, a half-finished drag nor the last
// target can complete the next one.
void TutorialUI::CancelToken()
{
    m_stepWaits.Replace();
    m_isControlDelaying = false;
    m_touchDragTimeCounter = 0;
    m_currentButtonOnClicked = {};
}

engine::Task<> TutorialUI::DelayUISetting(engine::CancellationToken step)
{
    // Taps are refused from here until StartControlDelay has run to its end, including the time in
    // which the step is still invisible.
    m_isControlDelaying = true;
    m_inputBlocker->SetActive(m_model->isUseHighlight);
    m_touchGuide->SetActive(false);
    m_descTapIcon->SetActive(false);
    HoldControls();
    SetGroupVisible(*m_canvasGroup, false);
    co_await engine::Seconds(m_model->row.openDelayTime, step);
    co_await AwaitTarget(step);

    // A step that teaches what the player already does is passed over before its event is sent or
    // anything is shown.
    const bool isKnown = m_model->currentTutorialStep == AutoPlayStep && PlaysByItself();
    if (isKnown || IsPowerTaken()) {
        TempTutorialFinish();
        // The call above has begun the next step or closed the overlay, and either replaces the
        // token this routine runs on, so it must do no more.
        co_return;
    }
    if (m_model->AdjustHandler != nullptr)
        m_model->AdjustHandler->SendTutorialCompleteEvent(m_model->currentTutorialStep);
    if (MainUI* hud = m_model->isTouchDrag ? BattleHud() : nullptr)
        hud->BindTouchDrag(std::bind_front(&TutorialUI::OnControllerTouchCallback, this));
    // Runs beside this routine and pauses again in any frame that finds the battle going, until
    // the step's token ends it.
    if (m_model->row.gamePauseUse)
        HoldBattle(step).Forget();
    ShowStep();
    FollowTarget(step).Forget();
    // The timer starts once the step is shown, so the opening delay and the wait for the target do
    // not use it up.
    if (m_model->isUseAutoNextTime)
        AutoNextStep(step).Forget();
    co_await StartControlDelay(step);
}

// A pod takes a moment to appear, and the first power may be one that has no button. Until then the player goes on.
engine::Task<> TutorialUI::AwaitTarget(engine::CancellationToken step)
{
    if (HasTarget())
        co_return;
    m_inputBlocker->SetActive(false);
    co_await engine::Until([this] { return HasTarget(); }, step);
    // Added only when the target had to be waited for; one that was there from the start is
    // pointed at without this second.
    if (m_model->isCurrentStepNeedsClick) // a pod would be gone by then
        co_await engine::Seconds(NewTargetSeconds, step);
    m_inputBlocker->SetActive(m_model->isUseHighlight);
}

void TutorialUI::HoldControls() const
{
    IMainUI& hud = run_state::Hud();
    hud.SetSkillBlocker(m_model->row.blockSkillSlot);
    // Done anew as each step begins, so the timer does not run on from the step before.
    if (const PlayerActor* player = GameLogicHandler::Logic().FindPlayer())
        player->PlayerAI().SetDisableTimer(0, NoDashSeconds, 0);
    // Step 0 locks the pad in place and step 1 frees it again; later steps leave it alone.
    if (m_model->currentTutorialStep == PadStep) {
        hud.SetAutoToggleAnim(true);
        hud.LockVirtualPadPosition(true);
    } else if (m_model->currentTutorialStep == PadStep + 1) {
        hud.LockVirtualPadPosition(false);
    }
}

engine::Task<> TutorialUI::AutoNextStep(engine::CancellationToken step)
{
    co_await engine::Seconds(m_model->autoNextTime, step);
    // Completing may close the overlay and release m_model, so a copy keeps the model alive during
    // the call.
    std::shared_ptr(m_model)->RequestTutorialComplete();
}

engine::Task<> TutorialUI::StartControlDelay(engine::CancellationToken step)
{
    co_await engine::Seconds(m_model->row.controlDelay, step);
    m_touchGuide->SetActive(m_model->isUseTouchGuide);
    m_descTapIcon->SetActive(m_model->isDescTapIcon);
    // With a controlDelay of 1 the guide appears after one second and taps count from 1.5 on, so a
    // tap made before the guide was seen does not skip the step.
    co_await engine::Seconds(TapDelaySeconds, step);
    m_isControlDelaying = false;
    m_inputBlocker->SetActive(false);
}

void TutorialUI::OnClickTutorialNext()
{
    if (!m_isControlDelaying)
        m_model->RequestTutorialComplete();
}

void TutorialUI::OnControllerTouchCallback(EDragCallbackType type)
{
    if (type == EDragCallbackType::OnDrag)
        TouchDrag();
    else
        m_touchDrag->SetColor({1, 1, 1, type == EDragCallbackType::OnDragPointDown ? DraggedGuideAlpha : 1});
}

void TutorialUI::TouchDrag()
{
    const std::shared_ptr<TutorialUIModel> model = m_model;
    // A time of 0 means that dragging does not complete the step.
    if (model == nullptr || model->touchDragTime == 0)
        return;
    // Time is added only by drag callbacks and kept between drags: with a limit of 2, drags of 1.5
    // and 0.6 make 2.1, and the next callback completes the step.
    if (m_touchDragTimeCounter > model->touchDragTime) {
        m_touchDragTimeCounter = 0;
        model->RequestTutorialComplete();
    } else {
        m_touchDragTimeCounter += ClockManager::FrameTime;
    }
}

void TutorialUI::OnRecvTutorialCompleted()
{
    // The press held back for the tutorial is passed on to the real button now. The field is
    // emptied first, so its handlers cannot raise it twice, and as they may close the overlay the
    // model is checked afterwards.
    if (const engine::Ref<engine::Button> target = std::exchange(m_currentButtonOnClicked, {}))
        target->Clicked().Raise();
    if (m_model == nullptr)
        return;
    // A dormant step does not lead straight to the next: it is reported, the receiver is set
    // dormant and the overlay closes.
    if (!m_model->row.isDormantStep) {
        TempTutorialFinish();
        return;
    }
    SituationSignReceiver& receiver = GameLogicHandler::SituationSignReceiver();
    receiver.TemporalTutoNext(m_model->currentTutorialGroupId, m_model->currentTutorialStep);
    receiver.SetDormanting(true);
    CloseTutorial();
}

void TutorialUI::TempTutorialFinish()
{
    if (m_model == nullptr)
        return;
    // Reported before the counter goes up, so the receiver is given the step that has ended.
    GameLogicHandler::SituationSignReceiver().TemporalTutoNext(m_model->currentTutorialGroupId,
                                                               m_model->currentTutorialStep);
    ++m_model->currentTutorialStep;
    CheckNextStep();
}

void TutorialUI::CheckNextStep()
{
    // The maximum is exclusive: with 11, step 10 is the last one shown. A battle already won or
    // lost ends the tutorial early.
    if (m_model->currentTutorialStep >= m_model->tutorialMaxStep || run_state::IsWonOrLost()) {
        CloseTutorial();
        return;
    }
    // Has to come before BeginStep, which loads the next row: the pause to lift is that of the
    // step just left.
    EndPause();
    BeginStep();
}

void TutorialUI::CloseTutorial()
{
    EndPause();
    GameLogicHandler::SituationSignReceiver().TemporalTutoComplete();
    // The copy keeps the model alive while closing makes the overlay let go of it.
    std::shared_ptr(m_model)->TryClose();
}

// A screen that has paused the battle meanwhile lets it go on when it closes.
void TutorialUI::EndPause() const
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    // The pause is lifted only if this step asked for one and neither a popup nor the pause screen
    // still needs it.
    if (m_model->row.gamePauseUse && !logic.isOpendPopup && !run_state::Hud().IsOpenPauseUI())
        logic.Pause(false);
}

}
