#pragma once

#include "engine/Task.h"
#include "master/MasterFeature.h"
#include "modes/ENetStateType.h"
#include "modes/IGameMasterHandler.h"
#include "modes/records/Cache2InGame.h"
#include "modes/records/Cache2OutGame.h"
#include "modes/records/GameManagerSlaveParam.h"
#include "modes/records/LobbySubUI.h"
#include "net/orders/EOrderID.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/packets/EErrorCode.h"
#include "resources/items/PureItemData.h"
#include "services/EAdTryResult.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

class IGameMasterSlave;
class IGameMasterSlaveInGame;
class IGameMasterSlaveOutGame;
class IGameMasterSlaveVoidGame;
class ILocalDB;
class IUserCacheReader;
class IUserCacheWriter;
class UserCache;
class UserHandler;
struct InGameDesc;
namespace Network {
class INetOrder;
}
namespace UI {
struct NetStateUIModel;
}

// The root of the running game, made by the start-up after the login and kept until the process ends. It owns the
// services that the modes share, switches between lobby, battle and re-login, sends one order at a time, and writes the
// server's answers into the player's state. Each block below is one .cpp file. A feature is a class of its own.
class GameMaster final : public IGameMasterHandler, public Network::IOrderResponseListener
{
public:
    using Action = std::function<void()>;
    using AdResultCall = std::function<void(EAdTryResult)>;
    template <class Record>
    using Result = std::shared_ptr<Record>;

    // GameMaster.cpp

    // All three outlive it; the attribution service may be absent. The scene with the main light must be loaded.
    GameMaster(UserHandler& user, Network::INetOrder& netOrder, Network::IAdJustHandler* adjust);
    ~GameMaster() override;

    void TryAppQuit() override;
    void ChangeLocale(ELaunguageType language) override;
    void NoticeEditorStop() override { m_networkExceptions.End(); }
    void OnApplicationPause(bool isPaused, bool isInBattle) override;
    void ReportAttendance7Day() override;
    void ReportAccountLink() override;
    const FeatureSet<MasterFeature>& Features() const override { return m_features; }
    UserHandler& Player() const override { return m_userHandler; }
    Network::IIAPHandler& Store() const override;
    void ReportPaid(const IAP::IPurchasedProductInfo& purchase) override;
    void ReportGranted(const IAP::IPurchasedProductInfo& purchase) override;
    // Whichever mode has the focus.
    static void ToastPopup(std::string_view text);
    GameLogicManager& GameLogic() const { return *m_gameLogic; }

    // Each is null unless that mode has the focus. In the middle of a switch none has it.
    IGameMasterSlaveOutGame* MaybeOutGameFocus() const override;
    IGameMasterSlaveInGame* MaybeInGameFocus() const;
    IGameMasterSlaveVoidGame* MaybyVoidGameFocus() const;

    Tarnwick::Cache2OutGame Cache2OutGame;
    Tarnwick::Cache2InGame Cache2InGame;

private:
    IUserCacheReader& User() const;
    IUserCacheWriter& UserWriter() const;
    ILocalDB& Local() const;
    // Nothing unless the lobby has the focus.
    void LobbyToast(std::string_view text) const;
    void ReplaceUserCache(const std::shared_ptr<UserCache>& user);
    void TransporterAlertShopProductInfo() const;
    void TransportAlertSubscriptionRewards() const;
    static void NetworkException(const std::exception& failure);

    UserHandler& m_userHandler;
    Network::INetOrder& m_netOrder;
    Network::IAdJustHandler* m_adjust;
    std::unique_ptr<ClockManager> m_clock;
    std::unique_ptr<SoundManager> m_sound;
    std::unique_ptr<ObjectPool> m_objectPool;
    std::unique_ptr<EffectManager> m_effect;
    std::unique_ptr<GameLogicManager> m_gameLogic; // the last: it ends first
    FeatureSet<MasterFeature> m_features;
    engine::Subscription m_networkExceptions;

