#pragma once

#include "engine/OrderedMap.h"
#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "gamedesign/tables/MonsterActorTable.h"

namespace engine {
class Image;
}

namespace Tarnwick {

// Gives its object's image the sprite of a type of monster.
class IndicatorHolder : public engine::Component
{
public:
    engine::OrderedMap<MonsterActorTable::EMonsterType, engine::AssetField<engine::Sprite, engine::LoadSprite>>
        indicatorSprites;

    // A type without a sprite changes nothing.
    void SetMode(MonsterActorTable::EMonsterType type);

private:
    engine::Ref<engine::Image> m_image;
};
ENGINE_RECORD(IndicatorHolder);

}
