// The program's own tables, read as a player reads the game: what is shown, sold or told is what the local server
// takes, draws and gives.

#include "engine/Files.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "server/GameServer.h"
#include "server/Lists.h"
#include "server/NewPlayer.h"
#include "server/Turn.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <map>
#include <regex>
#include <set>
#include <sstream>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using LocalServer::Items;
using LocalServer::Turn;
using Shared::EErrorCode;

namespace {

using Thing = std::pair<EItemType, std::int32_t>;
using Amounts = std::map<Thing, std::int64_t>;

// Equal things are added up whatever their grade: 100 gold and 50 gold become one entry of 150.
// The map keeps the things sorted, on which ExpectGiven relies.
Amounts Sum(const Items& items)
{
    Amounts amounts;
    for (const LocalServer::Item& item : items)
        amounts[{item.ItemType, item.ItemTableID}] += item.Quantity;
    return amounts;
}

// Each phrase of the game in all languages that have it.
std::map<std::string, std::vector<std::string>> TextsByKey()
{
    std::map<std::string, std::vector<std::string>> texts;
    for (const auto& file : std::filesystem::recursive_directory_iterator(ContentFolder() / "texts")) {
        if (!file.is_regular_file() || file.path().extension() != ".json")
            continue;
        // The files are read line by line and not parsed as JSON, so each phrase has to stand on a
        // line of its own.
        std::istringstream lines(engine::ReadTextFile(file.path()));
        for (std::string line; std::getline(lines, line);) {
            // From a line such as "[Shop_Gold]": "Gold", the key becomes [Shop_Gold] with its
            // brackets, as the tables write it. The text begins after the four characters that
            // close the key, and keeps its quotes and the comma.
            const std::size_t begin = line.find("\"[");
            const std::size_t end = line.find("]\": ");
            if (end != std::string::npos)
                texts[line.substr(begin + 1, end - begin)].push_back(line.substr(end + 4));
        }
    }
    return texts;
}

// The veteran, for whom everything is open and whose guild is large.
class Promises : public testing::Test
{
protected:
    // Opens the game as far as the tables can ask for it, so that a refusal in a test comes from
    // the price or the limit under test and not from a locked feature. The members below are all
    // built by the time this body runs.
    Promises()
    {
        clock.SetUtcNow(Tuesday);
        Change([](Turn& turn) {
            turn.player.experience.Exp = 1'000'000;
            turn.player.eternal.TotalPlayCnt = turn.player.eternal.AttendanceCnt = 1'000;
            // Stages are entered one by one because conditions may ask for a certain stage. Both
            // counts are set, so that it counts as played and as cleared.
            for (const DungeonTable* stage : turn.rows.FindAll<DungeonTable>()) {
                auto& progress =
                    LocalServer::EntryOf(turn.player.stages.StageList, &Shared::CStageInfo::StageID, stage->ID);
                progress.ClearCount = progress.PlayCount = 1;
            }
        });
        // This cannot go through Change, whose Turn works on a copy of the world that is thrown
        // away afterwards.
        server.ChangeWorld([](LocalServer::World& world) {
            for (LocalServer::Guild& guild : world.guilds)
                guild.info.Exp = 1'000'000'000;
        });
    }

    // By the server's own rules. What the others have stays as it is.
    void Change(const std::function<void(Turn&)>& change)
    {
        LocalServer::World others;
        server.ChangeWorld([&others](const LocalServer::World& world) { others = world; });
        server.ChangePlayer(account, [&](LocalServer::Player& player) {
            Turn turn(player, others, rows, random);
            change(turn);
        });
    }
    // The price and nothing else, but for so much of its last part.
    void GiveOnly(std::int32_t consumeID, std::int64_t lacking)
    {
        Change([&](Turn& turn) {
            turn.player.money = {};
            turn.player.dungeonCoins = {};
            turn.player.currencies = {};
            turn.player.materials = {};
            turn.player.tickets = {};
            Items price;
            for (const ConsumeTable* part : rows.FindGroup<ConsumeTable>(consumeID))
                price.push_back(LocalServer::ItemOf(*part));
            // Only the last part is cut, so a price of several parts is tested for a shortage in
            // that one alone.
            if (!price.empty())
                price.back().Quantity -= lacking;
            turn.Give(price);
        });
    }
    // As slots and popups list them, with the patrol's time counted out. Not what is left to chance.
    Amounts ShownGoods(std::initializer_list<std::int32_t> rewardIDs)
    {
        Items goods;
        Change([&](Turn& turn) {
            for (const std::int32_t rewardID : rewardIDs) {
                for (const RewardTable* reward : rows.FindGroup<RewardTable>(rewardID)) {
                    for (const RewardGroupTable* row : rows.FindGroup<RewardGroupTable>(reward->rewardGroupID)) {
                        // value_1 is an ID in a table that depends on the item's type. The lookup
                        // is made for every row, but its result counts only where the row is a
                        // package.
                        const auto* package = rows.Find<ItemPackageTable>(row->value_1);
                        if (row->itemType == EItemType::Package && package->subType == EPackageType::RandomPackage)
                            continue;
                        const auto* idle = row->itemType == EItemType::IdleReward
                                               ? rows.Find<ItemIdleRewardTable>(row->value_1)
                                               : nullptr;
                        // A patrol reward is told as a span of time, and the Turn turns it into
                        // goods: an idleTime of 3600 with a count of 2 asks for 7200. The product
                        // is taken in 64 bits so that large counts do not overflow.
                        const Items shown =
                            idle != nullptr ? turn.IdleItems(idle->subType, std::int64_t{idle->idleTime} * row->count)
                                            : Items{LocalServer::ItemOf(*row)};
                        goods.insert(goods.end(), shown.begin(), shown.end());
                    }
                }
            }
        });
        return Sum(goods);
    }
    // What was shown must be given in exactly that amount, while other things may come on top.
    // With 100 gold shown, 100 gold and a random piece pass, but 150 gold fail. The extra is
    // needed because ShownGoods leaves random packages out.
    static void ExpectGiven(const Items& given, const Amounts& shown)
    {
        const Amounts amounts = Sum(given);
        // Nothing shown is included in anything, so without this line a refused request with an
        // empty list could pass.
        EXPECT_THAT(amounts, testing::Not(testing::IsEmpty()));
        EXPECT_TRUE(std::ranges::includes(amounts, shown))
            << testing::PrintToString(amounts) << " for " << testing::PrintToString(shown);
    }

