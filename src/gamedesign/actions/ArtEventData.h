#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/ActionEventData.h"
#include "gamedesign/actions/EEventPlayType.h"
#include "gamedesign/actions/EffectPlacement.h"
#include "gamedesign/battle/actors/EPrioirty.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CorvexSDK::Legacy::Action::Art {

// What an action shows: effects, sounds, camera moves. One of this very class is invalid.
struct ArtEventData : ActionEventData
{
    ENGINE_NESTED_ENUM(EArtEventType, std::int32_t, "CorvexSDK.Legacy.Action.Art.ArtEventData+EArtEventType",
                       Effect = 0, Sound, Camera, Scale, CameraAnimation, HideMesh, HideCollider, Feedback);

    std::int32_t sortIndex = -1; // the author's
};
ENGINE_RECORD(ArtEventData);

template <ArtEventData::EArtEventType Kind>
struct ArtEvent : ArtEventData
{
    std::int32_t Hash() const override { return static_cast<std::int32_t>(Kind); }
};

struct EffectEventData : ArtEvent<ArtEventData::EArtEventType::Effect>
{
    float duration = 0; // with Duration
    std::string templateName;
    EBoneType boneType{};
    std::string realBoneName; // with Real
    EAttachType attachType{};
    Game::ECreationType creationType{};
    Game::EDestructionType destructionType{};
    EBonePositionType bonePositionType{}; // with Virtual
    engine::Vector3 positionOffset;
    engine::Vector3 rotationOffset; // degrees
    float scale = 1;
};
ENGINE_RECORD(EffectEventData);

struct SoundEventData : ArtEvent<ArtEventData::EArtEventType::Sound>
{
    float duration = 0;                     // with Duration
    std::vector<std::string> audioClipName; // one is picked
    std::int32_t repeatCount = 0;
    Game::EDestructionType destructionType{}; // Duration: it stops with the event; else the sound service decides
};
ENGINE_RECORD(SoundEventData);

struct CameraEventData : ArtEvent<ArtEventData::EArtEventType::Camera>
{
    float duration = 0;   // seconds
    float inDuration = 0; // of the blend-in, within the duration; 0 or less: none
    float outDuration = 0;
    engine::Vector3 positionOffset; // at full strength, as rotationOffset and addFOV are
    engine::Vector3 rotationOffset;
    float addFOV = 0;
    bool usePlayerDirection = false; // the camera also follows a point ahead of the player
    float directionOffset = 0;
    float inFollowSpeed = 0; // blend rate of that point
    float outFollowSpeed = 0;
};
ENGINE_RECORD(CameraEventData);

struct ScaleEventData : ArtEvent<ArtEventData::EArtEventType::Scale>
{
    float duration = 0;           // seconds
    bool useLerp = false;         // false: `scale` at once
    engine::Vector2 lerpDuration; // x: the blend-in ends; y: the blend-out begins
    engine::Vector3 inScale;      // after the blend-in
    engine::Vector3 outScale;     // at the end
    engine::Vector3 scale;
    std::string boneName;
};
ENGINE_RECORD(ScaleEventData);

struct CameraAnimationEventData : ArtEvent<ArtEventData::EArtEventType::CameraAnimation>
{
    float duration = 0; // seconds
    std::string animation;
};
ENGINE_RECORD(CameraAnimationEventData);

struct HideMeshEventData : ArtEvent<ArtEventData::EArtEventType::HideMesh>
{
    float duration = 0; // seconds
    EEventPlayType playType{};
    EPrioirty priority = EPrioirty::ActionEvent;
};
ENGINE_RECORD(HideMeshEventData);

struct HideColliderEventData : ArtEvent<ArtEventData::EArtEventType::HideCollider>
{
    float duration = 0; // seconds
    EEventPlayType playType{};
};
ENGINE_RECORD(HideColliderEventData);

struct FeedbackEventData : ArtEvent<ArtEventData::EArtEventType::Feedback>
{
    float duration = 0; // seconds
    std::string feedbackName;
};
ENGINE_RECORD(FeedbackEventData);

}
