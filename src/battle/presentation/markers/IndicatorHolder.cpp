/*
 * Picks the sprite for a type of monster from its map and gives it to the image on the same
 * object, which it looks up on first use and then keeps.
 */
#include "battle/presentation/markers/IndicatorHolder.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

namespace Tarnwick {

ENGINE_DESCRIBE(IndicatorHolder, "Tarnwick.IndicatorHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(indicatorSprites);
}

void IndicatorHolder::SetMode(MonsterActorTable::EMonsterType type)
{
    auto found = indicatorSprites.find(type);
    if (found == indicatorSprites.end())
        return;
    if (!m_image)
        m_image = GetComponent<engine::Image>();
    // The marker sets the mode with each placing, so an unchanged sprite is not set again.
    if (auto sprite = found.value().Get(); sprite != m_image->GetSprite())
        m_image->SetSprite(std::move(sprite));
}

}
