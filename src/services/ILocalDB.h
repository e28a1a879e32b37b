#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "services/LoginCookie.h"

namespace Tarnwick {

class IUserCacheReader;

// What the device itself remembers of the player.
class ILocalDB
{
public:
    virtual ~ILocalDB() = default;

    virtual LoginCookie GetLoginCookie() const = 0;

    // Contents whose first use is still to be explained.
    virtual void RegisterUnlockExperience(EContentsType contents) = 0;
    virtual void CompleteExperienceUnlock(EContentsType contents) = 0;
    // Drops what a newly loaded state of the player has made obsolete.
    virtual void CheckValidWithCache(IUserCacheReader& user) = 0;
};

}
