/*
 * Checks how orders become request packets and how results answer them. The fixture writes small
 * tables and assembles the resources, because stage and point IDs in the packets come from table
 * rows. Sent builds the packet for an order and Expected encodes a hand-written one; both give a
 * class name with its bytes, so a test compares exactly what would go out. Two tests sweep the
 * full lists of orders, results and registered packets to find gaps, and the rest pin down single
 * translations and what reaches the log.
 */
#include "AllOrders.h"
#include "engine/formats/ProtocolBuffers.h"
#include "net/orders/AccountResults.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/CharacterResults.h"
#include "net/orders/CheatResults.h"
#include "net/orders/EventResults.h"
#include "net/orders/GuildResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/LoginResults.h"
#include "net/orders/MailResults.h"
#include "net/orders/OrderRequests.h"
#include "net/orders/QuestResults.h"
#include "net/orders/ShopResults.h"
#include "net/orders/StageResults.h"
#include "net/packets/CPacketMethodManager.h"
#include "net/packets/CheatPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <functional>
#include <set>
#include <string>

using namespace Tarnwick;
using namespace Tarnwick::Network;

namespace Requests = Packet::C2GSPacketData;

namespace {

using testing::ElementsAre;
using Names = std::set<std::string>;

// The list is kept by hand. A result class left out makes its kind show up as missing in the sweep
// below, unless another record has the same ID, and an order that only it ends then looks
// unanswered.
Records AllResults()
{
    using namespace OrderListen;
    return MakeRecords<
        CUserOftenPushConfig, CUserOftenAccountExp, CNoticeUnlockContents, CUserDeltaAccountLevel, CLinkAuthResponse,
        CUnLinkAuthResponse, CLogOutAuthResponse, CLinkAuthSuccessNotiResponse, CChangePushConfigResponse,
        CAppRateResponse, CAnotherDeviceConnectedResponse, CContentsJoinResponse, CNoticeAfterResetTimeResponse,
        CNotifyUserProfileInfoResponse, CNotifyUserProfileRecordInfoResponse, CNotifyUserItemProfileListInfoResponse,
        CNotifyUserItemProfileAttachedResponse, CChangeUserNicknameResponse, CAttachUserItemProfileResponse,
        CUserOftenBossChallengeParticipation, CUserOftenBossChallengeRoundRecord, CSweepBossChallengeResponse,
        CSearchBossChallengeRankingResponse, CGetBossChallengeRankerInfoResponse, CJoinBossChallengeResponse,
        CUserOftenCharacterInfo, CCoreLevelUpResponse, CCoreRecycleResponse, CCharacterSelectResponse,
        CCharacterLevelUpResponse, CCharacterBuyCheckIAPResponse, CCharacterBuyResponse, CSimpleCheatResponse,
        CCheatEliminateEquipResponse, CCheatFullOpenStageResponse, CCheatExpandStageIdleTimeResponse,
        CCheatCoreResponse, CUserOftenEventInfo, CUserOftenEventDungeonMode, CUserOftenEventDungeonAds,
        CUserOftenEventRelayQuest, CUserOftenEventLuckyDraw, CEventGameProgressRewardResponse, CPlayLuckyDrawResponse,
        CNotiRefreshEndEventResponse, CNotifyRouletteInfo, CSpinRouletteResponse, CPlayBilliardsRewardResponse,
        CGuildBundleResponse, CGuildSendedJoinResponse, CGuildReceivedJoinResponse, CGuildRecommendResponse,
        CGuildSearchResponse, CGuildCreateResponse, CGuildChangeNameResponse, CGuildChangeInfoResponse,
        CGuildJoinMemberResponse, CGuildDeleteMemberResponse, CGuildCancelMemberResponse, CGuildAcceptMemberResponse,
        CGuildHistoryResponse, CGuildChangeClassResponse, CGuildCancelSendJoinAllResponse, CGuildAutoJoinResponse,
        CGuildInfoByGuildUIDResponse, CGuildPointResponse, CGuildInfoResponse, CGuildDeleteReceiveJoinAllResponse,
        CGuildAcceptMemberAllResponse, CGuildUserProfileResponse, CUserOftenCurrency, CUserOftenResetCurrency,
        CUserOftenEquips, CUserOftenStackItems, CUserOftenKey, CEquipLevelUpResponse, CEquipLockResponse,
        CEquipRecycleResponse, CEquipGradeUpByMergeResponse, CEquipGradeUpByMergeAutoResponse,
        CEquipGradeUpByUpgradeResponse, CEquipAutoInstallResponse, CEquipInstallResponse, CUseItemPackageResponse,
        CNotifyItemETCListInfo, CUserLoginResponse, CGetUserInfoResponse, CUserOftenMail, CMailReadResponse,
        CMailRewardResponse, CMailDeleteResponse, CMailRefreshResponse, CUserOftenAttendance, CUserOftenQuest,
        CUserOftenEntireQuest, CUserOftenPointStep, CUserOftenBattlePassInfo, CGetAttendanceRewardResponse,
        CQuestRewardResponse, CBattlePassAdViewResponse, CBattlePassJumpStepResponse, CBattlePassRewardResponse,
        CUserOftenPickRandomBox, CUserSOftenShopCurrency, CUserOftenShopStage, CUserOftenShopEventDungeon,
        CUserOftenShopBossChallenge, CUserOftenShopGuild, CUserOftenShopHotDeal, CUserOftenShopEventRelay,
        CUserOftenEventCurrencyShop, CUserOftenPackageShopState, CUserOftenShopDailyMarket,
        CUserOftenFirstIAPRewardInfo, CUserOftenSubscription, COnAlertShopHotDeal, COnAlertSubscriptionRewards,
        CFirstIAPRewardResponse, CShopBoxResponse, CPickRandomBoxResponse, CShopDailyMarketRefreshResponse,
        CShopProductIAPSafeCheckResponse, CShopProductResponse, CShopPackageProgressRewardResponse,
        CPurchaseResetCurrencyResponse, CUserOftenStamina, CUserOftenStageInfo, CEnterStageResponse,
        CResurrectionResponse, CCompleteStageResponse, CGiveUpStageNoticeResponse, CStageStarRewardResponse,
        CUserStageIdleResponse, CRefreshStageIdle, CChargeStaminaResponse, CCheckStageContinuableResponse,
        CContinueStageResponse>();
}

struct OrderRequests : testing::Test
{
    using Wire = std::pair<std::string, std::vector<std::uint8_t>>;

