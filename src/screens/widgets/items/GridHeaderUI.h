#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

#include <string>

namespace Tarnwick::UI {

// The heading that a group of an inventory grid shows between two categories.
class GridHeaderUI : public engine::Component
{
public:
    void ShowHeader(std::string text);
    void CloseHeader();

private:
    ENGINE_DESCRIBES_PRIVATE(GridHeaderUI);

    engine::Ref<engine::LayoutRect> m_headerPanel;
    engine::Ref<engine::Label> m_headerText;
};
ENGINE_RECORD(GridHeaderUI);

}
