#pragma once

#include "features/account/CommunityPlace.h"
#include "lobby/core/LobbyFeature.h"
#include "services/ELoginAuth.h"

namespace Tarnwick {

namespace Shared {
enum class EAuthType : std::int16_t;
}

// The player's sign-in, and the pages outside the game.
class AccountLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // The kinds of sign-in that the account has, as flags.
    Shared::EAuthType GetLinkedState() const;
    // Adds Google or Apple to the ways to sign in.
    void TryLinkAuth(ELoginAuth kind);
    // Asks first.
    void TryLogOut();
    void ResultChangeLinkAuth(bool isLink);
    // Another account has that sign-in: offers to go on with that one.
    void OfferLinkedAccount(ELoginAuth kind);

    void ShowTerms();
    void ShowPrivacy();
    void ShowCoupon();
    // The page for the player's language, in the browser.
    void ShowCommunity(CommunityPlace place);
    void OnCSView();
    // Begins a mail to the support.
    void MailForCS();
};

}