    // Declared before the resources, so it is constructed first and destroyed after them.
    ManualClock clock;
    GameResources resources;

    OrderRequests()
    {
        // Row 11 is what a stage order with default fields finds. Rows 12 and 13 share group 1 and
        // step 2, so only the type can tell them apart.
        resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n"
                                             "11,MainStage,0,0\n12,HardStage,1,2\n13,GoldRush,1,2\n");
        // There is deliberately no row for guild points; a test below relies on that. Both tables
        // have to be written before Assemble is called.
        resources.WriteTable("PointTable/Points", "ID,type\n1,DailyQuest\n2,HotPackage\n3,WeeklyQuest\n");
        resources.Assemble();
    }

    // The name is part of the result because different packet classes can encode to the same
    // bytes, for instance when their fields are all at defaults.
    static Wire Expected(const auto& packet)
    {
        return {std::string(engine::RecordOf<std::remove_cvref_t<decltype(packet)>>().Name()),
                engine::WriteMessage(packet)};
    }
    // The packet's class and its bytes; none for an order that is not sent.
    static Wire Sent(const IOrderData& order)
    {
        // A refused order gives an empty name and no bytes, which is why the tests compare with
        // Wire() to say that nothing is sent.
        RequestPacket request;
        if (!TryBuildRequest(order, request))
            return {};
        return {std::string(request.type->Name()), engine::WriteMessage(*request.type, request.packet.get())};
    }
    // Sends a default order with one member changed. Value is deduced from both arguments, so
    // their types must agree exactly; hence the spelled-out std::int64_t and EquipmentUid at some
    // calls.
    template <class Order, class Value>
    static Wire Sent(Value Order::* member, Value value)
    {
        Order order;
        order.*member = value;
        return Sent(order);
    }
};

// Of the kinds that the game knows, those for which `isFound` is false.
Names Missing(const std::function<bool(EOrderID)>& isFound)
{
    // The set sorts the names and drops repeats, so the expected lists must be in alphabetical
    // order, not in the order of the enumeration.
    Names missing;
    for (const engine::Enumerator& kind : engine::EnumerationOf<EOrderID>().Enumerators()) {
        if (!isFound(static_cast<EOrderID>(kind.value)))
            missing.emplace(kind.name);
    }
    return missing;
}

