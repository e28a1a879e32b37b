#pragma once

#include "battle/presentation/tutorial/ITutorialUI.h"
#include "battle/presentation/tutorial/TutorialUIModel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutRect.h"
#include "engine/ui/OpacityGroup.h"
#include "screens/core/UIView.h"

#include <vector>

namespace Tarnwick::UI {

enum class EDragCallbackType : std::int32_t;

// Shows the steps of a tutorial over a battle, one after the other. The battle's sign receiver says when it opens; it
// closes itself after the last step or a dormant one. Its waits go on while the battle is paused.
class TutorialUI : public UIView<TutorialUIModel>, public ITutorialUI
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::TutorialUI; }

    void StopAttackGuide() override;
    void TempTutorialFinish() override;
    void ReleaseControls() override;
    void PressTarget(const engine::SceneObject& control) override;
    // The pad's touches, from a drag step on.
    void OnControllerTouchCallback(EDragCallbackType type);

private:
    ENGINE_DESCRIBES_PRIVATE(TutorialUI);

    // TutorialUI.cpp: the course of the steps.
    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;
    void BeginStep();
    void CancelToken();
    engine::Task<> DelayUISetting(engine::CancellationToken step);
    engine::Task<> AwaitTarget(engine::CancellationToken step);
    void HoldControls() const;
    engine::Task<> AutoNextStep(engine::CancellationToken step);
    engine::Task<> StartControlDelay(engine::CancellationToken step);
    void OnClickTutorialNext();
    void TouchDrag();
    void OnRecvTutorialCompleted();
    void CheckNextStep();
    void CloseTutorial();
    void EndPause() const;

    // TutorialUI_Parts.cpp: what a step shows.
    void ShowStep();
    engine::Task<> FollowTarget(engine::CancellationToken step);
    void PlaceParts() const;
    engine::SceneObject* BoundObject() const;
    // Null for a step that presses nothing.
    engine::Button* TargetButton() const;
    // What the step speaks of is there: a button to press, or a pod.
    bool HasTarget() const;
    // The step leads to a power that the player was quicker to take.
    bool IsPowerTaken() const;
    void PlaceBox() const;
    void PlaceBoxOnBoundObject() const;
    void ShowDescription() const;
    void PlaceDragGuide() const;
    void SetToggleUI() const;
    void ShowSpeechBubble() const;
    void SetAttackGuide();
    static engine::Task<> WatchAttackGuide(engine::Ref<TutorialUI> overlay, float movingSeconds,
                                           engine::CancellationToken watch);

    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    engine::Ref<engine::SceneObject> m_inputBlocker;
    engine::Ref<engine::LayoutRect> m_baseFullSize;
    engine::Ref<engine::LayoutRect> m_tutorialPosition;
    engine::Ref<engine::LayoutRect> m_tutorialBox;
    engine::Ref<engine::Button> m_buttonNext;
    engine::Ref<engine::Button> m_buttonFullSizeNext;
    engine::Ref<engine::Button> m_buttonTouchDesc;
    engine::Ref<engine::Button> m_buttonTouchDrag; // may be missing
    engine::Ref<engine::SceneObject> m_highLight;
    engine::Ref<engine::SceneObject> m_touchGuide;
    engine::Ref<engine::Image> m_touchDrag;
    engine::Ref<engine::LayoutRect> m_description;
    engine::Ref<engine::Image> m_descImage;
    engine::Ref<engine::SceneObject> m_descTapIcon;
    engine::Ref<engine::Label> m_descriptionText;
    std::vector<engine::Ref<engine::SceneObject>> m_dimdArray;
    std::int32_t m_margin = 0; // around a bound object

    engine::CancellationSource m_stepWaits;
    engine::CancellationSource m_attackGuideCancelToken;
    engine::Ref<engine::Button> m_currentButtonOnClicked; // the target, which completing the step presses
    bool m_isControlDelaying = false;
    float m_touchDragTimeCounter = 0;    // seconds: one battle step for each drag event
    std::int32_t m_attackGuideStep = -1; // the step that was shown last
};
ENGINE_RECORD(TutorialUI);

}
