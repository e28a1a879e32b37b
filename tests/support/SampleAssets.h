#pragma once

#include "engine/render/Font.h"
#include "support/TemporaryDevice.h"

#include <memory>
#include <string>

// One of content/fonts/ with its real faces, for tests without the game's catalogue. It takes the place of the device's
// content, so load no asset before.
std::shared_ptr<const engine::Font> LoadRealFont(const TemporaryDevice& device, const std::string& name = "Round");

// The bytes of a white picture of 8 x 8 pixels.
std::string SamplePng();
