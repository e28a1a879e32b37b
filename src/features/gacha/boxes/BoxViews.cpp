/*
 * Adds the seven components of the box views to the engine's register in one call. The three
 * screens are classes inside .cpp files, so no header included here declares them.
 */
#include "features/gacha/boxes/BoxViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/gacha/boxes/GachaEffectParts.h"
#include "features/gacha/boxes/GachaResultBoxUI.h"
#include "features/gacha/boxes/GoodsRandomBoxSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(GachaEffectUI);
ENGINE_COMPONENT(GachaResultMultipleUI);
ENGINE_COMPONENT(GachaResultSoloUI);

void RegisterBoxViews()
{
    engine::ComponentRegister::Add<GachaEffectObject, GachaEffectParam, GachaEffectUI, GachaResultBoxUI,
                                   GachaResultMultipleUI, GachaResultSoloUI, GoodsRandomBoxSlotUI>();
}

}
