#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutRect.h"

#include <map>
#include <string>

namespace Tarnwick::UI {

// Makes rectangles of its screen known to the tutorial, under the keys that the steps name.
class CellExtraInfoRegistration : public engine::Component
{
public:
    struct RegistInfo
    {
        engine::Ref<engine::LayoutRect> HighlightRectTransform;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(CellExtraInfoRegistration);

    void OnStart() override;

    std::map<std::string, RegistInfo> m_registInfoDict;
};
ENGINE_RECORD(CellExtraInfoRegistration);
ENGINE_RECORD(CellExtraInfoRegistration::RegistInfo);

}
