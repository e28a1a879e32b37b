#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <vector>

namespace engine {

// On or off; a click changes it.
class Toggle : public Control
{
public:
    bool IsOn() const { return m_isOn; }
    // Raises Changed when the value is another one.
    void SetOn(bool on);
    void SetOnQuietly(bool on);

    Event<bool>& Changed() { return m_changed; }

protected:
    void OnEnabled() override;
    void OnClicked() override { SetOn(!m_isOn); }

private:
    ENGINE_DESCRIBES_PRIVATE(Toggle);

    bool m_isOn = false;
    Ref<Graphic> m_mark; // seen while it is on
    std::vector<OperationCall> m_onChange;
    Event<bool> m_changed;
};
ENGINE_RECORD(Toggle);

}
