#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Tarnwick {

class ItemInfo;

}

namespace Tarnwick::UI {

// One item as a picture on the frame of its grade, with its level or count. Screens place it in their templates.
class ItemSlotUI : public engine::Component
{
public:
    // Shows the slot.
    void UpdateView(const ItemInfo& item);
    // Hides it.
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(ItemSlotUI);

    void ShowGrade(std::int32_t grade);
    void ShowText(const std::string& text, engine::EAlignment alignment);

    engine::Ref<engine::Image> imgBgSlot;
    engine::Ref<engine::Image> imgIconEquip; // of items of any kind
    engine::Ref<engine::Image> imgGradeBg;   // behind the badge of the grades 7 to 9
    engine::Ref<engine::Image> imgGrade;
    engine::Ref<engine::Label> textLevel;
};
ENGINE_RECORD(ItemSlotUI);

}
