/*
 * Declares the lobby's way into hard mode: opening its list, opening a stage's popup and
 * refreshing both.
 */
#pragma once

#include "lobby/core/LobbyFeature.h"

#include <memory>

namespace Tarnwick {

namespace UI {
// A declaration is enough, as the model is only passed on by shared_ptr.
struct IUIModelBase;
}

class HardModeLobby final : public LobbyFeature
{
public:
    explicit HardModeLobby(OutGameManager& lobby);

    void OpenHardModeSelectUI();
    void OpenHardModeInfoUI(std::shared_ptr<UI::IUIModelBase> model);
    // The list and the stage popup.
    void RefreshHardModeUI();
};

}
