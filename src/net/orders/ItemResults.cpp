/*
 * Builds finished results for equipment and package orders, so that code and payload are set
 * together. Each Success asks NewResult for a record with its success code and then fills the
 * payload; each Fail passes on the caller's reason and leaves the payload at its defaults. Lists
 * are taken by value and moved into the record, while equipment data and worn states come by const
 * reference and leave the caller's own untouched.
 */
#include "net/orders/ItemResults.h"

#include <utility>

namespace Tarnwick::Network::OrderListen {

// The caller must pass a failure code: it is handed on unchecked, and UpdateEquip stays empty.
std::shared_ptr<CEquipLevelUpResponse> CEquipLevelUpResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipLevelUpResponse>(reason);
}

std::shared_ptr<CEquipLevelUpResponse> CEquipLevelUpResponse::Success(const CEquipUpdateData& equip)
{
    // Level-up has its own success code, so a reader must compare with EQUIP_LEVELUP_SUCCESS and
    // not with the general Success.
    auto result = NewResult<CEquipLevelUpResponse>(EOrderResponse::EQUIP_LEVELUP_SUCCESS);
    // Assigning fills the optional, which a failed result leaves empty.
    result->UpdateEquip = equip;
    return result;
}

std::shared_ptr<CEquipRecycleResponse> CEquipRecycleResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipRecycleResponse>(reason);
}

std::shared_ptr<CEquipRecycleResponse> CEquipRecycleResponse::Success(const CEquipUpdateData& equip,
                                                                      PureItemList recycleCost)
{
    auto result = NewResult<CEquipRecycleResponse>(EOrderResponse::Success);
    result->recycleEquip = equip;
    result->returnItemList = std::move(recycleCost);
    return result;
}

std::shared_ptr<CEquipGradeUpByMergeResponse> CEquipGradeUpByMergeResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipGradeUpByMergeResponse>(reason);
}

std::shared_ptr<CEquipGradeUpByMergeResponse>
CEquipGradeUpByMergeResponse::Success(const CEquipUpdateData& target, const CGradeUpDeleteMatResult& deletedMats,
                                      PureItemList consume)
{
    auto result = NewResult<CEquipGradeUpByMergeResponse>(EOrderResponse::Success);
    result->TargetResult = target;
    result->deleteMats = deletedMats;
    result->recycleConsume = std::move(consume);
    return result;
}

std::shared_ptr<CEquipGradeUpByMergeAutoResponse>
CEquipGradeUpByMergeAutoResponse::Success(std::vector<CEquipGradeUpUpdateComponent> compResults, PureItemList consume)
{
    auto result = NewResult<CEquipGradeUpByMergeAutoResponse>(EOrderResponse::Success);
    result->gradeUpCompResults = std::move(compResults);
    result->recycleConsume = std::move(consume);
    return result;
}

std::shared_ptr<CEquipGradeUpByMergeAutoResponse> CEquipGradeUpByMergeAutoResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipGradeUpByMergeAutoResponse>(reason);
}

// Both states have the same type, so swapped arguments would still compile and would show the
// change backwards.
std::shared_ptr<CEquipAutoInstallResponse> CEquipAutoInstallResponse::Success(const RawEquipInstalledState& before,
                                                                              const RawEquipInstalledState& after)
{
    // The same code marks a successful CEquipInstallResponse, so the record type, not the code,
    // tells the two apart.
    auto result = NewResult<CEquipAutoInstallResponse>(EOrderResponse::EQUIP_CHANGE_SUCCESS);
    result->Before = before;
    result->After = after;
    return result;
}

std::shared_ptr<CEquipAutoInstallResponse> CEquipAutoInstallResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipAutoInstallResponse>(reason);
}

// The two UIDs share a type, so their order matters: prevUID 7 and installedUID 9 must end as
// PrevUID 7 and InstalledUID 9.
std::shared_ptr<CEquipInstallResponse> CEquipInstallResponse::Success(EEquipFilter changePos, EquipmentUid prevUID,
                                                                      EquipmentUid installedUID)
{
    auto result = NewResult<CEquipInstallResponse>(EOrderResponse::EQUIP_CHANGE_SUCCESS);
    result->ChangePos = changePos;
    result->PrevUID = prevUID;
    result->InstalledUID = installedUID;
    return result;
}

std::shared_ptr<CEquipInstallResponse> CEquipInstallResponse::Fail(EOrderResponse reason)
{
    return NewResult<CEquipInstallResponse>(reason);
}

std::shared_ptr<CUseItemPackageResponse> CUseItemPackageResponse::Fail(EOrderResponse reason)
{
    return NewResult<CUseItemPackageResponse>(reason);
}

std::shared_ptr<CUseItemPackageResponse> CUseItemPackageResponse::Success(PureItemList resultItem)
{
    auto result = NewResult<CUseItemPackageResponse>(EOrderResponse::Success);
    result->ResultGetItems = std::move(resultItem);
    return result;
}

}
