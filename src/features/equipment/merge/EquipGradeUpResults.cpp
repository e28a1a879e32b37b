/*
 * Plays the two screens that follow a merge: the first animates the materials joining the piece,
 * the second shows the finished piece and its gain. Both start Hold on opening, which sets isHeld
 * in the model for a moment and so makes TryClose do nothing. The first screen also runs a second
 * routine that closes it when its clip is over, whereas the second waits for its button. The first
 * is given the piece as it was before the merge, the second the piece with its new grade.
 */
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "features/equipment/merge/GradeUpGain.h"
#include "features/equipment/merge/MergeResultModels.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/GradeImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/equipment/GradeUpCostSlotUI.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::GradeImageHolder;
using CorvexSDK::Legacy::UI::OxButton;

namespace {

// How long, in seconds, TryClose is ignored after opening.
constexpr double HeldSeconds = 1;

// The model is taken by value because a coroutine keeps its parameters in its frame: the shared
// pointer holds the model alive across the wait, where a reference could dangle.
engine::Task<> Hold(std::shared_ptr<ShownForAWhileModel> model, engine::CancellationToken opening)
{
    model->isHeld = true;
    co_await engine::Seconds(HeldSeconds, opening);
    model->isHeld = false;
}

}

// The materials rush into the piece, all is still for a moment, and it flashes in the colour of its new grade. Closes
// by itself.
class EquipGradeUpResultDirectionUI : public ScreenView<EquipGradeUpResultDirectionUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EquipGradeUpResultDirectionUI);

    void Bind() override { On(m_btnSkip->Clicked(), &EquipGradeUpResultDirectionUIModel::TryClose); }

    void InitOpenState() override
    {
        m_targetItem->UpdateViewHideLevel(*m_model->beforeTarget);
        // beforeTarget still has the old grade, so one is added: a piece of grade 3 flashes in the
        // colour of grade 4.
        m_flash->SetGrade(m_model->beforeTarget->Grade() + 1);
        const std::array materials{m_model->mat01, m_model->mat02, m_model->mat03};
        const std::array slots{m_matSlot1, m_matSlot2, m_matSlot3};
        // The count comes from the first null, so the materials must be given without gaps; a
        // mat03 without a mat02 would not be shown. With two materials the result is {NoMaterial,
        // 0, 1}: the middle slot is off, the left one shows mat01 and the right one mat02.
        const auto shown = MaterialsInSlots(materials[1] == nullptr ? 1 : materials[2] == nullptr ? 2 : 3);
        for (std::size_t place = 0; place < shown.size(); ++place) {
            // NoMaterial is 3, one past the end of materials, so it has to be tested before
            // indexing. A null item, or one that is not equipment, comes out of the cast as null
            // and turns its slot off.
            const auto* material = shown[place] != NoMaterial
                                       ? dynamic_cast<const ItemEquipInfo*>(materials[shown[place]].get())
                                       : nullptr;
            if (material != nullptr)
                slots[place]->SetCost(*material);
            else
                slots[place]->SetOff();
        }
        m_animator->Play("Play", 0, 0);
        StartRoutine([this] { return CloseAtItsEnd(); });
        StartRoutine([this] { return Hold(m_model, OpeningToken()); });
    }

    // Waits for the length of the animator's first clip, then goes straight to OnClose. That
    // passes by the isHeld test in TryClose, so a clip shorter than HeldSeconds still ends the
    // screen.
    engine::Task<> CloseAtItsEnd()
    {
        co_await engine::Seconds(m_animator->FirstClipLength(), OpeningToken());
        const std::shared_ptr<EquipGradeUpResultDirectionUIModel> model = m_model; // closing drops it
        model->OnClose(UIType());
    }

    // Called by the clip.
    void PlayRush() { ManagerHandler::Sound()->PlayUISound(m_rushSound, 0); }
    void PlayFlash() { ManagerHandler::Sound()->PlayUISound(m_flashSound, 0); }

    std::string m_rushSound;
    std::string m_flashSound;
    engine::Ref<engine::Animator> m_animator;
    engine::Ref<ItemSlotUI> m_targetItem;
    engine::Ref<GradeImageHolder> m_flash;
    engine::Ref<GradeUpCostSlotUI> m_matSlot1; // in the middle
    engine::Ref<GradeUpCostSlotUI> m_matSlot2; // on the left
    engine::Ref<GradeUpCostSlotUI> m_matSlot3; // on the right
    engine::Ref<OxButton> m_btnSkip;
};
ENGINE_RECORD(EquipGradeUpResultDirectionUI);

ENGINE_DESCRIBE(EquipGradeUpResultDirectionUI, "Tarnwick.UI.EquipGradeUpResultDirectionUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_rushSound, m_flashSound, m_animator, m_targetItem, m_flash, m_matSlot1, m_matSlot2, m_matSlot3,
                   m_btnSkip);
    // The clip finds the two sound methods by these names, so the strings must stay in step with
    // the clip.
    record.AddOperation<&EquipGradeUpResultDirectionUI::PlayRush>("PlayRush");
    record.AddOperation<&EquipGradeUpResultDirectionUI::PlayFlash>("PlayFlash");
}

// The piece that a merge has made.
class EquipGradeUpResultUI : public ScreenView<EquipGradeUpResultUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EquipGradeUpResultUI);

    void Bind() override { On(m_btnClose->Clicked(), &EquipGradeUpResultUIModel::TryClose); }

    void InitOpenState() override
    {
        const UserItemEquipData& piece = m_model->targetItem;
        m_flash->SetGrade(piece.Grade);
        const ItemEquipGradeTable* before = nullptr;
        const ItemEquipGradeTable* after = nullptr;
        // Both rows are needed for the comparison. If either is missing, the gain is left unfilled
        // and Hold is not started, so isHeld keeps its false and the button closes the screen at
        // once.
        if (!Design().TryFindEquipGradeTable(piece.ItemEquipID, piece.Grade, after) ||
            !Design().TryFindEquipPrevGradeTable(piece.ItemEquipID, piece.Grade, before))
            return;
        // The piece has already risen, so its own grade gives the after row and the grade below it
        // the before row.
        m_gain.Show(piece, *before, *after);
        StartRoutine([this] { return Hold(m_model, OpeningToken()); });
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<GradeImageHolder> m_flash; // what is left of the light in which the piece was made
    GradeUpGain m_gain;
};
ENGINE_RECORD(EquipGradeUpResultUI);

ENGINE_DESCRIBE(EquipGradeUpResultUI, "Tarnwick.UI.EquipGradeUpResultUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_flash, m_gain);
}

}
