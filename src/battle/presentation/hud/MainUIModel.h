#pragma once

#include "gamedesign/battle/actors/PlayerSkillData.h"
#include "gamedesign/tables/ModuleTable.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
struct Sprite;
}

namespace Tarnwick::UI {

// What the HUD shows and what changes often. The battle writes a value and then its mark; once a step the HUD draws
// what is marked and clears the marks. One per battle.
struct MainUIModel
{
    struct SkillSlotModel
    {
        bool cooltimeDirty = false;
        bool visibleDirty = false;
        bool levelUpDirty = false;
        bool learnDirty = false;
        bool levelDirty = false;
        bool backgroundDirty = false;
        float cooltime = 0; // seconds that remain
        float maxCooltime = 0;
        std::string icon;
        std::int32_t level = 0;
        ModuleTable::EModuleType moduleType{};
    };

    float GameTime = 0;         // seconds on the timer
    bool ForceGameTime = false; // handed to the timer with the time
    bool GameTimeIsDirty = false;

    std::int32_t Level = 0;
    std::int32_t Exp = 0; // within the level
    std::int32_t NeedExp = 0;
    bool LevelDirty = false;
    bool EXPDirty = false;

    std::int32_t Gold = 0;
    bool GoldDirty = false;

    std::int32_t HitCount = 0; // the present streak
    bool HitDirty = false;
    // For a streak of that length: the sprite of its milestone, and the number of interval marks.
    std::function<bool(std::int32_t hitCount, std::shared_ptr<const engine::Sprite>& sprite)> TryGetHitSpriteCallback;
    std::function<bool(std::int32_t hitCount, std::int32_t& count)> TryGetHitIntervalCountCallback;

    std::int32_t DefenceModeLifeCount = 0;              // lives lost
    bool DefenseModeLifeCountDirty = false;             // the HUD clears it once it has shown the loss
    bool UpdateDefenceModeLifeCountImmediately = false; // without the loss's animation; the HUD clears it
    std::int32_t DefenseModeMonsterCount = 0;           // alive
    bool DefenseModeMonsterCountDirty = false;          // never cleared

    std::int32_t GoldRushModeKillCount = 0;
    bool GoldRushModeKillCountDirty = false;
    std::int32_t CandyDropModeKillCount = 0;
    bool CandyDropModeKillCountDirty = false; // never cleared
    bool CandyDropModeItemCountDirty = false;

    std::array<SkillSlotModel, 4> SkillSlotModels;
    ESkillSlot ReservedSkill{}; // for the next cast; EOE: none
    bool ReservedSkillIsDirty = false;

    std::vector<std::int16_t> TotalKillCountPerStep;
    bool WaveKillCountDirty = false;

    // The values of a battle's first moment, marked so that the HUD's first step draws them.
    void Init();
    void ClearDirty();
    SkillSlotModel& GetSkillSlotModel(std::int32_t index)
    {
        return SkillSlotModels.at(static_cast<std::size_t>(index));
    }
};

}
