/*
 * Shows a passive module's icon and counts its applications, one for each call of UpdateViews.
 */
#include "battle/presentation/hud/widgets/PassiveSlot.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PassiveSlot, "Tarnwick.UI.PassiveSlot")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_icon, m_stackText);
}

void PassiveSlot::UpdateViews(const PassiveSlotDesc& desc)
{
    ++m_stackCount;
    GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, desc.IconName, m_icon.Get());
    // The first application shows no number; the second shows 2. A call that merely redraws would
    // raise the count as well.
    m_stackText->SetText(m_stackCount < 2 ? std::string() : std::to_string(m_stackCount));
}

}
