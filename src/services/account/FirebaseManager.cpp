/*
 * Starts the outside services, sends analytics events and makes random strings and hashes. Init
 * has the dependencies checked first, and only then turns on crash reports and fetches the push
 * token, which stays in processValue for GetPushToken. A failed check or fetch is logged and
 * becomes false instead of reaching Init's caller as an exception.
 */
#include "services/account/FirebaseManager.h"

#include "engine/Cryptography.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "services/account/DependenciesException.h"
#include "services/account/apple/AppleAuth.h"
#include "services/providers/IAnalyticsProvider.h"
#include "services/providers/ICrashReportProvider.h"
#include "services/providers/IPushTokenProvider.h"
#include "services/providers/ServiceProviders.h"

#include <array>

namespace Tarnwick {

using engine::Log;

// Defined here, where AppleAuth is a complete type: the header only declares it, and the
// unique_ptr needs the full type to destroy it.
FirebaseManager::FirebaseManager() = default;
FirebaseManager::~FirebaseManager() = default;

engine::Task<bool> FirebaseManager::Init()
{
    if (!co_await InitializeFirebaseApp())
        co_return false;
    co_return co_await InitSuccessFirebaseApp();
}

engine::Task<bool> FirebaseManager::InitializeFirebaseApp()
{
    try {
        FailDependencyFirebaseAppInit(co_await ServiceProviders::Current().accounts->CheckDependencies());
        co_return true;
    } catch (const DependenciesException& exception) {
        Log::Error(engine::Format("Could not resolve all Firebase dependencies: {0}", exception.Result()));
    } catch (const std::exception& exception) {
        Log::Exception("The services' dependencies cannot be checked", exception);
    }
    co_return false;
}

// Turns a bad status into an exception, so that it ends in the same handlers as a check that
// throws.
void FirebaseManager::FailDependencyFirebaseAppInit(EDependencyStatus status)
{
    if (status != EDependencyStatus::Available)
        throw DependenciesException(status);
}

engine::Task<bool> FirebaseManager::InitSuccessFirebaseApp()
{
    ServiceProviders::Current().crashReports->ReportUncaughtExceptionsAsFatal(true);
    Log::Information("Firebase Init Success.");
    try {
        processValue.PushToken = co_await ServiceProviders::Current().pushToken->GetToken();
    } catch (const std::exception& exception) {
        Log::Exception("The push token cannot be fetched", exception);
        // Crash reporting stays on even though Init then answers false.
        co_return false;
    }
    Log::Information("Token "); // its value is a secret
    co_return true;
}

void FirebaseManager::OnIAPPaid(const std::string& productID, const std::string& currencyCode, engine::Decimal cost)
{
    ServiceProviders::Current().analytics->LogEvent(
        "InApp_purchase", {{"store_product_id", productID}, {"currency", currencyCode}, {"value", cost.ToDouble()}});
}

void FirebaseManager::OnAdPaid(const TransAdValue& value)
{
    ServiceProviders::Current().analytics->LogEvent(
        "Ad_impress", {{"currency", value.CurrencyCode}, {"value", static_cast<double>(value.Value)}});
}

void FirebaseManager::OnLogin(bool isFirstLogin)
{
    ServiceProviders::Current().analytics->LogEvent(isFirstLogin ? "Sign_up" : "Login", {});
}

// Uses a random byte only if it is an index into the 64 characters: 63 gives the last one, 64 to
// 255 are dropped. Evenly spread bytes thus make each character equally likely, and about 4 of the
// 16 bytes drawn are kept.
std::string FirebaseManager::GenerateRandomString(std::size_t length)
{
    constexpr std::string_view alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    std::string text;
    while (text.size() < length) {
        std::array<std::uint8_t, 16> bytes;
        engine::FillRandomly(bytes);
        for (const std::uint8_t byte : bytes) {
            if (byte < alphabet.size() && text.size() < length)
                text += alphabet[byte];
        }
    }
    return text;
}

std::string FirebaseManager::GenerateNonce(std::string_view rawNonce)
{
    return engine::Sha256Text(rawNonce);
}

}
