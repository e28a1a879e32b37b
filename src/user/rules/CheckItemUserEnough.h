/*
 * Passes each question of ICheckItemEnough on to a std::function of its own and returns its answer
 * unchanged. Whoever builds the object decides how the questions are answered, so code that knows
 * only the interface needs no access to the state behind them.
 */
#pragma once

#include "user/state/ICheckItemEnough.h"

#include <functional>

namespace Tarnwick {

// A checker that has a function for each question; it keeps alive what the functions hold.
struct CheckItemUserEnough final : ICheckItemEnough
{
    // Each function must be set before its question is asked, since calling an empty std::function
    // throws std::bad_function_call. What a function captures by reference must outlive this
    // object and its copies.
    std::function<ItemPossession(const IPureItemData&)> ScopeCheckHaveItemData;
    std::function<ItemPossession(const ItemInfo&)> ScopeCheckHaveItemInfo;
    std::function<bool()> ScopeCheckAnyMorePowerEquip;
    std::function<bool()> ScopeCheckAnyGradeUpByMerge;
    std::function<bool()> ScopeCheckAnyGradeUpByUpgrade;
    std::function<bool()> ScopeCheckAutoGradeUpByMerge;
    std::function<bool(const UserItemEquipData&)> ScopeCheckCanGradeUpByMerge;
    std::function<bool(const UserItemEquipData&)> ScopeCheckCanGradeUpByUpgrade;
    std::function<ECheckCanEquipLevelUp(const UserItemEquipData&)> ScopeCheckCanLevelUp;

    // The methods are const, but std::function does not pass that on: a function may still change
    // what it has captured.
    ItemPossession CheckHaveItemData(const IPureItemData& targetData) const override
    {
        return ScopeCheckHaveItemData(targetData);
    }
    ItemPossession CheckHaveItemInfo(const ItemInfo& targetInfo) const override
    {
        return ScopeCheckHaveItemInfo(targetInfo);
    }
    bool CheckAnyMorePowerEquip() const override { return ScopeCheckAnyMorePowerEquip(); }
    bool CheckAnyGradeUpByMerge() const override { return ScopeCheckAnyGradeUpByMerge(); }
    bool CheckAnyGradeUpByUpgrade() const override { return ScopeCheckAnyGradeUpByUpgrade(); }
    bool CheckAutoGradeUpByMerge() const override { return ScopeCheckAutoGradeUpByMerge(); }
    bool CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const override
    {
        return ScopeCheckCanGradeUpByMerge(targetEquip);
    }
    bool CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const override
    {
        return ScopeCheckCanGradeUpByUpgrade(targetEquip);
    }
    ECheckCanEquipLevelUp CheckCanLevelUp(const UserItemEquipData& targetEquip) const override
    {
        return ScopeCheckCanLevelUp(targetEquip);
    }
};

}
