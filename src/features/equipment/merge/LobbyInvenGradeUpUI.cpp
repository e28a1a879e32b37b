/*
 * Decides which pieces take part in a merge and draws the choice with a preview of its result.
 * Touches in the grid and in the panel's own slots both arrive at OnPiece, which sets or clears
 * the target or a material in the shared model. After a change the panel redraws itself from the
 * model and then uses the model's callbacks to update the buttons, the grid and the filter. Those
 * callbacks must be filled in before a piece is touched.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/equipment/merge/GradeUpGain.h"
#include "features/equipment/merge/LobbyInvenGradeUpUIModel.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/equipment/GradeUpCostSlotUI.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/SpriteNameConvert.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserItemInfo.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

// The inventory's second half: the piece that is to rise, what it takes, and what it becomes. The first piece touched
// in the grid is the one to rise, the next ones are its materials; a second touch takes a piece back.
class LobbyInvenGradeUpUI : public UIView<LobbyInvenGradeUpUIModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyInvenGradeUpUI);

    using Piece = LobbyInvenGradeUpUIModel::Equip;

    void Bind() override
    {
        // A touch on a filled slot takes the same way as a touch in the grid, and OnPiece then
        // finds the piece already chosen and takes it back.
        m_targetItem->SetMethod([this](const CellClickData& click) { Return(click); });
        for (const auto& slot : {m_matSlot1, m_matSlot2, m_matSlot3})
            slot->SetMethod([this](const CellClickData& click) { Return(click); });
    }

    void InitOpenState() override
    {
        m_model->ProcessGradeUpPanel = [this](EquipmentUid uid) { OnPiece(uid); };
        m_model->ForceUpdateChangeState = [this] { ClearTarget(); };
        // The target may have been set before opening, and one that cannot rise is dropped before
        // the first drawing. The model's own ClearTarget is used since it resets data without
        // calling the button panel, which may not have installed its callback yet.
        if (m_model->IsRegisteringTarget() && !CanRise(*m_model->TargetItem))
            m_model->ClearTarget();
        Draw();
    }

    // What is chosen

    static bool CanRise(const UserItemEquipData& piece)
    {
        // There is no fixed top grade: a piece of grade 4 can rise exactly when the tables have a
        // row for its grade 5.
        const ItemEquipGradeTable* next = nullptr;
        return Design().TryFindEquipGradeTable(piece.ItemEquipID, piece.Grade + 1, next);
    }

    void Return(const CellClickData& click)
    {
        // Cells that hold something other than the player's equipment give null here and are
        // ignored.
        const auto* equip = dynamic_cast<const ItemCellUserEquip*>(click.ItemCellData.get());
        if (m_model != nullptr && equip != nullptr)
            OnPiece(equip->EquipUID);
    }

    // The order of the tests matters. Without a target the piece can just become one; after that
    // the target and the chosen materials are recognised first, so that a second touch takes them
    // back, and what remains is tried as a new material.
    void OnPiece(EquipmentUid uid)
    {
        const auto& equips = *m_model->inventory->equipList;
        const auto found = equips.find(uid);
        if (found == equips.end())
            return;
        // The copy of the shared pointer keeps the piece alive through the callbacks below, even
        // if one of them replaces the list.
        const Piece piece = found->second;
        auto& materials = m_model->MaterialItems;
        const auto isPiece = [uid](const Piece& material) { return material != nullptr && material->UID == uid; };
        if (!m_model->IsRegisteringTarget()) {
            if (CanRise(*piece))
                SetTarget(piece);
        } else if (uid == m_model->GetTargetUID()) {
            // ClearTarget does not touch the grid's contents, so the list for the old target is
            // rebuilt separately.
            ClearTarget();
            m_model->RebuildList();
        } else if (const auto chosen = std::ranges::find_if(materials, isPiece); chosen != materials.end()) {
            // The other materials do not move up. Taking back B from A, B, C leaves A, null, C,
            // and the next piece goes into the gap.
            SetMaterial(*chosen, nullptr, uid);
        } else if (CanBeUsed(*piece)) {
            // Just the places that the grade asks for are searched: at a cost of two, a third
            // piece finds nothing free and the touch has no effect.
            const auto places = std::span(materials).first(static_cast<std::size_t>(MaterialCount()));
            if (const auto free = std::ranges::find(places, nullptr); free != places.end())
                SetMaterial(*free, piece, uid);
        }
    }

    void SetTarget(const Piece& piece)
    {
        m_model->TargetItem = piece;
        // Drawing comes before the effect because the target slot is hidden until a target has
        // been drawn.
        Draw();
        m_targetItem->PlayAcivateEffect();
        m_model->ForceUpdateState();
        m_model->RebuildList();
        m_model->ShowFilter(false);
    }

    void ClearTarget()
    {
        m_model->ClearTarget();
        Draw();
        m_model->ForceUpdateState();
        m_model->ShowFilter(true);
    }

    // place refers into MaterialItems and material is null when a piece is taken back, so the UID
    // for the grid has to be passed on its own.
    void SetMaterial(Piece& place, const Piece& material, EquipmentUid changed)
    {
        place = material;
        Draw();
        m_model->RedrawPiece(changed);
    }

    bool CanBeUsed(const UserItemEquipData& piece) const
    {
        const UserItemEquipData& target = *m_model->TargetItem;
        // A piece that is worn is refused even where the tables would accept it.
        return !m_model->inventory->installedState.CheckExistUID(piece.UID) &&
               Design().CheckUsableGradeUpMat(target.ItemEquipID, target.Grade, piece.ItemEquipID, piece.Grade);
    }

    std::int32_t MaterialCount() const
    {
        const UserItemEquipData& target = *m_model->TargetItem;
        const ItemEquipGradeTable* row = nullptr;
        // The cost stands in the row of the target's present grade. Clamping to MaxNum keeps the
        // span in OnPiece inside MaterialItems, and a missing row gives 0, so that no material is
        // accepted.
        Design().TryFindEquipGradeTable(target.ItemEquipID, target.Grade, row);
        return row != nullptr ? std::clamp(row->upCostAmount, 0, EquipMergeMats::MaxNum) : 0;
    }

    // What is shown

    void Draw()
    {
        const Piece& target = m_model->TargetItem;
        const ItemEquipGradeTable* now = nullptr;
        const ItemEquipGradeTable* next = nullptr;
        // The null test must come first, as the lookups read the target. A target without a row
        // for the next grade is drawn as if none were chosen.
        const bool isChosen = target != nullptr &&
                              Design().TryFindEquipGradeTable(target->ItemEquipID, target->Grade, now) &&
                              Design().TryFindEquipGradeTable(target->ItemEquipID, target->Grade + 1, next);
        SetShown(m_goNoTarget, !isChosen);
        SetShown(m_targetItem, isChosen);
        SetShown(m_goResultOff, !isChosen);
        SetShown(m_goResultOn, isChosen);
        if (!isChosen) {
            SetShown(m_gain.goUnLockDesc, false);
            // Without a target the middle slot stays visible as an empty one, and the two at the
            // sides are off.
            m_matSlot1->SetEmpty();
            m_matSlot2->SetOff();
            m_matSlot3->SetOff();
            return m_textCostNoti->SetText("");
        }
        m_targetItem->UpdateView(*target);
        // The preview is a copy with its grade raised by one; the player's piece is const and
        // shared, and stays as it is.
        UserItemEquipData result = *target;
        ++result.Grade;
        m_gain.Show(result, *now, *next);
        ShowMaterials(*now);
        m_textCostNoti->SetText(CostNotice(*now));
    }

    void ShowMaterials(const ItemEquipGradeTable& now)
    {
        std::string wanted(
            SpriteNameConvert::GetSpriteNameEmptySlotIconByEquip(EnumConvert::UpCost2EquipFilter(now.upCostType)));
        // For a unique item upCostValue is an equipment ID, and the icon of that piece replaces
        // the general one for its kind. If the ID has no row, the general icon stays.
        if (const ItemEquipTable* row = nullptr;
            now.upCostType == EUpCostType::UniqueItem && Design().TryFindEquip(now.upCostValue, row))
            wanted = row->icon;
        const std::array slots{m_matSlot1, m_matSlot2, m_matSlot3};
        // The slots are listed as middle, left, right. A cost of three gives {1, 0, 2}, so from
        // left to right the materials appear as 0, 1, 2; a cost of one uses the middle slot alone.
        const auto shown = MaterialsInSlots(now.upCostAmount);
        for (std::size_t place = 0; place < shown.size(); ++place) {
            GradeUpCostSlotUI& slot = *slots[place];
            if (shown[place] == NoMaterial) {
                slot.SetOff();
                continue;
            }
            // Stays null when no piece is in the place or its info cannot be built; the slot then
            // receives null with the wanted icon. Declared outside the test so that the info lives
            // until SetCost has read it.
            std::shared_ptr<UserItemInfo> material;
            if (const Piece& piece = m_model->MaterialItems[shown[place]])
                Design().TryBuildUserItemInfo(piece, material);
            slot.SetCost(dynamic_cast<const UserEquipInfo*>(material.get()), now.grade, wanted);
        }
    }

    std::string CostNotice(const ItemEquipGradeTable& now) const
    {
        const auto gradeText = [](std::int32_t grade) {
            return Translated(StringConvert::GetGradeKeyword(grade, true));
        };
        const ItemEquipTable* target = nullptr;
        if (now.upCostType == EUpCostType::UniqueItem &&
            Design().TryFindEquip(m_model->TargetItem->ItemEquipID, target))
            return StringConvert::SafeStringFormat(Translated("[UI_GRADEUP_NOTI_EQUIPMENT_MATERIAL_ITEM_TEXT]"),
                                                   gradeText(now.grade), Translated(target->name), now.upCostAmount);
        // In this case upCostValue is read as the grade the materials must have. A unique item
        // whose target has no table row also ends up here.
        return StringConvert::SafeStringFormat(Translated("[UI_GRADEUP_NOTI_EQUIPMENT_MATERIAL_GRADE_TEXT]"),
                                               gradeText(now.upCostValue), now.upCostAmount);
    }

    engine::Ref<engine::SceneObject> m_goNoTarget;
    engine::Ref<ItemSlotUI> m_targetItem;
    engine::Ref<engine::SceneObject> m_goResultOff;
    engine::Ref<engine::SceneObject> m_goResultOn;
    GradeUpGain m_gain;
    engine::Ref<GradeUpCostSlotUI> m_matSlot1; // in the middle
    engine::Ref<GradeUpCostSlotUI> m_matSlot2; // on the left
    engine::Ref<GradeUpCostSlotUI> m_matSlot3; // on the right
    engine::Ref<engine::Label> m_textCostNoti;
};
ENGINE_RECORD(LobbyInvenGradeUpUI);

ENGINE_DESCRIBE(LobbyInvenGradeUpUI, "Tarnwick.UI.LobbyInvenGradeUpUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goNoTarget, m_targetItem, m_goResultOff, m_goResultOn, m_gain, m_matSlot1, m_matSlot2, m_matSlot3,
                   m_textCostNoti);
}

}
