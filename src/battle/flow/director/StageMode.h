#pragma once

#include "battle/presentation/hud/IMainUI.h"
#include "gamedesign/tables/DungeonTable.h"

// How the kinds of stage differ for the director.
struct StageMode
{
    DungeonTable::DungeonType type;
    void (Tarnwick::UI::IMainUI::*initHud)();
    bool isEventDungeon = false; // time running out ends the stage; elsewhere it kills the player
    bool warnsOfTime = false;
    bool showsKills = false;
    bool showsWaveNumber = false;

    // Kinds without a mode of their own play as main stages.
    static const StageMode& Of(DungeonTable::DungeonType type);
};
