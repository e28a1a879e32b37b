/*
 * Puts the question for a rating on the lobby's list of screens and serves its callbacks: opening
 * it clears the stored request, and agreeing hands over to the review manager.
 */
#include "lobby/system/ReviewLobby.h"

#include "lobby/core/OutGameManager.h"
#include "lobby/system/ReviewTempUI.h"
#include "services/pages/ReviewManager.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

ReviewLobby::ReviewLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen(UIManager::EUIType::ReviewNoticeUI,
                    [&lobby] { return std::make_shared<UI::ReviewTempUIModel>(lobby); });
}

void ReviewLobby::OnOpenReview()
{
    Local().RegisterRequireReview(false);
}

void ReviewLobby::OnRate()
{
    Lobby().TryCloseQueueingUI(UIManager::EUIType::ReviewNoticeUI);
    // The manager is made once and kept, but Init runs again before each opening of the form.
    if (AndroidReview == nullptr)
        AndroidReview = std::make_shared<ReviewManager>();
    AndroidReview->Init();
    AndroidReview->OpenReview();
}

}
