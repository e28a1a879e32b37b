#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "screens/core/UIBase.h"
#include "screens/widgets/items/ItemSlotUIPopupList.h"

#include <memory>
#include <vector>

namespace Tarnwick {
class IInGameManager;
struct IPureItemData;
}

namespace Tarnwick::UI {

// What both result screens have: the rewards, which an event of the opening animation lets in, and the damage meter.
class ResultUIBase : public UIBase
{
protected:
    using Rewards = std::vector<std::shared_ptr<IPureItemData>>;

    // Shows the list empty, closes the pause screen and holds the battle's popup flag. Without a manager, tapping a
    // reward does nothing.
    void BeginResult(IInGameManager* manager, Rewards rewards);
    void EndResult();
    void OpenDamageMeter();

    engine::Ref<engine::Animator> m_animator;
    engine::Ref<engine::Button> m_btnExit;
    engine::Ref<engine::Button> m_btnDamageMeter;

private:
    ENGINE_DESCRIBES_PRIVATE(ResultUIBase);

    void PlayAnimEvent();

    engine::Ref<ItemSlotUIPopupList> m_rewardList;

    Rewards m_rewards;
    engine::Ref<UIBase> m_damageMeter; // once it was opened from here
};
ENGINE_RECORD(ResultUIBase);

}
