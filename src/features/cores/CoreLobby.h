#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

struct UserCoreData;

class CoreLobby final : public LobbyFeature
{
public:
    explicit CoreLobby(OutGameManager& lobby);

    // Nothing for a core that the player does not have.
    void TryCoreLevelUp(std::int32_t coreID, std::int32_t levels);
    void TryCoreRecycle(std::int32_t coreID);
    void UpdateCoreState(const UserCoreData& core);
    void AfterCoreRecycle(std::int32_t coreID, const PureItemList& refund);

    // Notes on the device whether the core's unlocking is still to be shown.
    void SetCoreFirstUnlock(std::int32_t coreID, bool isNew);
    void OpenCoreUnlockPopup(const std::vector<std::int32_t>& moduleIDs);
    void OpenCoreDetailPopup();
    // Asks before a core rises by several levels at once.
    void PopupEvolveGuide(std::int32_t coreID, std::int32_t previousLevel, std::int32_t nextLevel);
};

}
