#include "lobby/core/OutGameManager.h"
#include "services/pages/ReviewManager.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

void OutGameManager::OnOpenReview()
{
    Local().RegisterRequireReview(false);
}

void OutGameManager::OnRate()
{
    TryCloseQueueingUI(EUIType::ReviewNoticeUI);
    if (AndroidReview == nullptr)
        AndroidReview = std::make_shared<ReviewManager>();
    AndroidReview->Init();
    AndroidReview->OpenReview();
}

}
