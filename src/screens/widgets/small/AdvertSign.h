#pragma once

#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

#include <string>

namespace Tarnwick::UI {

// On an icon or a text that tells of an advert. Who has bought "No adverts" sees these in its place,
// as far as they are given.
class AdvertSign : public engine::Component
{
public:
    // He may buy it while a screen with adverts stays open.
    void Refresh();

private:
    ENGINE_DESCRIBES_PRIVATE(AdvertSign);

    void OnEnabled() override { Refresh(); } // a label has just been given the phrase of the advert again

    engine::AssetField<engine::Sprite, engine::LoadSprite> m_sprite;
    std::string m_phrase;
    std::shared_ptr<const engine::Sprite> m_ofAdvert; // the icon's own
};
ENGINE_RECORD(AdvertSign);

}
