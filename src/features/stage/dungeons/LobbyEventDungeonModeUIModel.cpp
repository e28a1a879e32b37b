#include "features/stage/dungeons/LobbyEventDungeonModeUIModel.h"

#include "lobby/core/IOutGameManager.h"
#include "lobby/home/guides/HelpLobby.h"

namespace Tarnwick::UI {

LobbyEventDungeonModeUIModel::LobbyEventDungeonModeUIModel(IOutGameManager& manager)
    : TryEnterSubUI(manager.Bind(&IOutGameManager::TryEnterSubUI)),
      SwitchingLobbySide(manager.Bind(&IOutGameManager::SwitchingLobbySide)),
      TryShortCut(manager.Bind(&IOutGameManager::TryShortCut)),
      RunExperienceContents(manager.Bind(&IOutGameManager::RunExperienceContents)),
      RegisterItemExperienceCellGuide(manager.Bind(&IOutGameManager::RegisterItemExperienceGuideCellData)),
      UnRegisterItemExperienceCellGuide(manager.Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData)),
      NoticeAfterResetTime(manager.Bind(&IOutGameManager::NoticeAfterResetTime))
{
    OpenEventDungeonModeSelect = manager.Bind(&IOutGameManager::OpenEventDungeonModeSelect);
    CheckSatisfyCondition = manager.Bind(&IOutGameManager::CheckSatisfyCondition);
    TryHelpCenterOpen = manager.Bind(HelpLobby::OpenTopic);
}

}
