/*
 * Opens hard mode's list and its stage popup for the lobby, and redraws them on request. Only the
 * list's model is registered as a screen; the popup's model comes from the tapped cell.
 */
#include "features/stage/hard/HardModeLobby.h"

#include "features/stage/hard/HardModeStageInfoUIModel.h"
#include "features/stage/hard/HardModeStageSelectUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick {

HardModeLobby::HardModeLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::HardModeStageSelectUIModel>();
}

void HardModeLobby::OpenHardModeSelectUI()
{
    // The unlock test guards only this way in; the popup is opened without one.
    if (Lobby().RequireUnlocked(EContentsType::HardMode))
        Lobby().OpenSubUI(LobbySubUI::HardMode);
}

void HardModeLobby::OpenHardModeInfoUI(std::shared_ptr<UI::IUIModelBase> model)
{
    Lobby().OpenUI(UIManager::EUIType::HardModeStageInfoUI, std::move(model));
}

void HardModeLobby::RefreshHardModeUI()
{
    Lobby().Refresh(&UI::HardModeStageSelectUIModel::RefreshUI);
    std::shared_ptr<UI::HardModeStageInfoUIModel> info;
    // The view clears RefreshUI when it releases the model, hence CallIfSet.
    if (Lobby().TryGetManagedModel(UIManager::EUIType::HardModeStageInfoUI, info))
        UI::CallIfSet(info->RefreshUI);
}

}
