#include "features/stage/dungeons/EventDungeonModeSelectUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

EventDungeonModeSelectUIModel::EventDungeonModeSelectUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      EnterEventStage(manager.Bind(&IOutGameManager::EnterEventDungeonStage)),
      OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell))
{
}

}
