#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "resources/items/PureItemData.h"
#include "services/ELoginAuth.h"
#include "services/store/EventLuckyDrawLocalData.h"
#include "services/store/LoginCookie.h"
#include "services/store/NormalNoticeInfo.h"
#include "services/store/SettingData.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct ContinueGameData;

namespace Tarnwick {

class IUserCacheReader;
struct NowDungeonState;
struct UserEventLuckyDrawData;
struct UserSubscriptionData;

// What the device itself remembers of the player, across runs and accounts. "Register" adds or stores, "Complete" and
// "Experience" take away. Each write is on the device at once; what is absent or damaged reads as its default.
// Collections leave as copies, so a caller may complete entries while it walks them.
class ILocalDB
{
public:
    using IDSet = engine::OrderedSet<std::int32_t>;
    using IDSetByUser = engine::OrderedMap<std::int64_t, IDSet>;
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;

    virtual ~ILocalDB() = default;

    // Login
    virtual LoginCookie GetLoginCookie() const = 0;
    virtual void RegisterLoginCookie(const LoginCookie& cookie) = 0;
    // True once a calendar day of the game clock.
    virtual bool CheckDailyFirstLogin() = 0;
    // Guest when none is stored.
    virtual ELoginAuth GetLastAuth() const = 0;
    virtual void RegisterLastAuth(ELoginAuth auth) = 0;
    virtual bool CheckLastAuth() const = 0;
    virtual std::pair<std::string, std::string> GetLastIDPW() const = 0;
    virtual void RegisterLastAccount(std::string_view id, std::string_view pw) = 0;
    // At a log-out. Settings, the login record and the guides' progress stay for the next account.
    virtual void CompletePrevUserTrace() = 0;

    // The main stage that the stage screens show; the given one when none is stored.
    virtual void RegisterFocusMainDungeonState(std::int32_t groupLevel, std::int32_t stepLevel) = 0;
    virtual NowDungeonState GetFocusMainDungeonState(std::int32_t lastGroup, std::int32_t lastStep) const = 0;

    // Unlock notices and guides that are still due
    virtual void RegisterNoticeUnlockComplete(const std::vector<std::int32_t>& unlockIDs) = 0;
    virtual void CompleteNoticeUnlock(std::int32_t unlockID) = 0;
    virtual std::vector<std::int32_t> GetNeedNoticeUnlock() const = 0;
    virtual void RegisterContentsJoin(EContentJoinType contents) = 0;
    virtual void CompleteContentsJoin(EContentJoinType contents) = 0;
    virtual std::vector<EContentJoinType> GetNeedContentsJoin() const = 0;
    virtual void RegisterUnlockExperience(EContentsType contents) = 0;
    virtual void CompleteExperienceUnlock(EContentsType contents) = 0;
    virtual std::vector<EContentsType> GetNeedExperienceUnlock() const = 0;
    virtual void RegisterTutoGuide(EContentsType contents) = 0;
    virtual void CompleteTutoGuide(EContentsType contents) = 0;
    virtual std::vector<EContentsType> GetNeedTutoGuide() const = 0;

    // Battles
    virtual void RegisterCompletedTutorial() = 0;
    virtual bool GetCompletedGameTutorial() const = 0;
    // Whether an interrupted battle can be resumed. The battle writes that record itself.
    virtual bool CheckExistContinueGameData() const = 0;
    virtual std::shared_ptr<ContinueGameData> GetContinueGameData() const = 0;
    virtual void RegisterAutoToggle(bool isAuto) = 0;
    virtual void RegisterAverageFPS(std::int32_t framesPerSecond) = 0;
    virtual std::int32_t GetAverageFPS() const = 0;

    // Settings
    virtual void RegisterSettingData(const SettingData& settings) = 0;
    virtual SettingData GetSettingData() const = 0;
    virtual void RegisterPrevSetting(const SettingData& settings) = 0;
    virtual std::optional<SettingData> GetPrevSetting() const = 0;
    virtual void RegisterIsNotificationPermissionRequested(bool isRequested) = 0;
    virtual bool GetIsNotificationPermissionRequested() const = 0;

    // Per core: true while its first unlock is still to be shown. Once false it stays so.
    virtual void RegisterCoreFirstUnlock(std::int32_t coreId, bool state) = 0;
    virtual ByID<bool> GetCoreFirstUnlock() const = 0;

    // The administrator's notices
    virtual void RegisterNotice(const std::vector<Shared::CAdminNoticeInfo>& notices) = 0;
    virtual std::vector<NormalNoticeInfo> GetNotice() const = 0;
    virtual std::vector<NormalNoticeInfo> GetValidNotice() const = 0;
    virtual void RegisterNoticeReloadTime(engine::DateTime deviceTime) = 0;
    virtual engine::DateTime GetNoticeReloadTime() const = 0;
    virtual void RegisterOpenedNotice(std::int32_t noticeID) = 0;
    virtual IDSet GetOpenedNotice() const = 0;
    virtual void RegisterRecentTimeOpenNotice(engine::DateTime time) = 0;
    virtual engine::DateTime GetRecentTimeOpenNotice() const = 0;

