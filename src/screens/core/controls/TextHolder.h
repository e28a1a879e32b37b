#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/StateHolder.h"

#include <string_view>

namespace CorvexSDK::Legacy::UI {

// The colour of a text for each display state. Only the normal text keeps the colours of its tags.
class TextHolder : public StateHolder
{
public:
    EUIDisplayState ModeType = EUIDisplayState::Normal; // the state last set

    engine::Color NormalColor() const { return m_normalColor; }
    engine::Color DisableColor() const { return m_disableColor; }
    engine::Color LackColor() const { return m_lackColor; }
    engine::Label& Text();
    // Nothing happens without a label.
    void SetText(std::string_view text);

private:
    ENGINE_DESCRIBES_PRIVATE(TextHolder);

    void KeepState(EUIDisplayState state) override { ModeType = state; }
    engine::Tween Apply(EUIDisplayState state, float duration) override;

    engine::Color m_normalColor = engine::Color::Clear();
    engine::Color m_disableColor = engine::Color::Clear();
    engine::Color m_lackColor = engine::Color::Clear();
    engine::Ref<engine::Label> m_text; // none: that of its object
};
ENGINE_RECORD(TextHolder);

}
