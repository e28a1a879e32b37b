/*
 * Connects the login steps with the popups, the local store and the order layer. Answers of the
 * server arrive here as listener calls and are passed on to m_login, whose steps wait for them.
 * CreateNetOrder has to run first, because m_login does not exist before it.
 */
#include "master/startup/EnterGameTrigger.h"
#include "master/startup/PreGameManager.h"
#include "net/orders/ServerNetOrderManager.h"
#include "services/DeploymentSettings.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/state/UserHandler.h"

namespace Tarnwick {

// The start-up listens until the game master takes its place.
void PreGameManager::CreateNetOrder()
{
    m_netOrderHandler = std::make_unique<Network::ServerNetOrderManager>(netOrderHandlerSource);
    m_netOrderHandler->RegisterListener(this);
    // IOwner is a private base, so the conversion must happen inside this class; emplace could not
    // do it.
    LoginSteps::IOwner& owner = *this;
    m_login.emplace(owner, *m_netOrderHandler, *m_localDB, *resourceHandlerSource.text, AdjustHandler());
}

engine::Task<bool> PreGameManager::ProcessAuthLogin()
{
    CreateNetOrder();
    const ELoginAuth last = m_localDB->GetLastAuth();
    // With no earlier login, or with an account in the deployment settings, the login starts as
    // guest, even if the last one was IDPW.
    const bool isGuest = last == ELoginAuth::None || !DeploymentSettings::Current().Account.empty();
    return m_login->ProcessAuthLogin(isGuest ? ELoginAuth::Guest : last);
}

void PreGameManager::OpenAuthChoice(std::function<void(ELoginAuth)> onChosen)
{
    // Kept because IDPW needs a second popup before the choice can be reported.
    processValue.onAuthChosen = std::move(onChosen);
    m_enterTrigger.SetSelectAuthPopup(*resourceHandlerSource.text, EnumConvert::GetAuthAble(),
                                      std::bind_front(&PreGameManager::AfterSelectAuth, this));
}

void PreGameManager::AfterSelectAuth(ELoginAuth auth)
{
    m_enterTrigger.CloseSelectAuthPopup();
    if (auth != ELoginAuth::IDPW)
        return processValue.onAuthChosen(auth);
    const auto [lastID, lastPw] = m_localDB->GetLastIDPW();
    m_enterTrigger.SetAuthIDPWPopup(lastID, lastPw, std::bind_front(&PreGameManager::AfterSelectIDPW, this));
}

void PreGameManager::AfterSelectIDPW(const std::string& id, const std::string& password)
{
    // The pair must be stored before the choice is reported.
    m_login->AuthIDPW = {id, password};
    m_enterTrigger.CloseSelectIDPWPopup();
    processValue.onAuthChosen(ELoginAuth::IDPW);
}

void PreGameManager::UserLoginResponse(const std::shared_ptr<Network::OrderListen::CUserLoginResponse>& result)
{
    m_login->UserLoginResponse(*result);
}

void PreGameManager::GetUserInfoResponse(const std::shared_ptr<Network::OrderListen::CGetUserInfoResponse>& result)
{
    m_login->GetUserInfoResponse(*result);
}

void PreGameManager::TakeUser(const std::shared_ptr<UserCache>& user)
{
    // A later call keeps the handler and registers the new cache with it.
    if (m_userHandler == nullptr)
        m_userHandler = std::make_unique<UserHandler>();
    m_userHandler->RegisterUserCacheReader(user);
    m_userHandler->RegisterLocal(m_localDB);
    m_userHandler->CheckValidLocalDataWithCache();
}

void PreGameManager::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    // The popup below opens even if another failure came first; that reason is then kept.
    BeginFailure(GetText("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]"));
    m_enterTrigger.OpenRejectPopup(banInfo, *resourceHandlerSource.text, m_localDB->GetLoginCookie().UserID);
}

}
