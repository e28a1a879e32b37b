/*
 * Closes the event stage info screen from either of two buttons. Both are bound to the model's
 * TryClose, which comes from ScreenModel, as EventStageInfoUIModel adds nothing of its own to that
 * base.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/events/stages/EventStageInfoUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

class EventStageInfoUI : public ScreenView<EventStageInfoUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventStageInfoUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &EventStageInfoUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &EventStageInfoUIModel::TryClose);
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
};
ENGINE_RECORD(EventStageInfoUI);

ENGINE_DESCRIBE(EventStageInfoUI, "Tarnwick.UI.EventStageInfoUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed);
}

}
