#include "screens/core/controls/OxImage.h"

#include "screens/core/controls/HeldWidget.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxImage, "CorvexSDK.Legacy.UI.OxImage")
{
    record.Base<engine::Image>();
}

bool OxImage::Visible()
{
    return HeldWidget(*this, m_canvasGroupCache)->Alpha() > 0;
}

void OxImage::SetVisible(bool visible)
{
    HeldWidget(*this, m_canvasGroupCache)->SetAlpha(visible ? 1 : 0);
}

}
