/*
 * Enters the component types of the UI in the component register: rectangles and canvases,
 * graphics, controls, lists and finally layout. Bases such as Element, Control, Graphic and
 * Scroller are not entered themselves, only types built on them.
 */
#include "engine/ui/UiComponents.h"

#include "engine/physics2d/Physics2D.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Button.h"
#include "engine/ui/ButtonKeys.h"
#include "engine/ui/CameraImage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputActions.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/PhraseLabel.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/SizeFitter.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/lists/ListView.h"

namespace engine {

void RegisterUiComponents()
{
    ComponentRegister::Add<LayoutRect, Canvas, OpacityGroup, ClipArea>();
    ComponentRegister::Add<Image, CameraImage, Label, PhraseLabel>();
    ComponentRegister::Add<Button, Toggle, Slider, DropDown, InputField, PointerTrigger, InputActions, ButtonKeys>();
    ComponentRegister::Add<ScrollArea, ListView>();
    ComponentRegister::Add<HorizontalGroup, VerticalGroup, StackGroup, GridGroup, LayoutOptions, SizeFitter>();
    // The components of 2D physics are registered along with those of the UI, so a caller of this
    // function gets both.
    Physics2D::RegisterComponents();
}

}