    const engine::DateTime Tuesday{2026, 3, 10, 12, 0, 0};
    const std::string account{LocalServer::VeteranAccount};
    // Has to stand before rows and server, which are both built from it.
    const std::filesystem::path tables = ContentFolder() / "generated/tables";
    ManualClock clock;
    // The fixture's own reading of the tables that the server reads too. The tests keep pointers
    // into it, so it has to outlive them.
    const LocalServer::DesignRows rows{tables};
    LocalServer::GameServer server{{.tables = tables}};
    // A fixed seed, so that the fixture's own turns draw the same in each run. It is not handed to
    // the server.
    CorvexSDK::Well512 random{1};
};

class PromisesOfShops : public Promises
{
protected:
    // Built after the base's constructor has run, so the client joins as a veteran for whom
    // everything is open already.
    ServerClient client{server, account};

    // A shop either draws from a random pool, found by subValue, or sells the fixed products of
    // its list. The pool comes first, and the list counts only where there is no pool. Callers use
    // the pointers unchecked, so each ID must have its row.
    std::vector<const ShopProductTable*> ProductsOf(const ShopTable& shop) const
    {
        std::vector<const ShopProductTable*> products;
        for (const ShopRandomProductTable* row : rows.FindGroup<ShopRandomProductTable>(shop.subValue))
            products.push_back(rows.Find<ShopProductTable>(row->shopProductID));
        if (products.empty()) {
            for (const std::int32_t id : shop.groupShopProductID)
                products.push_back(rows.Find<ShopProductTable>(id));
        }
        return products;
    }
    // The request names the shop and never the product; which product is sold is up to the server.
    // The product matters here only for money purchases, which need its store ID and a token that
    // no earlier purchase used.
    EErrorCode Buy(const ShopTable& shop, const ShopProductTable& product)
    {
        CPurchaseProductRequest request{.ShopTableID = shop.ID};
        if (product.costType == EShopCostType::IAP)
            request.InAppPurchaseInfo = Shared::CInAppPurchaseInfo{.MarketProductID = product.storeProductID,
                                                                   .PurchaseToken = std::to_string(++m_purchases)};
        return client.Ask<CPurchaseProductResponse>(request).ErrorCode;
    }
    EErrorCode Check(const ShopTable& shop)
    {
        return client.Ask<CCheckPurchaseProductResponse>(CCheckPurchaseProductRequest{shop.ID}).ErrorCode;
    }
    // Buys the product as often as its limit allows, and so leaves the offer sold out for the test
    // that follows. Before each purchase with a price it also tries with one too little, which
    // must be refused and must not use up the limit.
    void BuyAllOf(const ShopTable& shop, const ShopProductTable& product)
    {
        SCOPED_TRACE(engine::Format("shop {0}, product {1}", shop.ID, product.ID));
        // A stall of the daily shop sells the product that is drawn for it, so the wanted one is
        // put there. Writing the whole entry also drops the count of purchases, and each product
        // of the pool starts with its full limit.
        if (shop.shopType == EShopType::DailyShop)
            Change([&](Turn& turn) {
                LocalServer::EntryOf(turn.player.market.DailyShopRandomProductInfoList,
                                     &Shared::CDailyShopRandomProductInfo::ShopTableID,
                                     shop.ID) = {.ShopTableID = shop.ID, .ProductID = product.ID};
            });
        // A limit of 0 means no limit, and one purchase is enough for it. A limit of 3 makes three
        // rounds.
        for (int purchase = 0; purchase < std::max(product.buyLimitCount, 1); ++purchase) {
            // The clock moves before each purchase, or the second advert of an offer would come
            // too early.
            clock.Advance(product.adCoolTime);
            if (product.costType == EShopCostType::ConsumeID) {
                // GiveOnly cuts the last part of a price. With exactly one part, that is also the
                // one the player sees.
                EXPECT_EQ(rows.FindGroup<ConsumeTable>(product.costValue).size(), 1u) << "the button shows one part";
                GiveOnly(product.costValue, 1);
                EXPECT_EQ(Buy(shop, product), EErrorCode::COMMON_NOT_ENOUGH_COST);
            }
            GiveOnly(product.costValue, 0);
            // Reckoned before the purchase, from the same state of the player in which the server
            // is going to pay.
            const Amounts shown = ShownGoods({product.rewardID});
            ASSERT_EQ(Buy(shop, product), EErrorCode::SUCCESS);
            ExpectGiven(client.Get<CPurchaseProductResponse>().RewardList, shown);
        }
    }

private:
    int m_purchases = 0;
};

TEST_F(PromisesOfShops, EachOfferTakesItsPriceGivesItsGoodsAndReturnsInTime)
{
    std::vector<const ShopTable*> soldOut;
    for (const ShopTable* shop : rows.FindAll<ShopTable>()) {
        const std::vector<const ShopProductTable*> products = ProductsOf(*shop);
        for (const ShopProductTable* product : products)
            BuyAllOf(*shop, *product);
        // The last product stands for the whole shop. It was bought last, so its limit is the one
        // that has just been used up.
        if (products.back()->buyLimitCount == 0)
            continue;
        EXPECT_NE(Check(*shop), EErrorCode::SUCCESS) << "shop " << shop->ID << " has sold all that it told of";
        // Offers with a limit per account never come back, so they are left out of the waiting
        // below.
        if (shop->buyLimitType != EBuyLimitType::AccountLimit)
            soldOut.push_back(shop);
    }
    using enum EBuyLimitType;
    // Each span counts from the same Tuesday, which also undoes what the waiting for adverts added
    // to the clock. One day brings back the daily offers, seven days the weekly ones too, and 31
    // days lead to 10 April and so into a new month.
    for (const auto& [days, open] :
         {std::pair(1, std::set{Daily}), {7, {Daily, Weekly}}, {31, {Daily, Weekly, Monthly}}}) {
        clock.SetUtcNow(Tuesday.AddDays(days));
        // The equality tests both ways: an offer must return in time, and must not return too
        // early. Nothing is bought here, so an offer that is open again stays so for the longer
        // spans.
        for (const ShopTable* shop : soldOut)
            EXPECT_EQ(Check(*shop) == EErrorCode::SUCCESS, open.contains(shop->buyLimitType))
                << "shop " << shop->ID << " after " << days << " days";
    }
}

TEST_F(PromisesOfShops, TheMarketBringsOtherGoodsForThePriceOfEachReroll)
{
    // Gives a copy, shop to product, so that the state before a reroll can still be compared after
    // it.
    const auto stalls = [this] {
        std::map<std::int32_t, std::int32_t> products;
        Change([&](Turn& turn) {
            for (const auto& stall : turn.player.market.DailyShopRandomProductInfoList)
                products[stall.ShopTableID] = stall.ProductID;
        });
        return products;
    };
    const auto reroll = [this] {
        return client.Ask<CRefreshDailyShopRandomProductResponse>(CRefreshDailyShopRandomProductRequest{true})
            .ErrorCode;
    };
    const std::int32_t most = rows.Rule(EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX);
    for (std::int32_t step = 0; step < most; ++step) {
        // The rules for the steps' prices have to follow one another without a gap in the
        // enumeration: step 0 reads the first, step 1 the one after it.
        const std::int32_t price = rows.Rule(static_cast<EGlobalRuleID>(
            static_cast<std::int32_t>(EGlobalRuleID::DAILYSHOP_REROLL_STEP_1_CONSUME_ID) + step));
        const auto before = stalls();
        // The refused try must not count as a step. If it did, the next reroll would ask for the
        // following price, which the player does not have.
        GiveOnly(price, 1);
        EXPECT_EQ(reroll(), EErrorCode::COMMON_NOT_ENOUGH_COST);
        GiveOnly(price, 0);
        ASSERT_EQ(reroll(), EErrorCode::SUCCESS);
        for (const auto& [shopID, productID] : stalls()) {
            // Only stalls with a random product must change; the daily shop may hold others that
            // stay as they are. A stall that was not there before would make at() throw.
            if (rows.Find<ShopTable>(shopID)->subType == EShopSubType::RandomProduct)
                EXPECT_NE(productID, before.at(shopID)) << "stall " << shopID;
        }
    }

    // Sells out every stall. The count of rerolls goes back to 0, so that the refusal below cannot
    // come from the limit of steps.
    Change([this](Turn& turn) {
        turn.player.market.RefreshCount = 0;
        for (auto& stall : turn.player.market.DailyShopRandomProductInfoList)
            stall.PurchaseCount =
                static_cast<decltype(stall.PurchaseCount)>(rows.Find<ShopProductTable>(stall.ProductID)->buyLimitCount);
    });
    // The first step's price is there in full, which rules out a lack of money as the reason.
    GiveOnly(rows.Rule(EGlobalRuleID::DAILYSHOP_REROLL_STEP_1_CONSUME_ID), 0);
    EXPECT_EQ(reroll(), EErrorCode::SHOP_BUY_EVERY_DAILY_SHOP_PRODUCT);
}

class PromisesOfSteps : public Promises
{
protected:
    ServerClient client{server, account};

