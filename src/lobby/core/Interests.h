#pragma once

#include "resources/items/PureItemData.h"

#include <cstdint>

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

// What the shops sell, and what is left of it.
struct IShowsOffers
{
    virtual void OnOffersChanged(const IUserHandler& player) = 0;
    // The rewards have their own popup.
    virtual void OnOfferBought(const IUserHandler& player, [[maybe_unused]] std::int32_t shopID,
                               [[maybe_unused]] const PureItemList& rewards)
    {
        OnOffersChanged(player);
    }

protected:
    ~IShowsOffers() = default;
};

// The player's name, decorations and best results.
struct IShowsProfile
{
    virtual void OnProfileChanged(const IUserHandler& player) = 0;

protected:
    ~IShowsProfile() = default;
};

struct IShowsUnlocks
{
    virtual void OnUnlocksChanged(const IUserHandler& player) = 0;

protected:
    ~IShowsUnlocks() = default;
};

}
