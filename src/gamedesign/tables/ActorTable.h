#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <string>

// The part that all battle actors share. It is no table itself: its own look-ups find nothing.
struct ActorTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ActorTable);
    virtual ~ActorTable() = default;

    std::string name;          // text key; also the first part of the action IDs
    std::string templateName;  // address of the object template
    std::string constantsName; // tuning asset, without the "Constants" at its end
    std::string actionName;    // of the art and game-design timelines
    std::string statusID;      // DefaultStatusTable row and StatusTable group
    float scale = 0;
    float colliderCenter_x = 0;
    float colliderCenter_y = 0;
    float colliderCenter_z = 0; // depth; distances use (colliderRadius + colliderCenter_z) * scale
    float colliderRadius = 0;
    float colliderHeight = 0;
    float baseMoveSpeed = 0; // 0 freezes the physics body
    float rotateSpeed = 0;
    float pushRotateSpeed = 0;
    float baseMoveActionSpeed = 0; // playback speed of the movement animation
    float mass = 0;
};
ENGINE_RECORD(ActorTable);
