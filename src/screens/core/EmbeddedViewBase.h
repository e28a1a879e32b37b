#pragma once

#include "engine/scene/Component.h"
#include "screens/core/IUIModelBase.h"

#include <memory>

namespace Tarnwick::UI {

// The base of a UIView that is no screen: the view in whose template it stands opens and closes it, and it follows that
// one's canvas when the screen changes its shape.
class EmbeddedViewBase : public engine::Component
{
public:
    virtual void Open(std::shared_ptr<IUIModelBase> model) = 0;
    virtual void Close() = 0;
};

}
