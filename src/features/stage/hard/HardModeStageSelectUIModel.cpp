/*
 * Gathers the actions that hard mode's cells and popup share, and reads the stage records that the
 * list is built from.
 */
#include "features/stage/hard/HardModeStageSelectUIModel.h"

#include "features/stage/entry/StageEntryLobby.h"
#include "features/stage/hard/HardModeLobby.h"
#include "features/stage/stars/StarLobby.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

// OnClose belongs to the base, which is built before ActionParams and can therefore be copied into
// it. OnClickItemCell stays empty here, as the view installs it on opening.
HardModeStageSelectUIModel::HardModeStageSelectUIModel(IOutGameManager& lobby)
    : ScreenModel(lobby),
      ActionParams(std::make_shared<HardModeUIActionParams>(
          HardModeUIActionParams{.OpenHardModeInfoUIAction = Bind(&HardModeLobby::OpenHardModeInfoUI),
                                 .OpenHardModeToolTipPopupAction = Bind(&StarLobby::OpenHardModeToolTipPopup),
                                 .HardStageStarRewardAction = Bind(&StarLobby::HardStageStarReward),
                                 .OnCloseAction = OnClose,
                                 .EnterHardStageAction = Bind(&StageEntryLobby::EnterHardStage)}))
{
}

void HardModeStageSelectUIModel::Read(const IUserHandler& player)
{
    // Both sets are needed, since the list is worked out from the main and hard records together.
    OpenedMainDungeonUserDatas = player.User()->GetMainDungeonStates();
    OpenedHardDungeonUserDatas = player.User()->GetHardModeDungeonStates();
}

}
