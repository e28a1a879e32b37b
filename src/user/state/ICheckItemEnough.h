#pragma once

#include "user/rules/ECheckCanLevelUp.h"

#include <cstdint>

namespace Tarnwick {

class ItemInfo;
struct IPureItemData;
struct UserItemEquipData;

// Whether a need is covered, and the amount that was compared with it.
struct ItemPossession
{
    bool isEnough = false;
    std::int64_t owned = 0;
};

// What a screen may ask of the player's items without knowing the rest of his state. Answers are those of the moment.
class ICheckItemEnough
{
public:
    virtual ~ICheckItemEnough() = default;

    virtual ItemPossession CheckHaveItemData(const IPureItemData& targetData) const = 0;
    virtual ItemPossession CheckHaveItemInfo(const ItemInfo& targetInfo) const = 0;
    virtual bool CheckAnyMorePowerEquip() const = 0;
    virtual bool CheckAnyGradeUpByMerge() const = 0;
    virtual bool CheckAnyGradeUpByUpgrade() const = 0;
    virtual bool CheckAutoGradeUpByMerge() const = 0;
    virtual bool CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const = 0;
    virtual bool CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const = 0;
    virtual ECheckCanEquipLevelUp CheckCanLevelUp(const UserItemEquipData& targetEquip) const = 0;
};

}
