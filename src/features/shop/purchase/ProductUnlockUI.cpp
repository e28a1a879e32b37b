/*
 * Shows the name and the picture of a product that was just bought, both from one table row, until
 * the close button is pressed.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/shop/purchase/ProductPopupModels.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

class ProductUnlockUI : public ScreenView<ProductUnlockUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProductUnlockUI);

    void Bind() override { On(m_btnClose->Clicked(), &ProductUnlockUIModel::TryClose); }

    void InitOpenState() override
    {
        // The model's ProductTable starts as null and is read here at once, so whoever opens the
        // popup must set it first.
        m_textName->SetText(Translated(m_model->ProductTable->name));
        // The picture comes from the battle pass atlas, so imageName has to be found there.
        SetIcon(m_imgProduct, AtlasTarget::OutGameBattlePass, m_model->ProductTable->imageName);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Image> m_imgProduct;
};
ENGINE_RECORD(ProductUnlockUI);

ENGINE_DESCRIBE(ProductUnlockUI, "Tarnwick.UI.ProductUnlockUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_textName, m_imgProduct);
}

}
