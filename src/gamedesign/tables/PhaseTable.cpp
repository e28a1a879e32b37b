/*
 * Describes a phase row: the base first, then timing, texts, wave references and skill token
 * values, in the header's order.
 */
#include "gamedesign/tables/PhaseTable.h"

ENGINE_DESCRIBE(PhaseTable, "PhaseTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(repeatCount, startDelay, phaseDescription, onDescriptionDelay, duration, waveData, phaseStep,
                   progressIcon, powerUpDelay, randomWaveIDs, skillTokenCount, skillTokenRegenTime,
                   skillTokenRegenCount);
}
