/*
 * Sets the look of a button and its parts; NonCondition reaches the picture and text unchanged,
 * but the button as Disable.
 */
#include "features/stage/idle/IdleButton.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(IdleButton, "Tarnwick.UI.IdleButton")
{
    ENGINE_MEMBERS(btn, img, text);
}

void IdleButton::SetMode(EUIDisplayState mode) const
{
    btn->SetMode(mode == EUIDisplayState::NonCondition ? EUIDisplayState::Disable : mode);
    img->SetMode(mode);
    text->SetMode(mode);
}

}
