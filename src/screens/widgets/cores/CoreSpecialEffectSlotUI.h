#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/LayoutOptions.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/cores/CorePassiveSlotUI.h"

#include <map>

namespace Tarnwick::UI {

// A core's card: its name and level, and an icon for each level that gives a module. Dim until the account is high
// enough.
class CoreSpecialEffectSlotUI : public engine::Component
{
public:
    TooltipMethod OnClickMethod; // for its modules; set it before UpdateViews

    void SetMethod(TooltipMethod method) { OnClickMethod = std::move(method); }
    void UpdateViews(const CoreSpecialEffectSlotDesc& desc);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreSpecialEffectSlotUI);

    void Init();
    void DestroyIcons();
    void MakeIcons(const CoreTable& core);

    engine::AssetField<engine::Template> m_passiveSlotTemplate;
    engine::Ref<engine::SceneObject> m_root; // the icons' parent
    engine::Ref<engine::LayoutOptions> m_layout;
    engine::Ref<engine::LayoutRect> m_gridRoot;
    engine::Ref<engine::SceneObject> m_dimed;
    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Label> m_textModule; // the core's name
    engine::Ref<engine::Label> m_textLevel;

    std::map<std::int32_t, engine::Ref<CorePassiveSlotUI>> m_passiveSlots; // by the core's level
    bool m_isInitialized = false;
};
ENGINE_RECORD(CoreSpecialEffectSlotUI);

// The cards, each as high as its modules need.
class CoreSpecialEffectSlotUIList : public SlotList<CoreSpecialEffectSlotDesc, CoreSpecialEffectSlotUI>
{
public:
    TooltipMethod OnClickMethod;

private:
    void SetUp(Widget& card) override { card.SetMethod(Relay(OnClickMethod)); }
    void Show(Widget& card, const Entry& desc, std::int32_t index) override;
};
ENGINE_RECORD(CoreSpecialEffectSlotUIList);

}
