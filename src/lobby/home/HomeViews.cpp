#include "lobby/home/HomeViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/cheat/FrameRateOverlay.h"
#include "lobby/cheat/LobbyCheatUI.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/bars/LobbyBaseBottomUI.h"
#include "lobby/home/bars/LobbyBaseTopUI.h"
#include "lobby/home/bars/LobbyBaseUIPresenter.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "lobby/home/guides/HelpCenterPopupUI.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "lobby/home/side/EventGroupUI.h"
#include "lobby/home/side/LobbySideUI.h"
#include "lobby/home/side/SideMenuUI.h"
#include "lobby/home/stage/LobbyStageUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(SettingUI);
ENGINE_COMPONENT(LanguageUI);

void RegisterHomeViews()
{
    engine::ComponentRegister::Add<LobbyBaseUIPresenter, LobbyBaseTopUI, LobbyBaseBottomUI, LobbyBottomSlot>();
    engine::ComponentRegister::Add<LobbySideUI, SideMenuUI, EventGroupUI, EventGroupSlotUI>();
    engine::ComponentRegister::Add<ActorProfileUI, LobbyStageUI>();
    engine::ComponentRegister::Add<HelpCenterPopupUI>();
    engine::ComponentRegister::Add<LanguageUI, SettingUI>();
    engine::ComponentRegister::Add<Script::UI::Object::TutorialGuideUI>();
    engine::ComponentRegister::Add<FrameRateOverlay, LobbyCheatUI, OutGameManager>();
}

}
