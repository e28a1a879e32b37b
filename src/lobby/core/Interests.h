#pragma once

namespace Tarnwick {

class IUserHandler;

// What many screens show. A model derives from the interests that it has, and hears of each change while its screen is
// open: OutGameManager::TellOpen.

struct IShowsQuests
{
    virtual void OnQuestsChanged(const IUserHandler& player) = 0;

protected:
    ~IShowsQuests() = default;
};

// Also stamina and the account's experience.
struct IShowsCurrencies
{
    virtual void OnCurrenciesChanged(const IUserHandler& player) = 0;

protected:
    ~IShowsCurrencies() = default;
};

struct IShowsUnlocks
{
    virtual void OnUnlocksChanged(const IUserHandler& player) = 0;

protected:
    ~IShowsUnlocks() = default;
};

}
