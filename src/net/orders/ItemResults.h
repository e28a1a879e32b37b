/*
 * Holds what comes back for equipment and package orders, along with currency and item updates
 * that answer no request. The first ID given to ResultRecord is the result's own; the IDs after it
 * are the requests it answers, so a changed list changes which waiting request a result can end.
 * Answers carry a ResponseCode to be read before the payload, since a failed one keeps its payload
 * at the defaults. Where Success and Fail are declared, they are the way to build a matching code
 * and payload.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/ItemChangeRecords.h"
#include "resources/items/PureItemData.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/EquipmentUid.h"
#include "user/records/UserItems.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

// Holds four plain amounts with no mark for one that was not set, so an unset amount can't be told
// from a real 0.
struct CUserOftenCurrency : ResultRecord<EOrderID::OftenCurrency>
{
    std::int64_t gold = 0;
    std::int64_t gem = 0;
    std::int64_t guildCoin = 0;
    std::int64_t trophy = 0;
};

struct CUserOftenResetCurrency : ResultRecord<EOrderID::OftenResetCurrency>
{
    engine::OrderedMap<std::int32_t, UserItemCurrencyData> resetCurrency;
};

// Added and deleted pieces travel in separate lists; nothing here sets an order between them or
// keeps a UID out of both.
struct CUserOftenEquips : ResultRecord<EOrderID::OftenEquips>
{
    std::vector<UserItemEquipData> addEquips;
    std::vector<EquipmentUid> deleteEquips;
};

struct CUserOftenStackItems : ResultRecord<EOrderID::OftenStackItems>
{
    engine::OrderedMap<std::int32_t, UserItemStackData> stackItems;
};

struct CUserOftenKey : ResultRecord<EOrderID::OftenKeyItems>
{
    engine::OrderedMap<std::int32_t, UserItemKeyData> keyItems;
};

struct CEquipLevelUpResponse : ResultRecord<EOrderID::EquipLevelUpResponse, EOrderID::EquipLevelUpRequest>
{
    EOrderResponse ResponseCode{};
    // Filled by Success and empty after Fail, so test it before reading.
    std::optional<CEquipUpdateData> UpdateEquip;

    static std::shared_ptr<CEquipLevelUpResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CEquipLevelUpResponse> Success(const CEquipUpdateData& equip);
};

// Has no factories, so whoever makes it must set the code and both fields; untouched, it reads as
// UID 0 and unlocked.
struct CEquipLockResponse : ResultRecord<EOrderID::EquipChangeLockStateResponse, EOrderID::EquipChangeLockStateRequest>
{
    EOrderResponse ResponseCode{};
    EquipmentUid EquipUID = 0;
    bool ResultLockState = false;
};

struct CEquipRecycleResponse : ResultRecord<EOrderID::EquipRecycleResponse, EOrderID::EquipRecycleRequest>
{
    EOrderResponse ResponseCode{};
    std::optional<CEquipUpdateData> recycleEquip;
    PureItemList returnItemList;

    static std::shared_ptr<CEquipRecycleResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CEquipRecycleResponse> Success(const CEquipUpdateData& equip, PureItemList recycleCost);
};

// Names two requests, the chosen merge and the automatic one, so it can answer either.
struct CEquipGradeUpByMergeResponse
    : ResultRecord<EOrderID::EquipGradeUpByMergeResponse, EOrderID::EquipGradeUpByMergeRequest,
                   EOrderID::EquipGradeUpByMergeAutoRequest>
{
    EOrderResponse ResponseCode{};
    std::optional<CEquipUpdateData> TargetResult;
    PureItemList recycleConsume;
    CGradeUpDeleteMatResult deleteMats;

    static std::shared_ptr<CEquipGradeUpByMergeResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CEquipGradeUpByMergeResponse>
    Success(const CEquipUpdateData& target, const CGradeUpDeleteMatResult& deletedMats, PureItemList consume);
};

// Answers the automatic merge alone, though that request is also named by
// CEquipGradeUpByMergeResponse; code that handles it must expect both types.
struct CEquipGradeUpByMergeAutoResponse
    : ResultRecord<EOrderID::EquipGradeUpByMergeAutoResponse, EOrderID::EquipGradeUpByMergeAutoRequest>
{
    EOrderResponse ResponseCode{};
    // Empty after Fail as well, so an empty list alone doesn't say whether the order failed.
    std::vector<CEquipGradeUpUpdateComponent> gradeUpCompResults; // one per merged piece
    PureItemList recycleConsume;

    static std::shared_ptr<CEquipGradeUpByMergeAutoResponse>
    Success(std::vector<CEquipGradeUpUpdateComponent> compResults, PureItemList consume);
    static std::shared_ptr<CEquipGradeUpByMergeAutoResponse> Fail(EOrderResponse reason);
};

// Without factories, the code and TargetResult must be set by hand and kept in step.
struct CEquipGradeUpByUpgradeResponse
    : ResultRecord<EOrderID::EquipGradeUpByUpgradeResponse, EOrderID::EquipGradeUpByUpgradeRequest>
{
    EOrderResponse ResponseCode{};
    std::optional<CEquipUpdateData> TargetResult;
};

// Carries the whole worn state from both sides of the change, so a reader can compare them without
// having kept the old one.
struct CEquipAutoInstallResponse : ResultRecord<EOrderID::EquipWearAutoResponse, EOrderID::EquipWearAutoRequest>
{
    EOrderResponse ResponseCode{};
    RawEquipInstalledState Before;
    RawEquipInstalledState After;

    static std::shared_ptr<CEquipAutoInstallResponse> Success(const RawEquipInstalledState& before,
                                                              const RawEquipInstalledState& after);
    static std::shared_ptr<CEquipAutoInstallResponse> Fail(EOrderResponse reason);
};

struct CEquipInstallResponse : ResultRecord<EOrderID::EquipWearResponse, EOrderID::EquipWearRequest>
{
    EOrderResponse ResponseCode{};
    EEquipFilter ChangePos{};
    // Both UIDs stay 0 after Fail, and ChangePos keeps its zero value, so none of them means
    // anything until the code shows success.
    EquipmentUid PrevUID = 0;
    EquipmentUid InstalledUID = 0;

    static std::shared_ptr<CEquipInstallResponse> Success(EEquipFilter changePos, EquipmentUid prevUID,
                                                          EquipmentUid installedUID);
    static std::shared_ptr<CEquipInstallResponse> Fail(EOrderResponse reason);
};

// Answers the select and all package requests with one type. The random package request is left
// out, in line with the note on that request that no result ends it.
struct CUseItemPackageResponse
    : ResultRecord<EOrderID::ItemPackageResponse, EOrderID::ItemSelectPackageRequest, EOrderID::ItemAllPackageRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList ResultGetItems;

    static std::shared_ptr<CUseItemPackageResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CUseItemPackageResponse> Success(PureItemList resultItem);
};

// Names no request and has no response code, so there is nothing to check before reading the map.
struct CNotifyItemETCListInfo : ResultRecord<EOrderID::NotifyItemETCListInfo>
{
    engine::OrderedMap<std::int32_t, std::int32_t> DataList;
};

}