    // No less is enough, and no more is needed.
    void ExpectPrice(std::int32_t consumeID, const std::function<EErrorCode()>& raise)
    {
        // raise is called twice on the same state. A refused try must leave the level alone, or
        // the second call would ask for the price of the next one. For a price of 500 this tries
        // with 499 and then with 500.
        GiveOnly(consumeID, 1);
        EXPECT_EQ(raise(), EErrorCode::COMMON_NOT_ENOUGH_COST);
        GiveOnly(consumeID, 0);
        EXPECT_EQ(raise(), EErrorCode::SUCCESS);
    }
};

TEST_F(PromisesOfSteps, EachLevelTakesItsPrice)
{
    for (const PlayerUpgradeLevelTable* row : rows.FindAll<PlayerUpgradeLevelTable>()) {
        // A hero's row holds the price for leaving its level, so the last row of each hero has
        // nothing to buy. The pointers can be compared because both lookups lead to the same rows.
        if (row == rows.FindGroup<PlayerUpgradeLevelTable>(row->ID).back())
            continue;
        SCOPED_TRACE(engine::Format("hero {0}, level {1}", row->ID, row->level));
        // The list is replaced by this one hero at the row's level, so what earlier rounds raised
        // has no influence.
        Change([row](Turn& turn) {
            turn.player.characters.CharacterList = {
                {.CharacterID = row->ID, .Level = static_cast<std::int16_t>(row->level)}};
        });
        ExpectPrice(row->upgradeConsumeID,
                    [&] { return client.Ask<CLevelUpCharacterResponse>(CLevelUpCharacterRequest{row->ID}).ErrorCode; });
    }
    for (const CoreTable* core : rows.FindAll<CoreTable>()) {
        for (const CoreLevelTable* row : rows.FindGroup<CoreLevelTable>(core->coreLevelID)) {
            SCOPED_TRACE(engine::Format("core {0}, level {1}", core->ID, row->level));
            // A core's row holds the price for reaching its level, unlike a hero's. For the row of
            // level 3 the core therefore starts at 2, and the last row is tested as well.
            Change([&](Turn& turn) {
                turn.player.cores.CoreList = {
                    {.CoreTableID = core->ID, .CoreLevel = static_cast<std::int16_t>(row->level - 1)}};
            });
            ExpectPrice(row->consumeID,
                        [&] { return client.Ask<CCoreLevelUpResponse>(CCoreLevelUpRequest{core->ID, 1}).ErrorCode; });
        }
    }
}

TEST_F(PromisesOfSteps, EachStepOfAPassOrOfPointsPaysWhatItShows)
{
    for (const BattlePassStepTable* row : rows.FindAll<BattlePassStepTable>()) {
        SCOPED_TRACE(engine::Format("pass {0}, step {1}", row->ID, row->step));
        // The pass stands just before the step in all three lanes, with exactly the points it
        // needs and both paid lanes open. For step 5 each lane was paid up to 4, so the claim pays
        // this one step and no other.
        Change([row](Turn& turn) {
            const auto before = static_cast<std::int16_t>(row->step - 1);
            turn.player.passes.BattlePassList = {{.PassID = row->ID,
                                                  .TotalPoint = row->needPoint,
                                                  .RewardedStep = before,
                                                  .RewardedStepGold = before,
                                                  .RewardedStepPrism = before,
                                                  .IsBuyGoldPass = true,
                                                  .IsBuyPrismPass = true}};
        });
        // The answer is one list for all lanes, so the three rewards are summed up together: 100
        // gold in one lane and 200 in another are expected as 300.
        ExpectGiven(client.Ask<CRewardBattlePassResponse>(CRewardBattlePassRequest{row->ID}).RewardList,
                    ShownGoods({row->rewardID, row->goldRewardID, row->prismRewardID}));
    }
    for (const PointStepTable* row : rows.FindAll<PointStepTable>()) {
        if (rows.Find<PointTable>(row->ID)->type == EPointType::GuildPoint)
            continue; // which the guild collects
        SCOPED_TRACE(engine::Format("points {0}, step {1}", row->ID, row->step));
        // Set up like the passes, one step short. The points carry the time of this turn, so that
        // they belong to the current period and are not taken for old ones.
        Change([row](Turn& turn) {
            turn.player.points.PointStepList = {{.PointID = row->ID,
                                                 .PointValue = row->needPoint,
                                                 .RewardedStep = row->step - 1,
                                                 .UpdateTime = turn.now}};
        });
        ExpectGiven(client.Ask<CRewardPointStepResponse>(CRewardPointStepRequest{row->ID}).RewardList,
                    ShownGoods({row->rewardID}));
    }
}

using Piece = std::pair<std::int32_t, std::int32_t>; // item and grade

class PromisesOfChance : public Promises
{
protected:
    ServerClient client{server, account};