TEST_F(OrderRequests, EveryKindHasItsRecordAndEveryOrderAResult)
{
    const Records orders = AllOrders();
    const Records results = AllResults();
    // Looks a kind up by the ID the records report, not by their class, so several records with
    // one ID count as one kind.
    const auto isIn = [](const Records& records, EOrderID kind) {
        return std::ranges::any_of(records, [kind](const auto& record) { return record->ID() == kind; });
    };
    // A kind passes if either an order or a result carries it; those listed here belong to
    // neither.
    EXPECT_THAT(Missing([&](EOrderID kind) { return isIn(orders, kind) || isIn(results, kind); }),
                ElementsAre("CheatBattlePassPointUpResponse", "CheatSubscriptionElapseResponse", "None",
                            "OnlyRewardStageIdleRapidResponse", "OnlyRewardStageIdleResponse", "UpdateCostResponse",
                            "UpdateMatResponse"))
        << "nothing has these kinds";
    // The Another_Device_Connected result ends every order, so counting it would make this check
    // pass for all of them.
    const auto isEnded = [&results](EOrderID order) {
        return std::ranges::any_of(results, [order](const auto& result) {
            return result->ID() != EOrderID::Another_Device_Connected && result->CheckMatchedOrder(order);
        });
    };
    // Kinds that are not orders count as found, which leaves only orders that no specific result
    // ends. Such an order needs an entry here, and gaining a result means removing it.
    EXPECT_THAT(Missing([&](EOrderID kind) { return !isIn(orders, kind) || isEnded(kind); }),
                ElementsAre("ItemRandomPackageRequest", "ReleaseUserStageTryRecord"))
        << "only these have no result";
    for (const auto& result : results)
        EXPECT_EQ(Sent(*result), Wire()); // also those that share an order's ID
}

TEST_F(OrderRequests, EveryRequestIsSentByAnOrder)
{
    using Ostrafell::Wirestead::NetworkCommon::CPacketMeta;
    using Ostrafell::Wirestead::NetworkCommon::CPacketMethodManager;
    using Ostrafell::Wirestead::NetworkCommon::EPacketID;
    Records orders = AllOrders();
    // Adds a further copy of an order with one member set, next to the default copy that AllOrders
    // already gave.
    const auto add = [&]<class Order, class Value>(Value Order::* member, Value value) {
        auto order = std::make_shared<Order>();
        (*order).*member = value;
        orders.push_back(std::move(order));
    };
    // The packet class can depend on the chosen action, so one default order per class would not
    // reach every request. The last two orders build nothing by default and therefore appear among
    // both the silent and the sent ones.
    add(&OrderSend::CUserStageIdleRequest::StageIdleAction, EStageIdleAction::GetNormal);
    add(&OrderSend::CUserStageIdleRequest::StageIdleAction, EStageIdleAction::GetRapidConsume);
    add(&OrderSend::CShopBoxRequest::BoxAction, EBoxAction::BuyOnce);
    add(&OrderSend::CPurchaseResetCurrencyRequest::purchaseAction, EPurchaseAction::BuyOnce);

    // Keeps what follows the '+' that separates a nested class from its outer one. Without a '+',
    // find returns npos, adding 1 wraps to 0, and the whole name is kept.
    const auto className = [](std::string_view name) { return std::string(name.substr(name.find('+') + 1)); };
    Names sent;
    Names silent;
    for (const auto& order : orders) {
        // The order is silent if it builds no packet. It is then recorded by its kind, whereas
        // sent holds packet class names, so the two sets are not comparable.
        if (RequestPacket request; TryBuildRequest(*order, request))
            sent.insert(className(request.type->Name()));
        else
            silent.insert(engine::EnumerationText(order->ID()));
    }
    EXPECT_THAT(silent, ElementsAre("EventGameProgressRewardRequest", "LinkAuthRequest", "LogOutAuthRequest",
                                    "PurchaseResetCurrencyRequest", "ShopBoxRequest", "UnlinkAuthRequest"))
        << "these have no default action or point, or are not for the server";
    Names unsent;
    // Walks the IDs 1000 to 1999 and skips those without a registered packet. A request registered
    // outside this range would go unnoticed here.
    for (int id = 1000; id < 2000; ++id) {
        const CPacketMeta* meta = nullptr;
        if (CPacketMethodManager::TryFindPacketMeta(EPacketID{id}, meta) && !sent.contains(className(meta->Name())))
            unsent.insert(className(meta->Name()));
    }
    // When an order starts to send one of these, its name must leave this list, or the exact match
    // fails.
    EXPECT_THAT(unsent, ElementsAre("CAnotherUserProfileInfoRequest", "CChangeShopProductSelectPackageRequest",
                                    "CCompleteTutorialRequest", "CGetTutorialInfoRequest", "CGetUserSimpleInfoRequest",
                                    "CHeartBeatRequest", "CUserLogRequest"))
        << "no order sends these";
    // Exactly one fault with this text, Korean for "point table", is expected by now.
    EXPECT_THAT(TakeFaults("포인트 테이블"), testing::SizeIs(1));
}

