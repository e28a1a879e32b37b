#pragma once

#include "engine/Math.h"

#include <string>

namespace CorvexSDK::Legacy::Game {

// An authored preset of a camera shake, found by its key.
struct ShakeCameraData
{
    std::string key;
    engine::Vector3 positionInfluence{0.15f, 0.15f, 0.15f};
    engine::Vector3 rotationInfluence{1, 1, 1}; // degrees
    float magnitute = 0.75f;
    float rough = 0.75f;
    float fadeIn = 0.75f; // seconds
    float fadeOut = 0.75f;
};
ENGINE_RECORD(ShakeCameraData);

}