    // Within five standard deviations.
    template <class Key>
    static void ExpectChances(const std::map<Key, double>& weights, std::map<Key, int> drawn)
    {
        // The weights need not add up to 1 or 100; each is measured against their sum. drawn is a
        // copy because looking up a key that was never drawn enters it with 0.
        double total = 0;
        double draws = 0;
        for (const auto& [key, weight] : weights) {
            total += weight;
            draws += drawn[key];
        }
        for (const auto& [key, weight] : weights) {
            // A weight of 30 in a sum of 100 makes 300 of 1,000 draws expected. The root of that
            // is about 17.3, so 87.6 to either side is allowed. The added 1 is for rare things:
            // where 0.01 is expected, a single draw still passes.
            const double expected = draws * weight / total;
            EXPECT_NEAR(drawn[key], expected, 5 * std::sqrt(expected) + 1) << testing::PrintToString(key);
        }
    }

    // Each grade's share stands in the text, in whole percents.
    void ExpectToldByGrade(std::int32_t rewardID, const std::string& key) const
    {
        // Adds up the weights by grade, which is value_2 of the rows, since the text tells shares
        // of grades and not of single pieces.
        std::map<std::int32_t, std::int32_t> weights;
        std::int32_t total = 0;
        for (const RewardGroupTable* piece : ContentsOf(rewardID)) {
            weights[piece->value_2] += piece->weight;
            total += piece->weight;
        }
        // Kept in a variable because the loop walks through a list inside it. A temporary map
        // could be gone before the first round.
        const auto texts = TextsByKey();
        for (std::string text : texts.at(key)) {
            // Languages differ in the space before the percent sign, so all spaces go.
            std::erase(text, ' ');
            // Shares are rounded down: 125 of 1,000 is looked for as 12%. The character before the
            // number must not be a digit, or 5% would be found in 15%. There is such a character
            // even at the start, as the text keeps its opening quote.
            for (const auto& [grade, weight] : weights)
                EXPECT_THAT(text, testing::ContainsRegex(engine::Format("[^0-9]{0}%", weight * 100 / total)));
        }
    }

