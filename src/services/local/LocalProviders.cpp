#include "services/local/LocalProviders.h"

#include "services/local/LocalAccounts.h"
#include "services/local/LocalAds.h"
#include "services/local/LocalGoogleSignIn.h"
#include "services/local/LocalNotifications.h"
#include "services/local/LocalPages.h"
#include "services/local/LocalReports.h"
#include "services/local/LocalStore.h"
#include "services/local/LocalWordFilter.h"
#include "services/local/ServicesLog.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick {

void InstallLocalProviders(EAttendance attendance)
{
    ServicesLog::Begin();
    const TestDialogs dialogs(attendance);
    // First: it reads the clock, which must be the older global in order to outlive its thread.
    const auto notifications = std::make_shared<LocalNotifications>(dialogs, attendance);
    const auto reports = std::make_shared<LocalReports>();
    const auto ads = std::make_shared<LocalAds>(dialogs);

    ServiceProviders& providers = ServiceProviders::Current();
    providers.accounts.Set(std::make_shared<LocalAccounts>(dialogs));
    providers.googleSignIn.Set(std::make_shared<LocalGoogleSignIn>(dialogs));
    providers.pushToken.Set(reports);
    providers.analytics.Set(reports);
    providers.crashReports.Set(reports);
    providers.attribution.Set(reports);
    providers.review.Set(std::make_shared<LocalReview>(dialogs));
    providers.webPages.Set(std::make_shared<LocalWebPages>(dialogs));
    providers.ads.Set(ads);
    providers.oneStoreAds.Set(ads);
    providers.store.Set(std::make_shared<LocalStore>(dialogs));
    providers.notifications.Set(notifications);
    providers.wordFilter.Set(std::make_shared<LocalWordFilter>());
}

}
