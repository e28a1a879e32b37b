#pragma once

#include "gamedesign/tables/HelpCenterTable.h"
#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class HelpLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // The page waits in the popup queue.
    void TryHelpCenterOpen(EHelpCenter topic);
    void TryHelpCenterOpen(std::int32_t rowID);
    // For a model: Bind(HelpLobby::OpenTopic).
    static constexpr void (HelpLobby::*OpenTopic)(EHelpCenter) = &HelpLobby::TryHelpCenterOpen;
    static constexpr void (HelpLobby::*OpenRow)(std::int32_t) = &HelpLobby::TryHelpCenterOpen;
};

}
