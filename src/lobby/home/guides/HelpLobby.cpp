#include "lobby/home/guides/HelpLobby.h"

#include "lobby/core/OutGameManager.h"
#include "lobby/home/guides/HelpCenterPopupUIModel.h"

namespace Tarnwick {

void HelpLobby::TryHelpCenterOpen(EHelpCenter topic)
{
    const auto page = Lobby().NewModel<UI::HelpCenterPopupUIModel>();
    page->type = topic;
    Lobby().RegisterOpenQueueingUI(page->UIType(), page);
}

void HelpLobby::TryHelpCenterOpen(std::int32_t rowID)
{
    const auto page = Lobby().NewModel<UI::HelpCenterPopupUIModel>();
    page->tableID = rowID;
    Lobby().RegisterOpenQueueingUI(page->UIType(), page);
}

}
