#pragma once

#include "master/MasterFeature.h"

#include <cstdint>

namespace Tarnwick {

// The draws of a lucky draw. The server counts them and says what they gave; which places they open is decided here.
class LuckyDrawMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    bool IsDrawing() const; // a draw is in flight or waits to be sent
    // Both do nothing while IsDrawing(). A draw that cannot be sent is shown as a failed one.
    void TryPlayLuckyDrawOnce(std::int32_t eventID, std::int32_t selectedIndex);
    void TryPlayLuckyDrawMultiple(std::int32_t eventID, std::int32_t drawCount);
    void PlayLuckyDrawResponse(const Result<Listen::CPlayLuckyDrawResponse>& result) override;

    // Claims the steps that the points have reached.
    void TryRewardEventGameProgress(std::int32_t pointID);
    void EventGameProgressRewardResponse(const Result<Listen::CEventGameProgressRewardResponse>& result) override;

private:
    // False if it cannot be paid for or has no rows; the player or the log is told.
    bool TryPlayLuckyDraw(std::int32_t eventID, std::int32_t drawCount) const;
    void ShowFailure(std::int32_t eventID) const;
    void TakeResult(std::int32_t eventID, const Listen::CPlayLuckyDrawResponse& result) const;
};

}
