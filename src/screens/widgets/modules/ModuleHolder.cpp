/*
 * Picks a sprite by using the number of the module type as an index.
 */
#include "screens/widgets/modules/ModuleHolder.h"

#include "screens/core/controls/HeldWidget.h"

#include <array>

namespace Script::UI {

ENGINE_DESCRIBE(ModuleHolder, "Script.UI.ModuleHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_activeSprite, m_passiveSprite, m_coreSprite, m_supplySprite, m_evolveSprite, m_image);
}

engine::Image& ModuleHolder::Image()
{
    return *CorvexSDK::Legacy::UI::HeldWidget(*this, m_image);
}

void ModuleHolder::SetMode(ModuleTable::EModuleType type)
{
    // The order must follow the values of EModuleType, not the order of the fields. A type outside
    // the five leaves the present sprite in place.
    const std::array byType{&m_activeSprite, &m_passiveSprite, &m_evolveSprite, &m_coreSprite, &m_supplySprite};
    if (const auto index = static_cast<std::size_t>(type); index < byType.size())
        Image().SetSprite(byType[index]->Get());
}

}
