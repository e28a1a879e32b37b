/*
 * Declares the link between the equipment screens and the server: the first group of methods sends
 * orders, the second receives their answers. Nothing is returned to the caller of an order; its
 * outcome arrives later in the Response method of the same name.
 */
#pragma once

#include "master/MasterFeature.h"
#include "user/records/EquipmentUid.h"

namespace Tarnwick {

struct EquipMergeMats;

class EquipMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    /* These only send. The player's state stays as it was until the answer comes. */
    void EquipAutoInstall();
    void EquipInstall(EquipmentUid uid, bool install);
    void EquipLevelUp(EquipmentUid uid, bool toMax);
    void EquipRecycle(EquipmentUid uid);
    void EquipLock(EquipmentUid uid, bool lock);
    void EquipGradeUpByMerge(EquipmentUid target, const EquipMergeMats& mats);
    void EquipGradeUpByMergeAuto();
    void EquipGradeUpByUpgrade(EquipmentUid target);

    /* An answer without success leaves the player's state untouched in each of these. */
    void EquipAutoInstallResponse(const Result<Listen::CEquipAutoInstallResponse>& result) override;
    void EquipInstallResponse(const Result<Listen::CEquipInstallResponse>& result) override;
    void EquipLevelUpResponse(const Result<Listen::CEquipLevelUpResponse>& result) override;
    void EquipRecycleResponse(const Result<Listen::CEquipRecycleResponse>& result) override;
    void EquipLockResponse(const Result<Listen::CEquipLockResponse>& result) override;
    void EquipGradeUpByMergeResponse(const Result<Listen::CEquipGradeUpByMergeResponse>& result) override;
    void EquipGradeUpByMergeAutoResponse(const Result<Listen::CEquipGradeUpByMergeAutoResponse>& result) override;
    void EquipGradeUpByUpgradeResponse(const Result<Listen::CEquipGradeUpByUpgradeResponse>& result) override;
};

}
