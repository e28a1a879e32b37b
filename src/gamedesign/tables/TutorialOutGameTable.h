#pragma once

#include "engine/Math.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <string>

// The guide bubbles of the lobby, one per content.
struct TutorialOutGameTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(TutorialOutGameTable);

    Tarnwick::EContentsType posWithCondition{}; // the content that the bubble belongs to
    std::string speechBubbleString;
    engine::Vector2 speechBubblePosOffset;
    bool touchIconUse = false;
    engine::Vector2 touchIconPosOffset;
    std::string bubbleLoType; // side of the pointer: "Up", "RightUp", "Right", "RightDown" and so on
};
ENGINE_RECORD(TutorialOutGameTable);
