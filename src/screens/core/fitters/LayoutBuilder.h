#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/SizeFitter.h"

namespace Tarnwick::UI {

// Arranges the children of its object once and then switches the layout off, for what does not change after it is
// filled.
class LayoutBuilder : public engine::Component
{
public:
    void RebuildAndDisable();

private:
    void Switch(bool on);
    // No routine: a slot may be filled while it is hidden.
    static engine::Task<> SwitchOffNextFrame(engine::Ref<LayoutBuilder> builder, engine::CancellationToken token);

    engine::Ref<engine::LayoutGroup> m_group;
    engine::Ref<engine::SizeFitter> m_fitter; // may be missing
    engine::CancellationSource m_rebuild;
};
ENGINE_RECORD(LayoutBuilder);

}
