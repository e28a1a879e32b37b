/*
 * Turns a user cache into a sorted map of named text lines, so that two views of one player can be
 * compared entry by entry. One view is the live cache that UserHandler holds; the other is a cache
 * built by sending a login order and feeding the server side's packets to a network manager of its
 * own. Both go through StateOf, where one Writer is handed through five functions, each for one
 * area of the cache. As the same code writes both sides, a difference found by Differences comes
 * from the data and not from the formatting.
 */
#include "support/game/PlayerState.h"

#include "engine/Clock.h"
#include "net/client/CMessage.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/LoginOrders.h"
#include "net/orders/LoginResults.h"
#include "net/orders/ServerNetOrderManager.h"
#include "server/Notices.h"
#include "server/Player.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

#include <string_view>
#include <type_traits>

using namespace Tarnwick;

namespace {

// Gives the text under which a value is compared. Whatever converts to a string stays as it is, a
// type with Ticks() is written as its ticks, and the rest is cast to a whole number: true gives
// "1", an enumerator its number, and 2.9 gives "2", so fractions that differ only after the point
// read the same.
template <class Value>
std::string TextOf(const Value& value)
{
    if constexpr (std::is_convertible_v<Value, std::string>)
        return value;
    else if constexpr (requires { value.Ticks(); })
        return std::to_string(value.Ticks());
    else
        return std::to_string(static_cast<std::int64_t>(value));
}

// Collects the lines of one state. Names are the keys of a single map, so each kind of entry needs
// a prefix of its own.
class Writer
{
public:
    // Appends the values to the line of that name, parted by spaces: Add("piece 7", 100, 1, 3) on
    // a new name gives "100 1 3". A second call with the same name lengthens the line instead of
    // replacing it.
    template <class... Values>
    void Add(const std::string& name, const Values&... values)
    {
        std::string& line = m_state[name];
        ((line += (line.empty() ? "" : " ") + TextOf(values)), ...);
    }
    // Of each entry, by its key.
    template <class Entries, class AddEntry>
    void AddEach(std::string_view name, const Entries& entries, AddEntry add)
    {
        for (const auto& [key, entry] : entries) {
            const std::string entryName = std::string(name) + " " + TextOf(key);
            // Containers hold their records either directly or through a pointer. Dereferencing
            // here lets the callbacks take a plain record in both cases; a held pointer must not
            // be null.
            if constexpr (requires { *entry; })
                add(entryName, *entry);
            else
                add(entryName, entry);
        }
    }
    // Moves the map out, so it is the last call on a writer.
    PlayerState Take() { return std::move(m_state); }

private:
    PlayerState m_state;
};

void WritePurse(Writer& to, const IUserCacheReader& user)
{
    const CommonCostState costs = user.GetCommonCostState();
    to.Add("gold", costs.Gold);
    to.Add("gems", costs.Gem);
    to.Add("trophies", costs.Trophy);
    to.Add("guild coins", costs.GuildCoin);
    to.Add("experience", user.GetAccountExp().NowTotalExp);
    const StaminaState stamina = user.GetStamina();
    to.Add("stamina", stamina.NowStamina(), stamina.GemLastChargeDateCnt, stamina.AdLastChargeDateCnt);
    const EternalState eternal = user.GetEternalState();
    to.Add("lifetime", eternal.CharacterID, eternal.ResultedStageCnt, eternal.VictoryCnt, eternal.DidReview,
           eternal.IsPurchased, eternal.IsFirstRewarded);
    to.AddEach("currency", *user.GetResetCurrency(),
               [&](const auto& name, const auto& currency) { to.Add(name, currency.Count); });
}

// Only the fields handed to Add are compared. A field that is left out can differ between two
// states without being reported, so a new one has to be added here to count.
void WriteBelongings(Writer& to, const IUserCacheReader& user)
{
    to.AddEach("piece", *user.GetItemEquipList(), [&](const auto& name, const auto& piece) {
        to.Add(name, piece.ItemEquipID, piece.Grade, piece.Level, piece.LockState);
    });
    // MoveNext runs before each read and ends the loop when it returns false. Each slot gets a
    // line, an empty one too; raising -1 to 0 makes both ways of saying "nothing worn" read alike.
    for (EquipInstalledState worn = user.GetEquipInstalledState(); worn.MoveNext();)
        to.Add("worn " + TextOf(worn.CurrentPos()), std::max<EquipmentUid>(worn.Current(), 0)); // -1 is none, too
    to.AddEach("stack", *user.GetStackItemList(),
               [&](const auto& name, const auto& item) { to.Add(name, item.Count); });
    to.AddEach("key", *user.GetKeyItemList(), [&](const auto& name, const auto& key) { to.Add(name, key.Count); });
    to.AddEach("core", *user.GetCoreList(), [&](const auto& name, const auto& core) { to.Add(name, core.coreLevel); });
    to.AddEach("hero", user.GetCharacters(), [&](const auto& name, const auto& hero) { to.Add(name, hero.Level); });
    to.AddEach("other", user.GetItemETCInfo(), [&](const auto& name, const auto& count) { to.Add(name, count); });
    to.AddEach("mail", *user.GetMails(),
               [&](const auto& name, const auto& mail) { to.Add(name, mail.IsRead, mail.IsRewarded); });
}

void WriteProgress(Writer& to, const IUserCacheReader& user)
{
    // These maps have a pair as their key, which TextOf can't write, so they don't go through
    // AddEach. A stage with the key {1, 2}, played 3 times and cleared 2 times, becomes "stage
    // 1-2" with a line that begins "3 2". The kind keeps equal pairs of different modes apart.
    const auto addStages = [&](std::string_view kind, const IUserCacheReader::HeldDungeons& stages) {
        for (const auto& [key, stage] : *stages) {
            to.Add(std::string(kind) + " " + TextOf(key.first) + "-" + TextOf(key.second), stage->playCnt,
                   stage->clearCnt, stage->clearGrade, stage->rewardedGrade, stage->recordValue);
        }
    };
    addStages("stage", user.GetMainDungeonStates());
    addStages("hard stage", user.GetHardModeDungeonStates());
    addStages("event stage", user.GetEventStageDungeonStates());
    addStages("gold rush", user.GetGoldRushDungeonStates());
    addStages("defence", user.GetDefenceDungeonStates());
    addStages("candy drop", user.GetCandyDropDungeonStates());
    to.Add("patrol", user.GetUserStageIdleSimpleState()->StartTime);
    const auto rapid = user.GetUserStageIdleRapidState();
    to.Add("quick patrol", rapid->LastAdsDayCount, rapid->LastConsumeCount, rapid->IsNotFree);

    // Held in a local because the list below takes addresses inside it.
    const auto quests = user.GetUserQuestState();
    // Named by the quest's ID and not by its place, so the order of a list makes no difference.
    const auto addQuest = [&](const std::string& name, const UserEachQuestData& quest) {
        to.Add(name + " " + TextOf(quest.questId), quest.focusStep, quest.nowValue, quest.state);
    };
    // The five lists share the prefix "quest". Should one ID stand in two of them, Add joins both
    // records in one line, in the order of these lists.
    for (const auto* list : {&quests->dailyQuest.eachList, &quests->weeklyQuest.eachList, &quests->guildQuest.eachList,
                             &quests->achivement.eachList, &quests->profileQuest.eachList}) {
        for (const UserEachQuestData& quest : *list)
            addQuest("quest", quest);
    }
    // Has a prefix of its own, so it can't run into a listed quest with the same ID.
    addQuest("guide quest", quests->guideQuest);
    to.AddEach("points", *user.GetUserPointState(),
               [&](const auto& name, const auto& points) { to.Add(name, points.NowValue, points.RewardedStep); });
    to.AddEach("attendance", user.GetUserAttendance(),
               [&](const auto& name, const auto& attendance) { to.Add(name, attendance.step, attendance.state); });
}

void WriteEvents(Writer& to, const IUserCacheReader& user)
{
    to.AddEach("event", user.GetEventList(),
               [&](const auto& name, const auto& event) { to.Add(name, event.startTime, event.endTime, event.state); });
    to.AddEach("pass", user.GetBattlePassList(), [&](const auto& name, const auto& pass) {
        to.Add(name, pass.nowValue, pass.rewardedStep, pass.rewardedGoldStep, pass.rewardedPrismStep,
               pass.activateGoldPass, pass.activatePrismPass, pass.bonusRewardedCount);
    });
    to.AddEach("lucky draw", user.GetEventLuckyDrawList(), [&](const auto& name, const auto& draw) {
        to.Add(name, draw.drawCount, draw.gameCount, draw.remainCount);
    });
    to.AddEach("relay quest", user.GetEventRelayQuestData(),
               [&](const auto& name, const auto& quest) { to.Add(name, quest.adViewCount); });
    to.AddEach("dungeon adverts", user.GetEventDungeonAdsData(),
               [&](const auto& name, const auto& adverts) { to.Add(name, adverts.adViewCount); });
    to.Add("dungeon coins", user.GetEventDungeonModeData().coinAmount, user.GetEventDungeonModeData().harvestAmount);
    // Wheels are asked for one event type at a time, so every enumerator is tried; a type without
    // a wheel gives null and no line.
    for (const engine::Enumerator& type : engine::EnumerationOf<EEventType>().Enumerators()) {
        const auto wheel = user.GetRouletteInfo(static_cast<EEventType>(type.value));
        const bool isUsed = wheel && wheel->FreeSpinCount + wheel->AdSpinCount > 0;
        // A wheel counts only while it has spins recorded and its UpdateTime lies ahead. With 0
        // free spins and 1 by advert it gives "0 1" until that time and no line afterwards, the
        // same as a wheel never used. The clock is read here, so states taken before and after
        // that moment can differ.
        if (isUsed && wheel->UpdateTime > engine::Clock::UtcNow()) // the device begins a new period by itself
            to.Add("wheel " + std::string(type.name), wheel->FreeSpinCount, wheel->AdSpinCount);
    }
    to.AddEach("subscription", user.GetSubscriptions(),
               [&](const auto& name, const auto& subscription) { to.Add(name, subscription.endTime); });
}

void WriteShops(Writer& to, const IUserCacheReader& user)
{
    const UserShopState shops = user.GetUserShop();
    to.AddEach("box", shops.boxStateList, [&](const auto& name, const auto& box) {
        to.Add(name, box.TotalCount, box.LastAdsDayCount, box.Bonus1ChargeCount, box.Bonus2ChargeCount);
    });
    // Whoever looks at a product gets a record of it.
    const auto addBought = [&](std::string_view shop, const auto& products) {
        // Skipping a count of 0 makes a record that came from mere looking equal to having no
        // record.
        to.AddEach(shop, products, [&](const auto& name, const auto& product) {
            if (product.TotalBuyCount != 0)
                to.Add(name, product.TotalBuyCount);
        });
    };
    addBought("product", shops.shopCurrencyData);
    addBought("stage package", shops.shopStagePackageData);
    addBought("deal", shops.shopHotDealData);
    addBought("dungeon shop", shops.shopEventDungeonData);
    addBought("event shop", shops.shopEventCurrencyData);
    addBought("league shop", shops.shopBossChallengeData);
    addBought("guild shop", shops.shopGuildData);
    // Written even with a count of 0, unlike the products above, so a package that is listed on
    // one side only shows up as a difference.
    for (const UserPackageShopEachState& package : shops.shopPackageState.validList)
        to.Add("package " + TextOf(package.ShopID), package.TotalBuyCount);
    to.Add("market", shops.shopDailyMarket.ResetCount);
    for (const UserShopDailyShopEachState& stall : shops.shopDailyMarket.ValidList)
        to.Add("stall " + TextOf(stall.ShopID), stall.TotalBuyCount, stall.PickShopProductID, stall.NowGroupCount);
}

// The five parts write into one map, and the order of the calls matters only if two of them use
// the same name.
PlayerState StateOf(const IUserCacheReader& user)
{
    Writer writer;
    WritePurse(writer, user);
    WriteBelongings(writer, user);
    WriteProgress(writer, user);
    WriteEvents(writer, user);
    WriteShops(writer, user);
    return writer.Take();
}

// Catches the login's answer and builds a separate cache from it, which leaves the one in
// UserHandler alone. The user is null until the answer has been handled.
struct LoginListener : Network::IOrderResponseListener
{
    std::shared_ptr<UserCache> user;

