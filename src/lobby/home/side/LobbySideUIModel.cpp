/*
 * Fills the side menu's model in two ways. The constructor turns methods of the manager and of its
 * feature lobbies into stored callbacks, so the view can send requests without knowing who serves
 * them. The Read methods then copy unlocks, offers and notices out of the user cache and the local
 * store. Those copies do not follow later changes: the matching Read method must run again before
 * the view is refreshed.
 */
#include "lobby/home/side/LobbySideUIModel.h"

#include "features/attendance/AttendanceLobby.h"
#include "features/mail/MailLobby.h"
#include "features/notices/NoticeLobby.h"
#include "features/packages/HotPackageLobby.h"
#include "features/quests/QuestLobby.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/home/settings/SettingLobby.h"
#include "services/store/ILocalDB.h"
#include "user/rules/NoticeHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick::UI {

// Sets only part of the requests and none of the questions. TryOpenEventUI, OnEndEventNotify and
// PopupToast, for example, stay empty here, and calling an empty std::function throws, so they
// must be set before the view uses them.
LobbySideUIModel::LobbySideUIModel(IOutGameManager& manager, const std::optional<UserAttendanceData>& dailyAttendance)
    : DailyUserAttendanceData(dailyAttendance)
{
    TryOpenLobbySideUI = manager.Bind(&IOutGameManager::OnLobbySideUI);
    TryEnterSubUI = manager.Bind(&IOutGameManager::TryEnterSubUI);
    RegisterItemExperienceCellGuide = manager.Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    UnRegisterItemExperienceCellGuide = manager.Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    RegisterContentsCellGuide = manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    UnRegisterContentsCellGuide = manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    RegisterContentsJoin = manager.Bind(&IOutGameManager::RegisterContentsJoinCellData);
    UnRegisterContentsJoin = manager.Bind(&IOutGameManager::UnRegisterContentsJoinCellData);
    OnClickItemCell = manager.Bind(&IOutGameManager::OnClickItemCell);
    NoticeAfterResetTime = manager.Bind(&IOutGameManager::NoticeAfterResetTime);
    OnRunExperienceContents = manager.Bind(&IOutGameManager::RunExperienceContents);
    OnOpenShopHotDealPackage = manager.Bind(&HotPackageLobby::TryOpenShopHotDealPackage);
    TryOpenGuideQuestUI = manager.Bind(&QuestLobby::TryOpenGuideQuestUI);
    OpenSetting = manager.Bind(&SettingLobby::OnSetting);
    OpenMailPopup = manager.Bind(&MailLobby::OnMailPopup);
    OpenNoticePopup = manager.Bind(&NoticeLobby::OnNoticePopup);
    TryOpenAttendanceUI = manager.Bind(&AttendanceLobby::TryOpenAttendanceUI);
}

void LobbySideUIModel::ReadUnlocks(const IUserCacheReader& user)
{
    UnlockState = LobbyUnlockState::Of(user);
    // Copied from the state just read, so this has to stay below the line that fills UnlockState.
    AbleNormalRoulette = UnlockState.unlockNormalRoulette;
    // Both must hold: the reward has not been taken yet, and its contents are unlocked.
    AbleFirstIAPReward =
        !user.GetEternalState().IsFirstRewarded && user.CheckContentsUnlock(EContentsType::FirstBuyInAppReward);
}

void LobbySideUIModel::ReadOffers(const IUserCacheReader& user)
{
    PeriodHotDealAble = user.CheckAnyPurchasableShopHotDeal();
    AnyPurchasableHotDealPackageFreeAndAdView = user.CheckHotDealPackageAnyPurchasableFreeAndAdView();
    userSubscriptionData = user.GetSubscriptions();
    AnyRewardableHotDealPackageProgress = user.CheckHotDealPackageRewardableProgress();
}

void LobbySideUIModel::ReadNotices(const ILocalDB& local)
{
    ValidNotice = local.GetValidNotice();
    OpenedNotice = local.GetOpenedNotice();
}

// Compares the two lists as ReadNotices left them and does not go back to the store.
bool LobbySideUIModel::IsOpendNoticeAll() const
{
    return NoticeHelper::IsOpendNoticeAll(OpenedNotice, ValidNotice);
}

}
