/*
 * Adds the stage screens, popups, scroll lists and slots to the engine's component register, one
 * call for each type. The types keep their engine descriptions elsewhere, as
 * EventDungeonModeSelectUI does beside its own methods, while StaminaChargePopupUI gets its
 * component entry here. A new view on this road needs its own Add call in RegisterStageViews.
 */
#include "features/stage/StageViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/stage/dungeons/EventDungeonModeSelectUI.h"
#include "features/stage/dungeons/LobbyEventDungeonModeUI.h"
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUI.h"
#include "features/stage/hard/HardModeStageInfoUI.h"
#include "features/stage/hard/HardModeStageSelectUI.h"
#include "features/stage/idle/StageIdleRapidPopupUI.h"
#include "features/stage/idle/StageIdleSimplePopupUI.h"
#include "features/stage/select/StageInfoUI.h"
#include "features/stage/select/StageSelectUI.h"
#include "features/stage/stars/HardModeTooltipPopupUI.h"
#include "features/stage/stars/MainStageStarRewardPopupUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(StaminaChargePopupUI);

void RegisterStageViews()
{
    // A scroll list and the slot it holds are separate component types, so adding the list does
    // not add its slot.
    engine::ComponentRegister::Add<StageSelectUI>();
    engine::ComponentRegister::Add<StageListScrollView>();
    engine::ComponentRegister::Add<StageSlotUI>();
    engine::ComponentRegister::Add<StageInfoUI>();
    engine::ComponentRegister::Add<MainStageStarRewardPopupUI>();
    engine::ComponentRegister::Add<MainStageRewardListScrollView>();
    engine::ComponentRegister::Add<MainStageRewardSlotUI>();
    engine::ComponentRegister::Add<HardModeTooltipPopupUI>();
    engine::ComponentRegister::Add<HardModeMissionSlotUI>();
    engine::ComponentRegister::Add<ToolTipPositionSetter>();
    engine::ComponentRegister::Add<HardModeStageSelectUI>();
    engine::ComponentRegister::Add<HardModeListScrollView>();
    engine::ComponentRegister::Add<HardModeSlotUI>();
    engine::ComponentRegister::Add<HardModeRewardSlotUI>();
    engine::ComponentRegister::Add<HardModeStageInfoUI>();

    engine::ComponentRegister::Add<StageIdleSimplePopupUI>();
    engine::ComponentRegister::Add<StageIdleRapidPopupUI>();
    engine::ComponentRegister::Add<EventDungeonModeSelectUI>();
    // The slot's nested FocusGroup has an engine description too, but it is a part of the slot and
    // not a component, so it gets no call here.
    engine::ComponentRegister::Add<EventDungeonSlotUI>();
    engine::ComponentRegister::Add<EventDungeonSlotUIList>();
    engine::ComponentRegister::Add<LobbyEventDungeonModeUI>();
    engine::ComponentRegister::Add<LobbyEventDungeonShopUI>();
    engine::ComponentRegister::Add<StaminaChargePopupUI>();
}

}
