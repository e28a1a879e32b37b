/*
 * Declares the device store for small pieces of player state that must outlast a run: login,
 * settings, pending alerts, viewed times and guide progress. The interface works in families: a
 * Register call records a value, the matching Get call answers it, and where a record can be
 * settled there is a Complete or Experience call for it. Getters are const and return by value, so
 * changing a returned list or struct has no effect on the record until it is registered again.
 */
#pragma once

#include "services/store/ILocalDB.h"

namespace Tarnwick {

// The local store in the encrypted preferences, one key per record. It holds nothing itself: any number of handlers act
// on the same records.
class LocalDBHandler final : public ILocalDB
{
public:
    // The result is a plain LoginCookie, not an optional, so a caller tells a device without a
    // login by UserID being 0.
    LoginCookie GetLoginCookie() const override;
    void RegisterLoginCookie(const LoginCookie& cookie) override;
    // Not const, unlike CheckLastAuth, so treat the question as one that may change the record,
    // and ask it once where the answer is needed.
    bool CheckDailyFirstLogin() override;
    ELoginAuth GetLastAuth() const override;
    void RegisterLastAuth(ELoginAuth auth) override;
    bool CheckLastAuth() const override;
    std::pair<std::string, std::string> GetLastIDPW() const override;
    // Both parameters have the same type, so swapped arguments compile. A string_view owns no
    // characters; the caller's text must live until the call returns.
    void RegisterLastAccount(std::string_view id, std::string_view pw) override;
    void CompletePrevUserTrace() override;

    // Group comes before step here and in the getter. All four are std::int32_t, so a swapped pair
    // goes unnoticed by the compiler.
    void RegisterFocusMainDungeonState(std::int32_t groupLevel, std::int32_t stepLevel) override;
    NowDungeonState GetFocusMainDungeonState(std::int32_t lastGroup, std::int32_t lastStep) const override;

    // Takes a whole list, while CompleteNoticeUnlock settles a single ID.
    void RegisterNoticeUnlockComplete(const std::vector<std::int32_t>& unlockIDs) override;
    void CompleteNoticeUnlock(std::int32_t unlockID) override;
    std::vector<std::int32_t> GetNeedNoticeUnlock() const override;
    void RegisterContentsJoin(EContentJoinType contents) override;
    void CompleteContentsJoin(EContentJoinType contents) override;
    std::vector<EContentJoinType> GetNeedContentsJoin() const override;
    // Experience and tutorial guide records both use EContentsType, so the compiler does not catch
    // a value registered in one family and completed in the other. The join records above have
    // their own enumeration.
    void RegisterUnlockExperience(EContentsType contents) override;
    void CompleteExperienceUnlock(EContentsType contents) override;
    std::vector<EContentsType> GetNeedExperienceUnlock() const override;
    void RegisterTutoGuide(EContentsType contents) override;
    void CompleteTutoGuide(EContentsType contents) override;
    std::vector<EContentsType> GetNeedTutoGuide() const override;

    void RegisterCompletedTutorial() override;
    bool GetCompletedGameTutorial() const override;
    bool CheckExistContinueGameData() const override;
    // The result is a pointer that can be null, so test it before use. Copies of a shared_ptr
    // point to one object, so a change made through it is seen by its other holders.
    std::shared_ptr<ContinueGameData> GetContinueGameData() const override;
    void RegisterAutoToggle(bool isAuto) override;
    void RegisterAverageFPS(std::int32_t framesPerSecond) override;
    std::int32_t GetAverageFPS() const override;

    void RegisterSettingData(const SettingData& settings) override;
    SettingData GetSettingData() const override;
    void RegisterPrevSetting(const SettingData& settings) override;
    // The optional lets a caller tell that there are no previous settings; GetSettingData has no
    // such answer and returns a SettingData in every case.
    std::optional<SettingData> GetPrevSetting() const override;
    void RegisterIsNotificationPermissionRequested(bool isRequested) override;
    bool GetIsNotificationPermissionRequested() const override;

    void RegisterCoreFirstUnlock(std::int32_t coreId, bool state) override;
    // Registration is for one core, but the answer covers the cores together, so look up the ID in
    // the result.
    ByID<bool> GetCoreFirstUnlock() const override;

    // Fetched notices go in as CAdminNoticeInfo and come out as NormalNoticeInfo, the form that
    // NormalNoticeInfo::From makes.
    void RegisterNotice(const std::vector<Shared::CAdminNoticeInfo>& notices) override;
    std::vector<NormalNoticeInfo> GetNotice() const override;
    std::vector<NormalNoticeInfo> GetValidNotice() const override;
    // This time is by the device clock, whereas LoginCookie::LoginTime is by the game clock, so
    // the two must not be compared directly.
    void RegisterNoticeReloadTime(engine::DateTime deviceTime) override;
    engine::DateTime GetNoticeReloadTime() const override;
    void RegisterOpenedNotice(std::int32_t noticeID) override;
    IDSet GetOpenedNotice() const override;
    void RegisterRecentTimeOpenNotice(engine::DateTime time) override;
    engine::DateTime GetRecentTimeOpenNotice() const override;

