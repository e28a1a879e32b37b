#include "battle/presentation/hud/HudViews.h"

#include "battle/presentation/hud/MainUI.h"
#include "battle/presentation/hud/develop/CheatButton.h"
#include "battle/presentation/hud/develop/EditorTexts.h"
#include "battle/presentation/hud/widgets/BossHPUI.h"
#include "battle/presentation/hud/widgets/DefenceLifeUI.h"
#include "battle/presentation/hud/widgets/HitCounterUI.h"
#include "battle/presentation/hud/widgets/InGameTimerUI.h"
#include "battle/presentation/hud/widgets/PassiveSlot.h"
#include "battle/presentation/hud/widgets/ScreenDimmerUI.h"
#include "battle/presentation/meter/DPS_UI.h"
#include "battle/presentation/meter/DPS_UI_Slot.h"
#include "battle/presentation/meter/DamageMeter.h"
#include "battle/presentation/meter/DamageMeterPopupUI.h"
#include "battle/presentation/meter/DamageMeterUISlot.h"
#include "battle/presentation/pad/ControllerUI.h"
#include "battle/presentation/pad/SkillSlot.h"
#include "battle/presentation/pause/PauseSettingUI.h"
#include "battle/presentation/pause/PauseUI.h"
#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterHudViews()
{
    engine::ComponentRegister::Add<MainUI, UIPanel>();
    engine::ComponentRegister::Add<BossHPUI, DefenceLifeUI, HitCounterUI, InGameTimerUI, PassiveSlot, ScreenDimmerUI>();
    engine::ComponentRegister::Add<CheatButton, EditorFPSText, EditorMonsterCountText, EditorPlayTimeText,
                                   EditorWaveStepText>();
    engine::ComponentRegister::Add<ControllerUI, SkillSlot>();
    engine::ComponentRegister::Add<DamageMeter, DamageMeterPopupUI, DamageMeterUISlot, DPS_UI, DPS_UI_Slot>();
    engine::ComponentRegister::Add<PauseSettingUI, PauseUI>();
}

}