    // GameMaster_Modes.cpp

public:
    // Makes the three modes and activates the first: tutorial battle, resume check or lobby. A failure is told to the
    // player, as that of any switch.
    engine::Task<> FirstActivate();
    // Switches run one at a time: a later one starts afterwards, if the mode that it leaves still has the focus.
    void ActivateInGame(const Listen::CEnterStageResponse& entry);
    void Exit2OutGame(LobbySubUI subUI, std::int32_t value);
    void Exit2OutGameStage() { Exit2OutGame(LobbySubUI::Stage, 0); }
    // Drops all orders.
    void ActivateVoidGame(ELoginAuth reservedLoginAuth);
    bool IsSwitching() const { return !m_lastSwitch.expired(); }
    // Why a switch has failed, after which the player can only quit; empty while none has.
    const std::string& SwitchFailure() const { return m_switchFailure; }

private:
    using Switch = std::function<engine::Task<>()>;

    GameManagerSlaveParam SlaveParam();
    // Each makes a component on an inactive object of its own.
    IGameMasterSlaveOutGame& CreateOutGame();
    IGameMasterSlaveInGame& CreateInGame();
    IGameMasterSlaveVoidGame& CreateVoidGame();
    void DestroyModes();
    // Runs it when its turn has come, if the mode then has the focus; null stands for any.
    engine::Task<> RunSwitch(const IGameMasterSlave* leaving, Switch steps);
    void FailSwitch(const std::exception& failure);
    // Lowers the curtain, and leaves no mode with the focus. The caller puts the old one to sleep.
    engine::Task<> EndFocus();

    engine::Task<> ActivateFirstMode();
    bool IsTutorialSkipped();
    bool HasPlayedFirstStage() const;
    void BeginTutorial();
    engine::Task<> FirstActivateOutGame();
    engine::Task<> FirstActivateInGame_TutorialMode();
    engine::Task<> FirstActivateVoidGame();
    void FirstActivateFromVoid();
    engine::Task<> RestartModes();

    engine::Task<> SwitchToBattle(Listen::CEnterStageResponse entry);
    engine::Task<> ActivateOutGameGame(LobbySubUIState subUI);
    engine::Task<> ActivateLobby(LobbySubUIState subUI);
    engine::Task<> SwitchToReLogin(ELoginAuth reservedLoginAuth);
    void FirstActivateFromVoidWhenContinueFail();
    engine::Task<> ActivateVoidToOutGameGame();
    // With what every battle gets: the mode, a seed, the entry buffs and the settings.
    InGameDesc NewBattleDesc() const;
    engine::Task<> StartBattle(InGameDesc desc);

    IGameMasterSlaveOutGame* m_outGame = nullptr; // the modes are there from the first activation on
    IGameMasterSlaveInGame* m_inGame = nullptr;
    IGameMasterSlaveVoidGame* m_voidGame = nullptr;
    IGameMasterSlave* m_focusSlave = nullptr;
    std::weak_ptr<const void> m_lastSwitch; // lives until the switch that was asked for last has ended
    std::string m_switchFailure;
    std::int32_t m_battleCount = 0;
    std::int32_t m_runningBattle = 0; // its number in that count; 0 from the moment at which it is told to end

    // GameMaster_Resume.cpp

    void ContinueGame();
    engine::Task<> ActivateContinueGame();
    void AddPlayerToBattle(InGameDesc& desc) const;
    void RequestContinueStage(std::int32_t dungeonID, std::int32_t continueCount);

    // GameMaster_Orders.cpp

public:
    void ShotOrder(std::shared_ptr<const Network::IOrderData> record,
                   std::shared_ptr<Network::IOrderData> failure = nullptr) override;
    bool HasOrder() const;
    bool HasOrder(Network::EOrderID kind) const override;
    bool IsBusy() const override;
    // The master hears each result first, then its features.
    void Receive(const std::shared_ptr<Network::IOrderData>& result) override;
    void EndOrder(const Network::IOrderData& result) override;
    const Network::IOrderData* EndedOrder() const override { return m_endedOrder.get(); }
    // The overlay's two buttons. Giving up drops all orders.
    void RetryOrder();
    void ClearOrder();
    // The server may have carried out what the player has given up. The device learns that with the first exchange that
    // works, before anything else is sent. A battle's result that met a passing error of the server's counts here, too.
    bool IsInDoubt() const { return !m_givenUpOrders.empty(); }

