/*
 * Keeps the current player's state and the device's records together and makes them reachable
 * through one global handler. The state must be registered before the records, because registering
 * the records reads it at once.
 */
#include "user/state/UserHandler.h"

#include "engine/Global.h"
#include "services/store/ILocalDB.h"
#include "user/state/UserCache.h"

#include <utility>

namespace Tarnwick {
namespace {

engine::Global<UserHandler*> instance;

}

UserHandler::UserHandler()
{
    *instance = this;
}

UserHandler::~UserHandler()
{
    // A newer handler may already have taken the place, and must not be cleared by the end of an
    // older one.
    if (*instance == this)
        *instance = nullptr;
}

UserHandler* UserHandler::Instance()
{
    return *instance;
}

void UserHandler::RegisterUserCacheReader(const std::shared_ptr<UserCache>& user)
{
    m_user = user;
    m_userWriter = user;
}

void UserHandler::RegisterLocal(std::shared_ptr<ILocalDB> local)
{
    m_local = std::move(local);
    CheckNeedStageExperienceGuide();
}

void UserHandler::CheckNeedStageExperienceGuide()
{
    if (m_user->GetEternalState().ResultedStageCnt != 0)
        m_local->CompleteExperienceUnlock(EContentsType::Stage);
    else
        m_local->RegisterUnlockExperience(EContentsType::Stage);
}

void UserHandler::CheckValidLocalDataWithCache()
{
    if (m_local != nullptr && m_user != nullptr)
        m_local->CheckValidWithCache(*m_user);
}

}
