/*
 * Turns the player's progress, purchases and ad views into events for the attribution service.
 * Events pass through the local TrackEvent, which drops one that has no token, finds the service
 * off or is flagged as sent; ad revenue goes to the service directly. Tokens come from the
 * deployment settings by event name, or from the stage and shop tables. Flags, the ad view count
 * and the first login time are kept in the plain preferences and so outlast a restart. SetLogin
 * has to come before purchases and ad views, whose time windows count from it.
 */
#include "services/attribution/AdJustManager.h"

#include "engine/Clock.h"
#include "engine/Preferences.h"
#include "engine/render/IRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/DateTimeText.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/AdjustConstants.h"
#include "resources/IConstantsHandler.h"
#include "services/DeploymentSettings.h"
#include "services/providers/IAttributionProvider.h"
#include "services/providers/ServiceProviders.h"

#include <algorithm>

namespace Tarnwick {

ENGINE_DESCRIBE(AdJustManager, "AdJustManager")
{
    record.Base<engine::Component>();
}

using engine::Preferences;

namespace {

using eAdJustType = Network::IAdJustHandler::eAdJustType;
using eAdJustSubType = AdJustManager::eAdJustSubType;

// These keys and the flags below are already stored on players' devices. Changing one, even its
// spelling, would lose the stored value and let once-only events be sent again.
constexpr std::string_view playerpref_FirstLogintTime = "adjust_FirstLogintTime";
constexpr std::string_view playerpref_AdsViewCount = "adjust_AdsViewCount";
constexpr std::string_view playerpref_First_Purchase = "adjust_First_Purchase";

// What is sent once per device, and the flag that says it was.
constexpr std::pair<eAdJustType, std::string_view> UniqueEvents[] = {
    {eAdJustType::First_download, "adjust_First_download"},
    {eAdJustType::Install_mainscreen, "adjust_Install_mainscreen"},
    {eAdJustType::AccountLink, "adjust_Account_link"}};

// A span after the first login in which a purchase sends an event of its own, once per device.
struct PurchaseWindow
{
    double hours; // since the first login
    eAdJustSubType event;
    std::string_view flag;
};
// Must stay in ascending order, because the first window that is long enough is taken: a purchase
// after 30 hours skips 1 and 24 and gets the one of 48.
constexpr PurchaseWindow PurchaseWindows[] = {{1, eAdJustSubType::purchase_first_1H, "adjust_First_Purchase_1H"},
                                              {24, eAdJustSubType::purchase_first_1D, "adjust_First_Purchase_1D"},
                                              {48, eAdJustSubType::purchase_first_2D, "adjust_First_Purchase_2D"},
                                              {72, eAdJustSubType::purchase_first_3D, "adjust_First_Purchase_3D"},
                                              {168, eAdJustSubType::purchase_first_7D, "adjust_First_Purchase_7D"}};

constexpr std::int32_t AdsViewMilestones[] = {5, 10, 15, 20, 30};
// So many views within so many hours since the first login.
constexpr std::pair<std::int32_t, std::int32_t> AdsViewWindows[] = {{3, 24}, {5, 24}, {10, 24}, {20, 72}};

constexpr std::int32_t LastTutorialStep = 9;
constexpr double MicrosPerUnit = 1'000'000;

ProviderSlot<IAttributionProvider>& Service()
{
    return ServiceProviders::Current().attribution;
}

// The slot may hold no provider at all, which counts as switched off.
bool IsServiceEnabled()
{
    return Service() && Service()->IsEnabled();
}

// An event that the settings do not list gives an empty token, which TrackEvent drops. Leaving an
// event out of the settings therefore turns it off without an error.
std::string TokenOf(const std::string& event)
{
    const auto& tokens = DeploymentSettings::Current().AttributionEventTokens;
    const auto found = std::ranges::find(tokens, event, &DeploymentSettings::EventToken::Event);
    return found != tokens.end() ? found->Token : std::string();
}

// StageComplete has no single token: it depends on the dungeon and the stage, and
// CheckConditionStageComplete finds it. Sent as a plain event, this type is dropped.
std::string ConvertEventToken(eAdJustType type)
{
    return type != eAdJustType::StageComplete ? TokenOf(engine::EnumerationText(type)) : std::string();
}

std::int32_t GetStored(std::string_view key)
{
    return Preferences::Plain().Get<std::int32_t>(key, 0);
}

// Saved at once, so that a flag or count is not lost if the program ends abruptly.
void Store(std::string_view key, std::int32_t value)
{
    Preferences::Plain().Set(key, value);
    Preferences::Plain().Save();
}

// With a flag, only while that is not set; sending sets it.
void TrackEvent(const AttributionEvent& event, std::string_view flag = {})
{
    // An event dropped for want of a token or of the service leaves its flag unset, so a once-only
    // event stays due and can go out on a later call.
    if (event.token.empty() || !IsServiceEnabled() || (!flag.empty() && GetStored(flag) != 0))
        return;
    Service()->TrackEvent(event);
    if (!flag.empty())
        Store(flag, 1);
}

// Empty for a type that may be sent repeatedly, which TrackEvent reads as no flag to check or set.
std::string_view FlagOf(eAdJustType type)
{
    for (const auto& [unique, flag] : UniqueEvents) {
        if (unique == type)
            return flag;
    }
    return {};
}

// Lets the current frame finish before the renderer is invalidated, and calls back only after
// that. The callback is always given Success, so a caller with another result has to report it
// some other way.
engine::Task<> RestoreGraphicsAfterDelay(std::function<void(EAdTryResult)> callback)
{
    co_await engine::EndOfFrame();
    engine::Log::Information("Restoring graphics after delay.");
    engine::IRenderer::Instance().Invalidate();
    callback(EAdTryResult::Success);
}

}

void AdJustManager::OnCreated()
{
    Object().SurviveSceneLoads();
    // In the editor the service is not started. The object has been made to survive scene loads by
    // then, so its other methods can be called there too.
    if (!Service() || Service()->IsEditor())
        return;
    Service()->Start({.appToken = DeploymentSettings::Current().AttributionAppToken,
                      .environment = AttributionConfiguration::EEnvironment::Production,
                      .allowsSuppressingLog = true,
                      .logLevel = AttributionConfiguration::ELogLevel::Suppress,
                      .log = engine::Log::Information,
                      .sendsInBackground = false,
                      .buffersEvents = false,
                      .launchesDeferredDeepLinks = false});
}

void AdJustManager::SetAdjustConstants(IConstantsHandler* constants)
{
    m_ConstantsHandler = constants;
    LoadAdjustConstants();
}

// The lookups below call this again while their table is null, so constants that become available
// after SetAdjustConstants are still picked up.
void AdJustManager::LoadAdjustConstants()
{
    if (m_ConstantsHandler == nullptr)
        return;
    m_AdjustStageConstants = m_ConstantsHandler->FindConstants<AdjustStageConstants>("AdjustStageConstants");
    m_AdjustShopConstants = m_ConstantsHandler->FindConstants<AdjustShopConstants>("AdjustShopConstants");
}

void AdJustManager::SetLogin(bool isFirstLogin)
{
    constexpr engine::EDateTimeForm form = engine::EDateTimeForm::SlashSeconds;
    Preferences& preferences = Preferences::Plain();
    const auto stored = engine::ParseDateTime(preferences.GetText(playerpref_FirstLogintTime), form);
    // A stored text that cannot be parsed counts as none: the present time then takes its place,
    // as on a first login. Reading and writing have to use the same form.
    if (!isFirstLogin && stored) {
        m_FirstLoginTime = *stored;
        return;
    }
    m_FirstLoginTime = engine::Clock::UtcNow();
    preferences.SetText(playerpref_FirstLogintTime, engine::ToText(m_FirstLoginTime, form));
    preferences.Save();
}

double AdJustManager::GetLoginSinceTimeHour() const
{
    return (engine::Clock::UtcNow() - m_FirstLoginTime).TotalHours();
}

double AdJustManager::GetLoginSinceTimeMin() const
{
    return (engine::Clock::UtcNow() - m_FirstLoginTime).TotalMinutes();
}

void AdJustManager::ProcessAdsClose(std::function<void(EAdTryResult)> onClose)
{
    RestoreGraphicsAfterDelay(std::move(onClose)).Forget();
}

void AdJustManager::SendTrackEvent(eAdJustType type)
{
    TrackEvent({.token = ConvertEventToken(type)}, FlagOf(type));
}

void AdJustManager::SendTrackEvent(eAdJustType type, const std::string& key, const std::string& value)
{
    TrackEvent({.token = ConvertEventToken(type), .callbackParameters = {{key, value}}}, FlagOf(type));
}

void AdJustManager::SendUserProcessEvent(eAdJustType type)
{
    SendTrackEvent(type);
}

void AdJustManager::SendAccountLinkEvent()
{
    SendTrackEvent(eAdJustType::AccountLink);
}

void AdJustManager::SendAttendance7Day()
{
    SendTrackEvent(eAdJustType::Attendance7Day);
}

void AdJustManager::SendTutorialCompleteEvent(std::int32_t step)
{
    // Step 3 sends "tutorial_3"; a step below 0 or above 9 sends nothing.
    if (step >= 0 && step <= LastTutorialStep)
        TrackEvent({.token = TokenOf(engine::Format("tutorial_{0}", step))});
}

void AdJustManager::SendStageCompleteEvent(DungeonTable::DungeonType type, std::int32_t stage)
{
    TrackEvent({.token = CheckConditionStageComplete(type, stage)});
}

std::string AdJustManager::CheckConditionStageComplete(DungeonTable::DungeonType type, std::int32_t stage)
{
    if (m_AdjustStageConstants == nullptr)
        LoadAdjustConstants();
    if (m_AdjustStageConstants == nullptr)
        return {};
    for (const AdjustStageConstants::DungeonTypeStageData& data : m_AdjustStageConstants->StageDatas) {
        // An entry without stages is passed over, but the first one of this type that has them
        // decides: if it does not list the stage, later entries of the type are not searched.
        if (data.Type != type || !data.Stages)
            continue;
        const auto found = std::ranges::find(*data.Stages, stage, &AdjustStageConstants::StageData::Stage);
        return found != data.Stages->end() ? found->Token : std::string();
    }
    return {};
}

void AdJustManager::SendPurchaseEvnet(const std::string& transactionID, const std::string& productID,
                                      const std::string& currency, engine::Decimal price)
{
    // Revenue goes with this event alone, so the further events of the same purchase do not count
    // the money again.
    TrackEvent({.token = ConvertEventToken(eAdJustType::Purchase),
                .revenue = AttributionRevenue{price.ToDouble(), currency},
                .callbackParameters = {{"Product_ID", productID}},
                .transactionID = transactionID});
    TrackEvent({.token = TokenOf(engine::EnumerationText(eAdJustSubType::purchase_first))}, playerpref_First_Purchase);

    // The flags belong to the windows and not to the first purchase. Purchases after half an hour,
    // 30 hours and 40 hours send purchase_first_1H, then purchase_first_2D, then none, as that
    // window is used up. Beyond 168 hours no window fits.
    const double hours = GetLoginSinceTimeHour();
    const auto* window =
        std::ranges::find_if(PurchaseWindows, [hours](const PurchaseWindow& each) { return hours <= each.hours; });
    if (window != std::end(PurchaseWindows))
        TrackEvent({.token = TokenOf(engine::EnumerationText(window->event))}, window->flag);
}

void AdJustManager::SendShopProductEvent(const std::string& productID)
{
    TrackEvent({.token = CheckConditionShopProduct(productID)});
}

std::string AdJustManager::CheckConditionShopProduct(const std::string& productID)
{
    if (m_AdjustShopConstants == nullptr)
        LoadAdjustConstants();
    if (m_AdjustShopConstants == nullptr)
        return {};
    const auto& products = m_AdjustShopConstants->ShopDatas;
    const auto found = std::ranges::find(products, productID, &AdjustShopConstants::ShopData::ProjectID);
    return found != products.end() ? found->Token : std::string();
}

// The amount comes in millionths of the currency's unit: 1,500,000 micros are reported as 1.5.
void AdJustManager::SendAdsRevenue(const std::string& currency, double micros, const std::string& adSource)
{
    if (IsServiceEnabled())
        Service()->TrackAdRevenue(
            {.source = "admob_sdk", .revenue = {micros / MicrosPerUnit, currency}, .adNetwork = adSource});
}

// Neither parameter is used, as revenue goes through SendAdsRevenue. Views are counted only while
// the service is enabled.
void AdJustManager::SendAdsViewEvnet(const std::string&, double)
{
    if (!IsServiceEnabled())
        return;
    SendTrackEvent(eAdJustType::AdsView);
    const std::int32_t count = GetStored(playerpref_AdsViewCount) + 1;
    Store(playerpref_AdsViewCount, count);
    // The count rises by one with each view, so it equals a milestone just once and needs no flag.
    // The fifth view, 10 hours after the first login, sends AdsView, AdsView_5 and AdsView_5_24H;
    // after 30 hours the last of these is left out.
    if (std::ranges::count(AdsViewMilestones, count) > 0)
        TrackEvent({.token = TokenOf(engine::Format("AdsView_{0}", count))});
    for (const auto& [views, hours] : AdsViewWindows) {
        if (count == views && GetLoginSinceTimeHour() <= hours)
            TrackEvent({.token = TokenOf(engine::Format("AdsView_{0}_{1}H", views, hours))});
    }
}

}
