#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/PointTable.h"
#include "lobby/core/LobbySides.h"
#include "lobby/home/LobbyUnlockState.h"
#include "lobby/home/OpenUIDelegate.h"
#include "lobby/home/side/ENoticeSubUI.h"
#include "lobby/rewards/BattlePassInfo.h"
#include "modes/records/LobbySubUI.h"
#include "screens/core/IUIModelBase.h"
#include "services/store/NormalNoticeInfo.h"
#include "user/convert/EnumConvert.h"
#include "user/records/UserQuests.h"
#include "user/records/UserSubscriptions.h"

#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace Tarnwick {
class EventUserInfo;
class ILocalDB;
class IOutGameManager;
class IUserCacheReader;
struct CellClickData;
struct CellContentsData;
}

namespace Tarnwick::UI {

struct EventGroupUIModel;
struct SideMenuUIModel;

// All that the buttons at the sides of the home screen know and can do. It is made with every model of that screen.
struct LobbySideUIModel : IUIModelBase
{
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;
    using IDSet = engine::OrderedSet<std::int32_t>;

    LobbySideUIModel(IOutGameManager& manager, const std::optional<UserAttendanceData>& dailyAttendance);

    void ReadUnlocks(const IUserCacheReader& user);
    void ReadOffers(const IUserCacheReader& user);
    void ReadNotices(const ILocalDB& local);
    bool IsOpendNoticeAll() const;
    bool CheckAnyCanOpenNotice() const { return !IsOpendNoticeAll(); }

    // As it was when the model was made, unless the controller has written it since
    ByID<Tarnwick::BattlePassInfo> BattlePassInfo; // those that have not ended
    ByID<UserBattlePassData> UserBattlePassDataList;
    ByID<UserSubscriptionData> userSubscriptionData;
    UserEachQuestData FocusGuideQuest;
    LobbyUnlockState UnlockState;
    bool AbleFirstIAPReward = false;
    bool AbleNormalRoulette = false;
    HotDealInfo PeriodHotDealAble;
    bool AnyPurchasableHotDealPackageFreeAndAdView = false;
    bool AnyRewardableHotDealPackageProgress = false;
    std::optional<UserAttendanceData> DailyUserAttendanceData;
    std::vector<NormalNoticeInfo> ValidNotice;
    IDSet OpenedNotice;
    std::shared_ptr<const Tarnwick::EventUserInfo> EventUserInfo; // the running normal roulette; may be null

    // Requests to the controller
    std::function<void()> TryOpenGuideQuestUI;
    std::function<void(ELobbySideUI)> TryOpenLobbySideUI;
    std::function<void(std::int32_t eventGroupID)> TryOpenEventUI;
    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<bool(std::int32_t attendanceID, bool force)> TryOpenAttendanceUI; // whether it was queued
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide;
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
    std::function<void(EContentJoinType, const CellContentsData&)> RegisterContentsJoin;
    std::function<void(EContentJoinType)> UnRegisterContentsJoin;
    std::function<void(std::function<void()> onClosePopup)> OnEndEventNotify;
    std::function<void()> CheckAnyRelayShopProductExist; // rebuilds the local set of open relay shops
    std::function<void()> RegisterAlertEndEvent;
    std::function<void(std::int32_t eventGroupID)> RegisterAlertNewEventGroup;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void()> NoticeAfterResetTime;
    std::function<void(EContentsType)> OnRunExperienceContents;
    std::function<void(ECalendarPeriodType)> OnOpenShopHotDealPackage;
    std::function<void()> OpenSetting;
    std::function<void(ENoticeSubUI, std::int32_t noticeID)> OpenNoticePopup;
    std::function<void()> OpenMailPopup;
    std::function<void(std::string_view text)> PopupToast;

    // Questions, answered anew at every call
    std::function<bool()> TakeFirstOpening; // true once for each login
    std::function<bool()> TryGetValidGuideQuest;
    std::function<bool(EContentsType)> CheckContentsUnlock;
    std::function<bool(std::int32_t eventGroupID)> CheckEventGroupAlert;
    std::function<bool()> CheckAnyRevivableShopRepeatHotDeal;
    std::function<bool()> CheckAbleFirstIAPReward;
    std::function<bool()> CheckAbleNormalRoulette;
    std::function<bool()> CheckNormalRouletteRunning;
    std::function<bool()> CheckExtendableAnySubscription;
    std::function<bool()> CheckAnyUseablePackage;
    std::function<bool()> CheckAnyQuestRewardable;
    std::function<bool()> CheckAnyEventNotiActivate;
    std::function<bool()> CheckAnyUnProcessedMail;
    std::function<IDSet()> GetRelayShopOpen;
    std::function<std::vector<std::int32_t>()> GetEventGroupList;
    std::function<ByID<std::shared_ptr<const Tarnwick::EventUserInfo>>()> GetEventList; // those that run
    std::function<IDSet()> GetAlertNewEventGroup;
    std::function<engine::DateTime()> GetRecentTimeOpenNotice;

    // Installed by the view; write the new values first
    std::function<void()> RefreshButtonUI;
    std::function<void()> UpdateDailyAttendanceRedDot; // hides it
    std::function<void()> UpdateQuestState;            // the quest button and the guide quest
    std::function<void()> OpenSideMenu;
    OpenUIDelegate OpenEventGroupUI;
    std::function<bool()> ClosePanels; // whether one was open

    // Made by the view at their first use
    std::shared_ptr<UI::SideMenuUIModel> SideMenuUIModel;
    std::shared_ptr<UI::EventGroupUIModel> EventGroupUIModel;
};

}
