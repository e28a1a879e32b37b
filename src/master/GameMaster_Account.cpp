#include "master/GameMaster.h"
#include "modes/IGameMasterSlaveInGame.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "modes/IGameMasterSlaveVoidGame.h"
#include "modes/SystemScreens.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/INetOrder.h"
#include "net/orders/StageResults.h"
#include "screens/widgets/WidgetParts.h"
#include "services/IFirebaseHandler.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

void GameMaster::LogOut(ELoginAuth nextLoginAuth)
{
    if (HasOrder(Network::EOrderID::LogOutAuthRequest))
        return;
    auto order = std::make_shared<Network::OrderSend::CLogOutAuthRequest>();
    order->NextLoginAuth = nextLoginAuth;
    ShotOrder(std::move(order));
}

Shared::EAuthType GameMaster::GetLinkedState() const
{
    return m_netOrder.FireBase().LinkedState();
}

void GameMaster::UnLinkAuthResponse(const Result<Listen::CUnLinkAuthResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::Success)
        m_netOrder.CancelHeartBeatTask();
}

void GameMaster::ChangePushConfig(bool isPush, bool isNightPush)
{
    auto order = std::make_shared<Network::OrderSend::CChangePushConfigRequest>();
    order->IsPush = isPush;
    order->IsNightPush = isNightPush;
    ShotOrder(std::move(order));
}

void GameMaster::ChangePushResponse(const Result<Listen::CChangePushConfigResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::UNDEFINED)
        engine::Log::Information(engine::EnumerationText(result->ResponseCode));
}

void GameMaster::LogOutAuthResponse(const Result<Listen::CLogOutAuthResponse>& result)
{
    m_netOrder.CancelHeartBeatTask();
    Local().RegisterLastAuth(ELoginAuth::Logout);
    Local().CompletePrevUserTrace();
    Local().RegisterLastGuildLevel(0);
    ActivateVoidGame(result->NextLoginAuth);
}

void GameMaster::UserLoginResponse(const Result<Listen::CUserLoginResponse>& result)
{
    if (IGameMasterSlaveVoidGame* reLogin = MaybyVoidGameFocus())
        reLogin->UserLoginResponse(*result);
}

void GameMaster::GetUserInfoResponse(const Result<Listen::CGetUserInfoResponse>& result)
{
    if (IGameMasterSlaveVoidGame* reLogin = MaybyVoidGameFocus())
        reLogin->GetUserInfoResponse(*result);
}

void GameMaster::CheckStageContinuableResponse(const Result<Listen::CCheckStageContinuableResponse>& result)
{
    if (IGameMasterSlaveVoidGame* reLogin = MaybyVoidGameFocus())
        reLogin->ResponseCheckStageContinuable(result->ResponseCode);
}

void GameMaster::TellFocusedMode(Action notice)
{
    if (m_holdsNotices)
        m_heldNotices.push_back(std::move(notice));
    else
        notice();
}

void GameMaster::TellHeldNotices()
{
    m_holdsNotices = false;
    for (const Action& notice : std::exchange(m_heldNotices, {}))
        notice();
}

void GameMaster::OnReconnect()
{
    engine::Log::Information("OnReconnect : ");
    TellFocusedMode([this] { AskToReconnect(); });
}

void GameMaster::AskToReconnect()
{
    std::string text = UI::Translated("[CODE_DISCONNECT_DESC_TEXT]");
    Action confirm = [this] {
        m_netOrder.CancelHeartBeatTask();
        ActivateVoidGame(Local().GetLastAuth());
    };
    if (MaybyVoidGameFocus() != nullptr) {
        text = UI::Translated("[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]") + " : User";
        confirm = [this] { TryAppQuit(); };
    }
    m_focusSlave->OpenCommonPopup("", text, "", "", std::move(confirm), nullptr, SystemScreens::SystemPopupOrder);
}

void GameMaster::NoticeAfterResetTime()
{
    ShotOrder(std::make_shared<Network::OrderSend::CNoticeAfterResetTimeRequest>());
}

// The new state has come in notices.
void GameMaster::NoticeAfterResetTimeResponse(const Result<Listen::CNoticeAfterResetTimeResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
}

void GameMaster::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    TellFocusedMode([this, banInfo] { m_focusSlave->OnRejectUser(banInfo); });
}

void GameMaster::AnotherDeviceConnectedResponse(const Result<Listen::CAnotherDeviceConnectedResponse>&)
{
    OnLoginAnotherDevice();
}

void GameMaster::OnLoginAnotherDevice()
{
    const std::string title = UI::Translated("[UI_POPUP_NOTI_NAME_TEXT]");
    const std::string text = UI::Translated("[UI_POPUP_CONNECT_ANOTHER_DEVICE_DESC_TEXT]");
    const Action logOut = [this] { LogOut(ELoginAuth::None); };
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->PopupOnlyOk(title, text, logOut, logOut, UI::SelectPopupUIModel::ETextViewType::Normal);
    else if (IGameMasterSlaveInGame* battle = MaybeInGameFocus())
        battle->Popup(title, text, logOut);
}

}
