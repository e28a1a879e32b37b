/*
 * Registers the component types of the reward screens with the engine, all from one function. A
 * new component of this kind needs its own entry there.
 */
#include "lobby/rewards/RewardViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/rewards/AccountLevelUpUI.h"
#include "lobby/rewards/ContentsUnlockUI.h"
#include "lobby/rewards/ItemExperienceGuideUI.h"
#include "lobby/rewards/ItemResultGridUI.h"
#include "lobby/rewards/OpenResultSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(MultipleOpenResultUI);

void RegisterRewardViews()
{
    engine::ComponentRegister::Add<AccountLevelUpUI>();
    // UICompTransporter has no screen of its own and is registered along with the unlock screen.
    engine::ComponentRegister::Add<ContentsUnlockUI, UICompTransporter>();
    engine::ComponentRegister::Add<ItemExperienceGuideUI>();
    engine::ComponentRegister::Add<ItemResultGridUI, ItemSlotUIPopupList>();
    engine::ComponentRegister::Add<MultipleOpenResultListUI, MultipleOpenResultUI, OpenResultSlotUI>();
}

}
