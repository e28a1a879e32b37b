/*
 * Answers the player's requests about his equipment: raising levels and grades, merging, locking
 * and wearing. The handlers that change a level or grade find the piece by its uid together with
 * its design rows, check the request against them, change the piece in place and report its grade
 * and level before and after. All share the player's equipment list and the dictionary of worn
 * pieces. A pointer into the list must not outlive a change of it, so uids are what the code
 * carries across payments and merges. ItemOperations hands the handlers out as one table.
 */
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "server/Lists.h"
#include "server/Operation.h"

#include <algorithm>
#include <iterator>
#include <tuple>
#include <utility>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::EEquipSlot;
using Piece = Shared::CItemEquipInfo;

namespace {

// Merging everything raises targets of grade 3 and lower, so it yields grade 4 at the most;
// anything higher has to be merged by a request of its own.
constexpr std::uint8_t AutoMergeBelowGrade = 4;

struct EquipKind
{
    EEquipType firstType; // of the kind; the next kind's first type ends it
    EEquipSlot slot;
    EUpCostType upCost;
};

// KindOf takes the first entry whose firstType is not above the item's type, so the entries must
// run from the highest first type to the lowest. With Sword in front, everything would count as a
// weapon.
constexpr EquipKind equipKinds[] = {
    {EEquipType::Boots, EEquipSlot::Boots, EUpCostType::Boots},
    {EEquipType::Pants, EEquipSlot::Pants, EUpCostType::Pants},
    {EEquipType::Armor, EEquipSlot::Armor, EUpCostType::Armor},
    {EEquipType::Amulet, EEquipSlot::Amulet, EUpCostType::Amulet},
    {EEquipType::Glove, EEquipSlot::Glove, EUpCostType::Glove},
    {EEquipType::Sword, EEquipSlot::Weapon, EUpCostType::Weapon},
};

// Needs an equipType not below the firstType of the last entry, for otherwise no entry matches.
const EquipKind& KindOf(const ItemEquipTable& row)
{
    return *std::ranges::find_if(equipKinds, [&](const EquipKind& kind) { return row.equipType >= kind.firstType; });
}

// A piece of equipment with the rows of its item and its grade.
struct Equipment
{
    Piece* piece = nullptr; // valid until equipment is added or taken away
    const ItemEquipTable* row = nullptr;
    const ItemEquipGradeTable* grade = nullptr;

