#pragma once

#include "engine/Ref.h"

#include <string_view>
#include <vector>

namespace engine {
class Transform;
}

namespace Tarnwick::UI {

class ScreenIndicatorUI;

// Takes the markers of objects from their pool, and knows those that are out. EntityUI owns it.
class ScreenIndicatorUIManager
{
public:
    // Nothing while there is no main camera.
    void CreateIndicator(engine::Transform& targetTransform, std::string_view iconName, bool inactiveWhenScreenOut);
    void CleanUp();
    // Also of those to come.
    void SetVisible(bool isVisible);

private:
    void IndicatorOnOnDone(ScreenIndicatorUI& indicatorUI);

    std::vector<engine::Ref<ScreenIndicatorUI>> m_indicators;
    bool m_isVisible = true;
};

}
