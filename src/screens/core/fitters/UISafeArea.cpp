#include "screens/core/fitters/UISafeArea.h"

#include "engine/render/Screen.h"
#include "engine/ui/LayoutRect.h"

#include <algorithm>

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(UISafeArea, "CorvexSDK.Legacy.UI.UISafeArea")
{
    record.Base<Tarnwick::UI::SafeAreaFitter>();
}

ENGINE_DESCRIBE(UISafeArea_Scale, "CorvexSDK.Legacy.UI.UISafeArea_Scale")
{
    record.Base<UISafeArea>();
}

void UISafeArea::AdjustBorder(engine::LayoutRect& rect, const engine::Rect& safeArea)
{
    const float height = engine::Screen::Size().y;
    rect.SetAnchors({rect.AnchorMin().x, safeArea.y / height}, {rect.AnchorMax().x, safeArea.YMax() / height});
}

void UISafeArea_Scale::Fit(engine::LayoutRect& rect, const engine::Rect& safeArea)
{
    AdjustScale(rect, safeArea);
    AdjustBorder(rect, safeArea);
}

void UISafeArea_Scale::AdjustScale(engine::LayoutRect& rect, const engine::Rect& safeArea)
{
    const engine::Vector2 screen = engine::Screen::Size();
    if (screen.y * 9 < screen.x * 16)
        rect.SetLocalScale(engine::Vector3::One() * std::min(safeArea.width / screen.x, safeArea.height / screen.y));
}

}
