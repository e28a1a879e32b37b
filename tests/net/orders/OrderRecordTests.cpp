/*
 * Checks order records by themselves, without building packets. One test asks each record which
 * kinds of order it ends and compares the whole set, so an extra match fails as surely as a lost
 * one. The other calls the factory functions and reads back the codes and fields they fill in.
 */
#include "net/orders/AccountResults.h"
#include "net/orders/CheatResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"

#include <gtest/gtest.h>

#include <set>

using namespace Tarnwick;
using namespace Tarnwick::Network;

namespace {

// Tries every enumerator of EOrderID against CheckMatchedOrder, so a newly added kind is covered
// without changing the tests.
std::set<EOrderID> EndedBy(const IOrderData& record)
{
    std::set<EOrderID> ended;
    for (const engine::Enumerator& order : engine::EnumerationOf<EOrderID>().Enumerators()) {
        if (record.CheckMatchedOrder(static_cast<EOrderID>(order.value)))
            ended.insert(static_cast<EOrderID>(order.value));
    }
    return ended;
}

TEST(OrderRecords, ResultsEndTheirOrders)
{
    using enum EOrderID;
    using Orders = std::set<EOrderID>;
    EXPECT_EQ(EndedBy(OrderSend::CEnterStageRequest()), Orders());
    EXPECT_EQ(EndedBy(OrderListen::CUserOftenStamina()), Orders());
    EXPECT_EQ(EndedBy(OrderListen::CCompleteStageResponse()), (Orders{CompleteStageRequest, GiveUpStageNoticeRequest}));
    EXPECT_EQ(EndedBy(OrderListen::CUseItemPackageResponse()),
              (Orders{ItemSelectPackageRequest, ItemAllPackageRequest}));
    EXPECT_EQ(EndedBy(OrderListen::CSimpleCheatResponse()),
              (Orders{SimpleCheatRequest, CheatEquipRequest, CheatCountItemRequest, CheatBattlePassPointUpRequest,
                      CheatSubscriptionElapseRequest}));
    // This record ends every kind. Comparing sizes suffices because the set can only hold kinds
    // taken from that same enumeration.
    EXPECT_EQ(EndedBy(OrderListen::CAnotherDeviceConnectedResponse()).size(),
              engine::EnumerationOf<EOrderID>().Enumerators().size());

    // The answer depends on the record's state as well as its class: once SuccessAction is
    // OftenStageIdle, the same object ends nothing.
    OrderListen::CUserStageIdleResponse idle;
    EXPECT_EQ(EndedBy(idle), Orders{StageIdleRequest});
    idle.SuccessAction = EStageIdleAction::OftenStageIdle;
    EXPECT_EQ(EndedBy(idle), Orders());
}

TEST(OrderRecords, FactoriesNameTheirOwnCodes)
{
    // The UID is 2^32 + 5, too large for a 32-bit parameter.
    EXPECT_EQ(OrderListen::CEquipInstallResponse::Success(EEquipFilter::Boots, -1, 4'294'967'301)->ResponseCode,
              EOrderResponse::EQUIP_CHANGE_SUCCESS);
    const auto failed = OrderListen::CCompleteStageResponse::Fail(EOrderResponse::UNDEFINED, 3, 4);
    EXPECT_EQ(failed->EndResultInfo.GroupLv, 3);
    EXPECT_EQ(failed->EndResultInfo.StepLv, 4);
    const auto unlocked = OrderListen::CUserStageIdleResponse::Unlock({});
    EXPECT_EQ(unlocked->ResponseCode, EOrderResponse::STAGEIDLE_UNLOCK);
    EXPECT_EQ(unlocked->SuccessAction, EStageIdleAction::OpenUI);
    const auto guide = OrderSend::CQuestRewardRequest::Guide(7);
    EXPECT_EQ(static_cast<int>(guide->TargetQuest), 5);
    EXPECT_EQ(guide->TargetQuestID, 7);
}

}
