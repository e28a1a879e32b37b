/*
 * Registers the component types of the lobby's core with the engine in one call to
 * RegisterCoreViews. The controls go first, through a helper private to this file, then the scroll
 * list, the developers' panel with its overlay, the guild emblem, the controller, the selection
 * popup and the toasts. Only types are passed, no objects, so a new component is added by
 * including its header and naming it in an Add call.
 */
#include "lobby/core/CoreViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/cheat/FrameRateOverlay.h"
#include "lobby/cheat/LobbyCheatUI.h"
#include "lobby/core/GuildEmblemUI.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/core/SelectPopupUI.h"
#include "lobby/core/ToastEscapeUI.h"
#include "lobby/core/ToastUI.h"
#include "lobby/core/controls/CanvasGroupHolder.h"
#include "lobby/core/controls/ColorLoopHolder.h"
#include "lobby/core/controls/Dragger.h"
#include "lobby/core/controls/EquipPosImageHolder.h"
#include "lobby/core/controls/GradeImageHolder.h"
#include "lobby/core/controls/ImageHolder.h"
#include "lobby/core/controls/ImageLoopHolder.h"
#include "lobby/core/controls/OxButton.h"
#include "lobby/core/controls/OxImage.h"
#include "lobby/core/controls/OxSoundEvent.h"
#include "lobby/core/controls/OxToggle.h"
#include "lobby/core/controls/PlainControls.h"
#include "lobby/core/controls/ScaleLoopHolder.h"
#include "lobby/core/controls/TextHolder.h"
#include "lobby/core/fitters/LayoutBuilder.h"
#include "lobby/core/fitters/LetterBox.h"
#include "lobby/core/fitters/UISafeArea.h"
#include "lobby/core/lists/BaseGridScrollViewList.h"

namespace Tarnwick::UI {

namespace {

// The using directive stays inside the function, so the rest of the namespace doesn't see the
// Legacy names unqualified.
void RegisterControls()
{
    using namespace CorvexSDK::Legacy::UI;
    engine::ComponentRegister::Add<CanvasGroupHolder, ColorLoopHolder, EquipPosImageHolder, GradeImageHolder,
                                   ImageHolder, ImageLoopHolder, OxButton, OxImage, OxSoundEvent, OxToggle,
                                   ScaleLoopHolder, TextHolder>();
    // Button, image and toggle exist in two namespaces as separate types. The directive above
    // covers the Legacy ones, so these three need their full names.
    engine::ComponentRegister::Add<CorvexSDK::UI::OxButton, CorvexSDK::UI::OxImage, CorvexSDK::UI::OxToggle>();
    engine::ComponentRegister::Add<Dragger, LayoutBuilder, LetterBox, UISafeArea, UISafeArea_Scale>();
}

}

void RegisterCoreViews()
{
    RegisterControls();
    engine::ComponentRegister::Add<BaseGridScrollViewList>();
    // LobbyCheatUI::Bind instantiates the overlay's template, so the two types are registered
    // together.
    engine::ComponentRegister::Add<FrameRateOverlay, LobbyCheatUI>();
    engine::ComponentRegister::Add<GuildEmblemUI>();
    engine::ComponentRegister::Add<OutGameManager>();
    engine::ComponentRegister::Add<SelectPopupUI>();
    engine::ComponentRegister::Add<ToastEscapeUI>();
    engine::ComponentRegister::Add<ToastUI>();
}

}
