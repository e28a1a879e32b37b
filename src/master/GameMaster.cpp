/*
 * Sets up the root object and holds its small shared helpers. The constructor makes the services,
 * then the features, then connects settings, network failures and the store to them. Player data
 * is reached through the user handler at each call, so a new login can replace the cache without
 * rebuilding the master. The focus getters compare one shared pointer with each mode.
 */
#include "master/GameMaster.h"

#include "battle/effects/EffectManager.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/sound/SoundManager.h"
#include "engine/Application.h"
#include "engine/text/Format.h"
#include "features/MasterFeatures.h"
#include "modes/IGameMasterSlaveInGame.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "modes/IGameMasterSlaveVoidGame.h"
#include "modes/SystemScreens.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/INetOrder.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "services/IAdJustHandler.h"
#include "services/IFirebaseHandler.h"
#include "services/IIAPHandler.h"
#include "services/ManagerHandler.h"
#include "services/device/Vibrator.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CommonDefine.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

namespace Tarnwick {

GameMaster::GameMaster(UserHandler& user, Network::INetOrder& netOrder, Network::IAdJustHandler* adjust)
    : m_userHandler(user), m_netOrder(netOrder), m_adjust(adjust)
{
    m_netOrder.RegisterListener(this);
    ResourceHandler::Instance()->Text().Init(AppMode::OnGame);

    m_gameLogic = std::make_unique<GameLogicManager>();
    m_clock = std::make_unique<ClockManager>();
    m_objectPool = std::make_unique<ObjectPool>();
    m_sound = std::make_unique<SoundManager>();
    // Is handed the pool, so the pool must be made first. Members end in reverse order of
    // declaration, so the pool also outlives the effects.
    m_effect = std::make_unique<EffectManager>(*m_objectPool);

    // Features receive the master while its constructor still runs. They come after the services,
    // so GameLogic() already works for them, but the steps below have not happened yet.
    AddMasterFeatures(m_features, *this);

    CommonDefine::SetServerGroup(m_netOrder.ServerNet().ServerGroupType);
    // Passes plain pointers; the master keeps the ownership.
    ManagerHandler::Register(m_sound.get(), m_effect.get(), m_objectPool.get(), m_clock.get());
    Vibrator::Init(Local().GetSettingData().IsVibration);
    m_networkExceptions = m_netOrder.ServerNet().ExceptionNotified().Subscribe(&NetworkException);
    // Both callbacks capture this, so the master must live as long as the store may call them.
    Store().SetNetLoadingUI([this] { OpenNetLoadingUI(); }, [this] { CloseNetLoadingUI(); });
    TransporterAlertShopProductInfo();
    TransportAlertSubscriptionRewards();
}

// Defaulted here, where the includes give the full types of the services: a unique_ptr needs a
// complete type to delete its object.
GameMaster::~GameMaster() = default;

Network::IIAPHandler& GameMaster::Store() const
{
    return m_netOrder.IAP();
}

void GameMaster::ReportPaid(const IAP::IPurchasedProductInfo& purchase)
{
    const auto [currency, price] = Store().GetStoreProductPrice(purchase.ProductID());
    m_netOrder.FireBase().OnIAPPaid(purchase.ProductID(), currency, price);
}

void GameMaster::ReportGranted(const IAP::IPurchasedProductInfo& purchase)
{
    // Without the attribution service the report is dropped before a price is looked up.
    if (m_adjust == nullptr)
        return;
    const auto [currency, price] = Store().GetStoreProductPrice(purchase.ProductID());
    m_adjust->SendPurchaseEvnet(purchase.PurchaseID(), purchase.ProductID(), currency, price);
    m_adjust->SendShopProductEvent(purchase.ProductID());
}

void GameMaster::ReportAttendance7Day()
{
    if (m_adjust != nullptr)
        m_adjust->SendAttendance7Day();
}

void GameMaster::ReportAccountLink()
{
    if (m_adjust != nullptr)
        m_adjust->SendAccountLinkEvent();
}

void GameMaster::TransporterAlertShopProductInfo() const
{
    Local().RegisterAlertShopProductInfo(User().GetClearAlertShopInfo());
}

void GameMaster::TransportAlertSubscriptionRewards() const
{
    Local().RegisterAlertSubscriptionRewardsByLogin(User().GetClearAlertSubscriptionRewards());
}

void GameMaster::ReplaceUserCache(const std::shared_ptr<UserCache>& user)
{
    // Must come first: the check and the two alert transfers below work through the handler and
    // are meant for the new cache.
    m_userHandler.RegisterUserCacheReader(user);
    m_userHandler.CheckValidLocalDataWithCache();
    // A result that is still held would be shown in place of the next one.
    Cache2OutGame.Clear();
    Cache2InGame.Clear();
    // Repeats the constructor's last two steps, since the alerts taken over there came from the
    // former cache.
    TransporterAlertShopProductInfo();
    TransportAlertSubscriptionRewards();
}

void GameMaster::NetworkException(const std::exception& failure)
{
    // Only logs. The player is not told here.
    engine::Log::Exception("Network", failure);
}

void GameMaster::ChangeLocale(ELaunguageType language)
{
    ResourceHandler::Instance()->Text().SetLocale(language);
}

void GameMaster::TryAppQuit()
{
    engine::Application::Quit();
}

void GameMaster::OnApplicationPause(bool isPaused, bool isInBattle)
{
    m_netOrder.OnApplicationPause(isPaused, isInBattle);
}

void GameMaster::ToastPopup(std::string_view text)
{
    SystemScreens::Toast(text);
}

void GameMaster::LobbyToast(std::string_view text) const
{
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->PopupToast(text);
}

IGameMasterSlaveOutGame* GameMaster::MaybeOutGameFocus() const
{
    // During a switch the focus is null and the lobby is not, so this gives null. Before the modes
    // are made both are null and compare equal, which gives null as well.
    return m_focusSlave == m_outGame ? m_outGame : nullptr;
}

IGameMasterSlaveInGame* GameMaster::MaybeInGameFocus() const
{
    return m_focusSlave == m_inGame ? m_inGame : nullptr;
}

IGameMasterSlaveVoidGame* GameMaster::MaybyVoidGameFocus() const
{
    return m_focusSlave == m_voidGame ? m_voidGame : nullptr;
}

IUserCacheReader& GameMaster::User() const
{
    // Dereferenced without a check, so the handler must already hold a cache, even when the
    // constructor runs.
    return *m_userHandler.User();
}

IUserCacheWriter& GameMaster::UserWriter() const
{
    return *m_userHandler.UserWriter();
}

ILocalDB& GameMaster::Local() const
{
    return *m_userHandler.Local();
}

}
