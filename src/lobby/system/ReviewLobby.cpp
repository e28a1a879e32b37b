#include "lobby/system/ReviewLobby.h"

#include "lobby/core/OutGameManager.h"
#include "services/pages/ReviewManager.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

void ReviewLobby::OnOpenReview()
{
    Local().RegisterRequireReview(false);
}

void ReviewLobby::OnRate()
{
    Lobby().TryCloseQueueingUI(UIManager::EUIType::ReviewNoticeUI);
    if (AndroidReview == nullptr)
        AndroidReview = std::make_shared<ReviewManager>();
    AndroidReview->Init();
    AndroidReview->OpenReview();
}

}
