/*
 * Keeps the materials of equipment changes in three numbered slots, counted from 1. The grade-up
 * result is filled front to back by Insert and read through Get, on which GetUIDList builds. The
 * merge choice is written by slot number in any order, with -1 for an empty slot, and its checks
 * compare against that value.
 */
#include "resources/items/ItemChangeRecords.h"

namespace Tarnwick {

void CGradeUpDeleteMatResult::Insert(const CEquipUpdateData& mat)
{
    // Both limits hold: with Count 2 a third piece is dropped, and a default-made result, with
    // Count 0, takes none.
    if (curNum >= Count || curNum >= MaxCount)
        return;
    (curNum == 0 ? mat01 : curNum == 1 ? mat02 : mat03) = mat;
    ++curNum;
}

const CEquipUpdateData* CGradeUpDeleteMatResult::Get(std::int32_t num) const
{
    if (num < 1 || num > MaxCount)
        return nullptr;
    const std::optional<CEquipUpdateData>& mat = num == 1 ? mat01 : num == 2 ? mat02 : mat03;
    // The pointer leads into this object, so it must not outlive it.
    return mat ? &*mat : nullptr;
}

std::vector<EquipmentUid> CGradeUpDeleteMatResult::GetUIDList() const
{
    std::vector<EquipmentUid> uids;
    // Count may exceed MaxCount or the pieces put in; Get gives null for such numbers and they are
    // skipped, so Count 3 with two inserts yields two UIDs.
    for (std::int32_t num = 1; num <= Count; ++num) {
        if (const CEquipUpdateData* mat = Get(num))
            uids.push_back(mat->UID);
    }
    return uids;
}

std::int32_t EquipMergeMats::ValidCnt() const
{
    // Each comparison adds 1 or 0: UIDs 5, -1 and 7 give 2. A 0 counts as filled, so call Clear on
    // a new object first.
    return (matUid1 != NonValidUID) + (matUid2 != NonValidUID) + (matUid3 != NonValidUID);
}

void EquipMergeMats::Clear()
{
    matUid1 = matUid2 = matUid3 = NonValidUID;
}

EquipmentUid EquipMergeMats::GetMatUID(std::int32_t matNum) const
{
    switch (matNum) {
    case 1:
        return matUid1;
    case 2:
        return matUid2;
    case 3:
        return matUid3;
    default:
        return NonValidUID;
    }
}

void EquipMergeMats::SetMatUID(std::int32_t matNum, EquipmentUid equipUID)
{
    switch (matNum) {
    case 1:
        matUid1 = equipUID;
        break;
    case 2:
        matUid2 = equipUID;
        break;
    case 3:
        matUid3 = equipUID;
        break;
    default:
        break;
    }
}

bool EquipMergeMats::CheckExist(EquipmentUid uid) const
{
    // -1 is turned away first, as it would otherwise match an empty slot.
    return uid != NonValidUID && (uid == matUid1 || uid == matUid2 || uid == matUid3);
}

bool EquipMergeMats::CheckFullMat(std::int32_t matCount) const
{
    // The slots are checked from the front and a gap counts against them: with UIDs 5, -1 and 7, a
    // matCount of 2 fails although ValidCnt is 2.
    if (matCount < 1 || matCount > MaxNum)
        return false;
    for (std::int32_t num = 1; num <= matCount; ++num) {
        if (GetMatUID(num) == NonValidUID)
            return false;
    }
    return true;
}

}
