/*
 * Describes the camera tuning and answers two lookups that chain: a dungeon ID gives a key, and
 * the key gives a setting. Both fall back to a default instead of failing.
 */
#include "gamedesign/tuning/CameraConstants.h"

ENGINE_DESCRIBE(CameraConstants::CameraSetting, "CameraConstants+CameraSetting")
{
    ENGINE_MEMBERS(followSpeed, positionSpeed, rotateSpeed, fovSpeed, viewPortOffset, positionOffset, rotationOffset,
                   FOV);
}

ENGINE_DESCRIBE(CameraConstants, "CameraConstants")
{
    ENGINE_MEMBERS(m_defaultSetting, m_keyToSetting, BuildNoiseMultiplier, WaveCameraFOVLerpSpeed, m_dungeonIDToKey);
}

// The result refers to a map entry or to m_defaultSetting, so it must not outlive this object.
const CameraConstants::CameraSetting& CameraConstants::GetSetting(const std::string& key) const
{
    const auto found = m_keyToSetting.find(key);
    return found != m_keyToSetting.end() ? found->second : m_defaultSetting;
}

// An unlisted dungeon gives "Default"; if m_keyToSetting has no entry of that name, GetSetting
// then answers with m_defaultSetting.
std::string CameraConstants::GetKeyByDungeonID(std::int32_t dungeonID) const
{
    const auto found = m_dungeonIDToKey.find(dungeonID);
    return found != m_dungeonIDToKey.end() ? found->second : DefaultKey();
}
