/*
 * Draws one hard stage as a card with its star rewards, and opens the stage's popup from its
 * button. InitResource must come before SetOn, which hands the actions to the reward slots.
 */
#include "features/stage/hard/HardModeSlotUI.h"

#include "features/stage/hard/HardModeStageInfoUIModel.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringKey.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeSlotUI, "Tarnwick.UI.HardModeSlotUI")
{
    record.Base<StageCardUI>();
    ENGINE_MEMBERS(m_rewardSlots);
}

void HardModeSlotUI::SetOn(const UserDungeonInfo& info)
{
    // Tested before the table is dereferenced for the texts.
    if (info.IsEmpty())
        return SetOff();
    ShowStage(info, HardStageText(StringKey::HardMode::Step, *info.table),
              StageText(StringKey::HardMode::Unlock_Condition, *info.table));
    HardModeRewardSlotUI::SetRewardSlot(m_rewardSlots, info, m_actions);
}

void HardModeSlotUI::OnStartStage()
{
    // Each tap makes a new popup model that shares the list's actions.
    CallIfSet(m_actions->OpenHardModeInfoUIAction, std::make_shared<HardModeStageInfoUIModel>(Stage(), m_actions));
}

}
