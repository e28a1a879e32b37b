#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Tarnwick {

struct ItemPlayerInfo;

// Heroes enter: those that are introduced, and those that the player receives.
class ArrivalLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    void OpenIntroduce(std::int32_t introduceID);
    // The first introduction that is due, and that this device has not shown yet, joins the popup queue.
    void CheckPopupIntroduce();
    // A hero at his highest level.
    void OpenCharacterIntroduceDetailUI(std::int32_t characterID);

    // What the count of a received hero says.
    static constexpr std::int32_t NewCharacter = 1;
    static constexpr std::int32_t DuplicateCharacter = 2;

    // Each has his popup, one after the other.
    void PopupPlayerRewardList(const std::vector<std::shared_ptr<ItemPlayerInfo>>& characters);
    // At once, unless his popup is open or waits already.
    void AnnounceNewCharacter(std::int32_t characterID);
};

}
