#pragma once

#include "user/state/IUserHandler.h"

namespace Tarnwick {

class IUserCacheWriter;
class UserCache;

// Made by the start-up after the first login; a new login registers its state here in place of the one before.
class UserHandler final : public IUserHandler
{
public:
    // The new handler becomes the Instance.
    UserHandler();
    ~UserHandler() override;
    UserHandler(const UserHandler&) = delete;
    UserHandler& operator=(const UserHandler&) = delete;

    // For code that no handler is handed to; null before the first login.
    static UserHandler* Instance();

    const std::shared_ptr<ILocalDB>& Local() const override { return m_local; }
    const std::shared_ptr<IUserCacheReader>& User() const override { return m_user; }
    const std::shared_ptr<IUserCacheWriter>& UserWriter() const { return m_userWriter; }

    void RegisterUserCacheReader(const std::shared_ptr<UserCache>& user);
    // Reads the player's state: register that first.
    void RegisterLocal(std::shared_ptr<ILocalDB> local);
    // Lets the device's records follow a new state.
    void CheckValidLocalDataWithCache();

private:
    // Only who has never finished a stage is still guided through one.
    void CheckNeedStageExperienceGuide();

    std::shared_ptr<ILocalDB> m_local;
    std::shared_ptr<IUserCacheReader> m_user;
    std::shared_ptr<IUserCacheWriter> m_userWriter;
};

}
