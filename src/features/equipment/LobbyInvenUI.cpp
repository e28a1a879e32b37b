#include "features/equipment/LobbyInvenUIModel.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void LobbyInvenUIModel::Read(const IUserHandler& player)
{
    const IUserCacheReader& user = *player.User();
    unlockEquipLevelUp = user.CheckContentsUnlock(EContentsType::EquipEnhance);
    unlockEquipMerge = user.CheckContentsUnlock(EContentsType::EquipMerge);
    unlockCharacter = user.CheckContentsUnlock(EContentsType::Character);
    installedState = user.GetEquipInstalledState();
    equipList = user.GetItemEquipList();
    stackItemList = user.GetStackItemList();
    CheckerItemEnough = user.GetCheckerItemEnough();
    UserCoreDatas = user.GetCoreList();
    SelectCharacterID = user.GetEternalState().CharacterID;
    UserCharacterDatas = user.GetCharacters();
    canUnlockCharacter = user.CheckAnyCharacterCanUnlock();
    canUpgradeCharacter = user.CheckAnyCharacterCanUpgrade();
}

}
