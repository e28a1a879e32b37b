#pragma once

#include "screens/core/UIView.h"

namespace Tarnwick::UI {

// The view of a ScreenModel, or of another model that names its Screen. One .cpp holds it, after the model's Read; the
// folder's list of views names it with ENGINE_COMPONENT.
template <class Model, class Base = UIBase>
class ScreenView : public UIView<Model, Base>
{
public:
    UIManager::EUIType UIType() const override { return Model::Screen; }
};

}
