#pragma once

#include "engine/Math.h"
#include "engine/OrderedMap.h"

#include <cstdint>
#include <string>

// How the battle camera stands and moves, by stage.
struct CameraConstants
{
    static constexpr const char* DEFAULT_KEY = "Default";

    struct CameraSetting
    {
        float followSpeed = 0;
        float positionSpeed = 0;
        float rotateSpeed = 0;
        float fovSpeed = 0;
        engine::Vector2 viewPortOffset;
        engine::Vector3 positionOffset;
        engine::Vector3 rotationOffset; // degrees
        float FOV = 0;                  // degrees
    };

    CameraSetting m_defaultSetting;
    engine::OrderedMap<std::string, CameraSetting> m_keyToSetting;
    float BuildNoiseMultiplier = 0; // of shakes
    float WaveCameraFOVLerpSpeed = 0;
    engine::OrderedMap<std::int32_t, std::string> m_dungeonIDToKey;

    const CameraSetting& DefaultSetting() const { return m_defaultSetting; }
    static std::string DefaultKey() { return DEFAULT_KEY; }
    // These answer with the default for what has no entry.
    const CameraSetting& GetSetting(const std::string& key) const;
    std::string GetKeyByDungeonID(std::int32_t dungeonID) const;
};
ENGINE_RECORD(CameraConstants::CameraSetting);
ENGINE_RECORD(CameraConstants);
