/*
 * Feeds single server packets through the network manager and checks which order records reach a
 * registered listener, and with what content. The fixture is that listener: it passes each record
 * to a callback that the helpers replace for each packet. The tests cover how error codes are
 * translated, how a packet's flags and table rows choose the kind of record, and when an
 * incomplete success is refused. The last two follow notices, which are held back until another
 * answer releases them.
 */
#include "net/client/CMessage.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/ServerNetOrderManager.h"
#include "net/orders/ShopResults.h"
#include "net/orders/StageResults.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/CheatPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"
#include "support/ManualClock.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using namespace Tarnwick::Network;
using Shared::EErrorCode;
using Shared::EStagePlayResultState;
using testing::ElementsAre;
using testing::IsEmpty;

namespace Answers = Packet::GS2CPacketData;

namespace {

// Hands single packets to the order layer, as the message client does.
struct PacketHandling : testing::Test, IOrderResponseListener
{
    // The clock and the resources come before the orders, so they are built first and destroyed
    // last.
    ManualClock clock;
    GameResources resources;
    ServerNetOrderManager orders{NetOrderSource()};
    // Set this before a packet that delivers a record, because calling an empty std::function
    // throws. The helpers leave behind a lambda that refers to their own locals, so it has to be
    // replaced before the next record arrives.
    std::function<void(const IOrderData&)> onRecord;

    PacketHandling()
    {
        // Stages 11 and 12 are the played and the next stage of the tests below. Stage 99 is left
        // out on purpose, for the answer about a stage that does not exist.
        resources.WriteTable("DungeonTable", "ID,type,groupLevel,stepLevel\n11,HardStage,3,4\n12,HardStage,3,5\n");
        resources.WriteTable("CoreTable", "ID\n");
        resources.WriteTable("PointTable/Points",
                             "ID,type\n1,GuildPoint\n2,HotPackage\n3,EventGamePoint\n4,PassPoint\n");
        resources.WriteTable("ShopTable/Shops", "ID,shopType\n1,GuildShop\n2,PeriodHotDeal\n3,ShopCurrency\n");
        resources.Assemble();
        orders.RegisterListener(this);
    }

    void EndOrder(const IOrderData& record) override { onRecord(record); }

