#pragma once

namespace Tarnwick::UI {

// What a screen shows and whom it calls; made anew for every opening. Each view has a model class of its own.
struct IUIModelBase
{
    virtual ~IUIModelBase() = default;
};

}
