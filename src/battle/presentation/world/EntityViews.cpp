/*
 * Registers the component classes of the battle's screen with the engine, in one call for each
 * family of views.
 */
#include "battle/presentation/world/EntityViews.h"

#include "battle/presentation/counters/ImageListHolder.h"
#include "battle/presentation/counters/KillCountUI.h"
#include "battle/presentation/counters/MonsterIcon.h"
#include "battle/presentation/counters/WaveMarkUI.h"
#include "battle/presentation/counters/WaveProgressUI.h"
#include "battle/presentation/markers/IndicatorHolder.h"
#include "battle/presentation/markers/IndicatorUI.h"
#include "battle/presentation/markers/ScreenIndicatorUI.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/numbers/DamageImageUI.h"
#include "battle/presentation/world/DuplicatedSliderUI.h"
#include "battle/presentation/world/EntityUI.h"
#include "battle/presentation/world/FeedbackIconUI.h"
#include "battle/presentation/world/HPUI.h"
#include "battle/presentation/world/SpeechBubbleUI.h"
#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

// A new view needs its header above and its class in one of these calls. The classes are template
// arguments, so a misspelt name fails when compiling, but one left out does not.
void RegisterEntityViews()
{
    // The calls follow the folders of the headers: world, numbers, markers and counters.
    engine::ComponentRegister::Add<EntityUI, HPUI, DuplicatedSliderUI, SpeechBubbleUI, FeedbackIconUI>();
    engine::ComponentRegister::Add<DamageFontUI, DamageImageUI>();
    engine::ComponentRegister::Add<IndicatorUI, IndicatorHolder, ScreenIndicatorUI>();
    engine::ComponentRegister::Add<ImageListHolder, KillCountUI, MonsterIcon, WaveMarkUI, WaveProgressUI>();
}

}
