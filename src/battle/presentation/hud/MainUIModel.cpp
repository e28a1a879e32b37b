/*
 * Resets the HUD's values and marks at a battle's start and lowers the marks again after drawing.
 */
#include "battle/presentation/hud/MainUIModel.h"

namespace Tarnwick::UI {

void MainUIModel::Init()
{
    SkillSlotModels = {};
    GameTime = 0;
    Gold = HitCount = GoldRushModeKillCount = Exp = DefenceModeLifeCount = 0;
    Level = NeedExp = 1;
    ReservedSkill = ESkillSlot::EOE;
    TotalKillCountPerStep.assign(3, 0);
    HitDirty = WaveKillCountDirty = GoldRushModeKillCountDirty = CandyDropModeItemCountDirty = false;
    GoldDirty = GameTimeIsDirty = LevelDirty = EXPDirty = true;
}

// DefenseModeLifeCountDirty is left out: DefenceLifeUI lowers it as it reads it, and lowering it
// here could drop a loss that it has yet to count.
void MainUIModel::ClearDirty()
{
    GameTimeIsDirty = LevelDirty = EXPDirty = HitDirty = GoldDirty = false;
    WaveKillCountDirty = GoldRushModeKillCountDirty = CandyDropModeItemCountDirty = ReservedSkillIsDirty = false;
    for (SkillSlotModel& slot : SkillSlotModels) {
        slot.cooltimeDirty = slot.visibleDirty = slot.levelUpDirty = false;
        slot.learnDirty = slot.levelDirty = slot.backgroundDirty = false;
    }
}

}
