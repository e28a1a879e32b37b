/*
 * Answers which idle reward a type and a time in minutes would give, judged against a read-only
 * user state that it co-owns.
 */
#pragma once

#include "user/ICheckExpectedIdleReward.h"

#include <memory>

namespace Tarnwick {

class UserCache;

// Keeps the state that it was taken from.
class CheckExpectedIdleReward final : public ICheckExpectedIdleReward
{
public:
    explicit CheckExpectedIdleReward(std::shared_ptr<const UserCache> user);

    ExpectedIdleReward Check(EIdleRewardType type, std::int32_t timeMin) const override;

private:
    std::shared_ptr<const UserCache> m_user;
};

}
