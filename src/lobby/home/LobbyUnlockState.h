#pragma once

namespace Tarnwick {
class IUserCacheReader;
}

namespace Tarnwick::UI {

// Which contents were unlocked when the home screen or its side menu last asked.
struct LobbyUnlockState
{
    static LobbyUnlockState Of(const IUserCacheReader& user);

    bool unlockAttendance = false;
    bool unlockInventory = false;
    bool unlockQuest = false;
    bool unlockBattlePass = false;
    bool unlockStageIdle = false;
    bool unlockHotDealPackage = false;
    bool unlockHardMode = false;
    bool unlockCharacter = false;
    bool unlockSubscriptions = false;
    bool unlockEventDungeon = false;
    bool unlockEvent = false;
    bool unlockNormalRoulette = false;
    bool unlockBossChallenge = false;
};

}
