/*
 * Supplies one default-made record of each listed order kind, as shared pointers to their common
 * base, for a test that puts them all through the order layer. The list is written by hand: an
 * order kind that is not added to it is simply not sent by such a test. Each call builds new
 * records, so no two calls share an order that the layer might take for a repeated try.
 */
#pragma once

#include "net/orders/AccountOrders.h"
#include "net/orders/BossChallengeOrders.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CheatOrders.h"
#include "net/orders/EventOrders.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/LoginOrders.h"
#include "net/orders/MailOrders.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/StageOrders.h"

#include <memory>
#include <vector>

using Records = std::vector<std::shared_ptr<Tarnwick::Network::IOrderData>>;

// Expands the type list into one std::make_shared call per type, each result converted to a
// pointer to the base. The vector keeps the order of the template arguments. Each type needs a
// default constructor and has to derive from IOrderData.
template <class... Record>
Records MakeRecords()
{
    return {std::make_shared<Record>()...};
}

// A fresh one of every kind.
inline Records AllOrders()
{
    using namespace Tarnwick::Network::OrderSend;
    // The fields stay at their defaults, so a caller that needs a particular shop, stage or user
    // must fill them in itself. The login and user-info orders are in the list too; a caller that
    // has already logged in can skip them by ID.
    return MakeRecords<
        CLinkAuthRequest, CUnlinkAuthRequest, CLogOutAuthRequest, CLinkAuthSuccessNotiRequest, CChangePushConfigRequest,
        CAppRateRequest, CContentsJoinRequest, CNoticeAfterResetTimeRequest, CChangeUserNicknameRequest,
        CAttachUserItemProfileRequest, CSweepBossChallengeRequest, CSearchBossChallengeRankingRequest,
        CGetBossChallengeRankerInfoRequest, CJoinBossChallengeRequest, CCoreLevelUpRequest, CCoreRecycleRequest,
        CCharacterSelectRequest, CCharacterLevelUpRequest, CCharacterBuyCheckIAPRequest, CCharacterBuyRequest,
        CSimpleCheatRequest, CCheatEquipRequest, CCheatCountItemAllRequest, CCheatCoreRequest,
        CCheatBattlePassPointUpRequest, CCheatSubscriptionElapseRequest, CEventGameProgressRewardRequest,
        CPlayLuckyDrawRequest, CNotiRefreshEndEventRequest, CSpinRouletteRequest, CPlayBilliardsRewardRequest,
        CGuildBundleRequest, CGuildSendedJoinRequest, CGuildReceivedJoinRequest, CGuildRecommendRequest,
        CGuildSearchRequest, CGuildCreateRequest, CGuildChangeNameRequest, CGuildChangeInfoRequest,
        CGuildJoinMemberRequest, CGuildDeleteMemberRequest, CGuildCancelMemberRequest, CGuildAcceptMemberRequest,
        CGuildHistoryRequest, CGuildChangeClassRequest, CGuildCancelSendJoinAllRequest, CGuildAutoJoinRequest,
        CGuildInfoByGuildUIDRequest, CGuildPointRequest, CGuildInfoRequest, CGuildDeleteReceiveJoinAllRequest,
        CGuildAcceptMemberAllRequest, CGuildUserProfileRequest, CEquipLevelUpRequest, CEquipLockRequest,
        CEquipRecycleRequest, CEquipGradeUpByMergeRequest, CEquiGradeUpByMergeAutoRequest,
        CEquipGradeUpByUpgradeRequest, CEquipAutoInstallRequest, CEquipInstallRequest, CUseItemRandomPackageRequest,
        CUseItemSelectPackageRequest, CUseItemAllPackageRequest, CUserLoginRequest, CGetUserInfoRequest,
        CMailReadRequest, CMailRewardRequest, CMailDeleteRequest, CMailRefreshRequest, CGetAttendanceRewardRequest,
        CQuestRewardRequest, CBattlePassAdViewRequest, CBattlePassJumpStepRequest, CBattlePassRewardRequest,
        CFirstIAPRewardRequest, CShopBoxRequest, CPickRandomBoxRequest, CShopDailyMarketRefreshRequest,
        CShopProductIAPSafeCheckRequest, CShopProductRequest, CShopPackageProgressRewardRequest,
        CPurchaseResetCurrencyRequest, CEnterStageRequest, CResurrectionRequest, CCompleteStageRequest,
        CGiveUpStageNoticeRequest, CStageStarRewardRequest, CUserStageIdleRequest, CChargeStaminaRequest,
        CCheckStageContinuableRequest, CReleaseUserStageTryRecordRequest, CContinueStageRequest>();
}
