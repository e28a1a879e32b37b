/*
 * Describes the wave row, base first. The two eventWaveIDs lists stand apart because the columns
 * follow the struct's order, and spawnCountMethod and spawnAreaMethod share one enum.
 */
#include "gamedesign/tables/WaveTable.h"

ENGINE_DESCRIBE(WaveTable, "WaveTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(speechBubbleKey, startDelay, powerUpDelay, duration, targetKillCount, spawnID, spawnCount,
                   spawnCountMethod, spawnInterval, spawnProbability, ignoreZeroTick, levelApplyType, baseLevel,
                   eventWaveIDs_1, skillTokenCount, skillTokenRegenTime, skillTokenRegenCount, startDesc, progressIcon,
                   spawnAreaMethod, waveBGM, eventWaveIDs_2, waveStep, waveDesc, waveDescDuration, timeLimit,
                   waveCameraFov, powerUpCount);
}