    void GetUserInfoResponse(const std::shared_ptr<Network::OrderListen::CGetUserInfoResponse>& result) override
    {
        user = UserCache::Create(result->initData);
    }
};

}

// Needs a UserHandler with a registered user, as both are dereferenced unchecked.
PlayerState StateOnDevice()
{
    return StateOf(*UserHandler::Instance()->User());
}

PlayerState StateAfterLogin(const LocalServer::Player& player)
{
    using Ostrafell::Wirestead::NetworkCommon::CMessage;
    CNetworkManager network; // leads nowhere
    Network::ServerNetOrderManager orders{Network::NetOrderSource(network)};
    LoginListener listener;
    orders.RegisterListener(&listener);
    // The order goes out before any packet is handled. Its task is held until the function ends,
    // but its result is not read.
    const engine::Task<bool> asking = orders.SendOrder(std::make_shared<Network::OrderSend::CGetUserInfoRequest>());
    for (const CMessage& message : LocalServer::TellAll(player))
        network.HandlePacket(message.ToPacketData());
    // The answer comes after all the notices, because the listener builds the cache from the
    // initData that it brings. It has to be handled within this call: the next line already
    // dereferences the listener's user.
    network.HandlePacket(CMessage::Of(LocalServer::Answer::CGetUserInfoResponse()).ToPacketData());
    return StateOf(*listener.user);
}

// Lists what differs, and is empty for equal states. With gold 5 and gems 1 on the left, gold 6
// and "key 2" 3 on the right, it gives "gems: 1 and none", "gold: 5 and 6", "key 2: none and 3".
std::vector<std::string> Differences(const PlayerState& left, const PlayerState& right)
{
    std::vector<std::string> differences;
    // Runs once each way. The first pass finds changed lines and names missing on the right; the
    // reverse pass adds only names missing on the left, so a changed line isn't reported twice.
    // The flag also keeps left before right in the text.
    const auto compare = [&](const PlayerState& one, const PlayerState& other, bool isReverse) {
        for (const auto& [name, line] : one) {
            const auto found = other.find(name);
            if (found == other.end())
                differences.push_back(name + ": " + (isReverse ? "none and " + line : line + " and none"));
            else if (!isReverse && found->second != line)
                differences.push_back(name + ": " + line + " and " + found->second);
        }
    };
    compare(left, right, false);
    compare(right, left, true);
    return differences;
}
