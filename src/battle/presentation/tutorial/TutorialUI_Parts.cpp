// What a step of the tutorial shows: box, description, guides and speech bubble.

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/presentation/core/UIPanel.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/tutorial/TutorialBinder.h"
#include "battle/presentation/tutorial/TutorialUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "battle/presentation/world/SpeechBubbleDesc.h"
#include "engine/render/Screen.h"
#include "engine/ui/Layout.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>
#include <limits>

namespace Tarnwick::UI {

namespace {

// The icon of the attack guide shows throughout this step; after it, whenever the player has kept walking.
constexpr std::int32_t AttackLessonStep = 2;
// For a row with this UIKey, HasTarget asks for monsters left instead of a button.
constexpr std::string_view KillCountKey = "KillCount";

// The middle of the target in the space in which the part is placed.
engine::Vector3 MiddleFor(const engine::Transform& part, const engine::LayoutRect& target, engine::Vector2 offset)
{
    // Measured in the parent's space, because SetLocalPosition counts from the parent; the offset
    // is therefore in the parent's units too.
    const engine::Vector2 middle = target.BoundsIn(*part.Parent()).Center() + offset;
    return {middle.x, middle.y, 0};
}

bool IsOfPod(const TutorialTable& row)
{
    // The actor type counts only together with a text: a row without a speech bubble is not of a
    // pod, whatever type it names.
    return !row.speechBubble.empty() && row.speechBubbleActorType == TutorialTable::ESpeechBubbleActorType::PowerUpPod;
}

// Between two waves the count has only a tick.
bool ShowsMonstersLeft()
{
    return std::ranges::any_of(run_state::HudModel().TotalKillCountPerStep, [](std::int16_t left) { return left > 0; });
}

// Null if none has a power to give.
Actor* FindNearestPod(const PlayerActor& player)
{
    Actor* nearest = nullptr;
    // Starting from the largest float lets the first living pod win at whatever distance. The
    // comparison is strict, so of two equally near pods the earlier in the list stays.
    float shortest = std::numeric_limits<float>::max();
    for (MonsterActor* monster : GameLogicHandler::Logic().ActiveMonsterList) {
        const float distance = (monster->MC().Position() - player.MC().Position()).Length();
        const bool isPod = monster->MonsterType() == MonsterActorTable::EMonsterType::Product;
        if (isPod && !monster->IsDead() && distance < shortest) {
            nearest = monster;
            shortest = distance;
        }
    }
    return nearest;
}

bool IsWalking()
{
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // Both are needed: a Move task without input, or input without the task, is no walking. Nor is
    // there any without a player.
    return player != nullptr && player->PlayerAI().CheckAITask("Move") && player->PlayerAI().HasInputDirection();
}

}

// Fills in the parts for the step that the model holds, so the model must be refreshed first. The
// group is made visible last, when everything has its place.
void TutorialUI::ShowStep()
{
    PlaceParts();
    // Set for each step, also to null, so that the former step's button is not kept.
    m_currentButtonOnClicked = TargetButton();
    SetToggleUI();
    ShowSpeechBubble();
    SetAttackGuide();
    SetGroupVisible(*m_canvasGroup, true);
}

// The window changes its size, and the pad goes back to its place when the thumb leaves it.
engine::Task<> TutorialUI::FollowTarget(engine::CancellationToken step)
{
    // A copy, so that this wait keeps to its own target when the model changes. If the target goes
    // away, place() gives an empty rectangle, which counts as one more change.
    const engine::Ref<engine::LayoutRect> target = m_model->cellExtraInfo.CellRect;
    // Measured in the parent of m_tutorialPosition, so that moving m_tutorialPosition itself does
    // not look like a move of the target.
    const auto place = [&] { return target ? target->BoundsIn(*m_tutorialPosition->Parent()) : engine::Rect(); };
    // The first rectangle is only remembered, since ShowStep has already placed the parts for it.
    // The loop has no exit of its own; the step's token ends the wait.
    for (engine::Rect shown = place();;) {
        co_await engine::Until([&] { return place() != shown; }, step);
        shown = place();
        PlaceParts();
    }
}

void TutorialUI::PlaceParts() const
{
    PlaceBox();
    ShowDescription();
    PlaceDragGuide();
}

engine::SceneObject* TutorialUI::BoundObject() const
{
    const engine::Ref<TutorialBinder>& binder = m_model->tutorialBinder;
    return binder ? binder->TryFindTutorialBindedObjectCanBeNull(m_model->currentTutorialGroupId,
                                                                 m_model->currentTutorialStep)
                  : nullptr;
}

engine::Button* TutorialUI::TargetButton() const
{
    // The binder is asked only if the step needs a click. A bound object that has no Button
    // component gives null as well.
    const engine::SceneObject* target = m_model->isCurrentStepNeedsClick ? BoundObject() : nullptr;
    return target != nullptr ? target->GetComponent<engine::Button>() : nullptr;
}

bool TutorialUI::HasTarget() const
{
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // A power already picked counts as there, since its pod may no longer be among the living
    // ones. Without a player a pod's row falls through to the checks below.
    if (IsOfPod(m_model->row) && player != nullptr)
        return IsPowerTaken() || FindNearestPod(*player) != nullptr;
    if (m_model->row.UIKey == KillCountKey)
        return ShowsMonstersLeft();
    const engine::Button* button = TargetButton();
    // With no button to press there is nothing to wait for; a button must be ready to take the
    // press.
    return button == nullptr || button->IsInteractable();
}

bool TutorialUI::IsPowerTaken() const
{
    // Asked for a pod's row only, so that a pick does not affect steps that speak of something
    // else.
    return IsOfPod(m_model->row) && GameLogicHandler::Logic().ModuleHandler().HasPickedInTutorial();
}

void TutorialUI::PlaceBox() const
{
    // Back to the anchor first, so that a step without a target does not inherit the former step's
    // place.
    m_tutorialPosition->SetAnchoredPosition({});
    m_tutorialBox->Object().SetActive(!m_model->isDeactiveBoxCollision);
    // The bound object decides only when the step has no row. A row whose target has no cell
    // leaves the box at the anchor with the size it had.
    if (!m_model->isUseDataPosition) {
        PlaceBoxOnBoundObject();
    } else if (const engine::LayoutRect* target = m_model->cellExtraInfo.CellRect.Get()) {
        m_tutorialPosition->SetLocalPosition(
            MiddleFor(*m_tutorialPosition, *target, m_model->row.highLightPositionOffset));
        m_tutorialBox->SetSize(target->Size() + m_model->row.highLightSizeOffset);
    }
}

void TutorialUI::PlaceBoxOnBoundObject() const
{
    const engine::SceneObject* object = BoundObject();
    const engine::LayoutRect* target = object != nullptr ? engine::LayoutRect::Of(*object) : nullptr;
    if (target == nullptr)
        return;
    const auto margin = static_cast<float>(m_margin);
    const engine::Vector3 scale = target->LocalScale();
    // The margin is added once to each side length, after scaling: a target of 100 by 40 at scale
    // 1.5 with a margin of 10 gives a box of 160 by 70.
    m_tutorialBox->SetSize({target->Size().x * scale.x + margin, target->Size().y * scale.y + margin});
    const engine::Vector2 full = m_baseFullSize->Size();
    // The target's place as a share of the screen's width, carried over to the base. On a base
    // 1000 wide, a share of 0.25 gives x = 500 - 250 = 250, and a share of 0.5 gives 0.
    const float share = target->Position().x / engine::Screen::Size().x;
    m_tutorialBox->SetAnchoredPosition({full.x / 2 - share * full.x, full.y});
}

void TutorialUI::ShowDescription() const
{
    const TutorialTable& row = m_model->row;
    // Image and button change together, and before the return below, so that a step without a
    // description does not keep the former step's setting.
    m_descImage->SetTakesTouches(m_model->CanDescriptionClick);
    m_buttonTouchDesc->SetEnabled(m_model->CanDescriptionClick);
    m_description->Object().SetActive(!row.description.empty());
    if (row.description.empty())
        return;
    m_descriptionText->SetText(Translated(row.description));
    // The height read below must be that of the new text, so the layout cannot wait for its usual
    // pass.
    engine::Layout::RebuildNow(*m_description);
    if (const engine::LayoutRect* target = m_model->cellExtraInfo.CellRect.Get()) {
        const float side = row.descAlignmentType == TutorialTable::EAlignmentType::Top ? 1.0f : -1.0f;
        // Half of both heights makes the edges meet. With a target 100 high, a description 60 high
        // and an offset of 5, Top gives 80 + 5 = 85 and the other side -80 + 5 = -75: the offset
        // is not mirrored.
        const float distance = side * (target->Size().y + m_description->Size().y) / 2 + row.descYPosOffset;
        // Only the height follows the target; x stays 0 in the parent, wherever the target lies.
        m_description->SetLocalPosition({0, MiddleFor(*m_description, *target, {0, distance}).y, 0});
    }
}

void TutorialUI::PlaceDragGuide() const
{
    m_touchDrag->Object().SetActive(m_model->isTouchDrag);
    const engine::LayoutRect* target = m_model->cellExtraInfo.CellRect.Get();
    engine::Transform& guide = m_touchDrag->GetTransform();
    // Without a cell the guide shows where it was last placed.
    if (m_model->isTouchDrag && target != nullptr)
        guide.SetLocalPosition(MiddleFor(guide, *target, m_model->row.highLightPositionOffset));
}

void TutorialUI::SetToggleUI() const
{
    for (const auto& dimming : m_dimdArray)
        dimming->SetActive(m_model->isUseDimd);
    // By the flags of the kinds, this is on for HighLightGuide, HighLightSelect and OnlySelect;
    // the full-size button below is on for HighLightGuide alone.
    m_buttonNext->Object().SetActive(m_model->isUseHighlight || m_model->isUseTouchGuide);
    m_highLight->SetActive(m_model->isUseHighlight);
    m_buttonFullSizeNext->Object().SetActive(m_model->isFullSizeNext);
}

void TutorialUI::ShowSpeechBubble() const
{
    const TutorialTable& row = m_model->row;
    PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    if (row.speechBubble.empty() || player == nullptr)
        return;
    // If no living pod is found, the bubble goes to the player instead.
    Actor* pod = IsOfPod(row) ? FindNearestPod(*player) : nullptr;
    GameLogicHandler::Logic().IEntityUI().SetSpeechBubbleUI({.message = row.speechBubble,
                                                             .target = pod != nullptr ? *pod : *player,
                                                             .offset = row.speechBubblePosOffset,
                                                             .padding = row.speechBubblePaddingOffset,
                                                             .Duration = row.speechBubbleTime});
}

void TutorialUI::SetAttackGuide()
{
    // Noted before the return, for steps of other kinds too: a watch that is already running waits
    // for this number to rise.
    m_attackGuideStep = m_model->currentTutorialStep;
    if (!m_model->useAttackGuideIcon)
        return;
    // Ends a watch begun earlier, so that two of them do not set the same icon.
    m_attackGuideCancelToken.Replace();
    WatchAttackGuide(*this, m_model->showAttackGuideTime, m_attackGuideCancelToken.Token()).Forget();
}

// No routine, for it outlasts the overlay's opening. The battle's end stops it.
engine::Task<> TutorialUI::WatchAttackGuide(engine::Ref<TutorialUI> overlay, float movingSeconds,
                                            engine::CancellationToken watch)
{
    // The first round waits for step 2 and shows the icon, the second waits for step 3 and hides
    // it. A later step satisfies both waits. Once the overlay is gone neither condition can come
    // true, and only the token ends the wait.
    for (const bool isLesson : {true, false}) {
        const std::int32_t step = isLesson ? AttackLessonStep : AttackLessonStep + 1;
        co_await engine::Until([&] { return overlay && overlay->m_attackGuideStep >= step; }, watch);
        run_state::Hud().ShowAttackGuideIcon(isLesson);
    }
    const auto stageTime = [] { return GameLogicHandler::Clock().LevelDesignClock()->ElapsedTime(); };
    // Each frame without walking moves the start forward, so only an unbroken walk counts. With
    // movingSeconds at 2, a walk begun at 10 shows the icon from 12 on, and a stop hides it and
    // starts the count afresh.
    for (auto walkingSince = stageTime();; co_await engine::NextFrame(watch)) {
        if (!IsWalking())
            walkingSince = stageTime();
        run_state::Hud().ShowAttackGuideIcon(IsWalking() && stageTime() - walkingSince >= movingSeconds);
    }
}

void TutorialUI::StopAttackGuide()
{
    // The watch is ended before the icon is hidden, since its loop sets the icon again each frame.
    m_attackGuideCancelToken.Replace();
    run_state::Hud().ShowAttackGuideIcon(false);
}

}
