/*
 * Starts the outside services, assembles the resources, opens the store, asks for consent to
 * notifications and fetches notices. The handlers it makes are put into the two source members,
 * from which the rest of the start-up takes them. The store and the consent popup answer through
 * callbacks, which set flags that the steps wait for. Assembling the resources has to come before
 * the store, whose product list is read from the design tables.
 */
#include "engine/assets/Assets.h"
#include "engine/render/DecodedAhead.h"
#include "engine/render/Sprite.h"
#include "engine/text/Format.h"
#include "gamedesign/json/JsonDataManager.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "master/startup/EnterGameTrigger.h"
#include "master/startup/PreGameManager.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CNetworkManager.h"
#include "resources/ConstantsManager.h"
#include "resources/ITextHandler.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "screens/core/UIAssetManager.h"
#include "services/DeploymentSettings.h"
#include "services/account/FirebaseManager.h"
#include "services/ads/AdManager.h"
#include "services/attribution/AdJustManager.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/pages/LegalPages.h"
#include "services/purchases/CIAPBase.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

namespace Tarnwick {

using eAdJustType = Network::IAdJustHandler::eAdJustType;
using EStoredOutcome = PushNotificationManager::EStoredOutcome;

engine::Task<bool> PreGameManager::ProcessOutterSDKInit()
{
    const auto fireBase = std::make_shared<FirebaseManager>();
    netOrderHandlerSource.fireBase = fireBase;
    const bool hasSignIn = co_await fireBase->Init();
    netOrderHandlerSource.advertisement = AdManager::Build();
    // Runs even if the sign-in service has failed; the step needs both to succeed.
    const bool hasAds = co_await netOrderHandlerSource.advertisement->Init(AdjustHandler());
    co_return hasSignIn&& hasAds;
}

// False when the tables that every player needs cannot be read.
engine::Task<bool> PreGameManager::ProcessResourceHandlerInit()
{
    // The lobby will load these behind its curtain.
    for (const std::string& address : engine::Assets::FindByLabel<engine::Picture>("Lobby"))
        engine::DecodedAhead::Begin(address);
    for (const std::string& address : engine::Assets::FindByLabel<engine::Sprite>("Lobby"))
        engine::DecodedAhead::Begin(address);
    ResourceHandlerSource& source = resourceHandlerSource;
    source.gameDesign = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tables;
    source.gameDesign->Init(tables);
    source.json = std::make_shared<JsonDataManager>();
    source.json->Init();
    source.sprite = std::make_shared<TextureAssetManager>();
    source.UIAsset = std::make_shared<UIAssetManager>();
    source.constants = std::make_shared<ConstantsManager>();
    source.templates = std::make_shared<TemplateManager>();
    // Assembles the handler from the source, so the members above are filled first.
    const IUtilFunction& design = ResourceHandler::Assembly(source)->UtilFunction();

    // The hour at which a day begins for the game. A value of 5 is registered as a span of five
    // hours.
    const std::int32_t resetHour = design.GetGlobalRuleValue(EGlobalRuleID::DAILY_RESET_TIME);
    DateTimeHelper::RegisterNet(&netOrderHandlerSource.serverNetwork, engine::TimeSpan::FromHours(resetHour));
    const AccountLevelTable* firstLevel = nullptr;
    // A negative hour or a missing first account level shows that the tables are unusable. The
    // step's handler then also clears the downloaded caches.
    if (resetHour < 0 || !design.TryFindAccountLevelTable(1, firstLevel))
        co_return false;
    co_await engine::NextFrame();
    co_return true;
}

engine::Task<bool> PreGameManager::ProcessStoreIAPInit()
{
    // Cleared before the store starts, so that an answer arriving during Initialize is not
    // overwritten.
    processValue.completeIAP = false;
    const std::vector<std::string> products = Design().GetIAP_ProductList();
    netOrderHandlerSource.IAP = IAP::CIAPBase::Build();
    // Subscribed before Initialize, since the store might answer within that call.
    m_storeInitialized =
        netOrderHandlerSource.IAP->AddCallbackInitialized(std::bind_front(&PreGameManager::AfterIAPInit, this));
    netOrderHandlerSource.IAP->Initialize(products);
    co_await engine::Until([this] { return processValue.completeIAP; });
    co_return processValue.successIAPInit;
}

void PreGameManager::AfterIAPInit(bool result, const std::string& error)
{
    // Opens the popup here, where the store's error is known; RunStep sees just the false.
    if (!result)
        Fail_InitIAP(error);
    processValue.successIAPInit = result;
    // One answer is enough for the start-up, so later ones do not reach this method.
    m_storeInitialized.End();
    // Set last, because the waiting step reads successIAPInit as soon as this is true.
    processValue.completeIAP = true;
}

engine::Task<bool> PreGameManager::ProcessAgreePushNoti()
{
    AgreePushNoti();
    co_await engine::Until([this] { return processValue.completeAgreePush; });
    co_return true;
}

void PreGameManager::AgreePushNoti()
{
    const SettingData settings = m_localDB->GetSettingData();
    PushNotificationManager::Init();
    PushNotificationManager::SetIsEnableNoti(settings.IsPush);
    PushNotificationManager::SetIsEnableNotiNight(settings.IsNightPush);
    // If the player was asked in an earlier run, the step's wait ends at once and no popup opens.
    processValue.completeAgreePush = m_localDB->GetIsNotificationPermissionRequested();
    if (processValue.completeAgreePush)
        return PushNotificationManager::RequestPermissionAsync(EStoredOutcome::DeniedOnly);
    if (m_AdjustHandler)
        m_AdjustHandler->SendUserProcessEvent(eAdJustType::Permission_start);
    // Recorded before the popup opens, so a player who closes the program without answering is not
    // asked again.
    m_localDB->RegisterIsNotificationPermissionRequested(true);
    m_enterTrigger.OpenPushNotiPopup(*resourceHandlerSource.text, *this);
}

void PreGameManager::ConfirmPushNoti(bool pushOk, bool pushNightOk)
{
    // First, so that the start-up goes on whatever fails below.
    m_enterTrigger.ClosePushNotiPopup();
    processValue.completeAgreePush = true;

    PushNotificationManager::SetIsEnableNoti(pushOk);
    PushNotificationManager::SetIsEnableNotiNight(pushNightOk);
    // Read again and changed in two fields, so that the other settings are written back as they
    // were.
    SettingData settings = m_localDB->GetSettingData();
    settings.IsPush = pushOk;
    settings.IsNightPush = pushNightOk;
    m_localDB->RegisterSettingData(settings);
    PushNotificationManager::RequestPermissionAsync(EStoredOutcome::Both);
    if (m_AdjustHandler)
        m_AdjustHandler->SendUserProcessEvent(eAdJustType::Permission_end);
}

void PreGameManager::ShowTerms()
{
    LegalPages::ShowTerms(*resourceHandlerSource.text);
}

void PreGameManager::ShowPrivacy()
{
    LegalPages::ShowPrivacy(*resourceHandlerSource.text);
}

// Without an answer the stored notices stay.
engine::Task<bool> PreGameManager::ProcessGetNotice()
{
    const std::string language(EnumConvert::GetLanguageCode(resourceHandlerSource.text->GetLocale()));
    if (const auto notices = co_await netOrderHandlerSource.serverNetwork.GetAdminNoticeList(language))
        m_localDB->RegisterNotice(*notices);
    // Notices do not hold up the launch: a missing answer still counts as done, and since the step
    // has no handler, RunStep just logs an exception.
    co_return true;
}

}