    // All rows that a reward can draw from, across its groups and with their weights.
    // WishForTheRarest and the expected chances both read this list, so they agree on what a box
    // holds.
    std::vector<const RewardGroupTable*> ContentsOf(std::int32_t rewardID) const
    {
        std::vector<const RewardGroupTable*> contents;
        for (const RewardTable* reward : rows.FindGroup<RewardTable>(rewardID))
            std::ranges::copy(rows.FindGroup<RewardGroupTable>(reward->rewardGroupID), std::back_inserter(contents));
        return contents;
    }
    // For two pieces of the highest grade, if the box grants wishes.
    std::set<Piece> WishForTheRarest(const ShopRandomBoxTable& box)
    {
        const auto contents = ContentsOf(box.rewardID);
        const std::int32_t rarest = std::ranges::max(contents, {}, &RewardGroupTable::value_2)->value_2;
        CChangeShopCosmicCubePickUpRequest request{.ShopRandomBoxID = box.ID};
        std::set<Piece> wishes;
        for (const RewardGroupTable* piece : contents) {
            // The order of the conditions matters: emplace comes last, so a piece enters the set
            // only when it passed the others. A piece that stands in several rows is asked for
            // once.
            if (piece->value_2 == rarest && std::ranges::count(box.pickUpItemList, piece->value_1) > 0 &&
                wishes.size() < 2 && wishes.emplace(piece->value_1, piece->value_2).second)
                request.PickUpList.push_back({piece->value_1, piece->value_2});
        }
        client.Ask<CChangeShopCosmicCubePickUpResponse>(request);
        return wishes;
    }
    // Pays exactly the price for ten, so that each round would fail if the box took more. The
    // equipment is cut back to one piece each time, or the thousands of pieces drawn in this test
    // would pile up.
    Items OpenTen(const ShopRandomBoxTable& box)
    {
        GiveOnly(box.consumeID_Open10, 0);
        Change([](Turn& turn) { turn.player.equipment.ItemEquipList.resize(1); });
        return client
            .Ask<COpenShopRandomBoxResponse>(COpenShopRandomBoxRequest{box.ID, Shared::ERandomBoxOpenButton::TenTimes})
            .ItemList;
    }
};

TEST_F(PromisesOfChance, BoxesGiveWhatTheyTellAndTheirBonusIsWishedFor)
{
    // Makes 3,000 ordinary draws for each box, from which the chances are judged.
    constexpr int Tens = 300;
    for (const ShopRandomBoxTable* box : rows.FindAll<ShopRandomBoxTable>()) {
        SCOPED_TRACE(engine::Format("box {0}", box->ID));
        const std::set<Piece> wishes = WishForTheRarest(*box);
        std::map<Piece, int> drawn;
        int rarest = 0;
        for (int ten = 1; ten <= Tens; ++ten) {
            const Items items = OpenTen(*box);
            // The second bonus comes after every bonus2Count draws. With 50 it comes in the rounds
            // 5, 10, 15 and so on. This needs a count that starts at 0 for each box. The first
            // condition also keeps a box without this bonus from dividing by 0.
            const bool hasSecondBonus = box->bonus2Count > 0 && ten * 10 % box->bonus2Count == 0;
            // Ten draws, the first bonus and at times the second. It is an ASSERT because the
            // lines below read fixed places of the list.
            ASSERT_EQ(items.size(), 11u + (hasSecondBonus ? 1 : 0));
            // Only the ten ordinary draws are counted; the bonuses follow rules of their own and
            // would distort the chances.
            for (std::size_t index = 0; index < 10; ++index)
                ++drawn[{items[index].ItemTableID, items[index].Grade}];
            EXPECT_GE(items[10].Grade, box->bonus1Grade);
            if (!hasSecondBonus)
                continue;
            const LocalServer::Item& bonus = items.back();
            EXPECT_GE(bonus.Grade, box->bonus2Grade);
            // The wish is for the item, so any grade that the bonus allows will do. With no wishes
            // the count is 0 and this fails, so a box with a second bonus has to grant them.
            EXPECT_EQ(std::ranges::count(wishes, bonus.ItemTableID, &Piece::first), 1) << "item " << bonus.ItemTableID;
            // Adds 1 only if the bonus has the wished grade too. Out of 300 rounds fewer than 10
            // may be so lucky.
            rarest += wishes.contains({bonus.ItemTableID, bonus.Grade});
        }
        EXPECT_LT(rarest, Tens / 30) << "wishes must not make the rarest common";

        std::map<Piece, double> weights;
        for (const RewardGroupTable* piece : ContentsOf(box->rewardID)) {
            const Piece key(piece->value_1, piece->value_2);
            // A wish also makes the piece likelier in the ordinary draws. The rate is in
            // ten-thousandths: 5000 makes a weight of 200 count as 300.
            weights[key] = piece->weight * (wishes.contains(key) ? 1 + box->pickUpWeightRate / 10000.0 : 1);
        }
        ExpectChances(weights, drawn);
        if (!wishes.empty())
            ExpectToldByGrade(box->rewardID_Bonus2, box->probabilityDesc);
    }
}

TEST_F(PromisesOfChance, WheelsAndLanternsKeepTheirs)
{
    constexpr int Draws = 1'000;
    for (const EventTable* event : rows.FindAll<EventTable>()) {
        SCOPED_TRACE(engine::Format("event {0}", event->ID));
        // The key is the slot for a wheel and lucky or not for lanterns. Events of other types
        // leave both maps empty, and ExpectChances then has nothing to compare.
        std::map<std::int32_t, double> weights;
        std::map<std::int32_t, int> drawn;
        if (event->eventType == EEventType::NormalRoulette || event->eventType == EEventType::EventRoulette) {
            for (const RouletteSlotTable* slot : rows.FindGroup<RouletteSlotTable>(event->eventValue))
                weights[slot->slotNumber] = slot->weight;
            for (int spin = 0; spin < Draws; ++spin) {
                // Each spin asks for the free one, so the record of earlier spins is cleared
                // before it.
                Change([](Turn& turn) { turn.player.roulettes.RouletteList.clear(); });
                ++drawn[client
                            .Ask<CSpinRouletteResponse>(
                                CSpinRouletteRequest{event->ID, Shared::ERouletteSpinType::Free})
                            .RewardSlot];
            }
        } else if (event->eventType == EEventType::LuckyDraw) {
            // What eventValue points to depends on the type: a group of slots for the wheels, one
            // row of this table here.
            const auto& draw = *rows.Find<EventLuckyDrawTable>(event->eventValue);
            // true and false become the keys 1 and 0, under which the answers are counted below.
            weights = {{true, draw.luckyProbability}, {false, 1 - draw.luckyProbability}};
            // Rounded and not cut off, because a share such as 0.29 may come out just below 29
            // when multiplied. Every language must name the number.
            EXPECT_THAT(TextsByKey().at(draw.luckyRewardRateDesc),
                        testing::Each(testing::HasSubstr(std::to_string(std::lround(draw.luckyProbability * 100)))));
            for (int lantern = 0; lantern < Draws; ++lantern) {
                GiveOnly(draw.consumeID, 0);
                const auto& answer = client.Ask<CPlayLuckyDrawResponse>(CPlayLuckyDrawRequest{event->ID, 1});
                ASSERT_EQ(answer.RewardItemInfoList.size(), 1u);
                ++drawn[answer.RewardItemInfoList[0].IsLucky];
            }
        }
        ExpectChances(weights, drawn);
    }
}

class PromisesOfPrivileges : public Promises
{
protected:
    ServerClient client{server, account};

