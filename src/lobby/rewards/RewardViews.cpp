#include "lobby/rewards/RewardViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/rewards/AccountLevelUpUI.h"
#include "lobby/rewards/ContentsUnlockUI.h"
#include "lobby/rewards/ItemExperienceGuideUI.h"
#include "lobby/rewards/ItemResultGridUI.h"

namespace Tarnwick::UI {

void RegisterRewardViews()
{
    engine::ComponentRegister::Add<AccountLevelUpUI>();
    engine::ComponentRegister::Add<ContentsUnlockUI, UICompTransporter>();
    engine::ComponentRegister::Add<ItemExperienceGuideUI>();
    engine::ComponentRegister::Add<ItemResultGridUI, ItemSlotUIPopupList>();
}

}
