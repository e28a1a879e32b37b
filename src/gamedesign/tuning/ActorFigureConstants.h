#pragma once

#include "engine/Math.h"
#include "engine/OrderedMap.h"

#include <cstdint>

namespace Script::TuningAsset {

// Where the figures of bosses stand in the lobby.
struct ActorFigureConstants
{
    // Added to the place of all figures.
    struct FigureData
    {
        engine::Vector2 Offset; // x and y
        float Distance = 0;     // z
    };

    bool developMode = false; // the author's, as monsterID
    std::int32_t monsterID = 0;
    engine::OrderedMap<std::int32_t, FigureData> FigureDatas; // by actor ID
    FigureData commonFigureData;                              // of all other actors
};
ENGINE_RECORD(ActorFigureConstants::FigureData);
ENGINE_RECORD(ActorFigureConstants);

}
