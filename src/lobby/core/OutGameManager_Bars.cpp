#include "engine/Log.h"
#include "features/events/core/EventLobby.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/gacha/roulette/RouletteLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/bars/LobbyBaseBottomUIModel.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "modes/IGameMasterHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

using namespace UI;

namespace {

void BindEvents(LobbySideUIModel& model, IOutGameManager& manager)
{
    model.TryOpenEventUI = manager.Bind(&EventHubLobby::OnOpenLobbyEventUI);
    model.GetEventList = manager.Bind(&EventLobby::GetProcessedEventInfo);
    model.GetEventGroupList = manager.Bind(&EventLobby::GetEventGroupList);
    model.CheckEventGroupAlert = manager.Bind(&EventLobby::CheckEventGroupAlert);
    model.CheckAnyEventNotiActivate = manager.Bind(&EventLobby::CheckAnyEventNotiActivate);
    model.CheckAnyRelayShopProductExist = manager.Bind(&EventLobby::CheckAnyRelayShopProductExist);
    model.RegisterAlertEndEvent = manager.Bind(&EventLobby::RegisterAlertEndEvent);
    model.OnEndEventNotify = manager.Bind(&EventLobby::OnEndEventNotify);
    model.EventUserInfo = manager.Get<EventLobby>().FindProcessedEventInfo(EEventType::NormalRoulette);
    model.CheckAbleNormalRoulette = manager.Bind(&RouletteLobby::CheckAbleNormalRoulette);
    model.CheckNormalRouletteRunning = manager.Bind(&RouletteLobby::CheckNormalRouletteRunning);
}

}

// The top bar

void OutGameManager::TryEnterCost(ECostType cost)
{
    if (cost == ECostType::Stamina)
        OpenUI(EUIType::StaminaChargePopupUI);
    else if ((cost == ECostType::Gem || cost == ECostType::Gold) && RequireUnlocked(EContentsType::Shop))
        Get<ShopLobby>().OpenShop(ShopSubUI::Currency, cost == ECostType::Gold);
}

// The bottom bar

OutGameManager::Model OutGameManager::Get_UIModel_LobbyBaseBottomUI()
{
    const auto model = std::make_shared<LobbyBaseBottomUIModel>(*this);
    model->CheckContentsUnlock = std::bind_front(&IUserCacheReader::CheckContentsUnlock, UserHandler().User());
    model->GetGuildGuideCompleted = std::bind_front(&ILocalDB::GetGuildGuideCompleted, UserHandler().Local());
    WriteTabs(*model);
    return model;
}

void OutGameManager::WriteTabs(LobbyBaseBottomUIModel& model) const
{
    using enum LobbySubUI;
    for (const LobbySubUI tab : {Stage, Inven, Shop, Core, Guild})
        model.SubUIState[tab] = CheckEnterableSubUI(tab);
    model.FocusSub = m_focusSubUI;
}

void OutGameManager::RefreshTabs()
{
    if (std::shared_ptr<LobbyBaseBottomUIModel> model; TryGetManagedModel(EUIType::LobbyBaseBottomUI, model)) {
        WriteTabs(*model);
        CallIfSet(model->ForceUpdateFocus);
    }
}

void OutGameManager::RefreshBottomUIRedDot()
{
    if (std::shared_ptr<LobbyBaseBottomUIModel> model; TryGetManagedModel(EUIType::LobbyBaseBottomUI, model))
        CallIfSet(model->ForceUpdateRedDot);
}

// The home screen's sides

