/*
 * Lays up to five images behind and around the text of a damage number, then starts their flight.
 * PlacesOf turns the separate fields of a style into one table, which both UseImage and Set go
 * through, so a place is described only there.
 */
#include "battle/presentation/numbers/DamageImageUI.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/Log.h"
#include "engine/ui/Image.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"

#include <algorithm>
#include <array>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DamageImageUI, "Tarnwick.UI.DamageImageUI")
{
    record.Base<DamageElement>();
    ENGINE_MEMBERS(m_images);
}

namespace {

struct Place
{
    EPosType type;
    bool isUsed;
    // Refers into the style, which must outlive the place.
    const std::string& sprite;
    engine::Vector2 size;
    engine::Vector2 offset;
    engine::Vector2 side; // of the text
};

std::array<Place, 5> PlacesOf(const DamageFontInfo& style)
{
    return {{{EPosType::Center, style.useBackImage, style.backgroundSprite, style.backgroundSize, {}, {}},
             {EPosType::Up, style.useUpImage, style.upSprite, style.upSize, style.upOffset, {0, 1}},
             {EPosType::Right, style.useRightImage, style.rightSprite, style.rightSize, style.rightOffset, {1, 0}},
             {EPosType::Left, style.useLeftImage, style.LeftSprite, style.LeftSize, style.leftOffset, {-1, 0}},
             {EPosType::Down, style.useDownImage, style.downSprite, style.downSize, style.downOffset, {0, -1}}}};
}

void Show(engine::Image& image, const Place& place, engine::Vector2 textSize)
{
    std::shared_ptr<const engine::Sprite> sprite =
        place.isUsed ? GameLogicHandler::Resource().Sprite().GetSprite(AtlasTarget::EntityUI, place.sprite) : nullptr;
    // Unused places are switched off too, or an element used before would still show images of its
    // former style.
    image.SetEnabled(sprite != nullptr);
    if (sprite == nullptr) {
        if (place.isUsed)
            engine::Log::WarningOnce("There is no sprite " + place.sprite + " for a damage number");
        return;
    }
    image.SetSprite(std::move(sprite));
    // Puts the image edge to edge with the text, before the offset. For a text 100 wide and a
    // right image 40 wide, (100 + 40) / 2 puts it at 70; with centred pivots the text ends at 50
    // and the image spans 50 to 90.
    image.GetRect().SetAnchoredPosition(Scale(place.side, place.size + textSize) / 2 + place.offset);
    image.GetRect().SetSize(place.size);
}

}

bool DamageImageUI::UseImage(const DamageFontInfo& style)
{
    return std::ranges::any_of(PlacesOf(style), &Place::isUsed);
}

void DamageImageUI::Set(const Flight& flight, engine::Vector2 textSize)
{
    for (const Place& place : PlacesOf(*flight.FontInfo)) {
        // The element need not have an image for each place; those without are passed over.
        if (const auto image = m_images.find(place.type); image != m_images.end())
            Show(*image->second, place, textSize);
    }
    Begin(flight);
}

}