    // The packet is packed into a message and its packet data first, so it takes the same form as
    // one from the server before it is handled.
    static void Receive(const auto& packet)
    {
        CNetworkManager::Instance().HandlePacket(
            Ostrafell::Wirestead::NetworkCommon::CMessage::Of(packet).ToPacketData());
    }
    // Collects the kinds in order of delivery; an empty list means that the packet delivered
    // nothing before Receive returned.
    std::vector<EOrderID> KindsOf(const auto& packet)
    {
        std::vector<EOrderID> kinds;
        onRecord = [&](const IOrderData& record) { kinds.push_back(record.ID()); };
        Receive(packet);
        return kinds;
    }
    // Expects records of one class. Another class makes the reference cast throw, no record makes
    // value() throw, and of several records the last one is returned.
    template <class Result>
    Result ResultOf(const auto& packet)
    {
        std::optional<Result> result;
        onRecord = [&](const IOrderData& record) { result = dynamic_cast<const Result&>(record); };
        Receive(packet);
        return result.value();
    }
};

TEST_F(PacketHandling, ARefusedPurchaseNamesItsProductOnlyWhenTheReceiptFailed)
{
    // Each answer carries product 70. It is kept on success and for the two receipt errors, while
    // the other refusals reset it to 0. DATABASE_ERROR has no response of its own here and becomes
    // UNDEFINED.
    const struct
    {
        EErrorCode code;
        EOrderResponse response;
        std::int32_t product;
    } cases[] = {
        {EErrorCode::SUCCESS, EOrderResponse::Success, 70},
        {EErrorCode::SHOP_ALREADY_GET_PURCHASE_INFO, EOrderResponse::SHOP_RECEIPT_DUPLICATED, 70},
        {EErrorCode::RECEIPT_WEB_API_ERROR, EOrderResponse::RECEIPT_WEB_API_ERROR, 70},
        {EErrorCode::SHOP_NOT_FOR_SALES, EOrderResponse::SHOP_FAIL_NOT_EXIST, 0},
        {EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT, EOrderResponse::SHOPBOX_FAIL_EXPIARED_DAILY_SHOP_PRODUCT, 0},
        {EErrorCode::DATABASE_ERROR, EOrderResponse::UNDEFINED, 0},
    };
    for (const auto& [code, response, product] : cases) {
        // Names the error code in a failure message, since the loop's checks share the same lines.
        SCOPED_TRACE(engine::EnumerationText(code));
        const auto result = ResultOf<OrderListen::CShopProductResponse>(
            Answers::CPurchaseProductResponse{.ErrorCode = code, .ShopProductID = 70});
        EXPECT_EQ(result.ResponseCode, response);
        EXPECT_EQ(result.ShopProductID, product);
    }
}

TEST_F(PacketHandling, AnEventsCurrencyThatIsTooDearIsNoSystemError)
{
    const auto result = ResultOf<OrderListen::CPurchaseResetCurrencyResponse>(
        Answers::CPurchaseEventCurrencyResponse{.ErrorCode = EErrorCode::COMMON_NOT_ENOUGH_COST});
    EXPECT_EQ(result.ResponseCode, EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST);
}

TEST_F(PacketHandling, TheAnswerChoosesItsResult)
{
    using enum EOrderID;
    constexpr EErrorCode Refused = EErrorCode::DATABASE_ERROR;
    constexpr EErrorCode OtherDevice = EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED;
    // Each row pairs the kinds delivered with the kinds expected. The packets are handled while
    // the array is built, from top to bottom. A refused automatic wear keeps its automatic kind,
    // but a refused merge of everything falls back to the plain merge. For point steps the type in
    // PointTable decides, and PassPoint delivers nothing. A login on another device replaces the
    // result of a finished stage, yet not that of creating a guild.
    const std::pair<std::vector<EOrderID>, std::vector<EOrderID>> cases[] = {
        {KindsOf(Answers::CAttachEquipItemResponse{.ErrorCode = Refused}), {EquipWearResponse}},
        {KindsOf(Answers::CAttachEquipItemResponse{.ErrorCode = Refused, .IsAuto = true}), {EquipWearAutoResponse}},
        {KindsOf(Answers::CMergeEquipItemResponse{.IsAll = true}), {EquipGradeUpByMergeAutoResponse}},
        {KindsOf(Answers::CMergeEquipItemResponse{.ErrorCode = Refused, .IsAll = true}), {EquipGradeUpByMergeResponse}},
        {KindsOf(Answers::CChargeBattlePassPointResponse{.IsAdView = true}), {BattlePassAdViewResponse}},
        {KindsOf(Answers::CRewardPointStepResponse{.PointID = 1}), {QuestRewardResponse}},
        {KindsOf(Answers::CRewardPointStepResponse{.PointID = 2}), {ShopPackageProgressResponse}},
        {KindsOf(Answers::CRewardPointStepResponse{.PointID = 3}), {EventGameProgressRewardResponse}},
        {KindsOf(Answers::CRewardPointStepResponse{.PointID = 4}), {}},
        {KindsOf(Answers::CFinishStageResponse{.StagePlayResultState = EStagePlayResultState::Surrender}),
         {GiveUpStageNoticeResponse}},
        {KindsOf(Answers::CFinishStageResponse{.StageID = 11}), {}},
        {KindsOf(Answers::CFinishStageResponse{.ErrorCode = OtherDevice}), {Another_Device_Connected}},
        {KindsOf(Answers::CCreateGuildResponse{.ErrorCode = OtherDevice}), {GuildCreateResponse}},
        {KindsOf(Answers::CNotifyShopProductListInfo{{{1}, {2}, {3}}}),
         {OftenShopCurrency, OftenShopHotDeal, OftenShopGuild}},
        {KindsOf(Answers::CNotifyRouletteInfo()), {}},
        {KindsOf(Answers::CNotifyEternalStateInfo()), {}},
    };
    for (const auto& row : cases)
        EXPECT_EQ(row.first, row.second) << "case " << &row - cases;
}

TEST_F(PacketHandling, OnlyAVictoryHasAGradeAndOpensAStage)
{
    // The answer is filled with everything that a victory could bring, so whatever is missing from
    // a result was left out by the conversion and not by the packet.
    Answers::CFinishStageResponse answer{.StageID = 11,
                                         .ClearGrade = 2,
                                         .ClearWave = 7,
                                         .IsFirstClear = true,
                                         .IsBestTime = true,
                                         .PlayStageInfo = Shared::CStageInfo{.StageID = 11},
                                         .NextStageInfo = Shared::CStageInfo{.StageID = 12}};
    // Changes just the state and sends the same answer again. Group 3 and step 4 come from the row
    // of stage 11 and must hold for both endings.
    const auto ending = [&](EStagePlayResultState state) {
        answer.StagePlayResultState = state;
        const auto result = ResultOf<OrderListen::CCompleteStageResponse>(answer);
        const DungeonEndResult& end = result.EndResultInfo;
        EXPECT_EQ(std::pair(end.GroupLv, end.StepLv), std::pair(3, 4));
        EXPECT_EQ(result.PlayUpdateDungeonType, DungeonTable::DungeonType::HardStage);
        return std::tuple(result.ResponseCode, end.WaveStep, end.ClearGrade, end.isFirstComepleted, end.isBest,
                          result.OpenDungeon.has_value());
    };
    // A victory reports wave 0 although the packet says 7, and takes over grade, first clear, best
    // time and the next stage. A defeat does the opposite: it reports wave 7 and drops the rest.
    EXPECT_EQ(ending(EStagePlayResultState::Victory),
              std::tuple(EOrderResponse::DUNGEON_COMPLETE_VICTORY, 0, 2, true, true, true));
    EXPECT_EQ(ending(EStagePlayResultState::Defeat),
              std::tuple(EOrderResponse::DUNGEON_COMPLETE_DEFEAT, 7, 0, false, false, false));
}

TEST_F(PacketHandling, ASuccessWithoutItsPartsFails)
{
    // An exception alone is not enough: nothing may reach the listener before it is thrown.
    onRecord = [](const IOrderData&) { ADD_FAILURE() << "half a result was delivered"; };
    // Stage 11 has a row, so it is the missing stage data that makes this fail; stage 99 below
    // gets a proper refusal instead.
    EXPECT_THROW(Receive(Answers::CStartStageResponse{.StageID = 11}), engine::Error);
    EXPECT_THROW(Receive(Answers::CAttachEquipItemResponse()), engine::Error);
    EXPECT_THROW(Receive(Answers::CMergeEquipItemResponse()), engine::Error);
    EXPECT_THROW(Receive(Answers::CReceiveStageAutoIdleResponse()), engine::Error);

    // These have a meaning of their own.
    EXPECT_EQ(ResultOf<OrderListen::CEnterStageResponse>(Answers::CStartStageResponse{.StageID = 99}).ResponseCode,
              EOrderResponse::DUNGEON_NOT_EXIST);
    // A stamina answer without its state is accepted and gives default values.
    EXPECT_EQ(ResultOf<OrderListen::CChargeStaminaResponse>(Answers::CChargeStaminaResponse()).updateState.LastAdTime,
              engine::DateTime());
}

TEST_F(PacketHandling, OnlyTheSimpleResultOfACheatReleasesNotices)
{
    using enum EOrderID;
    // Both notices are taken in without a record and wait for a later answer.
    EXPECT_THAT(KindsOf(Answers::CNotifyContentsUnlockListInfo{{1}}), IsEmpty());
    EXPECT_THAT(KindsOf(Answers::CAccountLevelupAlert()), IsEmpty());
    // With cores in it the answer yields the core result alone: the idle part is not reported and
    // the notices go on waiting.
    Answers::CCheatResponse answer{.CoreInfoList = {{}}, .StageIdleInfos = {{Shared::CStageIdelInfo()}}};
    EXPECT_THAT(KindsOf(answer), ElementsAre(CheatCoreResponse));
    answer.CoreInfoList.clear();
    // Without cores the idle result comes first, then the simple one, which releases the notices.
    // The level comes before the unlocked contents, although it arrived after them.
    EXPECT_THAT(KindsOf(answer), ElementsAre(CheatExpandStageIdleTimeResponse, SimpleCheatResponse, DeltaAccountLv,
                                             NoticeUnlockContents));
}

TEST_F(PacketHandling, ANoticeThatFailsDoesNotComeBack)
{
    // No callback is set yet, so a record delivered at this point would throw and fail the test.
    Receive(Answers::CAccountLevelupAlert());
    onRecord = [](const IOrderData& record) {
        if (record.ID() == EOrderID::DeltaAccountLv)
            throw engine::Error("no screen for it");
    };
    // The answer releases the waiting level notice, and the listener's exception passes through to
    // whoever handed in the packet.
    EXPECT_THROW(Receive(Answers::CResurrectResponse()), engine::Error);
    // The second answer brings its own record only, so the notice left the queue even though its
    // delivery failed.
    EXPECT_THAT(KindsOf(Answers::CResurrectResponse()), ElementsAre(EOrderID::ResurrectionResponse));
}

}
