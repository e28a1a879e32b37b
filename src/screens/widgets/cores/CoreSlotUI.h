#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

#include <functional>
#include <string>

struct CoreTable;

namespace Tarnwick::UI {

// One core on the ring of the core screen, which gives it its actions.
class CoreSlotUI : public engine::Component
{
public:
    const CoreTable* coreTable = nullptr;
    std::function<void(std::int32_t coreID, bool)> onSelect;
    std::function<bool(std::int32_t coreID)> IsSameCore; // whether it is the selected one already

    void Init(const CoreTable& row, bool isUnlock);
    // Its lock breaks open.
    void PlayUnlock();
    void OnSelect();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreSlotUI);

    void OnCreated() override;
    void SetUnlocking(bool isPlaying);

    std::string clickSound;
    engine::Ref<engine::Image> iconImg;
    engine::Ref<engine::Image> dimedImg;
    engine::Ref<engine::Animator> slotAnim; // plays by itself
    engine::Ref<engine::Animator> unlockAnim0;
    engine::Ref<engine::Animator> unlockAnim1;
    engine::Ref<engine::Button> selectBtn;
};
ENGINE_RECORD(CoreSlotUI);

// Only marks its object, for templates that name it.
class CoreEvolveSlotUI : public engine::Component
{
};
ENGINE_RECORD(CoreEvolveSlotUI);

}