    engine::Event<bool>& OnNetStateUIOpen() override { return m_netStateUIOpen; }
    void ChangeNetStateUIVisible(bool visible) override;

private:
    struct Order
    {
        std::shared_ptr<const Network::IOrderData> record;
        std::shared_ptr<Network::IOrderData> failure; // may be null
        bool isQuestion = false;  // what has become of it: the player waits only if he presses something meanwhile
        bool awaitsRetry = false; // he has the choice
        // Of a battle's result:
        int refusals = 0;
        double refusedAt = 0;
        bool isRefused = false; // by its last try: it has done nothing, so others may go first
        // Of a stage entry that waits: refusals of the result that goes before it.
        int refusalsBefore = 0;
    };
    using Orders = std::deque<std::shared_ptr<Order>>;

    void SendNextOrder();
    // The given-up order that goes before those that wait; null when there is none.
    std::shared_ptr<Order> NextQuestion() const;
    bool IsStageEntryNext() const;
    // What is pressed in the lobby may be dropped, as in EndOrder.
    bool MayDropOrders() const;
    void KeepRefusedResult(const std::shared_ptr<const Network::IOrderData>& record);
    void CountLostAnswers(const Network::IOrderData& result);
    void ForgetBattlesResult();
    engine::Task<> RestUntilNextFrame();
    engine::Task<> SendUntilAnswered(std::shared_ptr<Order> order);
    engine::Task<bool> TrySend(std::shared_ptr<Order> order);
    void Deliver(const std::shared_ptr<Network::IOrderData>& result);
    Orders DropOrders();
    void FailOrders(const Orders& orders);
    engine::Task<> SettleDoubt(std::shared_ptr<Order> givenUp);
    // Also the one that an ad would lead to: it would go out after the new login, perhaps for another account.
    void DropSessionOrders();
    // Opening and closing leave alone the overlay of an order.
    void OpenNetLoadingUI(ENetStateType state = ENetStateType::Loading);
    void CloseNetLoadingUI();
    static void RetryNetLoadingUI(bool active);

    std::shared_ptr<Order> m_orderInFlight;
    Orders m_waitingOrders;
    Orders m_givenUpOrders;
    std::shared_ptr<const Network::IOrderData> m_endedOrder;
    bool m_wasQuestion = false; // the ended order
    bool m_isResting = false;   // an order has ended in this frame
    int m_lostAnswers = 0;      // the last ones to battles' results, of which none got through
    std::shared_ptr<UI::NetStateUIModel> m_netStateUIModel;
    engine::Event<bool> m_netStateUIOpen;

    // GameMaster_Account.cpp

public:
    void LogOut(ELoginAuth nextLoginAuth) override;
    Shared::EAuthType GetLinkedState() const override;
    void UnLinkAuthResponse(const Result<Listen::CUnLinkAuthResponse>& result) override;
    void ChangePushConfig(bool isPush, bool isNightPush) override;
    void ChangePushResponse(const Result<Listen::CChangePushConfigResponse>& result) override;
    void LogOutAuthResponse(const Result<Listen::CLogOutAuthResponse>& result) override;
    void NoticeAfterResetTime() override;
    void NoticeAfterResetTimeResponse(const Result<Listen::CNoticeAfterResetTimeResponse>& result) override;
    void UserLoginResponse(const Result<Listen::CUserLoginResponse>& result) override;
    void GetUserInfoResponse(const Result<Listen::CGetUserInfoResponse>& result) override;
    void CheckStageContinuableResponse(const Result<Listen::CCheckStageContinuableResponse>& result) override;
    void AnotherDeviceConnectedResponse(const Result<Listen::CAnotherDeviceConnectedResponse>& result) override;
    void OnReconnect() override;
    void OnRejectUser(const Shared::CBanInfo& banInfo) override;

private:
    // Held during a switch: the mode that leaves would close the popup unseen.
    void TellFocusedMode(Action notice);
    void TellHeldNotices();
    void AskToReconnect();
    void OnLoginAnotherDevice();

