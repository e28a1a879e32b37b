#include "screens/core/controls/TextHolder.h"

#include "engine/tween/Tweens.h"
#include "screens/core/SceneObjectExtension.h"
#include "screens/core/controls/DisplayLook.h"
#include "screens/core/controls/HeldWidget.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(TextHolder, "CorvexSDK.Legacy.UI.TextHolder")
{
    record.Base<StateHolder>();
    ENGINE_MEMBERS(m_normalColor, m_disableColor, m_lackColor, ModeType, m_text);
}

engine::Label& TextHolder::Text()
{
    return *HeldWidget(*this, m_text);
}

void TextHolder::SetText(std::string_view text)
{
    ::SceneObjectExtension::SafeText(HeldWidget(*this, m_text), text);
}

engine::Tween TextHolder::Apply(EUIDisplayState state, float duration)
{
    const engine::Color* color = LookOf(state, m_normalColor, m_disableColor, m_lackColor);
    if (color == nullptr)
        return {};
    Text().SetOverridesTagColors(state != EUIDisplayState::Normal);
    if (duration > 0)
        return engine::Tweens::Recolor(Text(), *color, duration).Start();
    Text().SetColor(*color);
    return {};
}

}
