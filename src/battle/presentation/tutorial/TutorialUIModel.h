#pragma once

#include "battle/presentation/tutorial/TutorialStartingOrder.h"
#include "gamedesign/tables/TutorialTable.h"
#include "screens/core/IUIModelBase.h"
#include "screens/popups/TooltipPopupOrder.h"

#include <functional>

namespace Tarnwick {
class IInGameManager;
namespace Network {
class IAdJustHandler;
}
}

namespace Tarnwick::UI {

// What the kind of a step switches on.
struct TutorialStepFlags
{
    bool isUseDimd = false;
    bool isUseHighlight = false;
    bool isFullSizeNext = false; // a tap anywhere completes it
    bool isUseTouchGuide = false;
    bool isDeactiveBoxCollision = false; // no box lies on the target
    bool isDescTapIcon = false;
    bool isCurrentStepNeedsClick = false; // completing it presses the target
    bool CanDescriptionClick = false;
    bool isTouchDrag = false;
    bool useAttackGuideIcon = false;
};

// The tutorial's overlay, from one of its steps on. It tells the battle mode of each completed step.
struct TutorialUIModel : IUIModelBase, TutorialStepFlags
{
    TutorialUIModel(IInGameManager& battleMode, const TutorialStartingOrder& start, Network::IAdJustHandler* adjust);

    // Loads the step. One without a row shows nothing and never completes.
    void RefreshUIModelByStep(std::int32_t groupId, std::int32_t step);
    void RequestTutorialComplete() const;
    void TryClose() const;

    IInGameManager& manager;
    Network::IAdJustHandler* AdjustHandler; // may be absent
    std::int32_t currentTutorialGroupId;
    std::int32_t currentTutorialStep; // from 0
    engine::Ref<TutorialBinder> tutorialBinder;
    std::function<void(std::int32_t groupId, std::int32_t step)> OnRecvTutorialCompleted; // installed by the view

    std::int32_t tutorialMaxStep = 0; // rows of the group
    TutorialTable row;                // empty when the step has none
    bool isUseDataPosition = false;   // it has one
    CellExtraInfo cellExtraInfo;      // of the row's target
    bool isUseAutoNextTime = false;
    float autoNextTime = 0;        // seconds
    float touchDragTime = 0;       // seconds
    float showAttackGuideTime = 0; // seconds

private:
    void ResetModelToDefault();
    void SetValueByType();
};

}
