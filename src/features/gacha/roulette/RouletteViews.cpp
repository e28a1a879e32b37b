/*
 * Registers the component types of the roulette popup with the engine in a single call, from the
 * popup itself down to its slots and spin count rewards.
 */
#include "features/gacha/roulette/RouletteViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/gacha/roulette/Roulette.h"
#include "features/gacha/roulette/RouletteBonusSlot.h"
#include "features/gacha/roulette/RouletteSpinCountReward.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(RoulettePopupUI);

void RegisterRouletteViews()
{
    engine::ComponentRegister::Add<Roulette, RouletteBonusSlot, RoulettePopupUI, RouletteSlot, RouletteSpinCountReward,
                                   RouletteSpinCountRewardSlot>();
}

}
