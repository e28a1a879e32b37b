/*
 * Runs the stretch before the first activation: it logs the player in or offers to resume a saved
 * battle, and reports the outcome through the callbacks given to Init, which has to come before
 * Activate. Activate wakes the shared managers and takes one of the two paths. The login launches
 * the game if all its steps succeed. The resume path checks a usable record with the server, and
 * the answer leads to a question, to another check or to the loss of the record. Sleep takes down
 * what Wake set up and drops the login.
 */
#include "master/VoidGameManager.h"

#include "battle/effects/EffectManager.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/sound/SoundManager.h"
#include "engine/Device.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "lobby/system/LoginAuthPopupUI.h"
#include "lobby/system/VoidBackgroundUI.h"
#include "modes/IGameMasterHandler.h"
#include "modes/SystemScreens.h"
#include "modes/records/VoidGameDesc.h"
#include "net/orders/INetOrder.h"
#include "net/orders/StageOrders.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

constexpr double LaunchDelaySeconds = 0.2;
constexpr std::string_view BadRecord = "이어하기 데이터 오류";

ITextHandler& Texts()
{
    return ResourceHandler::Instance()->Text();
}

}

ENGINE_DESCRIBE(VoidGameManager, "Tarnwick.VoidGameManager")
{
    record.Base<engine::Component>();
}

void VoidGameManager::OnCreated()
{
    Object().SurviveSceneLoads();
}

void VoidGameManager::Init(const GameManagerSlaveParam& param, Network::INetOrder& netOrder, Outcomes outcomes)
{
    m_masterParam = param;
    // A plain pointer is kept, so the sender of orders has to outlive its use here.
    m_netOrder = &netOrder;
    m_outcomes = std::move(outcomes);
}

engine::Task<> VoidGameManager::Activate(const VoidGameDesc& desc)
{
    // The descriptor is a reference, and the caller's object may be gone once the coroutine has
    // waited. Its values are therefore copied before the first wait.
    const auto [reserved, resumes] = desc;
    co_await engine::NextFrame();
    Wake();
    // The check is not awaited: Activate ends while the request is still under way, and the answer
    // is handled in ResponseCheckStageContinuable. The login is awaited, so Activate lasts until
    // its steps have ended.
    if (resumes)
        RequestCheckStageContinuable().Forget();
    else
        co_await LogIn(reserved);
}

void VoidGameManager::Wake()
{
    // The managers are set up before the object becomes active and before a screen is shown. The
    // clock comes first here and last in Sleep.
    m_masterParam.clock->Init();
    m_masterParam.sound->Init();
    m_masterParam.objectPool->Init();
    m_masterParam.effect->Init(EGameLogicMode::OutGame);
    Object().SetActive(true);
    ClosePopups();
    SystemScreens::Show(EUIType::VoidBackgroundUI, std::make_shared<UI::VoidBackgroundUIModel>());
    SystemScreens::CloseCurtain();
}

engine::Task<> VoidGameManager::Sleep()
{
    m_masterParam.sound->CleanUp();
    m_masterParam.effect->CleanUp();
    m_masterParam.objectPool->CleanUp();
    m_masterParam.clock->CleanUp();
    engine::Tweens::KillAll();
    ClosePopups();
    SystemScreens::Hide(EUIType::VoidBackgroundUI);
    // From here on m_login is empty, so UserLoginResponse and GetUserInfoResponse drop an answer
    // that comes late.
    m_login.reset();
    Object().SetActive(false);
    co_await engine::NextFrame();
}

void VoidGameManager::ClosePopups()
{
    SystemScreens::Hide(EUIType::LoginAuthPopupUI);
    SystemScreens::Hide(EUIType::SelectPopupUI);
}

void VoidGameManager::OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                      std::string_view noName, Action okAction, Action cancelAction,
                                      std::int32_t sortOrder)
{
    SystemScreens::Show(EUIType::SelectPopupUI,
                        SystemScreens::CommonPopup(title, text, okName, noName, okAction, cancelAction, sortOrder));
}

void VoidGameManager::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    SystemScreens::OpenBan(banInfo, *m_masterParam.user->Local());
}

engine::Task<> VoidGameManager::LogIn(ELoginAuth reserved)
{
    IOwner& owner = *this;
    // A login left from an earlier attempt is replaced, so each attempt starts with a fresh one.
    m_login.emplace(owner, *m_netOrder, *m_masterParam.user->Local(), Texts(), m_masterParam.adJustHandler);
    // The chain stops at the first step that gives false: the user's info is not asked for unless
    // the user login succeeded, and nothing is launched after a failure. The launch itself is not
    // awaited, so LogIn can end before FirstActivate is called.
    if (co_await m_login->ProcessAuthLogin(reserved) && co_await m_login->ProcessUserLogin() &&
        co_await m_login->ProcessGetUserInfo())
        LaunchGame().Forget();
}

engine::Task<> VoidGameManager::LaunchGame()
{
    SystemScreens::OpenCurtain();
    co_await engine::Seconds(LaunchDelaySeconds);
    m_outcomes.FirstActivate();
}

void VoidGameManager::OpenAuthChoice(std::function<void(ELoginAuth)> onChosen)
{
    auto model = std::make_shared<UI::LoginAuthPopupUIModel>(Texts(), std::move(onChosen));
    model->SelectList = EnumConvert::GetAuthAble();
    SystemScreens::Show(EUIType::LoginAuthPopupUI, std::move(model));
}

void VoidGameManager::OpenLoginFailure(const std::string& text)
{
    SystemScreens::Hide(EUIType::LoginAuthPopupUI);
    // The action holds a copy of the master's pointer and not this object, so pressing the button
    // does not depend on the manager still being there.
    SystemScreens::OpenNotice("", text, [master = m_masterParam.master] { master->TryAppQuit(); });
}

