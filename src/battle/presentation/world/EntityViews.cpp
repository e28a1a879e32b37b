#include "battle/presentation/world/EntityViews.h"

#include "battle/presentation/counters/ImageListHolder.h"
#include "battle/presentation/counters/KillCountUI.h"
#include "battle/presentation/counters/MonsterIcon.h"
#include "battle/presentation/counters/WaveMarkUI.h"
#include "battle/presentation/counters/WaveProgressUI.h"
#include "battle/presentation/world/DuplicatedSliderUI.h"
#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterEntityViews()
{
    engine::ComponentRegister::Add<DuplicatedSliderUI>();
    engine::ComponentRegister::Add<ImageListHolder, KillCountUI, MonsterIcon, WaveMarkUI, WaveProgressUI>();
}

}
