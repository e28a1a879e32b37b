#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <string>

// An effect placed relative to the battle camera.
struct CameraEffectData
{
    ENGINE_NESTED_ENUM(EAttachType, std::int32_t, "CameraEffectData+EAttachType", None = 0, Attach = 1);

    std::string templateName;
    EAttachType attachType{};
    engine::Vector3 positionOffset;
    engine::Vector3 rotationOffset; // degrees
    float scale = 1;
};
ENGINE_RECORD(CameraEffectData);
