#pragma once

#include "engine/Event.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// A place for a wish.
class WishSlotUI : public engine::Component
{
public:
    // Null for none.
    void SetWish(const std::shared_ptr<ItemInfo>& item);
    engine::Event<>& Cancelled() { return m_btnCancle->Clicked(); }

private:
    ENGINE_DESCRIBES_PRIVATE(WishSlotUI);

    engine::Ref<ItemSlotUI> m_itemSlot;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnCancle;
};
ENGINE_RECORD(WishSlotUI);

}
