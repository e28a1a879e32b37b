#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

namespace Tarnwick {

namespace Shared {
struct CBanInfo;
}

// What the game master asks of whichever mode has the focus.
class IGameMasterSlave
{
public:
    using Action = std::function<void()>; // may be empty

    virtual ~IGameMasterSlave() = default;

    // That part of the player's state has changed; a mode that shows it overrides these.
    virtual void UpdateAccountExp() {}
    virtual void UpdateStamina() {}
    virtual void UpdateCurrency() {}
    virtual void UpdateEquips() {}
    virtual void UpdateStackItems() {}
    virtual void UpdateKeyItems() {}

    virtual void CheckCoreFirstUnlock() = 0;
    // Without a name for No there is only OK, and cancelling counts as that.
    virtual void OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                 std::string_view noName, Action okAction, Action cancelAction,
                                 std::int32_t sortOrder) = 0;
    virtual void OnRejectUser(const Shared::CBanInfo& banInfo) = 0;
};

}
