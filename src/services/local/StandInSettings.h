#pragma once

#include "engine/Record.h"
#include "engine/text/Decimal.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

// The ISO code that is kept for tests: no money.
inline constexpr std::string_view TestCurrency = "XTS";

ENGINE_ENUM(ETestAnswer, std::int32_t, "Tarnwick.ETestAnswer",
            Ask,    // the dialog opens
            Accept, // "Sign in", "Signed in", "Buy", "Allow"; an ad is watched to its end
            Refuse, // "Refused", "Declined", "Don't allow"
            Leave); // "Cancel", "Back", "Close"; an ad is left early

// How the local stand-ins of the outside services behave. They look at it whenever they are asked.
struct StandInSettings
{
    struct ProductPrice
    {
        std::string ProductID;
        engine::Decimal Price; // XTS
    };

    ETestAnswer GoogleSignIn = ETestAnswer::Ask;
    ETestAnswer AppleSignIn = ETestAnswer::Ask;
    ETestAnswer Ad = ETestAnswer::Ask;
    ETestAnswer Purchase = ETestAnswer::Ask;
    ETestAnswer Notifications = ETestAnswer::Ask;
    ETestAnswer Review = ETestAnswer::Ask;
    ETestAnswer WebPage = ETestAnswer::Ask; // any other answer closes the page

    std::string GoogleAccount = "tester"; // the name that the dialog begins with

    bool AdConsent = true;
    double AdLoadSeconds = 1; // frame time; below zero: a load never ends
    bool AdLoadFails = false; // after that time

    double PurchaseSeconds = 0;       // frame time from a payment to its delivery
    std::vector<ProductPrice> Prices; // any other product costs 1.00

    std::string Notifier = "notify-send"; // shows a notification on the desktop; empty: none is shown
};
ENGINE_RECORD(StandInSettings::ProductPrice);
ENGINE_RECORD(StandInSettings);

}
