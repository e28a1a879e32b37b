#pragma once

#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/EItemType.h"
#include "resources/items/PureItemData.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick {

class ItemInfo;

ENGINE_ENUM(EEventCode, std::int32_t, "Tarnwick.EEventCode", Normal, Cheat, Purchase, Ad);

// Of equipment, the values are ID, grade and level and the count is 1; of other kinds, value1 is the ID.
struct CItemUpdateData
{
    EEventCode reason = EEventCode::Normal;
    EItemType itemType = EItemType::Equip;
    std::int32_t value1 = 0;
    std::int32_t value2 = 0;
    std::int32_t value3 = 0;
    std::int32_t count = 0;
};

struct CCostUpdateData
{
    EEventCode reason = EEventCode::Normal;
    ECurrencyType currency = ECurrencyType::None;
    std::int32_t delta = 0;
    std::int32_t after = 0;
};

struct CEquipUpdateData
{
    EEventCode reason = EEventCode::Normal;
    EquipmentUid UID = 0;
    std::int32_t equipId = 0;
    std::int32_t deltaLevel = 0;
    std::int32_t deltaGrade = 0;
    std::int32_t afterLevel = 0;
    std::int32_t afterGrade = 0;
};

// The pieces that one grade-up used.
struct CGradeUpDeleteMatResult
{
    static constexpr std::int32_t MaxCount = 3;

    std::optional<CEquipUpdateData> mat01;
    std::optional<CEquipUpdateData> mat02;
    std::optional<CEquipUpdateData> mat03;
    std::int32_t curNum = 0;
    std::int32_t Count = 0; // expected

    CGradeUpDeleteMatResult() = default;
    explicit CGradeUpDeleteMatResult(std::int32_t count) : Count(count) {}

    // Ignored once Count or MaxCount pieces are in.
    void Insert(const CEquipUpdateData& mat);
    // From 1; null for an empty slot and any other number.
    const CEquipUpdateData* Get(std::int32_t num) const;
    std::vector<EquipmentUid> GetUIDList() const;
};

struct CEquipGradeUpUpdateComponent
{
    CEquipUpdateData targetEquip;
    CGradeUpDeleteMatResult consumeEquips;
};

// The pieces chosen as material of a merge; -1 is an empty slot. A new one holds 0 until it is cleared.
struct EquipMergeMats
{
    static constexpr std::int32_t MaxNum = 3;
    static constexpr EquipmentUid NonValidUID = -1;

    EquipmentUid matUid1 = 0;
    EquipmentUid matUid2 = 0;
    EquipmentUid matUid3 = 0;

    std::int32_t ValidCnt() const;
    void Clear();
    // From 1; -1 for any other number.
    EquipmentUid GetMatUID(std::int32_t matNum) const;
    void SetMatUID(std::int32_t matNum, EquipmentUid equipUID);
    bool CheckExist(EquipmentUid uid) const;
    // Whether the first matCount slots, 1 to 3, are filled.
    bool CheckFullMat(std::int32_t matCount) const;
};

struct CShopBoxResult
{
    std::shared_ptr<ItemInfo> resultItemInfo;

    static CShopBoxResult New(std::shared_ptr<ItemInfo> info) { return {std::move(info)}; }
};

struct CDrawResult
{
    bool isLucky = false;
    PureItemList rewards;
};

}
