#pragma once

#include "gamedesign/tables/GameDesignData.h"
#include "gamedesign/tables/ItemReference.h"

// A group is one price: all of its rows are paid together.
struct ConsumeTable : CorvexSDK::GameDesignData, ItemReference
{
    GAME_DESIGN_LOOKUPS(ConsumeTable);
};
ENGINE_RECORD(ConsumeTable);
