/*
 * Declares the view that shows a CoreDetailUIModel. The cards are built once as plain descriptions
 * by BuildCards and then handed on, so the summed status list and the card list can rest on the
 * same data.
 */
#pragma once

#include "lobby/core/UIView.h"
#include "lobby/widgets/cores/CoreEffectSlotUI.h"
#include "lobby/widgets/cores/CorePopupModels.h"
#include "lobby/widgets/cores/CoreSpecialEffectSlotUI.h"

namespace Script::UI::Presenter {

// All cores at a glance: what their reached levels add up to, and a card for each.
class CoreDetailUI : public Tarnwick::UI::UIView<Tarnwick::UI::CoreDetailUIModel>
{
public:
    using CoreDetailInfo = Tarnwick::UI::CoreDetailInfo;

    // The same constant that the model's TryClose passes on, so the view opened and the view
    // closed are one.
    Tarnwick::UIManager::EUIType UIType() const override { return Tarnwick::UI::CoreDetailUIModel::UIType; }

private:
    ENGINE_DESCRIBES_PRIVATE(CoreDetailUI);
    using Cards = std::vector<Tarnwick::UI::CoreSpecialEffectSlotDesc>;

    void Bind() override;
    void InitOpenState() override;

    // Const and returned by value: building the cards leaves the view as it is.
    Cards BuildCards() const;
    void UpdateStatusScrollView(const Cards& cards);

    engine::Ref<Tarnwick::UI::CoreEffectSlotUIList> m_effectSlotUIList;
    engine::Ref<Tarnwick::UI::CoreSpecialEffectSlotUIList> m_specialEffectSlotUIList;
    engine::Ref<engine::SceneObject> m_emptyStatusImage;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimed;
};
ENGINE_RECORD(CoreDetailUI);

}
