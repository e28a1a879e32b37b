#include "lobby/home/LobbyUnlockState.h"

#include "user/state/IUserCacheReader.h"

namespace Tarnwick::UI {

LobbyUnlockState LobbyUnlockState::Of(const IUserCacheReader& user)
{
    return {.unlockAttendance = user.CheckContentsUnlock(EContentsType::Attendance),
            .unlockInventory = user.CheckContentsUnlock(EContentsType::Inventory),
            .unlockQuest = user.CheckContentsUnlock(EContentsType::Quest),
            .unlockBattlePass = user.CheckContentsUnlock(EContentsType::BattlePass),
            .unlockStageIdle = user.CheckContentsUnlock(EContentsType::StageIdle),
            .unlockHotDealPackage = user.CheckContentsUnlock(EContentsType::ShopPackageTable),
            .unlockHardMode = user.CheckContentsUnlock(EContentsType::HardMode),
            .unlockCharacter = user.CheckContentsUnlock(EContentsType::Character),
            .unlockSubscriptions = user.CheckContentsUnlock(EContentsType::Subscriptions),
            .unlockEventDungeon = user.CheckContentsUnlock(EContentsType::EventDungeon),
            .unlockEvent = user.CheckContentsUnlock(EContentsType::Event),
            .unlockNormalRoulette = user.CheckContentsUnlock(EContentsType::NormalRoulette),
            .unlockBossChallenge = user.CheckContentsUnlock(EContentsType::BossChallenge)};
}

}
