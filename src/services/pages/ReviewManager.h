#pragma once

#include "engine/Task.h"

#include <memory>

namespace Tarnwick {

class IReviewClient;

// Asks the store to show its review prompt; whether that appears, the store decides and nobody learns. The lobby
// controller keeps one. A review under way may outlive it.
class ReviewManager
{
public:
    void Init();
    // Does nothing before Init.
    void OpenReview();

private:
    using Completion = engine::TaskCompletion<>;

    static engine::Task<> RunReview(std::shared_ptr<IReviewClient> client, std::shared_ptr<Completion> completion);
    static void FinishReview(Completion& completion);

    std::shared_ptr<IReviewClient> m_reviewManager;
    std::weak_ptr<Completion> m_completion; // of the latest review, which owns it until it ends
};

}
