/*
 * Describes the figure placement. FigureData has its own description because it serves both as the
 * map's value and as the common fallback.
 */
#include "gamedesign/tuning/ActorFigureConstants.h"

namespace Script::TuningAsset {

ENGINE_DESCRIBE(ActorFigureConstants::FigureData, "Script.TuningAsset.ActorFigureConstants+FigureData")
{
    ENGINE_MEMBERS(Offset, Distance);
}

ENGINE_DESCRIBE(ActorFigureConstants, "Script.TuningAsset.ActorFigureConstants")
{
    ENGINE_MEMBERS(developMode, monsterID, FigureDatas, commonFigureData);
}

}
