#pragma once

#include "master/MasterFeature.h"
#include "modes/IGameMasterHandler.h"
#include "modes/records/CompleteDungeonDesc.h"
#include "net/orders/IOrderData.h"
#include "net/packets/AccountRecords.h"
#include "support/game/RecordingStore.h"
#include "user/records/UserStages.h"

#include <functional>
#include <memory>
#include <ranges>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Tarnwick {
class InGameManager;
}

// Stands in for the game master, and keeps what a mode asks of it. A request without a record of its own becomes a line
// of `calls`: its name and its arguments as numbers, "CheatCore 3 10". The test raises the two events.
struct RecordingMaster final : Tarnwick::IGameMasterHandler
{
    Tarnwick::InGameManager* mode = nullptr; // gets the tutorial's progress
    std::vector<std::string> calls;
    std::vector<Tarnwick::CompleteDungeonDesc> reports;
    std::vector<std::int64_t> giveUps; // their play times
    int adRevives = 0;                 // asked for; the test grants them
    Tarnwick::UserTutorialData tutorials;

    std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }

    // Its features are the program's own: what they send is kept here, and the test answers in the server's place.

    RecordingMaster();

    // The one that was sent last; throws Error when there is none.
    template <class Record>
    const Record& Sent() const
    {
        for (const auto& order : sent | std::views::reverse) {
            if (const auto* record = dynamic_cast<const Record*>(order.get()))
                return *record;
        }
        throw engine::Error("No such order was sent");
    }
    // Ends the order that it answers, if any.
    void Answer(const std::shared_ptr<Tarnwick::Network::IOrderData>& result);
    // As a player who gives up: no answer comes.
    void DropOrders();
    // Runs what the ad leads to.
    void EndAd(bool wasWatched);

    Tarnwick::UserHandler* user = nullptr;              // for features; null, as the lobby, in tests of a battle
    Tarnwick::IGameMasterSlaveOutGame* lobby = nullptr; // while it has the focus
    std::vector<std::shared_ptr<const Tarnwick::Network::IOrderData>> sent;
    bool hasOrder = false; // another one, so that presses do nothing
    Tarnwick::Shared::EAuthType linkedState = Tarnwick::Shared::EAuthType::GUEST;
    std::unique_ptr<RecordingStore> store = std::make_unique<RecordingStore>(calls);

    // Account and application

    void LogOut(Tarnwick::ELoginAuth next) override { Note(__func__, next); }
    Tarnwick::Shared::EAuthType GetLinkedState() const override { return linkedState; }
    void NoticeAfterResetTime() override { Note(__func__); }
    void TryAppQuit() override { Note(__func__); }
    void ChangeLocale(Tarnwick::ELaunguageType language) override { Note(__func__, language); }
    void ChangePushConfig(bool isPush, bool isNightPush) override { Note(__func__, isPush, isNightPush); }
    void NoticeEditorStop() override { Note(__func__); }
    void OnApplicationPause(bool isPaused, bool isInBattle) override { Note(__func__, isPaused, isInBattle); }
    void ReportAttendance7Day() override { Note(__func__); }
    void ReportAccountLink() override { Note(__func__); }

    // Orders

    engine::Event<bool>& OnNetStateUIOpen() override { return m_netStateUIOpen; }
    void ChangeNetStateUIVisible(bool visible) override { Note(__func__, visible); }
    bool HasOrder(Tarnwick::Network::EOrderID kind) const override
    {
        return std::ranges::any_of(m_underWay, [kind](const Order& order) { return order.record->ID() == kind; });
    }
    bool IsBusy() const override { return hasOrder || !m_underWay.empty() || m_ad.success || store->IsPurchasing(); }
    void ShotOrder(std::shared_ptr<const Tarnwick::Network::IOrderData> order,
                   std::shared_ptr<Tarnwick::Network::IOrderData> failure) override;
    const Tarnwick::Network::IOrderData* EndedOrder() const override { return m_ended.get(); }
    void ProcessRunAd(std::function<void()> success, std::function<void()> cancelOrFail) override;
    void OnReconnect() override { Note(__func__); }

    // Features

    const Tarnwick::FeatureSet<Tarnwick::MasterFeature>& Features() const override { return m_features; }
    Tarnwick::UserHandler& Player() const override { return *user; }
    Tarnwick::IGameMasterSlaveOutGame* MaybeOutGameFocus() const override { return lobby; }

    // The app store

    Tarnwick::Network::IIAPHandler& Store() const override { return *store; }
    void ReportPaid(const Tarnwick::IAP::IPurchasedProductInfo& purchase) override
    {
        calls.push_back("ReportPaid " + purchase.ProductID());
    }
    void ReportGranted(const Tarnwick::IAP::IPurchasedProductInfo& purchase) override
    {
        calls.push_back("ReportGranted " + purchase.ProductID());
    }

    // Stages

    void ChangeFocusStage(int groupLv, int stepLv) override { Note(__func__, groupLv, stepLv); }
    void EnterStage(DungeonTable::DungeonType type, std::pair<int, int> level, bool isAds,
                    const std::optional<Tarnwick::DungeonScheduleData>& schedule) override
    {
        Note(__func__, type, level.first, level.second, isAds, schedule && !schedule->isEmpty);
    }
    void CompleteDungeon(const Tarnwick::CompleteDungeonDesc& desc) override { reports.push_back(desc); }
    void GiveUpGame(DungeonTable::DungeonType, int, int, std::int64_t playTimeTick) override
    {
        giveUps.push_back(playTimeTick);
    }
    void Resurrect(int) override { ++adRevives; }

    // Tutorial

    void RequestTutorialData() override;
    void SetTutorialStep(int group, int step) override { tutorials.tutorialList[group] = step; }
    Tarnwick::UserTutorialData GetTutorialStep() const override { return tutorials; }

    // Unlocks and guides

    void NoticeCompleteViewUnlockContents(int id) override { Note(__func__, id); }
    void CompleteExperienceUnlockContents(Tarnwick::EContentsType type) override { Note(__func__, type); }
    void CompleteTutoGuideContents(Tarnwick::EContentsType type) override { Note(__func__, type); }

private:
    template <class... Arguments>
    void Note(std::string_view name, Arguments... arguments)
    {
        std::string& line = calls.emplace_back(name);
        ((line += " " + std::to_string(static_cast<std::int64_t>(arguments))), ...);
    }

    struct Order
    {
        std::shared_ptr<const Tarnwick::Network::IOrderData> record;
        std::shared_ptr<Tarnwick::Network::IOrderData> failure; // may be null
    };
    struct Ad
    {
        std::function<void()> success;
        std::function<void()> cancelOrFail;
    };

    engine::Event<bool> m_netStateUIOpen;
    Tarnwick::FeatureSet<Tarnwick::MasterFeature> m_features;
    void Deliver(const std::shared_ptr<Tarnwick::Network::IOrderData>& result);

    std::vector<Order> m_underWay;
    std::shared_ptr<const Tarnwick::Network::IOrderData> m_ended;
    Ad m_ad;
};
