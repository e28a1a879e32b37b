/*
 * A control with two kinds of listeners: the calls described in its record and those that code
 * adds through Clicked().
 */
#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <vector>

namespace engine {

class Button : public Control
{
public:
    Event<>& Clicked() { return m_clicked; }

protected:
    void OnClicked() override;

private:
    ENGINE_DESCRIBES_PRIVATE(Button);

    std::vector<OperationCall> m_onClick;
    Event<> m_clicked;
};
ENGINE_RECORD(Button);

}
