#pragma once

#include "engine/Task.h"
#include "lobby/core/LobbyFeature.h"
#include "resources/items/ItemChangeRecords.h"

#include <cstdint>
#include <memory>
#include <vector>

struct EventLuckyDrawTable;

namespace Tarnwick {

namespace UI {
struct EventLuckyDrawUIModel;
}

// An event in which each ticket uncovers a tile of a board.
class LuckyDrawLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // Asked by the models

    // A press can start a draw now.
    bool CanDraw() const { return !IsBusy(); }
    // The place is that of the tile. It goes out whatever else has begun since the press.
    void TryPlayLuckyDrawOnce(std::int32_t eventID, std::int32_t selectedIndex);
    void TryPlayLuckyDrawMultiple(std::int32_t eventID, std::int32_t drawCount);
    // Asks how many draws it shall be.
    void OnMultipleUseItemWhenLuckyDraw(std::int32_t eventID);
    void OnEventLuckyDrawProbabilityNoticeUI(std::int32_t eventID);
    void TryRewardEventGameProgress(std::int32_t pointID);
    // Brings the board in line with the server's count, unless a draw is under way.
    void FitBoard(std::int32_t eventID);

    // Told by LuckyDrawMaster

    void ResultLuckyDrawReward(std::int32_t eventID, const std::vector<CDrawResult>& results);
    void ResultLuckyDrawFailure(std::int32_t eventID);
    void ResultEventGameProgressReward(std::int32_t pointID, const PureItemList& rewards);

private:
    std::shared_ptr<UI::EventLuckyDrawUIModel> PageOf(std::int32_t eventID) const;
    bool IsLongDraw(std::int32_t eventID) const;
    engine::Task<> ShowTile(std::int32_t eventID, CDrawResult result);
    void ShowAll(const EventLuckyDrawTable& row, std::int32_t eventID, const std::vector<CDrawResult>& results);
    void RefreshLuckyDrawUIAfterReward();
};

}