    // FindEquipment sets the grade only after it has found the piece and the row, so this one test
    // vouches for all three.
    explicit operator bool() const { return grade != nullptr; }
};

const ItemEquipGradeTable* GradeRow(const DesignRows& rows, std::int32_t itemID, int grade)
{
    for (const ItemEquipGradeTable* row : rows.FindGroup<ItemEquipGradeTable>(itemID)) {
        if (row->grade == grade)
            return row;
    }
    return nullptr;
}

// An unknown uid leaves all three null. A piece whose item or grade has no row still comes back
// with what was found, which Attach makes use of: it needs the row but not the grade.
Equipment FindEquipment(Turn& turn, EquipmentUid uid)
{
    Piece* piece = FindIn(turn.player.equipment.ItemEquipList, &Piece::ItemUID, uid);
    if (piece == nullptr)
        return {};
    const auto* row = turn.rows.Find<ItemEquipTable>(piece->ItemTableID);
    return {piece, row, row != nullptr ? GradeRow(turn.rows, row->ID, piece->Grade) : nullptr};
}

bool IsWorn(const Player& player, EquipmentUid uid)
{
    return std::ranges::any_of(player.worn.AttachedItemEquipDic,
                               [uid](const auto& worn) { return worn.second == uid; });
}

Shared::CEquipUpdateInfo UpdateOf(const Piece& before, const Piece& after)
{
    return {.ItemUID = after.ItemUID,
            .ItemTableID = after.ItemTableID,
            .PrevGrade = before.Grade,
            .PrevLevel = before.Level,
            .AfterGrade = after.Grade,
            .AfterLevel = after.Level};
}

// Climbs the item's level rows and pays for each. The rows have to come in rising order, since a
// row counts only if it is the next level. From level 5 with a limit of 8, asking for all takes
// rows 6, 7 and 8 and passes over 9, because 5 + 3 has reached the limit. If a later payment
// fails, the levels already paid for are kept and the answer is success.
EErrorCode Enhance(Turn& turn, const Request::CEnhanceEquipItemRequest& request,
                   Answer::CEnhanceEquipItemResponse& answer)
{
    Equipment equipment = FindEquipment(turn, request.ItemUID);
    if (!equipment)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    const Piece before = *equipment.piece;
    // Stands if no row qualifies, be it that the limit of the grade is reached or that no row
    // follows the present level.
    EErrorCode end = EErrorCode::ITEM_ALREADY_MAX_LEVEL_IN_GRADE;
    int gained = 0;
    for (const ItemEquipLevelTable* row : turn.rows.FindGroup<ItemEquipLevelTable>(equipment.row->equipLevelID)) {
        if (row->level != before.Level + gained + 1 || before.Level + gained >= equipment.grade->equipLevelLimit)
            continue;
        end = turn.Pay(row->consumeID);
        if (end != EErrorCode::SUCCESS)
            break;
        ++gained;
        if (!request.IsAll)
            break;
    }
    if (gained == 0)
        return end;
    // Searched again, because the pointer from before the payments holds only as long as they
    // leave the equipment list alone.
    Piece& piece = *FindEquipment(turn, request.ItemUID).piece;
    piece.Level = static_cast<std::int16_t>(before.Level + gained);
    answer.UpdateEquip = UpdateOf(before, piece);
    turn.Count(EConditionType::EquipmentEnhance, 0, gained);
    return EErrorCode::SUCCESS;
}

// What the levels above the first have cost.
std::vector<std::int32_t> PaidForLevels(const DesignRows& rows, const Piece& piece)
{
    std::vector<std::int32_t> paid;
    const auto* item = rows.Find<ItemEquipTable>(piece.ItemTableID);
    if (item == nullptr)
        return paid;
    for (const ItemEquipLevelTable* row : rows.FindGroup<ItemEquipLevelTable>(item->equipLevelID)) {
        // Enhance pays the row of the level it reaches, so a piece at level 4 has paid for rows 2,
        // 3 and 4.
        if (row->level > 1 && row->level <= piece.Level)
            paid.push_back(row->consumeID);
    }
    return paid;
}

EErrorCode ResetEnhance(Turn& turn, const Request::CResetEnhanceEquipItemRequest& request,
                        Answer::CResetEnhanceEquipItemResponse& answer)
{
    const Equipment equipment = FindEquipment(turn, request.ItemUID);
    if (!equipment)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    if (equipment.piece->Level <= 1)
        return EErrorCode::ITEM_NOT_ENHANCED;
    // The copy keeps the old level, from which the update and the refund are worked out once the
    // piece is back at 1.
    const Piece before = *equipment.piece;
    equipment.piece->Level = 1;
    answer.ItemInfo = UpdateOf(before, *equipment.piece);
    answer.ReturnItemList = turn.Refund(PaidForLevels(turn.rows, before));
    return EErrorCode::SUCCESS;
}

// Refuses the target itself and whatever is locked or worn. The meaning of upCostValue depends on
// upCostType: for UniqueItem it is the item ID, and the grade must equal the target's; otherwise
// it is the grade the material must have, and the item's kind must match the cost type.
bool IsMaterialFor(Turn& turn, const Equipment& target, const Piece& piece)
{
    const auto* row = turn.rows.Find<ItemEquipTable>(piece.ItemTableID);
    if (row == nullptr || piece.ItemUID == target.piece->ItemUID || piece.IsLock || IsWorn(turn.player, piece.ItemUID))
        return false;
    if (target.grade->upCostType == EUpCostType::UniqueItem)
        return piece.ItemTableID == target.grade->upCostValue && piece.Grade == target.piece->Grade;
    return target.grade->upCostType == KindOf(*row).upCost && piece.Grade == target.grade->upCostValue;
}

// Raises the target by a grade and uses the materials up.
void Merge(Turn& turn, EquipmentUid target, const std::vector<EquipmentUid>& materials,
           Answer::CMergeEquipItemResponse& answer)
{
    auto& pieces = turn.player.equipment.ItemEquipList;
    std::vector<std::int32_t> paid;
    // The callers have checked that each uid is in the list and that none is the target's. Refund
    // and answer are taken from a material before it is erased.
    for (const EquipmentUid uid : materials) {
        const auto material = std::ranges::find(pieces, uid, &Piece::ItemUID);
        std::ranges::move(PaidForLevels(turn.rows, *material), std::back_inserter(paid));
        answer.DeleteEquipItemList.push_back(*material);
        pieces.erase(material);
    }
    // Looked up only now, because the erasures may have moved the target within the list. Its
    // level stays as it was.
    Piece& piece = *FindIn(pieces, &Piece::ItemUID, target);
    const Piece before = piece;
    ++piece.Grade;
    answer.GetEquipItemList.push_back(UpdateOf(before, piece));
    std::ranges::move(turn.Refund(paid), std::back_inserter(answer.ReturnItemList));
    turn.Count(EConditionType::EquipmentMerge);
}

// Merges whatever is common enough; a piece takes part once.
void MergeAll(Turn& turn, Answer::CMergeEquipItemResponse& answer)
{
    // Uids are copied because Merge erases from the list while the targets are walked. A piece
    // used up meanwhile is no longer found and is skipped.
    std::vector<EquipmentUid> targets;
    for (const Piece& piece : turn.player.equipment.ItemEquipList)
        targets.push_back(piece.ItemUID);
    std::vector<EquipmentUid> raised;
    for (const EquipmentUid uid : targets) {
        const Equipment target = FindEquipment(turn, uid);
        if (!target || target.piece->IsLock || target.piece->Grade >= AutoMergeBelowGrade ||
            target.grade->upCostAmount <= 0 || GradeRow(turn.rows, target.row->ID, target.piece->Grade + 1) == nullptr)
            continue;
        std::vector<EquipmentUid> materials;
        for (const Piece& piece : turn.player.equipment.ItemEquipList) {
            // IsMaterialFor has to come before Find, whose result is dereferenced and is known to
            // exist only after a yes. Of five like pieces A to E at a cost of two, A takes B and
            // C; D then finds only E, and nothing more is spent.
            if (std::ssize(materials) < target.grade->upCostAmount && IsMaterialFor(turn, target, piece) &&
                turn.rows.Find<ItemEquipTable>(piece.ItemTableID)->originGrade <= 1 &&
                std::ranges::find(raised, piece.ItemUID) == raised.end())
                materials.push_back(piece.ItemUID);
        }
        if (std::ssize(materials) == target.grade->upCostAmount) {
            Merge(turn, uid, materials, answer);
            raised.push_back(uid);
        }
    }
}

EErrorCode MergeEquipment(Turn& turn, const Request::CMergeEquipItemRequest& request,
                          Answer::CMergeEquipItemResponse& answer)
{
    answer.IsAll = request.IsAll;
    if (request.IsAll) {
        MergeAll(turn, answer);
        // Each merge adds one entry to GetEquipItemList, so an empty list means that nothing could
        // be raised.
        return answer.GetEquipItemList.empty() ? EErrorCode::ITEM_NOT_EXIST_GRADE_UP_EQUIP_ITEM : EErrorCode::SUCCESS;
    }
    const Equipment target = FindEquipment(turn, request.ItemUID);
    if (!target)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    if (GradeRow(turn.rows, target.row->ID, target.piece->Grade + 1) == nullptr)
        return EErrorCode::ITEM_INVALID_MATERIAL_EQUIP_ITEM;
    std::vector<EquipmentUid> materials;
    for (const EquipmentUid uid : request.MaterialEquipIDList) {
        if (uid <= 0) // an empty place
            continue;
        const Piece* piece = FindIn(turn.player.equipment.ItemEquipList, &Piece::ItemUID, uid);
        if (piece == nullptr)
            return EErrorCode::ITEM_NOT_EXIST_SELECT_MATERIAL_EQUIP_ITEM;
        // A uid named twice would let one piece count as two.
        if (!IsMaterialFor(turn, target, *piece) || std::ranges::find(materials, uid) != materials.end())
            return EErrorCode::ITEM_INVALID_MATERIAL_EQUIP_ITEM;
        materials.push_back(uid);
    }
    // The test for an empty list keeps a grade with a material cost of 0 from being raised for
    // nothing.
    if (materials.empty() || std::ssize(materials) != target.grade->upCostAmount)
        return EErrorCode::ITEM_NOT_ENOUGH_MATERIAL_EQUIP_COUNT;
    Merge(turn, request.ItemUID, materials, answer);
    return EErrorCode::SUCCESS;
}

// Raises the grade by payment instead of materials; upCostValue is the consume ID here. The piece
// must have reached the level limit of its present grade and keeps its level. The payment comes
// after the checks, so a refused request costs nothing.
EErrorCode Upgrade(Turn& turn, const Request::CUpgradeEquipItemRequest& request,
                   Answer::CUpgradeEquipItemResponse& answer)
{
    const Equipment equipment = FindEquipment(turn, request.ItemUID);
    if (!equipment)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    if (equipment.grade->upCostType != EUpCostType::ConsumeID ||
        GradeRow(turn.rows, equipment.row->ID, equipment.piece->Grade + 1) == nullptr)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    if (equipment.piece->Level < equipment.grade->equipLevelLimit)
        return EErrorCode::ITEM_NOT_ENOUGH_EQUIP_ITEM_LEVEL;
    if (const EErrorCode code = turn.Pay(equipment.grade->upCostValue); code != EErrorCode::SUCCESS)
        return code;
    Piece& piece = *FindEquipment(turn, request.ItemUID).piece;
    const Piece before = piece;
    ++piece.Grade;
    answer.UpdateUpgradeEquipItem = UpdateOf(before, piece);
    turn.Count(EConditionType::EquipmentUpgrade);
    return EErrorCode::SUCCESS;
}

// A lock keeps the piece from being used as material and from being a target when everything is
// merged.
EErrorCode Lock(Turn& turn, const Request::CChangeEquipItemLockRequest& request,
                Answer::CChangeEquipItemLockResponse& answer)
{
    Piece* piece = FindIn(turn.player.equipment.ItemEquipList, &Piece::ItemUID, request.ItemUID);
    if (piece == nullptr)
        return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
    piece->IsLock = request.IsLock;
    answer.ItemUID = request.ItemUID;
    answer.IsLock = request.IsLock;
    return EErrorCode::SUCCESS;
}

// A uid of 0 empties the slot. A slot never used before gets its entry here with 0, so BeforeUID
// is 0 when nothing was worn.
Shared::CAttachEquipInfo Wear(Player& player, EEquipSlot slot, EquipmentUid uid)
{
    return {
        .EquipSlot = slot, .BeforeUID = std::exchange(player.worn.AttachedItemEquipDic[slot], uid), .AfterUID = uid};
}

EErrorCode Attach(Turn& turn, const Request::CAttachEquipItemRequest& request, Answer::CAttachEquipItemResponse& answer)
{
    Player& player = turn.player;
    answer.IsAuto = request.IsAuto;
    if (!request.IsAuto) {
        const Equipment equipment = FindEquipment(turn, request.ItemUID);
        if (equipment.row == nullptr)
            return EErrorCode::ITEM_NOT_FOUND_THE_ITEM;
        // Without this, taking off a piece that is not worn would empty a slot that holds another
        // one.
        if (!request.IsAttach && !IsWorn(player, request.ItemUID))
            return EErrorCode::REQUEST_PARAMETER_ERROR;
        answer.AttachEquipInfoList = {
            Wear(player, KindOf(*equipment.row).slot, request.IsAttach ? request.ItemUID : 0)};
        return EErrorCode::SUCCESS;
    }
    for (const EquipKind& kind : equipKinds) {
        // Tuples compare from the left: fitting the slot, then grade, original grade and level.
        // Grade 5 at level 1 thus beats grade 4 at level 60. Being worn decides last, so an equal
        // piece does not replace the one in the slot.
        const auto worth = [&](const Piece& piece) {
            const auto* row = turn.rows.Find<ItemEquipTable>(piece.ItemTableID);
            const bool fits = row != nullptr && KindOf(*row).slot == kind.slot;
            return std::tuple(fits, piece.Grade, fits ? row->originGrade : 0, piece.Level,
                              player.worn.AttachedItemEquipDic[kind.slot] == piece.ItemUID);
        };
        const auto best = std::ranges::max_element(player.equipment.ItemEquipList, {}, worth);
        // The search returns some piece even if none fits, hence the look at the first value; the
        // slot then stays as it is.
        if (best != player.equipment.ItemEquipList.end() && std::get<0>(worth(*best)) &&
            player.worn.AttachedItemEquipDic[kind.slot] != best->ItemUID)
            answer.AttachEquipInfoList.push_back(Wear(player, kind.slot, best->ItemUID));
    }
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> ItemOperations()
{
    static constexpr std::array notices{GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyItemEquipListInfo,
                                        GS2CPacket::NotifyItemMaterialListInfo};
    // Static, because the returned span refers to the table after the function has ended. Attach
    // changes neither money nor pieces nor materials and goes without notices.
    static constexpr Operation operations[] = {
        On<&Enhance>(notices), On<&ResetEnhance>(notices), On<&MergeEquipment>(notices),
        On<&Lock>(notices),    On<&Upgrade>(notices),      On<&Attach>(),
    };
    return operations;
}

}
