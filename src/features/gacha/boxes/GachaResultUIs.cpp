/*
 * Shows what a box gave and offers to open it again, with one screen for a single result and one
 * for several. A shared template does the work, and each screen tells it through Boxes which boxes
 * it has. On opening it locks and fills the buttons, then lets the boxes play, then brings in the
 * surroundings and unlocks the buttons last. The reopening itself is left to the model's
 * callbacks.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/OpacityGroup.h"
#include "features/gacha/boxes/BoxCost.h"
#include "features/gacha/boxes/BoxScreenModels.h"
#include "features/gacha/boxes/GachaResultBoxUI.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/EquipPosImageHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Must run before the screen opens, since ShowChoices dereferences the checker whenever there is a
// box row.
void GachaResultModelBase::Read(const IUserHandler& player)
{
    CheckerItemEnough = player.User()->GetCheckerItemEnough();
}

// What came out of a box, and the buttons that open it again.
template <class Model>
class GachaResultUI : public ScreenView<Model>
{
protected:
    void Bind() override
    {
        // The base class depends on the template parameter, so its members are found only through
        // this->.
        this->On(m_btnClose->Clicked(), &Model::TryClose);
        // The callback is read from the model at the tap, not when the button is bound.
        this->On(m_btnUIOnce.btn->Clicked(), [this] { Reopen(this->m_model->TryReboxOnce); });
        this->On(m_btnUI10Times.btn->Clicked(), [this] { Reopen(this->m_model->TryRebox10Times); });
    }

    void InitOpenState() override
    {
        m_EfxAni->Play("Play", 0, 0);
        // Started and halted at once, so the surroundings wait at the start of their animation
        // until OpenBoxes gives them speed.
        m_EfxAni->SetSpeed(0);
        m_choices->SetTakesTouches(false); // who skips the show with two taps must not open another box
        ShowChoices();
        this->StartRoutine([this] { return OpenBoxes(this->OpeningToken()); });
    }

    // In the order of the results: box i shows result i.
    virtual std::vector<engine::Ref<GachaResultBoxUI>> Boxes() const = 0;

    engine::Ref<engine::Animator> m_EfxAni; // brings in what stands around the boxes
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<OxButton> m_btnClose;
    BoxPriceButton m_btnUIOnce;
    BoxPriceButton m_btnUI10Times;
    engine::Ref<engine::OpacityGroup> m_choices; // the buttons, which come last

private:
    // Does nothing without a box row, as there is then no ID to open.
    void Reopen(const std::function<void(std::int32_t boxID)>& open) const
    {
        if (this->m_model->boxTable != nullptr)
            open(this->m_model->boxTable->ID);
    }

    void ShowChoices() const
    {
        const ShopRandomBoxTable* box = this->m_model->boxTable;
        // Without a row there is no cost, and the price buttons are given an empty one to show.
        const auto costOf = [&](EBoxAction action) {
            return box != nullptr ? BoxCost::Of(*box, action, *this->m_model->CheckerItemEnough) : std::nullopt;
        };
        m_textDesc->SetText(box != nullptr ? BoxBonusText(*box, this->m_model->boxState) : "");
        m_btnUIOnce.Show(costOf(EBoxAction::BuyOnce));
        m_btnUI10Times.Show(costOf(EBoxAction::Buy10Times));
    }

    engine::Task<> OpenBoxes(engine::CancellationToken token)
    {
        const std::vector<engine::Ref<GachaResultBoxUI>> boxes = Boxes();
        std::vector<engine::Task<>> openings;
        // Boxes without a result are hidden: with 3 results and 10 boxes, the first 3 are used and
        // the other 7 vanish.
        for (std::size_t i = 0; i < boxes.size(); ++i) {
            const bool isUsed = i < this->m_model->results.size();
            SetShown(boxes[i], isUsed);
            // Each task takes its own share of the result pointer and a copy of the token.
            if (isUsed)
                openings.push_back(boxes[i]->Set(this->m_model->results[i], token));
        }
        // Waits for every box, as their shows may differ in length by grade. The surroundings come
        // in after the last one.
        for (engine::Task<>& opening : openings)
            co_await std::move(opening);
        constexpr float Speed = 1.8f;
        m_EfxAni->SetSpeed(Speed);
        // The clip runs faster than normal, so its length is divided by the speed: 3.6 seconds at
        // 1.8 take 2.
        co_await engine::Seconds(m_EfxAni->LengthOf("Play") / Speed, token);
        // Lifts the lock set in InitOpenState. Until this point a tap cannot reach the buttons.
        m_choices->SetTakesTouches(true);
    }
};

class GachaResultSoloUI : public GachaResultUI<GachaResultSoloUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(GachaResultSoloUI);

    void InitOpenState() override
    {
        // Needs at least one result, because front() on an empty vector is undefined.
        const ItemInfo& item = *m_model->results.front();
        const auto* equip = dynamic_cast<const ItemEquipInfo*>(&item);
        // Only equipment has a position and a grade to show. Other items leave both hidden, and
        // their name alone is set.
        SetShown(m_imgItemSimple, equip != nullptr);
        SetShown(m_textGrade, equip != nullptr);
        if (equip != nullptr) {
            m_imgItemSimple->SetEquipPos(equip->Pos());
            m_textGrade->SetText(Translated(StringConvert::GetGradeKeyword(equip->Grade(), true)));
        }
        m_textName->SetText(Translated(item.NameKeyword()));
        // The shared part is overridden here, so it has to be called by hand. Without it no box
        // would open and no price would appear.
        GachaResultUI::InitOpenState();
    }

    std::vector<engine::Ref<GachaResultBoxUI>> Boxes() const override { return {m_boxUI}; }

    engine::Ref<GachaResultBoxUI> m_boxUI;
    engine::Ref<CorvexSDK::Legacy::UI::EquipPosImageHolder> m_imgItemSimple;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textGrade;
};
ENGINE_RECORD(GachaResultSoloUI);

class GachaResultMultipleUI : public GachaResultUI<GachaResultMultipleUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(GachaResultMultipleUI);

    // Returned in the order in which the scene lists them, which decides the box that each result
    // lands in.
    std::vector<engine::Ref<GachaResultBoxUI>> Boxes() const override { return m_boxUIs; }

    std::vector<engine::Ref<GachaResultBoxUI>> m_boxUIs;
};
ENGINE_RECORD(GachaResultMultipleUI);

ENGINE_DESCRIBE(GachaResultSoloUI, "Tarnwick.UI.GachaResultSoloUI")
{
    // Lists the fields of the template base here as well, since the record goes straight to
    // UIBase.
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_EfxAni, m_boxUI, m_imgItemSimple, m_textName, m_textGrade, m_textDesc, m_btnClose, m_btnUIOnce,
                   m_btnUI10Times, m_choices);
}

ENGINE_DESCRIBE(GachaResultMultipleUI, "Tarnwick.UI.GachaResultMultipleUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_EfxAni, m_boxUIs, m_textDesc, m_btnClose, m_btnUIOnce, m_btnUI10Times, m_choices);
}

}