TEST_F(OrderRequests, StagesGoOutByTheirRow)
{
    using Shared::EStagePlayResultState;
    // The default fields select the MainStage row with group 0 and step 0, hence stage 11. The
    // character is set but has no place in the expected packet.
    OrderSend::CEnterStageRequest enter;
    enter.characterId = 5; // the server knows it
    enter.isAds = true;
    EXPECT_EQ(Sent(enter), Expected(Requests::CStartStageRequest{.StageID = 11, .IsAd = true}));
    // No row has step 9, so the order is refused instead of going out with a made-up stage ID.
    enter.stepLv = 9;
    EXPECT_EQ(Sent(enter), Wire());

    OrderSend::CCompleteStageRequest complete;
    // A tick is 100 ns, so 12,345,678,901 ticks are 1234.57 seconds and go out as 1234.
    complete.playTimeTick = 12'345'678'901;
    // The wave goes out as a single byte: 300 - 256 = 44.
    complete.waveStep = 300;
    complete.countRemainHPPercent = 100;
    complete.userOwnedModuleList = {{.ModuleID = 1, .Level = 2}};
    complete.userOwendCoreModuleList = {{.ModuleID = 3, .Level = 4}};
    // Larger than 32 bits can hold, so the damage must stay 64-bit all the way into the packet.
    complete.totalDamage = 5'000'000'000;
    // The result state was not set on the order, and goes out as Defeat. The distinct numbers show
    // that core modules and ordinary modules land in their own lists.
    EXPECT_EQ(Sent(complete),
              Expected(Requests::CFinishStageRequest{.StageID = 11,
                                                     .StagePlayResultState = EStagePlayResultState::Defeat,
                                                     .PlayTimeSec = 1234,
                                                     .ClearWave = 44,
                                                     .CorePassiveInfoList = {{3, 4}},
                                                     .ModuleInfoList = {{1, 2}},
                                                     .CountRemainHPPercent = 100,
                                                     .BossChallengeDemaged = 5'000'000'000}));
    // Giving up uses the same packet as completing, with Surrender as the state. One tick short of
    // two seconds gives 1, so the time is cut off and not rounded.
    EXPECT_EQ(Sent(&OrderSend::CGiveUpStageNoticeRequest::playTimeTick, std::int64_t{19'999'999}),
              Expected(Requests::CFinishStageRequest{
                  .StageID = 11, .StagePlayResultState = EStagePlayResultState::Surrender, .PlayTimeSec = 1}));

    OrderSend::CStageStarRewardRequest stars;
    stars.DungeonType = DungeonTable::DungeonType::HardStage;
    stars.groupLv = 1;
    stars.stepLv = 2;
    EXPECT_EQ(Sent(stars), Expected(Requests::CRewardStageStarMissionRequest{.StageID = 12}));
    // Row 13 does match this type, group and step, so the refusal comes from the dungeon type and
    // not from a failed lookup.
    stars.DungeonType = DungeonTable::DungeonType::GoldRush;
    EXPECT_EQ(Sent(stars), Wire());
    // With isAll the type no longer matters: the same GoldRush order is now sent, and without a
    // stage ID.
    stars.isAll = true;
    EXPECT_EQ(Sent(stars), Expected(Requests::CRewardStageStarMissionRequest{.IsAll = true}));

    // An ad that is still to be watched is no order yet.
    EXPECT_EQ(Sent(&OrderSend::CUserStageIdleRequest::StageIdleAction, EStageIdleAction::GetRapidAdRequest), Wire());
    // Only the success that follows the ad produces a packet, and it is marked as an ad view.
    EXPECT_EQ(Sent(&OrderSend::CChargeStaminaRequest::ChargeAction, EStaminaCharge::BuyAdRequest), Wire());
    EXPECT_EQ(Sent(&OrderSend::CChargeStaminaRequest::ChargeAction, EStaminaCharge::BuyAdSuccess),
              Expected(Requests::CChargeStaminaRequest{.IsAdView = true}));
}

TEST_F(OrderRequests, ChoicesAreTranslated)
{
    using Shared::ECheatType;
    OrderSend::CQuestRewardRequest quest;
    quest.TargetQuestID = 77;
    // An achievement is claimed by the quest's own ID, so 77 passes through unchanged.
    quest.TargetQuest = EQuestType::Achievement;
    EXPECT_EQ(Sent(quest), Expected(Requests::CRewardQuestRequest{77}));
    // Progress rewards ignore TargetQuestID. The ID is looked up in the point table instead, where
    // WeeklyQuest is row 3.
    quest.TargetQuest = EQuestType::WeeklyProgress;
    EXPECT_EQ(Sent(quest), Expected(Requests::CRewardPointStepRequest{3}));
    quest.TargetQuest = EQuestType::GuildProgress; // without a row
    EXPECT_EQ(Sent(quest), Wire());
    quest.TargetQuest = EQuestType{11};
    EXPECT_EQ(Sent(quest), Wire());

    EXPECT_EQ(Sent(&OrderSend::CShopBoxRequest::BoxAction, EBoxAction::Buy10Times),
              Expected(Requests::COpenShopRandomBoxRequest{.OpenButton = Shared::ERandomBoxOpenButton::TenTimes}));
    // The count is narrowed to a byte, so -1 arrives as 255, and it does not count as a review.
    EXPECT_EQ(Sent(&OrderSend::CAppRateRequest::Count, -1),
              Expected(Requests::CSubmitReviewRequest{.DidReview = false, .StarRating = 255}));
    // The list has three places even when one material is chosen; the unused ones are sent as 0.
    // The UID is 2^32 + 5, so a cut to 32 bits would show as 5.
    EXPECT_EQ(Sent(&OrderSend::CEquipGradeUpByMergeRequest::Mat01UID, EquipmentUid{4'294'967'301}),
              Expected(Requests::CMergeEquipItemRequest{.MaterialEquipIDList = {4'294'967'301, 0, 0}}));

    // Both values and the mail flag stay set for all the calls below, so any difference between
    // the packets comes from the cheat code alone.
    OrderSend::CSimpleCheatRequest cheat;
    cheat.Value0 = 5;
    cheat.Value1 = 6;
    cheat.IsMail = true;
    const auto sends = [&](ECheatCode code) {
        cheat.Cheat = code;
        return Sent(cheat);
    };
    EXPECT_EQ(sends(ECheatCode::ChargeMoney), Expected(Requests::CCheatRequest{ECheatType::ChargeMoney, {5, 6}, true}));
    // This code goes out under another name, takes only the first value and drops the mail flag.
    EXPECT_EQ(sends(ECheatCode::HotDealPackageNextDay),
              Expected(Requests::CCheatRequest{ECheatType::ShopProductSubDays, {5}, false}));
    // Neither the values nor the flag are passed on for this code.
    EXPECT_EQ(sends(ECheatCode::OpenStage), Expected(Requests::CCheatRequest{ECheatType::OpenStage}));
    EXPECT_EQ(sends(ECheatCode::ChargePassPoint), Wire());
}

TEST_F(OrderRequests, ThePurchaseTokenStaysOutOfTheLog)
{
    std::string log;
    // Collects the text of all log lines in one string. The subscription is kept in a variable so
    // that it lasts through both purchases, and it is destroyed before the string it writes to.
    const auto listening =
        engine::Log::Written().Subscribe([&](const engine::LogLine& line) { log.append(line.text); });
    OrderSend::CShopProductRequest purchase;
    // Only the log matters here: a purchase without store data must write nothing to it.
    Sent(purchase);
    EXPECT_EQ(log, "");
    purchase.IAPInfo = {.MarketProductID = "gems", .PurchaseID = "order", .PurchaseToken = "secret"};
    // The packet carries the complete store data, token included, while the log may show the
    // purchase ID but not the token.
    EXPECT_EQ(Sent(purchase), Expected(Requests::CPurchaseProductRequest{0, purchase.IAPInfo}));
    EXPECT_THAT(log, testing::AllOf(testing::HasSubstr("order"), testing::Not(testing::HasSubstr("secret"))));
}

}
