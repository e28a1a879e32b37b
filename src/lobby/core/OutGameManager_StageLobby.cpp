#include "lobby/core/OutGameManager.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/NotBuilt.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::LobbyStageUIModel;

namespace {

UI::LobbyUnlockState UnlockStateOf(const IUserCacheReader& user)
{
    return {.unlockAttendance = user.CheckContentsUnlock(EContentsType::Attendance),
            .unlockInventory = user.CheckContentsUnlock(EContentsType::Inventory),
            .unlockQuest = user.CheckContentsUnlock(EContentsType::Quest),
            .unlockBattlePass = user.CheckContentsUnlock(EContentsType::BattlePass),
            .unlockStageIdle = user.CheckContentsUnlock(EContentsType::StageIdle),
            .unlockHotDealPackage = user.CheckContentsUnlock(EContentsType::ShopPackageTable),
            .unlockHardMode = user.CheckContentsUnlock(EContentsType::HardMode),
            .unlockCharacter = user.CheckContentsUnlock(EContentsType::Character),
            .unlockSubscriptions = user.CheckContentsUnlock(EContentsType::Subscriptions),
            .unlockEventDungeon = user.CheckContentsUnlock(EContentsType::EventDungeon),
            .unlockEvent = user.CheckContentsUnlock(EContentsType::Event),
            .unlockBossChallenge = user.CheckContentsUnlock(EContentsType::BossChallenge)};
}

}

OutGameManager::Model OutGameManager::Get_UIModel_LobbyStageUI(bool onSideMenu)
{
    const auto figure = Get_UIModel_ActorProfileUI();
    figure->actorID = User().GetEternalState().CharacterID;
    const auto [lastGroup, lastStep] = User().GetReachedMainStage();

    const auto model = std::make_shared<LobbyStageUIModel>(*this);
    if (m_desc.DungeonResult != nullptr && !std::exchange(m_desc.DungeonResult->usedOnce, true))
        model->LastDungeonResult = m_desc.DungeonResult;
    model->ActorProfileUIModel = figure;
    model->LobbySideUIModel = Get_UIModel_LobbySideUI();
    model->NowDungeonState = Local().GetFocusMainDungeonState(lastGroup, lastStep);
    model->StaminaState = User().GetStamina();
    model->openedDungeonUserDatas = User().GetMainDungeonStates();
    model->CheckerItemEnough = User().GetCheckerItemEnough();
    model->UnlockState = UnlockStateOf(User());
    model->StageIdleState = User().GetUserStageIdleSimpleState();
    model->FocusGuideQuest = User().GetUserQuestState()->guideQuest;
    model->OnSideMenu = onSideMenu;

    const auto askUser = [this](auto question) { return [this, question] { return (User().*question)(); }; };
    model->CheckAnyMainStageStarReward = askUser(&IUserCacheReader::CheckAnyMainStageStarReward);
    model->CheckCanEnterEventDungeon = askUser(&IUserCacheReader::CheckCanEnterEventDungeon);
    model->CheckAnyCharacterCanUpgrade = askUser(&IUserCacheReader::CheckAnyCharacterCanUpgrade);
    model->CheckAnyCharacterCanUnlock = askUser(&IUserCacheReader::CheckAnyCharacterCanUnlock);
    model->CheckStageIdleRapidCanAdsRemainCount = askUser(&IUserCacheReader::CheckStageIdleRapidCanAdsRemainCount);
    model->CheckStageIdleRapidCanAdsCooltime = askUser(&IUserCacheReader::CheckStageIdleRapidCanAdsCooltime);
    model->GetUnlockEventDungeon = [this] { return Local().GetUnlockEventDungeon(); };
    model->GetEventDungeonShopResetPrevTime = [this] { return Local().GetEventDungeonShopPrevResetTime(); };
    return model;
}

void OutGameManager::OpenBossChallenge()
{
    if (RequireUnlocked(EContentsType::BossChallenge))
        TellNotBuilt("Social", "boss challenge");
}

void OutGameManager::CheckPopupIntroduce()
{
    NotBuilt("Shop", "introduction of a character");
}

void OutGameManager::UpdateLobbyStageState()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    UpdateLobbyStageStamina();
    home->StageIdleState = User().GetUserStageIdleSimpleState();
    UI::CallIfSet(home->UpdateCallIdleState);
}

void OutGameManager::UpdateLobbyStageStamina()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    home->StaminaState = User().GetStamina();
    UI::CallIfSet(home->UpdateCallStamina);
}

void OutGameManager::UpdateLobbyStageUnlocks()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    home->UnlockState = UnlockStateOf(User());
    if (home->LobbySideUIModel != nullptr)
        RefreshSideUnlocks(*home->LobbySideUIModel);
    UI::CallIfSet(home->UpdateUnlockState);
}

}
