#pragma once

#include "engine/Math.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// A group is one guided tutorial; its rows are the steps.
struct TutorialTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(TutorialTable);

    ENGINE_NESTED_ENUM(EHighLightType, std::int32_t, "TutorialTable+EHighLightType", HighLightGuide, HighLightSelect,
                       OnlySelect, OnlyGuide, TouchDrag, AttackGuide);
    ENGINE_NESTED_ENUM(EAlignmentType, std::int32_t, "TutorialTable+EAlignmentType", Top, Bottom);
    ENGINE_NESTED_ENUM(ESpeechBubbleActorType, std::int32_t, "TutorialTable+ESpeechBubbleActorType", Player,
                       PowerUpPod);

    std::int32_t step = 0;  // from 1; the last row's completes the tutorial
    float controlDelay = 0; // seconds until the touch guide shows
    bool gamePauseUse = false;
    bool dimdUse = false;
    EHighLightType highLightType{};
    float value = 0; // seconds until the step goes on by itself, 0 or less: never; for AttackGuide: how long it shows
    engine::Vector2 highLightPositionOffset;
    engine::Vector2 highLightSizeOffset;
    std::string description;
    float descYPosOffset = 0;                     // vertical position of the description
    std::vector<std::int32_t> requireTutorialKey; // tutorials that must be in the player's progress
    bool isDormantStep = false;                   // the overlay closes after it until the next trigger
    float openDelayTime = 0;                      // seconds from the overlay's start to the step
    float delayPlaying = 0;                       // seconds from the trigger to the overlay
    std::string UIKey;                            // control that the step points at
    EAlignmentType descAlignmentType{};
    float touchDragTime = 0; // seconds
    bool blockSkillSlot = false;
    std::string speechBubble; // text key; empty: none
    engine::Vector2 speechBubblePosOffset;
    engine::Vector2 speechBubblePaddingOffset;
    float speechBubbleTime = 0; // seconds
    ESpeechBubbleActorType speechBubbleActorType{};
};
ENGINE_RECORD(TutorialTable);
