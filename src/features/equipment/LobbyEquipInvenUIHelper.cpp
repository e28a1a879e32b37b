/*
 * Chooses, filters and orders what the inventory lists show. Collect must run first: it fills
 * m_totalInfos with displayable pieces and materials and takes over what is worn. Each List method
 * then works from that store and returns categories for the grid; the profile and merge lists sort
 * the store in place, so its order is that of the last list made. MergeMaterials counts the usable
 * pieces beforehand, so that finding which targets can be merged takes no search per target.
 */
#include "features/equipment/LobbyEquipInvenUIHelper.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/equipment/LobbyInvenUIModel.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/EquipFilterFunction.h"
#include "user/convert/ItemSort.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

// Inclusive: a piece of grade 9 may still be a target, one of grade 10 may not.
constexpr std::int32_t HighestMergedGrade = 9;

EEquipFilter SlotOf(const UserEquipInfo& piece)
{
    return EnumConvert::Equip2EquipFilter(piece.equipTable->equipType);
}

void Sort(std::vector<std::shared_ptr<const UserItemInfo>>& infos,
          ItemSort::Order (*order)(const UserItemInfo&, const UserItemInfo&))
{
    // The order functions compare three ways, and below zero means left comes first. Equal entries
    // keep their places.
    std::ranges::stable_sort(infos, [order](const auto& left, const auto& right) { return order(*left, *right) < 0; });
}

// The first of them get a red dot.
template <class Items>
void Append(LobbyEquipInvenUIHelper::Categories& categories, EItemType type, const Items& items,
            std::ptrdiff_t dots = 0)
{
    // No category is made for an empty list, so no title or blank line appears for it.
    if (items.empty())
        return;
    ItemSlotCategoryModel& category = categories.emplace_back(type);
    // With dots at 2, the first two items are marked and the rest are not.
    for (const auto& item : items)
        category.Insert(item, dots-- > 0);
}

// The pieces that merges may use up, counted so that each target needs one look: by kind and grade, and by item and
// grade.
class MergeMaterials
{
public:
    // Each free piece is counted in both maps, because a target asks for either a kind or a
    // particular item.
    void Add(const UserEquipInfo& piece)
    {
        if (!IsFree(piece))
            return;
        ++m_byKind[{EnumConvert::Equip2UpCost(piece.equipTable->equipType), piece.user->Grade}];
        ++m_byItem[{piece.equipTable->ID, piece.user->Grade}];
    }

    bool Suffice(const UserEquipInfo& target) const
    {
        const ItemEquipGradeTable& grade = *target.gradeTable;
        // A merge order has only MaxNum places for materials, so a cost outside 1 to MaxNum can
        // never be met.
        if (grade.upCostAmount < 1 || grade.upCostAmount > EquipMergeMats::MaxNum)
            return false;
        // The target may have been counted as its own material. If it needs 2 and the count of 2
        // includes itself, 1 is left and it does not suffice; with a count of 3 it does.
        const bool isItself =
            IsFree(target) && IUtilFunction::IsGradeUpMat(grade, *target.equipTable, target.user->Grade);
        // The meaning of upCostValue depends on the type: for UniqueItem it is the item's ID and
        // the grade is the target's own, otherwise it is the grade wanted of that kind.
        const std::int32_t count = grade.upCostType == EUpCostType::UniqueItem
                                       ? CountIn(m_byItem, {grade.upCostValue, grade.grade})
                                       : CountIn(m_byKind, {grade.upCostType, grade.upCostValue});
        return count - (isItself ? 1 : 0) >= grade.upCostAmount;
    }

    explicit MergeMaterials(const EquipInstalledState& installed) : m_installed(installed)
    {
        Design().TryFindMaxGradeOfAllEquip(m_highestGrade);
    }

private:
    bool IsFree(const UserEquipInfo& piece) const
    {
        // Locked and worn pieces are never used up, nor are those already at the highest grade.
        return !piece.user->LockState && piece.user->Grade < m_highestGrade &&
               !m_installed.CheckExistUID(piece.user->UID);
    }
    template <class Key>
    static std::int32_t CountIn(const std::map<Key, std::int32_t>& counts, const Key& key)
    {
        const auto found = counts.find(key);
        return found != counts.end() ? found->second : 0;
    }

    // Held by reference, so the installed state must outlive this object.
    const EquipInstalledState& m_installed;
    std::int32_t m_highestGrade = 0;
    std::map<std::pair<EUpCostType, std::int32_t>, std::int32_t> m_byKind;
    std::map<std::pair<std::int32_t, std::int32_t>, std::int32_t> m_byItem;
};

}

void LobbyEquipInvenUIHelper::Collect(const LobbyInvenUIModel& model)
{
    m_installed = model.installedState;
    m_totalInfos.clear();
    std::shared_ptr<UserItemInfo> info;
    for (const auto& [uid, equip] : *model.equipList) {
        // A piece without usable design data is left out and logged, so the rest of the inventory
        // can still be shown.
        if (Design().TryBuildUserItemInfo(equip, info))
            m_totalInfos.push_back(std::move(info));
        else
            engine::Log::WarningOnce(engine::Format("Equipment {0} of grade {1} and level {2} cannot be shown",
                                                    equip->ItemEquipID, equip->Grade, equip->Level));
    }
    for (const auto& [itemID, stack] : *model.stackItemList) {
        const ItemMatTable* row = nullptr;
        // Tested from left to right: row is read only after TryFindMat has found it. Used-up
        // stacks and other kinds of material are left out.
        if (stack->Count >= 1 && Design().TryFindMat(itemID, row) && row->subType == EMaterialType::EnhanceMaterial &&
            Design().TryBuildUserItemInfo(stack, info))
            m_totalInfos.push_back(std::move(info));
    }
}

