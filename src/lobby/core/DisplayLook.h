#pragma once

#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"

namespace engine {

class Image;

}

namespace CorvexSDK::Legacy::UI {

// What an image shows in one display state.
struct DisplayLook
{
    engine::AssetField<engine::Sprite, engine::LoadSprite> sprite; // none: the image keeps its own
    engine::Color color = engine::Color::Clear();
    engine::Vector3 rotation; // degrees
};
ENGINE_RECORD(DisplayLook);

// Which parts of a look count.
struct DisplayLookParts
{
    bool sprite = true;
    bool color = true;
    bool rotation = false;
};
ENGINE_RECORD(DisplayLookParts);

void ApplyLook(DisplayLook& look, const DisplayLookParts& parts, engine::Image& image);

}
