#include "services/pages/ReviewManager.h"

#include "engine/Log.h"
#include "services/providers/IReviewProvider.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick {

namespace {

using engine::Log;

// Yields the line that tells how it ended.
engine::Task<const char*> RequestAndLaunch(IReviewClient& client)
{
    Log::Error("AndroidReview requestFlowOperation");
    const auto requestFlowOperation = client.RequestReviewFlow();
    if (!requestFlowOperation)
        co_return "AndroidReview Error : null == requestFlowOperation";

    Log::Error("AndroidReview await requestFlowOperation");
    const IReviewClient::Request request = co_await *requestFlowOperation;
    if (request.errorCode != IReviewClient::NoError)
        co_return "AndroidReview Error : requestFlowOperation.Error != ReviewErrorCode.NoError";

    Log::Error("AndroidReview _playReviewInfo");
    if (!request.reviewInfo)
        co_return "AndroidReview Error : null == _playReviewInfo";

    Log::Error("AndroidReview launchFlowOperation");
    const auto launchFlowOperation = client.LaunchReviewFlow(*request.reviewInfo);
    if (!launchFlowOperation)
        co_return "AndroidReview Error : null == launchFlowOperation";

    Log::Error("AndroidReview await launchFlowOperation");
    if (co_await *launchFlowOperation != IReviewClient::NoError)
        co_return "AndroidReview Error : launchFlowOperation.Error != ReviewErrorCode.NoError";
    co_return "AndroidReview End";
}

}

void ReviewManager::Init()
{
    if (!m_reviewManager)
        m_reviewManager = ServiceProviders::Current().review->CreateClient();
    if (!m_reviewManager)
        Log::Error("Start AndroidReview Error : null == _reviewManager");
}

void ReviewManager::OpenReview()
{
    if (const std::shared_ptr<Completion> earlier = m_completion.lock())
        earlier->SetException(std::make_exception_ptr(engine::Cancelled()));
    if (!m_reviewManager)
        return;
    const auto completion = std::make_shared<Completion>();
    m_completion = completion;
    RunReview(m_reviewManager, completion).Forget();
}

engine::Task<> ReviewManager::RunReview(std::shared_ptr<IReviewClient> client, std::shared_ptr<Completion> completion)
{
    Log::Error(co_await RequestAndLaunch(*client));
    FinishReview(*completion);
}

void ReviewManager::FinishReview(Completion& completion)
{
    Log::Error("AndroidReview FinishReview");
    if (!completion.IsDone())
        completion.SetResult();
}

}
