#pragma once

#include "gamedesign/tables/ActorTable.h"
#include "gamedesign/tables/EShortCutEx.h"

#include <cstdint>
#include <string>
#include <string_view>

// One row per playable character; the ID is the character's.
struct PlayerActorTable : ActorTable
{
    GAME_DESIGN_LOOKUPS(PlayerActorTable);

    static constexpr std::string_view ConstructionOrder =
        "ID name grade templateName imageName BGName constantsName actionName statusID scale areaRadius "
        "colliderCenter_x colliderCenter_y colliderCenter_z colliderRadius colliderHeight baseMoveSpeed "
        "pushRotateSpeed rotateSpeed baseMoveActionSpeed randomModuleID mass unlockStoreProduckID unlockConsumeID "
        "unlockShortCutEx unlockShortCutExValue replaceRewardID unlockIAPShopID introduceID "
        "unlockShortCutExDescription buyRecoverRewardID";

    std::int32_t grade = 0;
    std::string imageName; // sprites of the lobby's inventory atlas
    std::string BGName;
    float areaRadius = 0; // of the trigger sphere around the character, times scale
    std::int32_t randomModuleID = 0;
    std::string unlockStoreProduckID;         // sold in the platform store; empty: not sold
    std::int32_t unlockConsumeID = 0;         // price
    Tarnwick::EShortCutEx unlockShortCutEx{}; // offered when neither product nor price is there
    std::int32_t unlockShortCutExValue = 0;
    std::int32_t replaceRewardID = 0; // given when the character is obtained again
    std::int32_t unlockIAPShopID = 0; // below 1: none
    std::int32_t introduceID = 0;
    std::string unlockShortCutExDescription;
    std::int32_t buyRecoverRewardID = 0;
};
ENGINE_RECORD(PlayerActorTable);
