/*
 * Declares the master's handler for event dungeon updates; construction is inherited from
 * MasterFeature.
 */
#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class EventDungeonMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void OftenEventDungeonMode(const Result<Listen::CUserOftenEventDungeonMode>& result) override;
};

}
