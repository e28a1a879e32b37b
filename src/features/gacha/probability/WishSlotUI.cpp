#include "features/gacha/probability/WishSlotUI.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(WishSlotUI, "Tarnwick.WishSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_itemSlot, m_btnCancle);
}

void WishSlotUI::SetWish(const std::shared_ptr<ItemInfo>& item)
{
    SetShown(m_btnCancle, item != nullptr);
    if (item != nullptr)
        m_itemSlot->UpdateView(*item);
    else
        m_itemSlot->SetOff();
}

}
