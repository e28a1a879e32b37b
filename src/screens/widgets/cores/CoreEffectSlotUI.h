#pragma once

#include "engine/ui/Label.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/cores/CoreRows.h"

namespace Tarnwick::UI {

// One statistic with what all cores add to it.
class CoreEffectSlotUI : public engine::Component
{
public:
    engine::LayoutRect& View() const { return *m_rect; }
    void UpdateViews(const CoreEffectSlotDesc& desc);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreEffectSlotUI);

    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<engine::Label> m_textTypeName;
    engine::Ref<engine::Label> m_textValue;
};
ENGINE_RECORD(CoreEffectSlotUI);

class CoreEffectSlotUIList : public SlotGrid<CoreEffectSlotDesc, CoreEffectSlotUI>
{
    void SetUp(Widget& line) override { line.SetOff(); }
    void Show(Widget& line, const Entry& desc, std::int32_t) override { line.UpdateViews(desc); }
};
ENGINE_RECORD(CoreEffectSlotUIList);

}