    void RegisterRelayShopOpen(std::int32_t shopID) override;
    void CompleteRelayShopOpen(std::int32_t shopID) override;
    IDSet GetRelayShopOpen() const override;
    // Takes no shop ID, so it cannot spare a single shop; use CompleteRelayShopOpen for one.
    void ClearRelayShopOpen() override;
    void RegisterRequireReview(bool isDue) override;
    bool GetRequireReview() const override;
    void RegisterNewCharacter(std::int32_t characterID) override;
    void CompleteIsNewCharacter(std::int32_t characterID) override;
    IDSet GetNewCharacters() const override;
    // Characters are recorded per user here, unlike the new characters above, so one device can
    // keep the sets of several accounts apart.
    void RegisterEvolveHash(std::int64_t userID, std::int32_t characterID) override;
    IDSetByUser GetEvolveHash() const override;
    void RegisterAlertShopProductInfo(const std::vector<std::int32_t>& shopIDs) override;
    void ExperienceAlertShopProductInfo(std::int32_t shopID) override;
    std::vector<std::int32_t> GetAlertShopProductInfo() const override;
    void RegisterAlertSubscriptionRewardsByLogin(const ByID<PureItemList>& rewards) override;
    // Takes no ID, so the rewards cannot be settled one subscription at a time.
    void ExperienceAlertSubscriptionRewards() override;
    ByID<PureItemList> GetAlertSubscriptionRewardsByLogin() const override;
    // Full subscription data goes in, but the getter gives back only a time per ID.
    void RegisterSubscriptionExpireTime(const ByID<UserSubscriptionData>& subscriptions) override;
    void CompleteSubscriptionExpireTime(std::int32_t subscriptionID) override;
    ByID<engine::DateTime> GetSubscriptionExpireTime() const override;
    void RegisterSubscriptionExpireAlertViewTime(engine::DateTime time) override;
    engine::DateTime GetSubscriptionExpireAlertViewTime() const override;
    void RegisterWatchIntroduce(std::int32_t cutSceneID) override;
    IDSet GetWatchIntroduce() const override;
    void RegisterAlertNewEventGroup(std::int32_t groupID) override;
    IDSet GetAlertNewEventGroup() const override;
    void RegisterAlertEndEvent(std::int32_t eventID) override;
    void CompleteAlertEndEvent(std::int32_t eventID) override;
    IDSet GetAlertEndEvent() const override;
    void RegisterUnlockEventDungeon(std::int32_t eventDungeonID) override;
    IDSet GetUnlockEventDungeon() const override;
    void RegisterEventDungeonShopPrevResetTime(engine::DateTime time) override;
    engine::DateTime GetEventDungeonShopPrevResetTime() const override;
    void RegisterDailyMarketRefreshTime(engine::DateTime time) override;
    engine::DateTime GetDailyMarketRefreshTime() const override;
    void RegisterLatestHarvestCoin(std::int32_t count) override;
    // The spelling has to match ILocalDB: with override, renaming it here alone does not compile.
    std::int32_t GetLatestHarvestCoint() const override;
    // Kept per event dungeon, so read it with the ID it was registered under. The shop reset and
    // market refresh times above are single values.
    void RegisterHighlightViewTime(std::int32_t eventDungeonID, engine::DateTime time) override;
    engine::DateTime GetHighlightViewTime(std::int32_t eventDungeonID) const override;
    void RegisterBossChallengeLastJoinTime(engine::DateTime time) override;
    // The getter returns a plain DateTime, so a completed or never registered join has to show as
    // a particular time, not as an absent value.
    void CompleteBossChallengeLastJoinTime() override;
    engine::DateTime GetBossChallengeLastJoinTime() const override;
    void RegisterBossChallengeLastSearchTime(engine::DateTime time) override;
    void CompleteBossChallengeLastSearchTime() override;
    engine::DateTime GetBossChallengeLastSearchTime() const override;
    void RegisterAlertDateOfEmptyPickList(std::int32_t boxId) override;
    // Asking is const and separate from registering, so ask first and call
    // RegisterAlertDateOfEmptyPickList once the alert is shown.
    bool GetIsFirstAlertOfEmptyPickList(std::int32_t boxId) const override;
    void RegisterLastViewTimeEventDailyQuest(std::int32_t eventID, engine::DateTime time) override;
    engine::DateTime GetLastViewTimeEventDailyQuest(std::int32_t eventID) const override;

    void RegisterEventLuckyDrawLocalData(std::int32_t eventID, const EventLuckyDrawLocalData& board) override;
    EventLuckyDrawLocalData GetEventLuckyDrawLocalData(std::int32_t eventID) const override;
    // Returns no board; read it through GetEventLuckyDrawLocalData afterwards, and do not go on
    // using a copy taken before the call.
    void FitBoard(const UserEventLuckyDrawData& server) override;
    void RegisterCgSkipEventLuckyDraw(std::int32_t eventID, bool isSkipped) override;
    void RegisterGuideShownEventLuckyDraw(std::int32_t eventID, bool isShown) override;
    // Returns nothing, so the caller cannot branch on the outcome.
    void CheckValidWithCache(IUserCacheReader& user) override;

    void RegisterEquipUpgradeOpenUIGuideCompleted() override;
    bool GetEquipUpgradeOpenUIGuideCompleted() const override;
    void RegisterEquipUpgradeGuideCompleted() override;
    bool GetEquipUpgradeGuideCompleted() const override;
    // Takes a step number where the equipment guides take no argument, so this progress can be
    // partial and the getter answers a number, not a bool.
    void RegisterProfileGuideCompleted(std::int32_t step) override;
    std::int32_t GetProfileGuideCompleted() const override;
    void RegisterBossChallengeGuideComplete(std::int32_t step) override;
    std::int32_t GetBossChallengeGuideComplete() const override;
    void RegisterGuildGuideCompleted(std::int32_t step) override;
    std::int32_t GetGuildGuideCompleted() const override;
    void RegisterBilliardsGuideComplete(std::int32_t step) override;
    std::int32_t GetBilliardsGuideComplete() const override;
    void RegisterLastGuildLevel(std::int32_t level) override;
    std::int32_t GetLastGuildLevel() const override;
};

}
