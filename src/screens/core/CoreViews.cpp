/*
 * Makes the shared controls and views known to the engine's component register, under one call for
 * the whole set. Controls go in first through a helper, then the views one by one. A new shared
 * component needs its header included above and its type added to one of these lists.
 */
#include "screens/core/CoreViews.h"

#include "engine/scene/ComponentRegister.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/LoadingUI.h"
#include "screens/core/SelectPopupUI.h"
#include "screens/core/ToastEscapeUI.h"
#include "screens/core/ToastUI.h"
#include "screens/core/controls/CanvasGroupHolder.h"
#include "screens/core/controls/ColorLoopHolder.h"
#include "screens/core/controls/Dragger.h"
#include "screens/core/controls/EquipPosImageHolder.h"
#include "screens/core/controls/GradeImageHolder.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/ImageLoopHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/OxImage.h"
#include "screens/core/controls/OxSoundEvent.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/core/controls/PlainControls.h"
#include "screens/core/controls/ScaleLoopHolder.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/fitters/LayoutBuilder.h"
#include "screens/core/fitters/LetterBox.h"
#include "screens/core/fitters/UISafeArea.h"
#include "screens/core/lists/BaseGridScrollViewList.h"

namespace Tarnwick::UI {

namespace {

// The using directive stays inside this function, so the legacy names do not spread to the rest of
// the file.
void RegisterControls()
{
    using namespace CorvexSDK::Legacy::UI;
    engine::ComponentRegister::Add<CanvasGroupHolder, ColorLoopHolder, EquipPosImageHolder, GradeImageHolder,
                                   ImageHolder, ImageLoopHolder, OxButton, OxImage, OxSoundEvent, OxToggle,
                                   ScaleLoopHolder, TextHolder>();
    // Written out in full because the directive does not cover CorvexSDK::UI, whose three classes
    // share their short names with three in the list above.
    engine::ComponentRegister::Add<CorvexSDK::UI::OxButton, CorvexSDK::UI::OxImage, CorvexSDK::UI::OxToggle>();
    engine::ComponentRegister::Add<Dragger, LayoutBuilder, LetterBox, UISafeArea, UISafeArea_Scale>();
}

}

// Has to run before a template that uses one of these types is built.
void RegisterCoreViews()
{
    RegisterControls();
    engine::ComponentRegister::Add<BaseGridScrollViewList>();
    engine::ComponentRegister::Add<GuildEmblemUI>();
    engine::ComponentRegister::Add<LoadingUI>();
    engine::ComponentRegister::Add<SelectPopupUI>();
    engine::ComponentRegister::Add<ToastEscapeUI>();
    engine::ComponentRegister::Add<ToastUI>();
}

}
