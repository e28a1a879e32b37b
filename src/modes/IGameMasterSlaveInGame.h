#pragma once

#include "engine/Task.h"
#include "modes/IGameMasterSlave.h"

namespace Tarnwick {

struct EventModeResult;
struct InGameDesc;
struct StageResult;
struct UserTutorialData;

// The battle mode as the game master drives it.
class IGameMasterSlaveInGame : public IGameMasterSlave
{
public:
    // Done when the battle runs, or when the player has been told that it cannot.
    virtual engine::Task<> Activate(const InGameDesc& desc) = 0;
    virtual engine::Task<> Sleep() = 0;

    // With only OK; cancelling counts as that.
    virtual void Popup(std::string_view title, std::string_view text, Action okAction) = 0;
    virtual void PopupToast(std::string_view message) = 0;
    virtual void ShowResult(const StageResult& result) = 0;
    virtual void ShowFinishResult(const EventModeResult& result) = 0;

    virtual void ResponseTutorialComplete(std::int32_t groupId, std::int32_t step) = 0;
    virtual void ResultTutorialData(const UserTutorialData& data) = 0;
};

}
