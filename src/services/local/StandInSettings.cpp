#include "services/local/StandInSettings.h"

namespace Tarnwick {

ENGINE_DESCRIBE(StandInSettings::ProductPrice, "Tarnwick.StandInSettings+ProductPrice")
{
    ENGINE_MEMBERS(ProductID, Price);
}

ENGINE_DESCRIBE(StandInSettings, "Tarnwick.StandInSettings")
{
    ENGINE_MEMBERS(GoogleSignIn, AppleSignIn, Ad, Purchase, Notifications, Review, WebPage, GoogleAccount, AdConsent,
                   AdLoadSeconds, AdLoadFails, PurchaseSeconds, Prices, Notifier);
}

}
