#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"

namespace CorvexSDK::Legacy::UI {

// The authored widget of a holder, or else the one on the holder's own object, which it then keeps. It reads as none
// when there is neither.
template <class Widget>
const engine::Ref<Widget>& HeldWidget(const engine::Component& holder, engine::Ref<Widget>& widget)
{
    if (!widget)
        widget = holder.GetComponent<Widget>();
    return widget;
}

}