void VoidGameManager::UserLoginResponse(const Network::OrderListen::CUserLoginResponse& result)
{
    if (m_login)
        m_login->UserLoginResponse(result);
}

void VoidGameManager::GetUserInfoResponse(const Network::OrderListen::CGetUserInfoResponse& result)
{
    if (m_login)
        m_login->GetUserInfoResponse(result);
}

// Gives the saved battle if it was written by the running application version and its dungeon is
// still open, and null otherwise. A record of version 1.2, for example, is not resumed by version
// 1.3.
std::shared_ptr<const ContinueGameData> VoidGameManager::FindResumableRecord() const
{
    // An exception while the record is read or judged becomes a warning and a null, so
    // RequestCheckStageContinuable treats a broken record like an outdated one and discards it.
    try {
        const std::shared_ptr<const ContinueGameData> saved = m_masterParam.user->Local()->GetContinueGameData();
        // A schedule that cannot be parsed is replaced by a default one, whose close time then
        // goes through the same test.
        const DungeonScheduleInfo schedule = saved->dungeonScheduleInfo.Parse().value_or(DungeonScheduleInfo());
        if (saved->version == engine::Device::Facts().applicationVersion &&
            Design().IsDungeonOpen(schedule.dungeonCloseTime))
            return saved;
    } catch (const std::exception& failure) {
        engine::Log::Warning(std::string(BadRecord) + "\n" + failure.what());
    }
    return nullptr;
}

engine::Task<> VoidGameManager::RequestCheckStageContinuable()
{
    const std::shared_ptr<const ContinueGameData> saved = FindResumableRecord();
    // With no usable record the server is not asked, and DiscardRecord leads the player on.
    if (saved == nullptr)
        co_return DiscardRecord();
    auto order = std::make_shared<Network::OrderSend::CCheckStageContinuableRequest>();
    order->StageID = saved->stageID;
    order->UniqueToken = saved->uniqueToken;
    try {
        // True ends the coroutine, since the rest is done when the answer arrives. False and an
        // exception both fall through to the failure notice below.
        if (co_await m_netOrder->SendOrder(std::move(order)))
            co_return;
    } catch (const std::exception& failure) {
        engine::Log::Exception("The saved battle cannot be checked", failure);
    }
    // The record stays for the next start.
    OpenLoginFailure(Texts().GetText("[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]"));
}

void VoidGameManager::ResponseCheckStageContinuable(EOrderResponse answer)
{
    // This has to be tested before the general refusal. UNDEFINED is not Success either, so in the
    // other order an undecided answer would cost the player the saved battle.
    if (answer == EOrderResponse::UNDEFINED)
        return OfferAnotherCheck();
    if (answer != EOrderResponse::Success)
        return DiscardRecord();
    const DungeonTable* stage = nullptr;
    // The record is read again from the store here, as the request does not pass it on. A stage
    // that the tables don't know cannot be offered, so its record is discarded.
    if (!Design().TryFindDungeon(m_masterParam.user->Local()->GetContinueGameData()->stageID, stage)) {
        engine::Log::Error(BadRecord);
        return DiscardRecord();
    }

    UI::SelectPopupUIModel::Param_OKnNO question;
    question.Title = Texts().GetText("[UI_PAUSE_BUTTON_CONTINUE_TEXT]");
    question.Text = Texts().GetText(stage->type == DungeonTable::DungeonType::BossChallenge
                                        ? "[UI_POPUP_NOTI_CONTINUEGAME_BOSSCHALLANGE_DESC_TEXT]"
                                        : "[UI_POPUP_NOTI_CONTINUEGAME_DESC_TEXT]");
    question.OkMethod = [this] { SuccessContinue(); };
    // Closing the question counts as a no: it gives up the battle just as the No button does.
    question.NoMethod = question.CancelMethod = [this] { CancelContinue(); };
    SystemScreens::OpenQuestion(std::move(question));
}

// The server could not tell. Who doesn't ask again now is asked at the next start.
void VoidGameManager::OfferAnotherCheck()
{
    UI::SelectPopupUIModel::Param_OKnNO question;
    question.Title = Texts().GetText("[UI_PAUSE_BUTTON_CONTINUE_TEXT]");
    question.Text = Texts().GetText("[UI_POPUP_NOTI_CONTINUEGAME_LATER_DESC_TEXT]");
    question.OkName = Texts().GetText("[UI_NET_RETRY_TEXT]");
    question.OkMethod = [this] { RequestCheckStageContinuable().Forget(); };
    // This ends in the same outcome as DiscardRecord but calls LeaveSaveData where that one calls
    // ClearSaveData. Closing the question has the same effect as No here too.
    question.NoMethod = question.CancelMethod = [this] {
        m_masterParam.gameLogic->ContinueGameService().LeaveSaveData();
        m_outcomes.FirstActivateFromVoidWhenContinueFail();
    };
    SystemScreens::OpenQuestion(std::move(question));
}

void VoidGameManager::CancelContinue()
{
    // The local record is cleared and the player is led on before the server is asked to release
    // its own. That order is not awaited, so its answer does not hold up the way to the lobby.
    DiscardRecord();
    m_netOrder->SendOrder(std::make_shared<Network::OrderSend::CReleaseUserStageTryRecordRequest>()).Forget();
}

// And on to the lobby.
void VoidGameManager::DiscardRecord()
{
    m_masterParam.gameLogic->ContinueGameService().ClearSaveData();
    m_outcomes.FirstActivateFromVoidWhenContinueFail();
}

}
