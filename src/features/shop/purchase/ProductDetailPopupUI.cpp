/*
 * Shows three texts from its model and closes on either of two buttons. The model has to be filled
 * before the popup opens, since the view takes the texts over at that moment and does not follow
 * later changes.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Label.h"
#include "features/shop/purchase/ProductPopupModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

class ProductDetailPopupUI : public ScreenView<ProductDetailPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProductDetailPopupUI);

    void Bind() override
    {
        On(m_btnDimmed->Clicked(), &ProductDetailPopupUIModel::TryClose);
        On(m_btnClose->Clicked(), &ProductDetailPopupUIModel::TryClose);
    }

    void InitOpenState() override
    {
        // The model holds phrases and not finished text, so each goes through Translated; set
        // directly, a label would show the bare phrase.
        m_textTitle->SetText(Translated(m_model->Title));
        m_textInfo->SetText(Translated(m_model->Info));
        m_textDetail->SetText(Translated(m_model->Detail));
    }

    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textInfo;
    engine::Ref<engine::Label> m_textDetail;
};
ENGINE_RECORD(ProductDetailPopupUI);

ENGINE_DESCRIBE(ProductDetailPopupUI, "Tarnwick.UI.ProductDetailPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_textTitle, m_textInfo, m_textDetail);
}

}