    // Marks and alerts of the lobby. Times that were never stored are the smallest time.
    virtual void RegisterRelayShopOpen(std::int32_t shopID) = 0;
    virtual void CompleteRelayShopOpen(std::int32_t shopID) = 0;
    virtual IDSet GetRelayShopOpen() const = 0;
    virtual void ClearRelayShopOpen() = 0;
    virtual void RegisterRequireReview(bool isDue) = 0;
    virtual bool GetRequireReview() const = 0;
    virtual void RegisterNewCharacter(std::int32_t characterID) = 0;
    virtual void CompleteIsNewCharacter(std::int32_t characterID) = 0;
    virtual IDSet GetNewCharacters() const = 0;
    virtual void RegisterEvolveHash(std::int64_t userID, std::int32_t characterID) = 0;
    virtual IDSetByUser GetEvolveHash() const = 0;
    virtual void RegisterAlertShopProductInfo(const std::vector<std::int32_t>& shopIDs) = 0;
    virtual void ExperienceAlertShopProductInfo(std::int32_t shopID) = 0;
    virtual std::vector<std::int32_t> GetAlertShopProductInfo() const = 0;
    virtual void RegisterAlertSubscriptionRewardsByLogin(const ByID<PureItemList>& rewards) = 0;
    virtual void ExperienceAlertSubscriptionRewards() = 0;
    virtual ByID<PureItemList> GetAlertSubscriptionRewardsByLogin() const = 0;
    virtual void RegisterSubscriptionExpireTime(const ByID<UserSubscriptionData>& subscriptions) = 0;
    virtual void CompleteSubscriptionExpireTime(std::int32_t subscriptionID) = 0;
    virtual ByID<engine::DateTime> GetSubscriptionExpireTime() const = 0;
    virtual void RegisterSubscriptionExpireAlertViewTime(engine::DateTime time) = 0;
    virtual engine::DateTime GetSubscriptionExpireAlertViewTime() const = 0;
    virtual void RegisterWatchIntroduce(std::int32_t cutSceneID) = 0;
    virtual IDSet GetWatchIntroduce() const = 0;
    virtual void RegisterAlertNewEventGroup(std::int32_t groupID) = 0;
    virtual IDSet GetAlertNewEventGroup() const = 0;
    virtual void RegisterAlertEndEvent(std::int32_t eventID) = 0;
    virtual void CompleteAlertEndEvent(std::int32_t eventID) = 0;
    virtual IDSet GetAlertEndEvent() const = 0;
    virtual void RegisterUnlockEventDungeon(std::int32_t eventDungeonID) = 0;
    virtual IDSet GetUnlockEventDungeon() const = 0;
    virtual void RegisterEventDungeonShopPrevResetTime(engine::DateTime time) = 0;
    virtual engine::DateTime GetEventDungeonShopPrevResetTime() const = 0;
    virtual void RegisterDailyMarketRefreshTime(engine::DateTime time) = 0;
    virtual engine::DateTime GetDailyMarketRefreshTime() const = 0;
    virtual void RegisterLatestHarvestCoin(std::int32_t count) = 0;
    virtual std::int32_t GetLatestHarvestCoint() const = 0;
    virtual void RegisterHighlightViewTime(std::int32_t eventDungeonID, engine::DateTime time) = 0;
    virtual engine::DateTime GetHighlightViewTime(std::int32_t eventDungeonID) const = 0;
    virtual void RegisterBossChallengeLastJoinTime(engine::DateTime time) = 0;
    virtual void CompleteBossChallengeLastJoinTime() = 0;
    virtual engine::DateTime GetBossChallengeLastJoinTime() const = 0;
    virtual void RegisterBossChallengeLastSearchTime(engine::DateTime time) = 0;
    virtual void CompleteBossChallengeLastSearchTime() = 0;
    virtual engine::DateTime GetBossChallengeLastSearchTime() const = 0;
    virtual void RegisterAlertDateOfEmptyPickList(std::int32_t boxId) = 0;
    // Whether the alert has been shown on this day of the month, in any month.
    virtual bool GetIsFirstAlertOfEmptyPickList(std::int32_t boxId) const = 0;
    virtual void RegisterLastViewTimeEventDailyQuest(std::int32_t eventID, engine::DateTime time) = 0;
    virtual engine::DateTime GetLastViewTimeEventDailyQuest(std::int32_t eventID) const = 0;

    // The lucky draw. All events share one record.
    virtual void RegisterEventLuckyDrawLocalData(std::int32_t eventID, const EventLuckyDrawLocalData& board) = 0;
    virtual EventLuckyDrawLocalData GetEventLuckyDrawLocalData(std::int32_t eventID) const = 0;
    // After a draw that broke off, or the draw of another event: the board is wrong if its count is not the server's.
    virtual void FitBoard(const UserEventLuckyDrawData& server) = 0;
    virtual void RegisterCgSkipEventLuckyDraw(std::int32_t eventID, bool isSkipped) = 0;
    virtual void RegisterGuideShownEventLuckyDraw(std::int32_t eventID, bool isShown) = 0;
    // After each login: a board that differs from the server's counts begins anew from them.
    virtual void CheckValidWithCache(IUserCacheReader& user) = 0;

    // The guides' progress: a flag, or the step reached
    virtual void RegisterEquipUpgradeOpenUIGuideCompleted() = 0;
    virtual bool GetEquipUpgradeOpenUIGuideCompleted() const = 0;
    virtual void RegisterEquipUpgradeGuideCompleted() = 0;
    virtual bool GetEquipUpgradeGuideCompleted() const = 0;
    virtual void RegisterProfileGuideCompleted(std::int32_t step) = 0;
    virtual std::int32_t GetProfileGuideCompleted() const = 0;
    virtual void RegisterBossChallengeGuideComplete(std::int32_t step) = 0;
    virtual std::int32_t GetBossChallengeGuideComplete() const = 0;
    virtual void RegisterGuildGuideCompleted(std::int32_t step) = 0;
    virtual std::int32_t GetGuildGuideCompleted() const = 0;
    virtual void RegisterBilliardsGuideComplete(std::int32_t step) = 0;
    virtual std::int32_t GetBilliardsGuideComplete() const = 0;
    virtual void RegisterLastGuildLevel(std::int32_t level) = 0;
    virtual std::int32_t GetLastGuildLevel() const = 0;
};

}
