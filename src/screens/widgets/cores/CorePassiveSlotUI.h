#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/cores/CoreModuleTooltip.h"
#include "screens/widgets/cores/CoreRows.h"

namespace Tarnwick::UI {

// The small icon of a module that a core's level gives, in a level's row or on a core's card. A tap opens its tooltip.
class CorePassiveSlotUI : public engine::Component
{
public:
    struct LockGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<engine::Label> m_textLevel;
    };

    TooltipMethod OnClickMethod; // may be empty

    void SetMethod(TooltipMethod method) { OnClickMethod = std::move(method); }
    // Without its lock.
    void UpdateView(const CoreLevelSlotInfo& info);
    // Locked until its level is reached, which the lock tells.
    void UpdateView(const CoreDetailInfo& info);
    void SetActiveLock(bool active);
    void SetActiveLevel(bool active);
    void SetSelect(bool selected);
    void OpenTooltip();

private:
    ENGINE_DESCRIBES_PRIVATE(CorePassiveSlotUI);

    void OnCreated() override;
    void Show(const CoreInfo& core, bool isLocked);

    LockGroup m_textLevel;
    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Image> m_selectImage;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btn;

    const ModuleTable* m_moduleTable = nullptr;
};
ENGINE_RECORD(CorePassiveSlotUI::LockGroup);
ENGINE_RECORD(CorePassiveSlotUI);

}
