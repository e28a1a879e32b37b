/*
 * Turns one step of a tutorial into the state that the overlay draws from. RefreshUIModelByStep
 * clears what the former step left, finds the step's row in its group and lets SetValueByType
 * derive the flags and times from the row's kind. If the group or the row is not found, the
 * cleared state stays. Completion and closing are passed on to the battle mode.
 */
#include "battle/presentation/tutorial/TutorialUIModel.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "resources/ResourceHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

using EHighLightType = TutorialTable::EHighLightType;

// Above 0, so that SetValueByType turns the automatic advance on; an attack guide's row.value goes
// to its icon instead.
constexpr float AttackGuideStepSeconds = 0.1f;

TutorialStepFlags FlagsOf(EHighLightType kind)
{
    switch (kind) {
    case EHighLightType::HighLightGuide:
        return {.isUseDimd = true,
                .isUseHighlight = true,
                .isFullSizeNext = true,
                .isDescTapIcon = true,
                .CanDescriptionClick = true};
    case EHighLightType::HighLightSelect:
        return {.isUseDimd = true, .isUseHighlight = true, .isUseTouchGuide = true, .isCurrentStepNeedsClick = true};
    case EHighLightType::OnlySelect:
        return {.isUseTouchGuide = true, .isCurrentStepNeedsClick = true};
    case EHighLightType::OnlyGuide:
        return {.isDeactiveBoxCollision = true};
    case EHighLightType::TouchDrag:
        return {.isDeactiveBoxCollision = true, .isTouchDrag = true};
    case EHighLightType::AttackGuide:
        return {.useAttackGuideIcon = true};
    }
    // A kind that no case names switches nothing on.
    return {};
}

}

TutorialUIModel::TutorialUIModel(IInGameManager& battleMode, const TutorialStartingOrder& start,
                                 Network::IAdJustHandler* adjust)
    : manager(battleMode),
      AdjustHandler(adjust),
      currentTutorialGroupId(start.TutorialGroupId),
      currentTutorialStep(start.LatestTutorialStep),
      tutorialBinder(start.TutorialBinder)
{
}

void TutorialUIModel::RefreshUIModelByStep(std::int32_t groupId, std::int32_t step)
{
    ResetModelToDefault();
    CorvexSDK::RowList<TutorialTable> rows;
    if (!GameLogicHandler::Resource().TryFindTutorialGroupTable(groupId, rows))
        return;
    tutorialMaxStep = static_cast<std::int32_t>(rows.size());
    // The model counts steps from 0 and the table from 1: step 0 takes the row numbered 1. The
    // search goes by that number, not by the place in the list.
    const auto found = std::ranges::find(rows, step + 1, &TutorialTable::step);
    if (found == rows.end())
        return;
    row = **found;
    isUseDataPosition = true;
    cellExtraInfo = GameLogicHandler::SituationSignReceiver().GetCellExtraInfo(row.UIKey);
    SetValueByType();
}

void TutorialUIModel::ResetModelToDefault()
{
    // Assigns the flags' base alone; the group, the step, the binder and the installed callback
    // outlive a refresh.
    static_cast<TutorialStepFlags&>(*this) = {};
    row = {};
    tutorialMaxStep = 0;
    isUseDataPosition = isUseAutoNextTime = false;
    autoNextTime = touchDragTime = showAttackGuideTime = 0;
}

void TutorialUIModel::SetValueByType()
{
    static_cast<TutorialStepFlags&>(*this) = FlagsOf(row.highLightType);
    if (useAttackGuideIcon) {
        autoNextTime = AttackGuideStepSeconds;
        showAttackGuideTime = row.value;
    } else if (isTouchDrag || row.highLightType == EHighLightType::OnlyGuide) {
        autoNextTime = row.value;
    }
    // A row value of 0 leaves the advance off: an OnlyGuide row with 3 moves on after 3 seconds,
    // one with 0 does not do so by time.
    isUseAutoNextTime = autoNextTime > 0;
    touchDragTime = isTouchDrag ? row.touchDragTime : 0;
}

void TutorialUIModel::RequestTutorialComplete() const
{
    manager.TryRequestCompleteTutorial(currentTutorialGroupId, currentTutorialStep);
}

void TutorialUIModel::TryClose() const
{
    manager.OnClose(UIManager::EUIType::TutorialUI);
}

}
