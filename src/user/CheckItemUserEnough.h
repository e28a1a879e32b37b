/*
 * Answers questions about one user's items: whether a target is held in sufficient number, and
 * whether equipment can be replaced by better, merged or upgraded. The methods are const and share
 * one read-only state, handed over at construction. It is co-owned, so it lives at least as long
 * as the checker.
 */
#pragma once

#include "user/ICheckItemEnough.h"

#include <memory>

namespace Tarnwick {

class UserCache;

// Keeps the state that it was taken from.
class CheckItemUserEnough final : public ICheckItemEnough
{
public:
    explicit CheckItemUserEnough(std::shared_ptr<const UserCache> user);

    ItemPossession CheckHaveItemData(const IPureItemData& targetData) const override;
    ItemPossession CheckHaveItemInfo(const ItemInfo& targetInfo) const override;
    bool CheckAnyMorePowerEquip() const override;
    bool CheckAnyGradeUpByMerge() const override;
    bool CheckAnyGradeUpByUpgrade() const override;
    bool CheckAutoGradeUpByMerge() const override;
    bool CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const override;
    bool CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const override;
    ECheckCanEquipLevelUp CheckCanLevelUp(const UserItemEquipData& targetEquip) const override;

private:
    std::shared_ptr<const UserCache> m_user;
};

}
