#include "lobby/core/OutGameManager.h"
#include "master/NotBuilt.h"

namespace Tarnwick {

void OutGameManager::PopupItemGrid(const ItemInfoList&, EResultGirdType, Action close)
{
    NotBuilt("Lobby", "result grid");
    if (close)
        close();
}

void OutGameManager::ResultDeltaAccountLevel(std::int32_t, std::int32_t, const PureItemList&)
{
    NotBuilt("Lobby", "level-up");
}

OutGameManager::Model OutGameManager::Get_UIModel_ItemExperienceGuideUI(const ItemInfoList&)
{
    NotBuilt("Lobby", "fly-in");
    return nullptr;
}

bool OutGameManager::IsUnlockContentNotice(const ContentsUnlockTable*)
{
    NotBuilt("Lobby", "unlock notice");
    return false;
}

void OutGameManager::NoticeLockSubUI(LobbySubUI)
{
    TellNotBuilt("Lobby", "lock notice");
}

void OutGameManager::NoticeLockContents(EContentsType)
{
    TellNotBuilt("Lobby", "lock notice");
}

OutGameManager::Model OutGameManager::Get_UIModel_ContentsUnlockUI(std::int32_t)
{
    NotBuilt("Lobby", "unlock notice");
    return nullptr;
}

}
