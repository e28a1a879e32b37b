/*
 * Reads and writes what the device remembers, each value under its own string key in OxPrefs.
 * Single values go there directly. Lists, sets and maps are read whole, changed as a copy and
 * written back, mostly by the helpers at the top. Settings and the lucky draw's board are kept as
 * shared records but leave as copies; only GetContinueGameData hands out the shared instance
 * itself. The methods use no member variables, so a change to a copy counts only once it has been
 * set again.
 */
#include "services/store/LocalDBHandler.h"

#include "engine/Log.h"
#include "net/client/CAdminNoticeInfo.h"
#include "services/DeploymentSettings.h"
#include "services/store/OxPrefs.h"
#include "user/records/ContinueGameData.h"
#include "user/records/UserEvents.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>
#include <iterator>

namespace Tarnwick {

namespace {

// These strings are the names under which the data already lies on devices. Changing one, even to
// correct its spelling, would leave the old value unread and bring back the default. The type
// stored under a key has to stay the same for its writer and its reader. A few keys are not
// listed: those of SettingData and ContinueGameData belong to the records, and the empty pick list
// uses the number of its box.
constexpr std::string_view LoginCookieKey = "KEY_LOGIN_COOKIE";
constexpr std::string_view LastLoginTimeKey = "LAST_LOGIN_TIME";
constexpr std::string_view LastIDKey = "KEY_Last_ID";
constexpr std::string_view LastPasswordKey = "KEY_Last_PW";
constexpr std::string_view StageFocusKey = "MAINSTAGE_FOCUS";
constexpr std::string_view NoticeUnlockKey = "NOTICE_UNLOCK";
constexpr std::string_view ContentsJoinKey = "CONTENTS_JOIN";
constexpr std::string_view ExperienceUnlockKey = "EXPERIENCE_UNLOCK";
constexpr std::string_view TutorialGuideKey = "TUTO_GUIDE";
constexpr std::string_view TutorialClearedKey = "CLEARED_INGAME_TUTORIAL";
constexpr std::string_view AutoKey = "IS_AUTO";
constexpr std::string_view AverageFrameRateKey = "AVERAGE_FPS";
constexpr std::string_view PreviousSettingsKey = "PREV_SETTING_DATA";
constexpr std::string_view PermissionAskedKey = "PUSH_NOTI_AGREE";
constexpr std::string_view CoreUnlockKey = "CORE_FIRST_UNLOCK";
constexpr std::string_view NoticeKey = "NOTICE";
constexpr std::string_view NoticeReloadKey = "NOTICE_INTERVAL";
constexpr std::string_view OpenedNoticeKey = "OPENED_NOTICE";
constexpr std::string_view NoticeOpenTimeKey = "RECENT_TIME_OPEN_NOTICE";
constexpr std::string_view RelayShopKey = "EVENT_RELAYSHOP_OPEN";
constexpr std::string_view ReviewKey = "RequireReview";
constexpr std::string_view NewCharacterKey = "IS_NEW_CHARACTER";
constexpr std::string_view EvolveKey = "EVOLVE_CHARACTER";
constexpr std::string_view ShopAlertKey = "ALERT_SHOPINFO";
constexpr std::string_view SubscriptionRewardsKey = "ALERT_SUBSCRIPTIONREWARDS";
constexpr std::string_view SubscriptionEndKey = "SUBSCRIPTION_EXPIRE_TIME";
constexpr std::string_view SubscriptionAlertKey = "SUBSCRIPTION_EXPIRE_VIEW_TIME";
constexpr std::string_view IntroductionKey = "BATTLEPASS_INTRO";
constexpr std::string_view NewEventGroupKey = "ALERT_NEWEVENTGROUP";
constexpr std::string_view EndedEventKey = "ALERT_ENDEVENT";
constexpr std::string_view EventDungeonUnlockKey = "EVENT_DUNGEON_UNLOCK";
constexpr std::string_view EventDungeonShopResetKey = "EVENT_DUNGEON_SHOP_RESET_PREV_TIME";
constexpr std::string_view DailyMarketKey = "DAILY_MARKET_REFRESH_TIME";
constexpr std::string_view HarvestCoinKey = "EVENT_DUNGEON_HARVEST_COIN";
constexpr std::string_view HighlightViewKey = "EVENT_DUNGEON_HIGHLIGHTVIEW";
constexpr std::string_view BossJoinKey = "BOSS_CHALLENGE_LAST_JOIN_TIME";
constexpr std::string_view BossSearchKey = "BOSS_CHALLENGE_LAST_SEARCH_TIME";
constexpr std::string_view DailyQuestViewKey = "EVENT_DAILYQUEST_LASTVIEW";
constexpr std::string_view LuckyDrawKey = "EVENT_LUCKY_DRAW_LOCAL_DATA";
constexpr std::string_view UpgradeScreenGuideKey = "EQUIP_UPGRADE_OPENUI_GUIDE_COMPLETED";
constexpr std::string_view UpgradeGuideKey = "EQUIP_UPGRADE_GUIDE_COMPLETED";
constexpr std::string_view ProfileGuideKey = "PROFILE_UI_GUIDE";
constexpr std::string_view BossGuideKey = "BOSSCHALLENGE_UI_GUIDE";
constexpr std::string_view GuildGuideKey = "GUILLD_UI_GUIDE";
constexpr std::string_view BilliardsGuideKey = "EVENT_BILLIARDS_GUIDE_COMPLETED";
constexpr std::string_view GuildLevelKey = "LAST_GUILD_LEVEL";

// The default for times that are read with GetDateTime. Writing it makes an entry read as if it
// had never been stored.
constexpr engine::DateTime Never = engine::DateTime::Smallest();

// A run that plays a given account leaves alone how others sign in.
std::string LastAuthKey()
{
    // With the account "abc" the key becomes "KEY_LastAuth_abc". All three methods for the last
    // sign-in get their key here, so they agree on the entry.
    const std::string& given = DeploymentSettings::Current().Account;
    return given.empty() ? "KEY_LastAuth" : "KEY_LastAuth_" + given;
}

// The caller names the type, which must be the one that was written under the key. An absent entry
// gives a value-initialised T: 0, an empty collection or a null pointer.
template <class T>
T Read(std::string_view key)
{
    return OxPrefs::GetObject(key, T());
}

// For records that others read and write as well: all get the one instance that the preferences remember.
template <class Record>
std::shared_ptr<Record> ReadShared(std::string_view key)
{
    // The stored value can itself be a null pointer, so a second fallback makes sure that callers
    // can dereference the result.
    const auto stored = OxPrefs::GetObject(key, std::make_shared<Record>());
    return stored ? stored : std::make_shared<Record>();
}

// Reads, changes and writes back in one step, also when the change made no difference. The
// function must not write the same key itself, since the value read before it ran would overwrite
// that. T cannot be deduced from a lambda, so callers spell it out.
template <class T>
void Change(std::string_view key, engine::FunctionRef<void(T&)> change)
{
    T value = Read<T>(key);
    change(value);
    OxPrefs::SetObject(key, std::move(value));
}

// Keeps the order of first arrival: adding 4 to 4, 9 leaves the list as it is, adding 2 gives 4,
// 9, 2.
template <class T>
void AppendOnce(std::vector<T>& list, T value)
{
    if (std::ranges::find(list, value) == list.end())
        list.push_back(value);
}

// Takes away one entry at most: removing 5 from 5, 7, 5 leaves 7, 5. The type of the value decides
// the type of list that is read, so it must be the element type stored under the key.
template <class T>
void RemoveFirst(std::string_view key, T value)
{
    auto list = Read<std::vector<T>>(key);
    // Without a match nothing is written.
    if (const auto found = std::ranges::find(list, value); found != list.end()) {
        list.erase(found);
        OxPrefs::SetObject(key, std::move(list));
    }
}

void AddID(std::string_view key, std::int32_t id)
{
    auto ids = Read<ILocalDB::IDSet>(key);
    // The second part of the result tells whether the ID was new; a known one costs no write.
    if (ids.insert(id).second)
        OxPrefs::SetObject(key, std::move(ids));
}

void RemoveID(std::string_view key, std::int32_t id)
{
    auto ids = Read<ILocalDB::IDSet>(key);
    // The count of erased entries is 0 for an unknown ID, and then the stored set is left alone.
    if (ids.erase(id) != 0)
        OxPrefs::SetObject(key, std::move(ids));
}

}

LoginCookie LocalDBHandler::GetLoginCookie() const
{
    return Read<LoginCookie>(LoginCookieKey);
}

void LocalDBHandler::RegisterLoginCookie(const LoginCookie& cookie)
{
    OxPrefs::SetObject(LoginCookieKey, cookie);
}

// The question also records the answer: a second call on the same day returns false, so one caller
// has to ask and pass the result on.
bool LocalDBHandler::CheckDailyFirstLogin()
{
    const engine::DateTime now = DateTimeHelper::Now();
    // Compares dates, not the time that has passed: after a login at 23:50, one at 00:05 is the
    // first of a new day. Any other date counts, also an earlier one if the clock went back.
    if (OxPrefs::GetDateTime(LastLoginTimeKey, Never).Date() == now.Date())
        return false;
    OxPrefs::SetDateTime(LastLoginTimeKey, now);
    return true;
}

ELoginAuth LocalDBHandler::GetLastAuth() const
{
    return static_cast<ELoginAuth>(OxPrefs::GetInt(LastAuthKey(), static_cast<std::int32_t>(ELoginAuth::Guest)));
}

void LocalDBHandler::RegisterLastAuth(ELoginAuth auth)
{
    OxPrefs::SetInt(LastAuthKey(), static_cast<std::int32_t>(auth));
}

// Reads with 0 as the default instead of Guest, so an absent entry gives false, as does a stored
// 0.
bool LocalDBHandler::CheckLastAuth() const
{
    return OxPrefs::GetInt(LastAuthKey(), 0) != 0;
}

std::pair<std::string, std::string> LocalDBHandler::GetLastIDPW() const
{
    return {OxPrefs::GetString(LastIDKey, ""), OxPrefs::GetString(LastPasswordKey, "")};
}

void LocalDBHandler::RegisterLastAccount(std::string_view id, std::string_view pw)
{
    OxPrefs::SetString(LastIDKey, id);
    OxPrefs::SetString(LastPasswordKey, pw);
}

// An entry that is not reset here passes on to the next account, so a new one that belongs to a
// single player needs a line here. Each empty value must have the type that the entry's getter
// reads.
void LocalDBHandler::CompletePrevUserTrace()
{
    // The getter uses the same empty string as its default, so a reset entry reads like an absent
    // one.
    OxPrefs::SetString(StageFocusKey, "");
    OxPrefs::SetObject(ExperienceUnlockKey, std::vector<EContentsType>());
    OxPrefs::SetObject(NoticeUnlockKey, std::vector<std::int32_t>());
    OxPrefs::SetBool(TutorialClearedKey, false);
    OxPrefs::SetObject(ShopAlertKey, std::vector<std::int32_t>());
    OxPrefs::SetObject(DailyQuestViewKey, ByID<engine::DateTime>());
}

void LocalDBHandler::RegisterFocusMainDungeonState(std::int32_t groupLevel, std::int32_t stepLevel)
{
    // Group 2 and step 5 become "2/5". NowDungeonState::TryParse has to understand this form, so
    // the two must change together.
    OxPrefs::SetString(StageFocusKey, std::to_string(groupLevel) + "/" + std::to_string(stepLevel));
}

NowDungeonState LocalDBHandler::GetFocusMainDungeonState(std::int32_t lastGroup, std::int32_t lastStep) const
{
    // Filled by TryParse, and used only if that succeeds; otherwise the caller's own group and
    // step are returned.
    NowDungeonState state;
    return NowDungeonState::TryParse(OxPrefs::GetString(StageFocusKey, ""), state)
               ? state
               : NowDungeonState{lastGroup, lastStep};
}

void LocalDBHandler::RegisterNoticeUnlockComplete(const std::vector<std::int32_t>& unlockIDs)
{
    // Appends without looking for duplicates, unlike the lists below. An ID registered twice needs
    // two calls of CompleteNoticeUnlock before it is gone.
    Change<std::vector<std::int32_t>>(NoticeUnlockKey,
                                      [&](auto& list) { list.insert(list.end(), unlockIDs.begin(), unlockIDs.end()); });
}

void LocalDBHandler::CompleteNoticeUnlock(std::int32_t unlockID)
{
    RemoveFirst(NoticeUnlockKey, unlockID);
}

std::vector<std::int32_t> LocalDBHandler::GetNeedNoticeUnlock() const
{
    return Read<std::vector<std::int32_t>>(NoticeUnlockKey);
}

void LocalDBHandler::RegisterContentsJoin(EContentJoinType contents)
{
    // Each kind of content is listed once, so the single removal in CompleteContentsJoin is
    // enough.
    Change<std::vector<EContentJoinType>>(ContentsJoinKey, [&](auto& list) { AppendOnce(list, contents); });
}

void LocalDBHandler::CompleteContentsJoin(EContentJoinType contents)
{
    RemoveFirst(ContentsJoinKey, contents);
}

std::vector<EContentJoinType> LocalDBHandler::GetNeedContentsJoin() const
{
    return Read<std::vector<EContentJoinType>>(ContentsJoinKey);
}

void LocalDBHandler::RegisterUnlockExperience(EContentsType contents)
{
    // Listed once, in order of arrival. CompletePrevUserTrace empties this list.
    Change<std::vector<EContentsType>>(ExperienceUnlockKey, [&](auto& list) { AppendOnce(list, contents); });
}

void LocalDBHandler::CompleteExperienceUnlock(EContentsType contents)
{
    RemoveFirst(ExperienceUnlockKey, contents);
}

std::vector<EContentsType> LocalDBHandler::GetNeedExperienceUnlock() const
{
    return Read<std::vector<EContentsType>>(ExperienceUnlockKey);
}

void LocalDBHandler::RegisterTutoGuide(EContentsType contents)
{
    // The same kind of list as for the unlocks to experience, but under its own key: completing
    // one leaves the other due.
    Change<std::vector<EContentsType>>(TutorialGuideKey, [&](auto& list) { AppendOnce(list, contents); });
}

void LocalDBHandler::CompleteTutoGuide(EContentsType contents)
{
    RemoveFirst(TutorialGuideKey, contents);
}

std::vector<EContentsType> LocalDBHandler::GetNeedTutoGuide() const
{
    return Read<std::vector<EContentsType>>(TutorialGuideKey);
}

void LocalDBHandler::RegisterCompletedTutorial()
{
    // Can only be set here; CompletePrevUserTrace sets it back to false.
    OxPrefs::SetBool(TutorialClearedKey, true);
}

bool LocalDBHandler::GetCompletedGameTutorial() const
{
    return OxPrefs::GetBool(TutorialClearedKey, false);
}

bool LocalDBHandler::CheckExistContinueGameData() const
{
    // Reading the record or judging it may throw. A damaged record then counts as no battle to
    // resume, and the caller sees no exception. GetContinueGameData does not catch, so ask here
    // first.
    try {
        return GetContinueGameData()->CanResume();
    } catch (const std::exception&) {
        engine::Log::Warning("이어하기 데이터 읽기 오류");
        return false;
    }
}

std::shared_ptr<ContinueGameData> LocalDBHandler::GetContinueGameData() const
{
    // The caller gets the shared instance, not a copy, so its changes are seen by everyone who
    // holds the record.
    return ReadShared<ContinueGameData>(ContinueGameData::StoreKey);
}

void LocalDBHandler::RegisterAutoToggle(bool isAuto)
{
    OxPrefs::SetBool(AutoKey, isAuto);
}

void LocalDBHandler::RegisterAverageFPS(std::int32_t framesPerSecond)
{
    OxPrefs::SetInt(AverageFrameRateKey, framesPerSecond);
}

std::int32_t LocalDBHandler::GetAverageFPS() const
{
    return OxPrefs::GetInt(AverageFrameRateKey, 0);
}

void LocalDBHandler::RegisterSettingData(const SettingData& settings)
{
    // Stores a new copy, so later changes to the caller's settings do not reach the stored ones.
    // Whoever still holds the previous shared instance keeps the old values.
    OxPrefs::SetObject(SettingData::StoreKey, std::make_shared<SettingData>(settings));
}

SettingData LocalDBHandler::GetSettingData() const
{
    // Copies the record out; a caller has to register its changes for them to count.
    return *ReadShared<SettingData>(SettingData::StoreKey);
}

void LocalDBHandler::RegisterPrevSetting(const SettingData& settings)
{
    OxPrefs::SetObject(PreviousSettingsKey, std::make_shared<SettingData>(settings));
}

std::optional<SettingData> LocalDBHandler::GetPrevSetting() const
{
    // Read is used rather than ReadShared, because here an absent entry must stay distinct from
    // default settings: the null pointer becomes an empty optional.
    const auto settings = Read<std::shared_ptr<SettingData>>(PreviousSettingsKey);
    return settings ? std::optional(*settings) : std::nullopt;
}

void LocalDBHandler::RegisterIsNotificationPermissionRequested(bool isRequested)
{
    OxPrefs::SetBool(PermissionAskedKey, isRequested);
}

bool LocalDBHandler::GetIsNotificationPermissionRequested() const
{
    return OxPrefs::GetBool(PermissionAskedKey, false);
}

void LocalDBHandler::RegisterCoreFirstUnlock(std::int32_t coreId, bool state)
{
    Change<ByID<bool>>(CoreUnlockKey, [&](auto& cores) {
        // False is always written, true only for a core without an entry. So a core goes from
        // absent to true to false, and registering true again after that changes nothing.
        if (!state || !cores.contains(coreId))
            cores[coreId] = state;
    });
}

ILocalDB::ByID<bool> LocalDBHandler::GetCoreFirstUnlock() const
{
    return Read<ByID<bool>>(CoreUnlockKey);
}

void LocalDBHandler::RegisterNotice(const std::vector<Shared::CAdminNoticeInfo>& notices)
{
    // Sized beforehand, because transform assigns to elements that must already exist. The new
    // list replaces the old one whole, so a notice that is not among those given disappears.
    std::vector<NormalNoticeInfo> kept(notices.size());
    std::ranges::transform(notices, kept.begin(), &NormalNoticeInfo::From);
    OxPrefs::SetObject(NoticeKey, std::move(kept));
}

std::vector<NormalNoticeInfo> LocalDBHandler::GetNotice() const
{
    return Read<std::vector<NormalNoticeInfo>>(NoticeKey);
}

std::vector<NormalNoticeInfo> LocalDBHandler::GetValidNotice() const
{
    // Taken once, so that all notices are judged at the same moment.
    const engine::DateTime now = DateTimeHelper::Now();
    std::vector<NormalNoticeInfo> notices = GetNotice();
    // Both ends belong to the period: a notice from 10:00 to 12:00 is still kept at exactly 12:00.
    // Only the copy is filtered, so a notice that has yet to start turns up in a later call.
    std::erase_if(notices,
                  [now](const NormalNoticeInfo& notice) { return now < notice.StartTime || now > notice.EndTime; });
    return notices;
}

void LocalDBHandler::RegisterNoticeReloadTime(engine::DateTime deviceTime)
{
    // Written with SetObject and read with Read, while the time of opening a notice uses
    // SetDateTime and GetDateTime. Getter and setter of one entry must stay with the same pair of
    // calls.
    OxPrefs::SetObject(NoticeReloadKey, deviceTime);
}

engine::DateTime LocalDBHandler::GetNoticeReloadTime() const
{
    return Read<engine::DateTime>(NoticeReloadKey);
}

void LocalDBHandler::RegisterOpenedNotice(std::int32_t noticeID)
{
    // The set only grows here; RegisterNotice does not remove the IDs of notices that are gone.
    AddID(OpenedNoticeKey, noticeID);
}

ILocalDB::IDSet LocalDBHandler::GetOpenedNotice() const
{
    return Read<IDSet>(OpenedNoticeKey);
}

void LocalDBHandler::RegisterRecentTimeOpenNotice(engine::DateTime time)
{
    OxPrefs::SetDateTime(NoticeOpenTimeKey, time);
}

engine::DateTime LocalDBHandler::GetRecentTimeOpenNotice() const
{
    return OxPrefs::GetDateTime(NoticeOpenTimeKey, Never);
}

void LocalDBHandler::RegisterRelayShopOpen(std::int32_t shopID)
{
    AddID(RelayShopKey, shopID);
}

void LocalDBHandler::CompleteRelayShopOpen(std::int32_t shopID)
{
    RemoveID(RelayShopKey, shopID);
}

ILocalDB::IDSet LocalDBHandler::GetRelayShopOpen() const
{
    return Read<IDSet>(RelayShopKey);
}

void LocalDBHandler::ClearRelayShopOpen()
{
    // Writes an empty set, which reads the same as an absent entry.
    OxPrefs::SetObject(RelayShopKey, IDSet());
}

void LocalDBHandler::RegisterRequireReview(bool isDue)
{
    OxPrefs::SetBool(ReviewKey, isDue);
}

bool LocalDBHandler::GetRequireReview() const
{
    return OxPrefs::GetBool(ReviewKey, false);
}

void LocalDBHandler::RegisterNewCharacter(std::int32_t characterID)
{
    AddID(NewCharacterKey, characterID);
}

void LocalDBHandler::CompleteIsNewCharacter(std::int32_t characterID)
{
    RemoveID(NewCharacterKey, characterID);
}

ILocalDB::IDSet LocalDBHandler::GetNewCharacters() const
{
    return Read<IDSet>(NewCharacterKey);
}

void LocalDBHandler::RegisterEvolveHash(std::int64_t userID, std::int32_t characterID)
{
    // Indexing creates the user's set at the first character. The sets are kept apart by user ID,
    // so the entry can hold several accounts at once.
    Change<IDSetByUser>(EvolveKey, [&](auto& users) { users[userID].insert(characterID); });
}

ILocalDB::IDSetByUser LocalDBHandler::GetEvolveHash() const
{
    return Read<IDSetByUser>(EvolveKey);
}

void LocalDBHandler::RegisterAlertShopProductInfo(const std::vector<std::int32_t>& shopIDs)
{
    Change<std::vector<std::int32_t>>(ShopAlertKey, [&](auto& list) {
        // Checking one by one also drops duplicates within the given list: 3, 3, 8 added to an
        // empty list gives 3, 8.
        for (const std::int32_t shopID : shopIDs)
            AppendOnce(list, shopID);
    });
}

void LocalDBHandler::ExperienceAlertShopProductInfo(std::int32_t shopID)
{
    RemoveFirst(ShopAlertKey, shopID);
}

std::vector<std::int32_t> LocalDBHandler::GetAlertShopProductInfo() const
{
    return Read<std::vector<std::int32_t>>(ShopAlertKey);
}

void LocalDBHandler::RegisterAlertSubscriptionRewardsByLogin(const ByID<PureItemList>& rewards)
{
    Change<ByID<PureItemList>>(SubscriptionRewardsKey, [&](auto& due) {
        // Rewards pile up until they have been shown: with one item due for subscription 7,
        // registering two more leaves three. Equal items are not merged into one.
        for (const auto& [subscriptionID, items] : rewards)
            std::ranges::copy(items, std::back_inserter(due[subscriptionID]));
    });
}

void LocalDBHandler::ExperienceAlertSubscriptionRewards()
{
    // Clears the rewards of all subscriptions together; there is no way here to mark a single one
    // as shown.
    OxPrefs::SetObject(SubscriptionRewardsKey, ByID<PureItemList>());
}

ILocalDB::ByID<PureItemList> LocalDBHandler::GetAlertSubscriptionRewardsByLogin() const
{
    return Read<ByID<PureItemList>>(SubscriptionRewardsKey);
}

void LocalDBHandler::RegisterSubscriptionExpireTime(const ByID<UserSubscriptionData>& subscriptions)
{
    Change<ByID<engine::DateTime>>(SubscriptionEndKey, [&](auto& times) {
        // Overwrites the end times of the given subscriptions and keeps the others. One that is no
        // longer among them stays until CompleteSubscriptionExpireTime removes it.
        for (const auto& [subscriptionID, subscription] : subscriptions)
            times[subscriptionID] = subscription.endTime;
    });
}

void LocalDBHandler::CompleteSubscriptionExpireTime(std::int32_t subscriptionID)
{
    // An unknown ID changes nothing in the map, but the map is written all the same.
    Change<ByID<engine::DateTime>>(SubscriptionEndKey, [&](auto& times) { times.erase(subscriptionID); });
}

ILocalDB::ByID<engine::DateTime> LocalDBHandler::GetSubscriptionExpireTime() const
{
    return Read<ByID<engine::DateTime>>(SubscriptionEndKey);
}

void LocalDBHandler::RegisterSubscriptionExpireAlertViewTime(engine::DateTime time)
{
    OxPrefs::SetObject(SubscriptionAlertKey, time);
}

engine::DateTime LocalDBHandler::GetSubscriptionExpireAlertViewTime() const
{
    return Read<engine::DateTime>(SubscriptionAlertKey);
}

void LocalDBHandler::RegisterWatchIntroduce(std::int32_t cutSceneID)
{
    AddID(IntroductionKey, cutSceneID);
}

ILocalDB::IDSet LocalDBHandler::GetWatchIntroduce() const
{
    return Read<IDSet>(IntroductionKey);
}

void LocalDBHandler::RegisterAlertNewEventGroup(std::int32_t groupID)
{
    AddID(NewEventGroupKey, groupID);
}

ILocalDB::IDSet LocalDBHandler::GetAlertNewEventGroup() const
{
    return Read<IDSet>(NewEventGroupKey);
}

void LocalDBHandler::RegisterAlertEndEvent(std::int32_t eventID)
{
    AddID(EndedEventKey, eventID);
}

void LocalDBHandler::CompleteAlertEndEvent(std::int32_t eventID)
{
    RemoveID(EndedEventKey, eventID);
}

ILocalDB::IDSet LocalDBHandler::GetAlertEndEvent() const
{
    return Read<IDSet>(EndedEventKey);
}

void LocalDBHandler::RegisterUnlockEventDungeon(std::int32_t eventDungeonID)
{
    AddID(EventDungeonUnlockKey, eventDungeonID);
}

ILocalDB::IDSet LocalDBHandler::GetUnlockEventDungeon() const
{
    return Read<IDSet>(EventDungeonUnlockKey);
}

void LocalDBHandler::RegisterEventDungeonShopPrevResetTime(engine::DateTime time)
{
    OxPrefs::SetObject(EventDungeonShopResetKey, time);
}

engine::DateTime LocalDBHandler::GetEventDungeonShopPrevResetTime() const
{
    return Read<engine::DateTime>(EventDungeonShopResetKey);
}

void LocalDBHandler::RegisterDailyMarketRefreshTime(engine::DateTime time)
{
    OxPrefs::SetObject(DailyMarketKey, time);
}

engine::DateTime LocalDBHandler::GetDailyMarketRefreshTime() const
{
    return Read<engine::DateTime>(DailyMarketKey);
}

void LocalDBHandler::RegisterLatestHarvestCoin(std::int32_t count)
{
    // Replaces the last count and does not add to it; the getter gives 0 when nothing was stored.
    OxPrefs::SetObject(HarvestCoinKey, count);
}

std::int32_t LocalDBHandler::GetLatestHarvestCoint() const
{
    return Read<std::int32_t>(HarvestCoinKey);
}

void LocalDBHandler::RegisterHighlightViewTime(std::int32_t eventDungeonID, engine::DateTime time)
{
    // One map holds the times of all event dungeons, so the whole map is read and written for a
    // single change.
    Change<ByID<engine::DateTime>>(HighlightViewKey, [&](auto& times) { times[eventDungeonID] = time; });
}

engine::DateTime LocalDBHandler::GetHighlightViewTime(std::int32_t eventDungeonID) const
{
    // An unknown ID is added with a default time, but only to the temporary copy; nothing is
    // written. That is why this works in a const method.
    return Read<ByID<engine::DateTime>>(HighlightViewKey)[eventDungeonID];
}

void LocalDBHandler::RegisterBossChallengeLastJoinTime(engine::DateTime time)
{
    OxPrefs::SetDateTime(BossJoinKey, time);
}

void LocalDBHandler::CompleteBossChallengeLastJoinTime()
{
    // Overwrites the time instead of deleting the entry. The getter has the same value as its
    // default, so both cases look alike to callers.
    OxPrefs::SetDateTime(BossJoinKey, Never);
}

engine::DateTime LocalDBHandler::GetBossChallengeLastJoinTime() const
{
    return OxPrefs::GetDateTime(BossJoinKey, Never);
}

void LocalDBHandler::RegisterBossChallengeLastSearchTime(engine::DateTime time)
{
    OxPrefs::SetDateTime(BossSearchKey, time);
}

void LocalDBHandler::CompleteBossChallengeLastSearchTime()
{
    // As with the join time, the entry stays but reads as absent.
    OxPrefs::SetDateTime(BossSearchKey, Never);
}

engine::DateTime LocalDBHandler::GetBossChallengeLastSearchTime() const
{
    return OxPrefs::GetDateTime(BossSearchKey, Never);
}

void LocalDBHandler::RegisterAlertDateOfEmptyPickList(std::int32_t boxId)
{
    // The key is the bare number, so box 12 is stored under "12". No other key in use here is a
    // plain number; a new one must not be either.
    OxPrefs::SetDateTime(std::to_string(boxId), DateTimeHelper::Now());
}

bool LocalDBHandler::GetIsFirstAlertOfEmptyPickList(std::int32_t boxId) const
{
    const engine::DateTime shown = OxPrefs::GetDateTime(std::to_string(boxId), Never);
    // The test of the year rules out the default for a box that was never registered: its day of
    // the month alone could equal today's.
    return shown.Year() >= 2000 && shown.Day() == DateTimeHelper::Now().Day();
}

void LocalDBHandler::RegisterLastViewTimeEventDailyQuest(std::int32_t eventID, engine::DateTime time)
{
    // Keeps the latest time given for each event; CompletePrevUserTrace drops them all at a
    // log-out.
    Change<ByID<engine::DateTime>>(DailyQuestViewKey, [&](auto& times) { times[eventID] = time; });
}

engine::DateTime LocalDBHandler::GetLastViewTimeEventDailyQuest(std::int32_t eventID) const
{
    // An unknown event gives the default time and leaves the stored map untouched.
    return Read<ByID<engine::DateTime>>(DailyQuestViewKey)[eventID];
}

void LocalDBHandler::RegisterEventLuckyDrawLocalData(std::int32_t, const EventLuckyDrawLocalData& board)
{
    // The event's ID plays no part in the key, so registering a board replaces the one of
    // whichever event was stored before. The copy keeps later changes by the caller out of the
    // store.
    OxPrefs::SetObject(LuckyDrawKey, std::make_shared<EventLuckyDrawLocalData>(board));
}

EventLuckyDrawLocalData LocalDBHandler::GetEventLuckyDrawLocalData(std::int32_t) const
{
    return *ReadShared<EventLuckyDrawLocalData>(LuckyDrawKey);
}

void LocalDBHandler::RegisterCgSkipEventLuckyDraw(std::int32_t eventID, bool isSkipped)
{
    // Reads the whole board and writes it back with one field changed, so the open places and a
    // request in flight are kept. A board that a caller read earlier does not have this change and
    // would undo it if registered afterwards.
    EventLuckyDrawLocalData board = GetEventLuckyDrawLocalData(eventID);
    board.IsCgSkip = isSkipped;
    RegisterEventLuckyDrawLocalData(eventID, board);
}

void LocalDBHandler::RegisterGuideShownEventLuckyDraw(std::int32_t eventID, bool isShown)
{
    EventLuckyDrawLocalData board = GetEventLuckyDrawLocalData(eventID);
    // Remains set when the board begins anew, since BeginAnew does not touch it.
    board.IsShownGuide = isShown;
    RegisterEventLuckyDrawLocalData(eventID, board);
}

void LocalDBHandler::CheckValidWithCache(IUserCacheReader& user)
{
    // Needs the user's data to be loaded already. FitBoard writes only on a difference, so a board
    // that matches costs just the reading.
    for (const auto& [eventID, server] : user.GetEventLuckyDrawList())
        FitBoard(server);
}

void LocalDBHandler::FitBoard(const UserEventLuckyDrawData& server)
{
    EventLuckyDrawLocalData board = GetEventLuckyDrawLocalData(server.eventID);
    // Both numbers have to agree. With 3 places open and 5 draws on the server, the board is
    // rebuilt with places 0 to 4; with equal counts but another game number it is rebuilt too.
    // std::ssize gives a signed size, so the comparison does not mix signed and unsigned.
    if (std::ssize(board.NowLocation) == server.drawCount && board.LastGameCount == server.gameCount)
        return;
    // BeginAnew leaves this field alone, so the request is forgotten here. The choice to skip the
    // animation and the mark for the guide survive the rebuild.
    board.DrawCountWhenRequest = -1;
    board.BeginAnew(server.gameCount, server.drawCount);
    RegisterEventLuckyDrawLocalData(server.eventID, board);
}

void LocalDBHandler::RegisterEquipUpgradeOpenUIGuideCompleted()
{
    // This flag and the next are separate entries: having opened the screen does not complete the
    // upgrade guide. Nothing here sets either back to false.
    OxPrefs::SetBool(UpgradeScreenGuideKey, true);
}

bool LocalDBHandler::GetEquipUpgradeOpenUIGuideCompleted() const
{
    return OxPrefs::GetBool(UpgradeScreenGuideKey, false);
}

void LocalDBHandler::RegisterEquipUpgradeGuideCompleted()
{
    OxPrefs::SetBool(UpgradeGuideKey, true);
}

bool LocalDBHandler::GetEquipUpgradeGuideCompleted() const
{
    return OxPrefs::GetBool(UpgradeGuideKey, false);
}

void LocalDBHandler::RegisterProfileGuideCompleted(std::int32_t step)
{
    // The step is stored as given, with no check against the one before, so a smaller step would
    // move the guide back. The other guides with steps work the same way.
    OxPrefs::SetInt(ProfileGuideKey, step);
}

std::int32_t LocalDBHandler::GetProfileGuideCompleted() const
{
    // 0 is returned until a step has been stored.
    return OxPrefs::GetInt(ProfileGuideKey, 0);
}

void LocalDBHandler::RegisterBossChallengeGuideComplete(std::int32_t step)
{
    OxPrefs::SetInt(BossGuideKey, step);
}

std::int32_t LocalDBHandler::GetBossChallengeGuideComplete() const
{
    return OxPrefs::GetInt(BossGuideKey, 0);
}

void LocalDBHandler::RegisterGuildGuideCompleted(std::int32_t step)
{
    OxPrefs::SetInt(GuildGuideKey, step);
}

std::int32_t LocalDBHandler::GetGuildGuideCompleted() const
{
    return OxPrefs::GetInt(GuildGuideKey, 0);
}

void LocalDBHandler::RegisterBilliardsGuideComplete(std::int32_t step)
{
    OxPrefs::SetInt(BilliardsGuideKey, step);
}

std::int32_t LocalDBHandler::GetBilliardsGuideComplete() const
{
    return OxPrefs::GetInt(BilliardsGuideKey, 0);
}

void LocalDBHandler::RegisterLastGuildLevel(std::int32_t level)
{
    // Only the latest level is kept, so a caller that wants to compare has to read the old one
    // before registering the new.
    OxPrefs::SetInt(GuildLevelKey, level);
}

std::int32_t LocalDBHandler::GetLastGuildLevel() const
{
    return OxPrefs::GetInt(GuildLevelKey, 0);
}

}
