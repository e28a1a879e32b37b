#pragma once

#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/tween/Tween.h"
#include "screens/core/EUIDisplayState.h"

namespace engine {

class Image;

}

namespace CorvexSDK::Legacy::UI {

using SpriteField = engine::AssetField<engine::Sprite, engine::LoadSprite>;

// What an image shows in one display state.
struct DisplayLook
{
    SpriteField sprite; // none: the image keeps its own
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

// The look of a state; null for a value that is no state.
template <class Look>
Look* LookOf(Tarnwick::EUIDisplayState state, Look& normal, Look& disable, Look& lack)
{
    switch (state) {
    case Tarnwick::EUIDisplayState::Normal:
        return &normal;
    case Tarnwick::EUIDisplayState::Disable:
        return &disable;
    case Tarnwick::EUIDisplayState::NonCondition:
        return &lack;
    }
    return nullptr;
}

// At once, or with the colour changing over some seconds: then it gives that change, the rotation is left out, and a
// look without a sprite clears the image's.
engine::Tween ApplyLook(DisplayLook& look, const DisplayLookParts& parts, engine::Image& image, float duration);

}
