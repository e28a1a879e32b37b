#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick::UI {

// A cost: its icon, and what the player has beside what is needed.
class ConsumeSlotUI : public engine::Component
{
public:
    // Shows the widget. Throws for the kinds after Currency, in which nothing is paid.
    void UpdateView(EItemType type, std::string_view iconName, std::int64_t owned, std::int64_t needed);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(ConsumeSlotUI);

    engine::Ref<engine::Image> iconImg;
    engine::Ref<engine::Label> amountText;
    bool useCompare = false;    // whether the formats count
    std::string lackTextFormat; // {0}: owned, {1}: needed
    std::string enoughTextFormat;
};
ENGINE_RECORD(ConsumeSlotUI);

}
