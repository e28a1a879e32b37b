#include "features/passes/CommonShopProductCostSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CommonShopProductCostSlotUI, "Tarnwick.UI.CommonShopProductCostSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_offer, m_btnDisable);
}

void CommonShopProductCostSlotUI::OnCreated()
{
    m_clicks = {m_offer->Clicked().Subscribe([this] { m_clicked.Raise(); }),
                m_btnDisable->Clicked().Subscribe([this] { m_clicked.Raise(); })};
}

void CommonShopProductCostSlotUI::SetDisable()
{
    SetShown(m_offer, false);
    SetShown(m_btnDisable, true);
}

void CommonShopProductCostSlotUI::Show(OfferPrice price)
{
    SetShown(m_offer, true);
    SetShown(m_btnDisable, false);
    m_offer->Show(std::move(price));
}

}
