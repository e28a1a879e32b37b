#include "lobby/core/SelectPopups.h"

#include "lobby/core/IOutGameManager.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick {

std::shared_ptr<UI::SelectPopupUIModel> MakeSelectPopup(IOutGameManager& lobby, std::int32_t sortOrder)
{
    return std::make_shared<UI::SelectPopupUIModel>(
        ResourceHandler::Instance()->Text(), lobby.Bind(&IOutGameManager::OkPopup),
        lobby.Bind(&IOutGameManager::CancelPopup), lobby.Bind(&IOutGameManager::NoPopup), sortOrder);
}

}