    std::vector<Action> m_heldNotices;
    bool m_holdsNotices = true;

    // GameMaster_State.cpp

public:
    void OftenPushConfig(const Result<Listen::CUserOftenPushConfig>& result) override;
    void OftenAccountExp(const Result<Listen::CUserOftenAccountExp>& result) override;
    void ResultDeltaAccountLevel(const Result<Listen::CUserDeltaAccountLevel>& result) override;
    void OftenStamina(const Result<Listen::CUserOftenStamina>& result) override;
    void OftenCurrency(const Result<Listen::CUserOftenCurrency>& result) override;
    void OftenResetCurrency(const Result<Listen::CUserOftenResetCurrency>& result) override;
    void OftenEquips(const Result<Listen::CUserOftenEquips>& result) override;
    void OftenStackItems(const Result<Listen::CUserOftenStackItems>& result) override;
    void OftenKeyItems(const Result<Listen::CUserOftenKey>& result) override;
    void OftenAttendance(const Result<Listen::CUserOftenAttendance>& result) override;
    void OftenUpdateQuest(const Result<Listen::CUserOftenQuest>& result) override;
    void OftenEntireQuest(const Result<Listen::CUserOftenEntireQuest>& result) override;
    void OftenPickRandomBox(const Result<Listen::CUserOftenPickRandomBox>& result) override;
    void OftenShopCurrency(const Result<Listen::CUserSOftenShopCurrency>& result) override;
    void OftenShopStage(const Result<Listen::CUserOftenShopStage>& result) override;
    void OftenShopEventDungeon(const Result<Listen::CUserOftenShopEventDungeon>& result) override;
    void OftenShopBossChallenge(const Result<Listen::CUserOftenShopBossChallenge>& result) override;
    void OftenShopGuild(const Result<Listen::CUserOftenShopGuild>& result) override;
    void OftenShopHotDeal(const Result<Listen::CUserOftenShopHotDeal>& result) override;
    void OftenShopEventRelay(const Result<Listen::CUserOftenShopEventRelay>& result) override;
    void OftenEventCurrencyShop(const Result<Listen::CUserOftenEventCurrencyShop>& result) override;
    void OftenShopDailyMarket(const Result<Listen::CUserOftenShopDailyMarket>& result) override;
    void OftenShopPackageMarket(const Result<Listen::CUserOftenPackageShopState>& result) override;
    void OftenPointStep(const Result<Listen::CUserOftenPointStep>& result) override;
    void OftenMail(const Result<Listen::CUserOftenMail>& result) override;
    void OftenStageInfo(const Result<Listen::CUserOftenStageInfo>& result) override;
    void OftenFirstIAPRewardInfo(const Result<Listen::CUserOftenFirstIAPRewardInfo>& result) override;
    void OftenCharacterInfo(const Result<Listen::CUserOftenCharacterInfo>& result) override;
    void OftenBattlePassInfo(const Result<Listen::CUserOftenBattlePassInfo>& result) override;
    void OftenEventInfo(const Result<Listen::CUserOftenEventInfo>& result) override;
    void OftenEventRelayQuest(const Result<Listen::CUserOftenEventRelayQuest>& result) override;
    void OftenEventLuckyDraw(const Result<Listen::CUserOftenEventLuckyDraw>& result) override;
    void OftenSubscriptionInfo(const Result<Listen::CUserOftenSubscription>& result) override;
    void OftenEventDungeonMode(const Result<Listen::CUserOftenEventDungeonMode>& result) override;
    void OftenEventDungeonAds(const Result<Listen::CUserOftenEventDungeonAds>& result) override;
    void OftenBossChallengeParticipation(const Result<Listen::CUserOftenBossChallengeParticipation>& result) override;
    void OftenBossChallengeRoundRecord(const Result<Listen::CUserOftenBossChallengeRoundRecord>& result) override;
    // For the lobby's next activation. While the lobby has the focus, DealMaster tells it.
    void AlertShopHotDeal(const Result<Listen::COnAlertShopHotDeal>& result) override;
    void NotifyItemETCListInfo(const Result<Listen::CNotifyItemETCListInfo>& result) override;

private:
    // Nothing without a focused mode.
    void Refresh(void (IGameMasterSlave::*refresh)()) const;
    void RefreshQuestUI() const;