std::shared_ptr<LobbySideUIModel> OutGameManager::Get_UIModel_LobbySideUI()
{
    const std::shared_ptr<IUserCacheReader>& user = UserHandler().User();
    const std::shared_ptr<ILocalDB>& local = UserHandler().Local();
    const auto model = std::make_shared<LobbySideUIModel>(*this, user->GetDailyAttendance());

    ProcessedPassInfo passes = GetProcessedPassInfo();
    model->BattlePassInfo = std::move(passes.infos);
    model->UserBattlePassDataList = std::move(passes.userData);
    model->FocusGuideQuest = user->GetUserQuestState()->guideQuest;
    model->ReadUnlocks(*user);
    model->ReadOffers(*user);
    model->ReadNotices(*local);

    model->CheckContentsUnlock = std::bind_front(&IUserCacheReader::CheckContentsUnlock, user);
    model->CheckAnyRevivableShopRepeatHotDeal =
        std::bind_front(&IUserCacheReader::CheckAnyRevivableShopRepeatHotDeal, user);
    model->CheckAbleFirstIAPReward = std::bind_front(&IUserCacheReader::CheckAbleFirstIAPReward, user);
    model->CheckExtendableAnySubscription = std::bind_front(&IUserCacheReader::CheckExtendableAnySubscription, user);
    model->CheckAnyUseablePackage = std::bind_front(&IUserCacheReader::CheckAnyUseablePackage, user);
    model->CheckAnyQuestRewardable = std::bind_front(&IUserCacheReader::CheckAnyQuestRewardable, user);
    model->TryGetValidGuideQuest = std::bind_front(&IUserCacheReader::CheckValidGuideQuest, user);
    model->CheckAnyUnProcessedMail = std::bind_front(&IUserCacheReader::CheckAnyUnProcessedMail, user);
    model->GetRelayShopOpen = std::bind_front(&ILocalDB::GetRelayShopOpen, local);
    model->GetAlertNewEventGroup = std::bind_front(&ILocalDB::GetAlertNewEventGroup, local);
    model->GetRecentTimeOpenNotice = std::bind_front(&ILocalDB::GetRecentTimeOpenNotice, local);
    model->RegisterAlertNewEventGroup = std::bind_front(&ILocalDB::RegisterAlertNewEventGroup, local);
    model->TakeFirstOpening = Bind(&OutGameManager::TakeFirstSideOpening);
    model->PopupToast = Bind(&OutGameManager::PopupToast);
    BindEvents(*model, *this);
    return model;
}

void OutGameManager::RefreshSidePasses()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home) || home->LobbySideUIModel == nullptr)
        return;
    ProcessedPassInfo passes = GetProcessedPassInfo();
    home->LobbySideUIModel->BattlePassInfo = std::move(passes.infos);
    home->LobbySideUIModel->UserBattlePassDataList = std::move(passes.userData);
    CallIfSet(home->LobbySideUIModel->RefreshButtonUI);
}

void OutGameManager::RefreshSideAttendance()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home) || home->LobbySideUIModel == nullptr)
        return;
    const std::optional<UserAttendanceData> record = User().GetDailyAttendance();
    home->LobbySideUIModel->DailyUserAttendanceData = record;
    if (record && record->attendanceState() == EAttendanceState::Ads)
        CallIfSet(home->LobbySideUIModel->UpdateDailyAttendanceRedDot);
}

void OutGameManager::RefreshSideNotices()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home) || home->LobbySideUIModel == nullptr)
        return;
    home->LobbySideUIModel->ReadNotices(Local());
    CallIfSet(home->OnFoldNotice);
}

void OutGameManager::TryOpenEventGroupUI(bool shouldNotifyToUser)
{
    const std::string failure = "이벤트 그룹 UI를 여는데 실패했습니다. ";
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home) || home->LobbySideUIModel == nullptr)
        return;
    const OpenUIDelegate open = home->LobbySideUIModel->OpenEventGroupUI;
    if (!open)
        return engine::Log::Error(failure + "OpenEventGroupUI 액션을 찾을 수 없습니다");
    if (std::string errorKey; !open(errorKey)) {
        engine::Log::Warning(failure + errorKey);
        if (shouldNotifyToUser)
            PopupToastLocal(errorKey);
    }
}

void OutGameManager::NoticeAfterResetTime()
{
    Master().NoticeAfterResetTime();
}

}
