#pragma once

#include "engine/Event.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "net/orders/OrderActions.h"
#include "resources/ELaunguageType.h"
#include "services/ELoginAuth.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <utility>

namespace Tarnwick {

enum class EContentsType : std::int32_t;
enum class EOrderResponse : std::int32_t;
class IGameMasterSlaveOutGame;
class MasterFeature;
class UserHandler;
struct CompleteDungeonDesc;
struct DungeonScheduleData;
struct UserTutorialData;
template <class Base>
class FeatureSet;
namespace IAP {
class IPurchasedProductInfo;
}
namespace Network {
class IIAPHandler;
enum class EOrderID : std::int32_t;
struct IOrderData;
}
namespace Shared {
enum class EAuthType : std::int16_t;
enum class EErrorCode : std::int32_t;
}

// The game master as its modes, its features and their screens ask things of it.
class IGameMasterHandler
{
public:
    virtual ~IGameMasterHandler() = default;

    // Account and application

    // The answer leads to the sign-in with that kind; with None the player chooses.
    virtual void LogOut(ELoginAuth nextLoginAuth) = 0;
    // The kinds of sign-in that the account has, as flags.
    virtual Shared::EAuthType GetLinkedState() const = 0;
    virtual void TryAppQuit() = 0;
    virtual void ChangeLocale(ELaunguageType language) = 0;
    // Has the server send what the daily reset has changed.
    virtual void NoticeAfterResetTime() = 0;
    virtual void ChangePushConfig(bool isPush, bool isNightPush) = 0;
    // The network's exceptions are no longer logged.
    virtual void NoticeEditorStop() = 0;
    virtual void OnApplicationPause(bool isPaused, bool isInBattle) = 0;
    // Tells the attribution service that the player has come on seven days.
    virtual void ReportAttendance7Day() = 0;
    virtual void ReportAccountLink() = 0;

    // Features

    virtual const FeatureSet<MasterFeature>& Features() const = 0;
    virtual UserHandler& Player() const = 0;
    // Null unless the lobby has the focus.
    virtual IGameMasterSlaveOutGame* MaybeOutGameFocus() const = 0;
    // Both show nothing unless the lobby has the focus. The log keeps the code of a refusal.
    void ToastLocal(std::string_view key) const;
    void ToastRefusal(EOrderResponse code) const;
    // In any mode: each of the server's codes has a text of its own.
    void ToastRefusal(Shared::EErrorCode code) const;

    // Orders

    // Sends it when the orders before it have ended, and again while no answer comes. If the player gives up, the
    // failure record is handled as its result.
    virtual void ShotOrder(std::shared_ptr<const Network::IOrderData> record,
                           std::shared_ptr<Network::IOrderData> failure = nullptr) = 0;
    // In flight or waiting.
    virtual bool HasOrder(Network::EOrderID kind) const = 0;
    // The lobby is about to be left: what it would announce waits until after the battle.
    bool IsEnteringStage() const;
    // An order, an ad, a purchase in the store or a switch of modes is under way: what the player asks for does
    // nothing.
    virtual bool IsBusy() const = 0;
    // Sends what a press asks for, unless IsBusy().
    void ShotByPlayer(std::shared_ptr<const Network::IOrderData> record);
    // For the operation of a result: the order that it has ended, if any.
    virtual const Network::IOrderData* EndedOrder() const = 0;
    // Runs one of the two after a rewarded ad; the first at once for a player who may skip ads. Nothing while another
    // ad runs.
    virtual void ProcessRunAd(std::function<void()> success, std::function<void()> cancelOrFail = nullptr) = 0;
    // Asks the player to log in again, which loads his state anew.
    virtual void OnReconnect() = 0;
    // The overlay that covers the screen while an answer or an ad is awaited has opened (true) or closed.
    virtual engine::Event<bool>& OnNetStateUIOpen() = 0;
    // Shows or hides the open overlay; the order goes on.
    virtual void ChangeNetStateUIVisible(bool visible) = 0;

    // The app store

    virtual Network::IIAPHandler& Store() const = 0;
    // Tells the analytics what was paid, and the attribution service what the server has then granted.
    virtual void ReportPaid(const IAP::IPurchasedProductInfo& purchase) = 0;
    virtual void ReportGranted(const IAP::IPurchasedProductInfo& purchase) = 0;

    // Stages

    virtual void ChangeFocusStage(std::int32_t groupLv, std::int32_t stepLv) = 0;
    // The level is (group, step). With isAds a rewarded ad comes first. The server's answer starts the battle.
    virtual void EnterStage(DungeonTable::DungeonType dungeonType, std::pair<std::int32_t, std::int32_t> dungeonLevel,
                            bool isAds, const std::optional<DungeonScheduleData>& schedule) = 0;
    // The server's answer brings the result screen.
    virtual void CompleteDungeon(const CompleteDungeonDesc& desc) = 0;
    // Returns to the lobby. The play time is in ticks of 100 ns.
    virtual void GiveUpGame(DungeonTable::DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                            std::int64_t playTimeTick) = 0;
    // Shows a rewarded ad, and revives the player if it was watched.
    virtual void Resurrect(std::int32_t dungeonID) = 0;

    // Tutorial

    // Answered through IGameMasterSlaveInGame::ResultTutorialData.
    virtual void RequestTutorialData() = 0;
    virtual void SetTutorialStep(std::int32_t tutorialID, std::int32_t step) = 0;
    virtual UserTutorialData GetTutorialStep() const = 0;

    // Unlocks and guides

    // The player has seen the notice of that ContentsUnlockTable row: its marks and guides begin.
    virtual void NoticeCompleteViewUnlockContents(std::int32_t contentsUnlockID) = 0;
    // The content was used for the first time: its mark goes.
    virtual void CompleteExperienceUnlockContents(EContentsType type) = 0;
    virtual void CompleteTutoGuideContents(EContentsType type) = 0;
};

}