    // Lets the patrol begin twelve hours ago in each measurement, so that two results differ by
    // the subscription alone. A thing that was not paid at all counts as 0.
    std::int64_t PatrolPays(EItemType type, std::int32_t id)
    {
        Change([](Turn& turn) { turn.player.idle.StageIdelInfo->AutoIdleStartTime = turn.now.AddHours(-12); });
        return Sum(client.Ask<CReceiveStageAutoIdleResponse>(CReceiveStageAutoIdleRequest()).RewardList)[{type, id}];
    }
    std::int64_t QuickPatrols()
    {
        // Stamina is made plentiful so that only the day's limit ends the loop below. The whole
        // record is replaced, which gives both measurements the same start, and the free patrol is
        // marked as used.
        Change([](Turn& turn) {
            turn.player.stamina.Stamina = 10'000;
            turn.player.idle.StageIdelInfo = Shared::CStageIdelInfo{.AutoIdleStartTime = turn.now, .IsUsedFree = true};
        });
        int count = 0;
        while (client.Ask<CReceiveStageFastIdleResponse>(CReceiveStageFastIdleRequest()).ErrorCode ==
               EErrorCode::SUCCESS)
            ++count;
        return count;
    }
    // Plays a gold rush with far more kills than a day's limit can pay. What the server then
    // counts for the day is the limit itself, and that is what the privilege raises.
    std::int64_t CoinsOfADay()
    {
        const auto* stage = rows.Find<DungeonTable>(
            [](const DungeonTable& row) { return row.type == DungeonTable::DungeonType::GoldRush; });
        const auto* monster = rows.Find<MonsterActorTable>(
            [](const MonsterActorTable& row) { return row.monsterType == MonsterActorTable::EMonsterType::Gold; });
        // The coins are emptied before the price of entry is given. The other way round, a price
        // in such coins would be wiped out again.
        Change([stage](Turn& turn) {
            turn.player.dungeonCoins = {};
            for (const ConsumeTable* part : turn.rows.FindGroup<ConsumeTable>(stage->consumeID))
                turn.Give({LocalServer::ItemOf(*part)});
        });
        EXPECT_EQ(client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = stage->ID}).ErrorCode,
                  EErrorCode::SUCCESS);
        CFinishStageRequest finish{.StageID = stage->ID, .StagePlayResultState = Shared::EStagePlayResultState::Defeat};
        // The server issues this token when the stage starts, so the start has to come first and
        // its notification is read here.
        finish.StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
        finish.MonsterKillInfoList = {{monster->ID, 100'000}};
        client.Ask<CFinishStageResponse>(finish);
        return client.Get<CNotifyStageEventDungeonCoinInfo>().DailyQuantity;
    }
    // None for what the client does by itself.
    std::optional<std::int64_t> Measure(EEntryBuffType type)
    {
        using enum EEntryBuffType;
        // Turns a privilege into a number that can be compared with and without it, by playing the
        // part of the game that it changes.
        switch (type) {
        case AddStageIdleGoldRate:
            return PatrolPays(EItemType::Currency, static_cast<std::int32_t>(ECurrencyType::Gold));
        case AddStageIdleExpRate:
            return PatrolPays(EItemType::Point, static_cast<std::int32_t>(EPointType::AccountExp));
        case AddFastIdleDailyCount:
            return QuickPatrols();
        case AddEventModePointLimit:
            return CoinsOfADay();
        case AdViewSkip:
        case Status_AddResurrection:
        case Status_AddModuleReroll:
            return std::nullopt;
        // A new kind of privilege in the tables fails here until somebody measures it or lists it
        // among those of the client.
        default:
            ADD_FAILURE() << "nobody carries out " << engine::EnumerationText(type);
            return std::nullopt;
        }
    }
    // Replaces the whole list, so an empty one ends whatever the veteran had.
    void Subscribe(std::vector<Shared::CSubscriptionInfo> subscriptions)
    {
        Change([&](Turn& turn) { turn.player.subscriptions.SubscriptionList = std::move(subscriptions); });
    }
};

TEST_F(PromisesOfPrivileges, EachAddsWhatItSays)
{
    for (const SubscriptionTable* subscription : rows.FindAll<SubscriptionTable>()) {
        for (const std::int32_t benefitID : subscription->buffList) {
            const BuffBenefitTable& benefit = *rows.Find<BuffBenefitTable>(benefitID);
            SCOPED_TRACE(engine::EnumerationText(benefit.type));
            // The plain value is measured first and without any subscription; the other one is
            // compared with it.
            Subscribe({});
            const std::optional<std::int64_t> plain = Measure(benefit.type);
            if (!plain)
                continue;
            // Marked as rewarded just now and valid for one more day, so it is in force during the
            // measurement.
            Subscribe({{.SubscriptionID = subscription->ID,
                        .RewardedTime = engine::Clock::UtcNow(),
                        .ExpireTime = engine::Clock::UtcNow().AddDays(1)}});
            // Rates are in thousandths of the plain value: 2,000 gold and a value of 100 make
            // 2,200. The other privileges add their value as it is, so 3 patrols and a value of 2
            // make 5.
            const bool isRate = benefit.type == EEntryBuffType::AddStageIdleGoldRate ||
                                benefit.type == EEntryBuffType::AddStageIdleExpRate;
            // A rate on top of 0 would stay 0, and the comparison below would hold without any
            // effect.
            EXPECT_GT(*plain, 0);
            EXPECT_EQ(Measure(benefit.type), *plain + (isRate ? *plain * benefit.value / 1'000 : benefit.value));
        }
    }
}

TEST_F(Promises, EachRewardCanBeGivenAndEachKeyReturns)
{
    // Each row is given by itself, so that one which yields nothing is named. The keys are emptied
    // afterwards, since the rewards may have brought some.
    Change([](Turn& turn) {
        for (const RewardGroupTable* row : turn.rows.FindAll<RewardGroupTable>())
            EXPECT_THAT(turn.Give({LocalServer::ItemOf(*row)}), testing::Not(testing::IsEmpty()))
                << "reward group " << row->ID;
        for (Shared::CItemKeyInfo& keys : turn.player.keys.ItemKeyInfoList)
            keys.Quantity = 0;
    });
    clock.SetUtcNow(Tuesday.AddDays(1));
    // A client that joins on the next day and sends one heartbeat is enough for the keys to
    // return. It is gone before the keys are checked.
    ServerClient(server, account).Ask<CHeartBeatResponse>(CHeartBeatRequest());
    for (const ItemKeyTable* key : rows.FindAll<ItemKeyTable>())
        Change([key](Turn& turn) {
            EXPECT_EQ(
                LocalServer::EntryOf(turn.player.keys.ItemKeyInfoList, &Shared::CItemKeyInfo::ItemTableID, key->ID)
                    .Quantity,
                key->resetKeyCount);
        });
}

// A thing that is given must be wanted for ever, not only until a hero is won or a core is grown.
TEST_F(Promises, AllThatIsGivenCanAlwaysBeSpent)
{
    // Collects the prices that a player can pay again and again, then the things they are made of,
    // and last looks for rewards that are in none of them.
    std::set<std::int32_t> prices;
    for (const ShopTable* shop : rows.FindAll<ShopTable>()) {
        const bool isOfEvent = shop->shopType == EShopType::EventCurrency; // which begins anew
        std::vector<std::int32_t> products = shop->groupShopProductID;
        for (const ShopRandomProductTable* row : rows.FindGroup<ShopRandomProductTable>(shop->subValue))
            products.push_back(row->shopProductID);
        for (const std::int32_t id : products) {
            const auto* product = rows.Find<ShopProductTable>(id);
            // A price counts if its offer is unlimited or its limit is renewed by day, week or
            // month. A limit per account runs out for good, so it counts only in an event's shop.
            if (product->costType == EShopCostType::ConsumeID &&
                (isOfEvent || product->buyLimitCount == 0 || shop->buyLimitType != EBuyLimitType::AccountLimit))
                prices.insert(product->costValue);
        }
    }
    // Boxes, stages, equipment, lanterns and billiards have no such end, so their prices all
    // count. Those of heroes and cores are left out on purpose.
    for (const ShopRandomBoxTable* box : rows.FindAll<ShopRandomBoxTable>())
        prices.insert(box->priorityConsumeID_Open1);
    for (const DungeonTable* stage : rows.FindAll<DungeonTable>())
        prices.insert(stage->consumeID);
    for (const ItemEquipLevelTable* level : rows.FindAll<ItemEquipLevelTable>())
        prices.insert(level->consumeID);
    for (const EventLuckyDrawTable* draw : rows.FindAll<EventLuckyDrawTable>())
        prices.insert(draw->consumeID);
    for (const EventBilliardsTable* table : rows.FindAll<EventBilliardsTable>())
        prices.insert(table->consumeID);

    std::set<Thing> wanted;
    for (const std::int32_t price : prices) {
        for (const ConsumeTable* part : rows.FindGroup<ConsumeTable>(price))
            wanted.emplace(part->itemType, part->value_1);
    }
    std::set<std::string> useless;
    for (const RewardGroupTable* row : rows.FindAll<RewardGroupTable>()) {
        using enum EItemType;
        // Only these four types are meant to be spent; other rewards, such as equipment or points,
        // need no price that takes them.
        const bool isSpent = std::ranges::count(std::array{Currency, Material, Ticket, Key}, row->itemType) > 0;
        // Names are gathered in a set and checked once at the end, so that a failure lists all of
        // them and each just once.
        if (isSpent && !wanted.contains({row->itemType, row->value_1}))
            useless.insert(engine::Format("{0} {1}", row->itemType, row->value_1));
    }
    EXPECT_THAT(useless, testing::IsEmpty());
}

// The slots of gems and gold show a name and a picture alone.
TEST_F(Promises, TheNamesOfGemsAndGoldTellHowMuch)
{
    const auto texts = TextsByKey();
    for (const ShopTable* shop : rows.FindAll<ShopTable>()) {
        for (const std::int32_t id : shop->groupShopProductID) {
            const auto* product = rows.Find<ShopProductTable>(id);
            const auto* reward = rows.Find<RewardTable>(product->rewardID);
            // A product without a row of its own in the rewards has no amount to compare.
            if (shop->shopType != EShopType::ShopCurrency || reward == nullptr)
                continue;
            const std::int32_t amount = rows.Find<RewardGroupTable>(reward->rewardGroupID)->count;
            for (std::string name : texts.at(product->name)) {
                // Leaves the digits alone, so that "1,200 Gold" becomes 1200 whatever sign a
                // language puts between the thousands. A second number in the name would run into
                // the first and fail.
                std::erase_if(name, [](char letter) { return letter < '0' || letter > '9'; });
                EXPECT_EQ(name, std::to_string(amount)) << product->name;
            }
        }
    }
}

TEST_F(Promises, EachConditionOfTheTablesCanComeTrue)
{
    // Takes a row of any of the tables, which serves only to name the culprit. The condition is
    // tried on the veteran whom the constructor has opened everything for, so one that fails here
    // could hardly be met by play.
    const auto expectMet = [this](const auto* row, EConditionType condition, std::int32_t value) {
        Change([&](Turn& turn) {
            EXPECT_TRUE(turn.IsMet(condition, value))
                << engine::RecordOf<std::remove_cvref_t<decltype(*row)>>().Name() << " " << row->ID << " waits for "
                << engine::EnumerationText(condition) << " " << value;
        });
    };
    for (const ContentsUnlockTable* row : rows.FindAll<ContentsUnlockTable>())
        expectMet(row, row->conditionType, row->value);
    for (const ShopTable* row : rows.FindAll<ShopTable>())
        expectMet(row, row->conditionType, row->conditionValue);
    for (const EventTable* row : rows.FindAll<EventTable>())
        expectMet(row, row->conditionType, row->conditionValue);
    for (const EventDungeonModeTable* row : rows.FindAll<EventDungeonModeTable>())
        expectMet(row, row->conditionType, row->conditionValue);
    for (const BattlePassTable* row : rows.FindAll<BattlePassTable>())
        expectMet(row, row->conditionType, row->conditionValue);

    // What quests count, the server has to count somewhere.
    std::string code;
    // Reads the server's source itself, as no table tells which conditions it counts. Folders
    // below this one are not searched.
    for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / "../tools/server"))
        code += engine::ReadTextFile(entry.path());
    std::set<std::string> counted;
    // Reaches from the opening bracket to the last closing one before the next semicolon, also
    // across lines. A call that chooses between two conditions therefore yields both names.
    const std::regex count(R"(Count\(([^;]*)\))");
    const std::regex name(R"(EConditionType::(\w+))");
    for (std::sregex_iterator call(code.begin(), code.end(), count); call != std::sregex_iterator(); ++call) {
        // Needs a variable of its own, because the iterator below keeps pointing into the string.
        const std::string arguments = (*call)[1];
        for (std::sregex_iterator kind(arguments.begin(), arguments.end(), name); kind != std::sregex_iterator();
             ++kind)
            counted.insert((*kind)[1]);
    }
    // The names from the code are compared with the enumeration's texts, so the two have to be
    // spelled alike. A quest whose condition is counted nowhere could never be completed.
    for (const QuestTable* quest : rows.FindAll<QuestTable>())
        EXPECT_TRUE(counted.contains(std::string(engine::EnumerationText(quest->conditionType))))
            << "quest " << quest->ID << " counts " << engine::EnumerationText(quest->conditionType);
}

}
