#include "screens/core/fitters/LayoutBuilder.h"

#include "engine/ui/Layout.h"
#include "screens/core/controls/HeldWidget.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LayoutBuilder, "Tarnwick.UI.LayoutBuilder")
{
    record.Base<engine::Component>();
}

void LayoutBuilder::RebuildAndDisable()
{
    Switch(true);
    engine::Layout::RebuildNow(m_group->GetRect());
    m_rebuild.Replace();
    SwitchOffNextFrame(this, m_rebuild.Token()).Forget();
}

engine::Task<> LayoutBuilder::SwitchOffNextFrame(engine::Ref<LayoutBuilder> builder, engine::CancellationToken token)
{
    co_await engine::NextFrame(token);
    // A hidden layout arranges nothing, so it stays on for when it is shown.
    if (builder && builder->Object().IsActiveInHierarchy())
        builder->Switch(false);
}

void LayoutBuilder::Switch(bool on)
{
    using CorvexSDK::Legacy::UI::HeldWidget;
    HeldWidget(*this, m_group)->SetEnabled(on);
    if (HeldWidget(*this, m_fitter))
        m_fitter->SetEnabled(on);
}

}