    // GameMaster_Ads.cpp

public:
    void ProcessRunAd(Action success, Action cancelOrFail = nullptr) override;
    // A countdown in place of an ad.
    void TempRunAds(AdResultCall result);

private:
    void RunAds(AdResultCall result);
    void EndAds();
    void EndTempAds(const AdResultCall& result);
    void OnRunAds() const;
    void ResetVolume() const;

    bool m_isAdRunning = false;
    AdResultCall m_afterAd; // of the ad that runs; a re-login drops it

    // GameMaster_Tutorial.cpp

public:
    void RequestTutorialData() override;
    void SetTutorialStep(std::int32_t tutorialID, std::int32_t step) override;
    UserTutorialData GetTutorialStep() const override;

private:
    static void InitTutorialStep();

    // GameMaster_Stage.cpp

public:
    void ChangeFocusStage(std::int32_t groupLv, std::int32_t stepLv) override;
    void EnterStage(DungeonTable::DungeonType dungeonType, std::pair<std::int32_t, std::int32_t> dungeonLevel,
                    bool isAds, const std::optional<DungeonScheduleData>& schedule) override;
    void CompleteDungeon(const CompleteDungeonDesc& desc) override;
    void GiveUpGame(DungeonTable::DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                    std::int64_t playTimeTick) override;
    void EnterStageResponse(const Result<Listen::CEnterStageResponse>& result) override;
    void CompleteStageResponse(const Result<Listen::CCompleteStageResponse>& result) override;
    void KeepStageTry(const std::string& token) override;

private:
    // Null when that battle is over, or another mode has the focus.
    IGameMasterSlaveInGame* MaybeBattle(std::int32_t battleNumber) const;
    std::int64_t UserID() const;
    void WriteStageResult(const Listen::CCompleteStageResponse& result);
    void HandResultToLobby(const Listen::CCompleteStageResponse& result);
    // The answer to a defeat names no stars: its screen shows those that the stage's record has just gained.
    void ShowStageResult(IGameMasterSlaveInGame& battle, const Listen::CCompleteStageResponse& result,
                         std::int32_t newStars);
    engine::Task<> ShowLateResult(Result<Listen::CCompleteStageResponse> result);
    engine::Task<> ReopenLobby();
    void LeaveWithNotice(IGameMasterSlaveInGame& battle, std::string_view key);

    std::int32_t m_completedBattle = 0;                  // whose completion was sent last
    Result<Listen::CCompleteStageResponse> m_lateResult; // for the lobby's next activation; null when there is none

    // GameMaster_Revive.cpp

public:
    void Resurrect(std::int32_t dungeonID) override;
    void ResurrectionResponse(const Result<Listen::CResurrectionResponse>& result) override;

private:
    void AfterResurrectADSuccess(std::int32_t battleNumber, std::int32_t dungeonID, bool wasWatched);

    std::int32_t m_revivingBattle = 0; // whose revive was sent last

    // GameMaster_Unlocks.cpp

public:
    void NoticeUnlockContents(const Result<Listen::CNoticeUnlockContents>& result) override;
    void NoticeCompleteViewUnlockContents(std::int32_t contentsUnlockID) override;
    void CompleteExperienceUnlockContents(EContentsType type) override;
    void CompleteTutoGuideContents(EContentsType type) override;
};

}
