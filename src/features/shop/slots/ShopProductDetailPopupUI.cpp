#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Canvas.h"
#include "features/shop/slots/ShopProductDetailPopupSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// All that a shop's entry sells, one after the other.
class ShopProductDetailPopupUI : public ScreenView<ShopProductDetailUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ShopProductDetailPopupUI);

    static constexpr std::int32_t OrderAboveRequester = 5;

    void Bind() override
    {
        for (const auto& button : {m_btnDimmed, m_btnClose, m_btnOk})
            On(button->Clicked(), &ShopProductDetailUIModel::TryClose);
        m_steps->OnClickItem = ItemClicksOf(*this, m_model);
    }

    void InitOpenState() override
    {
        m_canvas->SetSortingOrder(m_model->sortingOrder + OrderAboveRequester);
        m_steps->ShowSteps(m_model);
    }

    engine::Ref<engine::Canvas> m_canvas;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOk;
    engine::Ref<ShopProductDetailPopupSlotUIList> m_steps;
};
ENGINE_RECORD(ShopProductDetailPopupUI);

ENGINE_DESCRIBE(ShopProductDetailPopupUI, "Tarnwick.UI.ShopProductDetailPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvas, m_btnDimmed, m_btnClose, m_btnOk, m_steps);
}

}
