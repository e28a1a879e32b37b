#pragma once

#include "engine/assets/AssetField.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "screens/core/controls/OxImage.h"

namespace CorvexSDK::UI {

// Controls without display states and without sounds, for templates alone: no view refers to them.

class OxButton : public engine::Button
{
protected:
    void OnDisabled() override;

private:
    ENGINE_DESCRIBES_PRIVATE(OxButton);

    void OnCreated() override;
    void OnScale();

    bool m_useSound = true; // templates may give it, but this button has no clip
    bool m_useButtonScale = false;
    float m_clickAddScale = 0.1f;
    engine::Tween m_buttonScaleHandle;
};
ENGINE_RECORD(OxButton);

class OxImage : public Legacy::UI::OxImage
{
};
ENGINE_RECORD(OxImage);

class OxToggle : public engine::Toggle
{
private:
    ENGINE_DESCRIBES_PRIVATE(OxToggle);

    engine::AssetReference m_audioClip; // templates may give it, but it is not played
};
ENGINE_RECORD(OxToggle);

}
