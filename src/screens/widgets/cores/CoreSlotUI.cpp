#include "screens/widgets/cores/CoreSlotUI.h"

#include "gamedesign/tables/CoreTable.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreSlotUI, "Tarnwick.UI.CoreSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(clickSound, iconImg, dimedImg, slotAnim, unlockAnim0, unlockAnim1, selectBtn);
}

ENGINE_DESCRIBE(CoreEvolveSlotUI, "Tarnwick.UI.CoreEvolveSlotUI")
{
    record.Base<engine::Component>();
}

void CoreSlotUI::OnCreated()
{
    selectBtn->Clicked().Add(this, &CoreSlotUI::OnSelect);
}

void CoreSlotUI::Init(const CoreTable& row, bool isUnlock)
{
    coreTable = &row;
    SetIcon(iconImg, AtlasTarget::Core, row.icon);
    SetUnlocking(false);
    SetShown(dimedImg, !isUnlock);
}

void CoreSlotUI::PlayUnlock()
{
    SetShown(dimedImg, true);
    SetUnlocking(true);
}

void CoreSlotUI::SetUnlocking(bool isPlaying)
{
    for (const engine::Ref<engine::Animator>& animator : {unlockAnim0, unlockAnim1}) {
        // A disabled animator leaves its last pose, in which the lock has faded.
        if (!isPlaying && animator->IsEnabled() && !animator->States().empty())
            animator->Sample(animator->States().front().clip, 0);
        animator->SetEnabled(isPlaying);
    }
}

void CoreSlotUI::OnSelect()
{
    if (coreTable == nullptr || (IsSameCore && IsSameCore(coreTable->ID)))
        return;
    if (ISoundHandler* sound = ManagerHandler::Sound())
        sound->PlayUISound(clickSound, 0);
    CallIfSet(onSelect, coreTable->ID, false);
}

}