std::vector<LobbyEquipInvenUIHelper::Piece> LobbyEquipInvenUIHelper::InstalledPieces() const
{
    std::vector<Piece> pieces;
    for (const EEquipFilter slot : EquipSlots) {
        // An empty slot, or a worn piece that Collect could not build, finds nothing and is
        // skipped.
        if (Piece piece = FindPiece(m_installed.GetUID(slot)))
            pieces.push_back(std::move(piece));
    }
    return pieces;
}

// Keeps the order of m_totalInfos, so the callers sort before they ask.
std::vector<LobbyEquipInvenUIHelper::Piece> LobbyEquipInvenUIHelper::OtherPieces() const
{
    std::vector<Piece> pieces;
    for (const auto& info : m_totalInfos) {
        if (Piece piece = std::dynamic_pointer_cast<const UserEquipInfo>(info); piece != nullptr && !IsInstalled(piece))
            pieces.push_back(std::move(piece));
    }
    return pieces;
}

LobbyEquipInvenUIHelper::Piece LobbyEquipInvenUIHelper::FindPiece(EquipmentUid uid) const
{
    for (const auto& info : m_totalInfos) {
        // The cast passes over the materials, which share this list with the pieces.
        if (Piece piece = std::dynamic_pointer_cast<const UserEquipInfo>(info);
            piece != nullptr && piece->user->UID == uid)
            return piece;
    }
    return nullptr;
}

LobbyEquipInvenUIHelper::Categories LobbyEquipInvenUIHelper::ListForProfile(EEquipFilter filter)
{
    Sort(m_totalInfos, ItemSort::LobbyEquipInvenUI_Profile);
    std::vector<Piece> pieces = OtherPieces();
    std::erase_if(pieces,
                  [filter](const Piece& piece) { return !EquipFilterFunction::CheckContain(filter, SlotOf(*piece)); });
    Categories categories;
    Append(categories, EItemType::Equip, pieces);
    // Materials belong to no slot, so they are listed only when the filter spans several.
    if (EquipFilterFunction::CheckMultiple(filter)) {
        std::vector<std::shared_ptr<const UserItemInfo>> materials;
        std::ranges::copy_if(m_totalInfos, std::back_inserter(materials),
                             [](const auto& info) { return info->ItemType() == EItemType::Material; });
        Append(categories, EItemType::Material, materials);
    }
    return categories;
}

LobbyEquipInvenUIHelper::Categories LobbyEquipInvenUIHelper::ListMergeTargets(EEquipFilter filter)
{
    Sort(m_totalInfos, ItemSort::LobbyEquipInvenUI_GradeUp);
    // Worn pieces come first in slot order, followed by the others as sorted.
    std::vector<Piece> pieces = InstalledPieces();
    std::ranges::copy(OtherPieces(), std::back_inserter(pieces));
    // Counted before the filter is applied, since a target may use up pieces from a slot that is
    // not being shown.
    MergeMaterials materials(m_installed);
    for (const Piece& piece : pieces)
        materials.Add(*piece);

    std::erase_if(pieces, [filter](const Piece& piece) {
        const ItemEquipGradeTable* next = nullptr;
        // Leaves out pieces raised by paying a cost instead of merging, and those with no row for
        // the next grade.
        return !EquipFilterFunction::CheckContain(filter, SlotOf(*piece)) || piece->user->Grade > HighestMergedGrade ||
               piece->gradeTable->upCostType == EUpCostType::ConsumeID ||
               !Design().TryFindEquipGradeTable(piece->equipTable->ID, piece->user->Grade + 1, next);
    });
    // Targets that can be merged now move to the front, both halves keeping their order. The
    // distance to the second half is the number of dots: with 3 ready out of 8, the first 3 get
    // one.
    const auto others =
        std::ranges::stable_partition(pieces, [&](const Piece& piece) { return materials.Suffice(*piece); });
    Categories categories;
    Append(categories, EItemType::Equip, pieces, others.begin() - pieces.begin());
    return categories;
}

LobbyEquipInvenUIHelper::Categories LobbyEquipInvenUIHelper::ListMergeMaterials(EquipmentUid target)
{
    Categories categories;
    const Piece raised = FindPiece(target);
    // A target no longer in the store gives an empty list.
    if (raised == nullptr)
        return categories;
    Sort(m_totalInfos, ItemSort::LobbyEquipInvenUI_GradeUp);
    // The target leads the list even if it is worn or locked; the material rules apply only to
    // what follows.
    std::vector<Piece> pieces{raised};
    for (const Piece& piece : OtherPieces()) {
        // Comparing pointers is enough to skip the target, as both come from the same store.
        if (piece != raised && !piece->user->LockState &&
            IUtilFunction::IsGradeUpMat(*raised->gradeTable, *piece->equipTable, piece->user->Grade))
            pieces.push_back(piece);
    }
    Append(categories, EItemType::Equip, pieces);
    return categories;
}

}
