#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"
#include "lobby/rewards/ItemResultGridUIModel.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotUIPopupList.h"

namespace Tarnwick::UI {

// The items of a reward, a merge, a recycling or a purchase. It can be closed a moment after the last has appeared.
class ItemResultGridUI : public ScreenView<ItemResultGridUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ItemResultGridUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;

    void SetLayout(std::int32_t itemCount);
    engine::Task<> AllowClose(float delay);
    void SetClosable(bool closable);

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose; // the whole screen
    engine::Ref<engine::Animator> m_effect;
    engine::Ref<engine::LayoutRect> m_popup;
    engine::Ref<engine::SceneObject> m_ribbon;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<ItemSlotUIPopupList> m_list;
    engine::Ref<engine::SceneObject> m_closeNotice;
};
ENGINE_RECORD(ItemResultGridUI);

}
