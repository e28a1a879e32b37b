/*
 * Loads sprites, each a part of a picture, from a record of their own, from a plain picture or
 * from an atlas. Records of both kinds go through MakeSprite, which loads the picture and checks
 * the area. LoadSprite chooses the way by the address: with a colon it looks into an atlas,
 * otherwise it loads a single sprite.
 */
#include "engine/render/Sprite.h"

#include "engine/Error.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/render/DecodedAhead.h"
#include "engine/render/SpriteRecords.h"

namespace engine {

ENGINE_DESCRIBE(SpriteBorder, "engine.SpriteBorder")
{
    ENGINE_MEMBERS(left, bottom, right, top);
}

namespace {

std::shared_ptr<const Sprite> MakeSprite(const SpriteRecord& record, const std::string& sharedPicture)
{
    // Sprites of an atlas may leave their picture out and share the atlas's.
    const auto picture = Assets::Load<Picture>(record.picture.empty() ? sharedPicture : record.picture);
    const Rect whole{0, 0, static_cast<float>(picture->width), static_cast<float>(picture->height)};
    const Rect area = record.area.value_or(whole);
    const bool isWithin = area.x >= 0 && area.y >= 0 && area.width > 0 && area.height > 0 &&
                          area.XMax() <= whole.width && area.YMax() <= whole.height;
    // Written as a negation so that a NaN is refused, too.
    if (!isWithin || !(record.pixelsPerUnit > 0))
        throw Error("sprite '" + record.name + "' does not lie within its picture or has no pixels per unit");
    return std::make_shared<Sprite>(Sprite{record.name, picture, area, record.border, record.pixelsPerUnit});
}

}

// The record, or a picture that is the sprite as it is.
ENGINE_LOAD_ASSET(Sprite, "sprite")
{
    // The brace must be the very first character: even after a space the file would be taken for a
    // picture. No shared picture is given, so the record has to name its own.
    if (file.Text().starts_with('{'))
        return MakeSprite(ReadJson<SpriteRecord>(file.Text()), {});
    const auto picture = DecodedAhead::Take(file);
    const Rect whole{0, 0, static_cast<float>(picture->width), static_cast<float>(picture->height)};
    return std::make_shared<Sprite>(Sprite{std::string(file.address), picture, whole, {}});
}

ENGINE_LOAD_ASSET(SpriteAtlas, "atlas")
{
    const auto record = ReadJson<SpriteAtlasRecord>(file.Text());
    std::vector<std::shared_ptr<const Sprite>> sprites;
    for (const SpriteRecord& sprite : record.sprites)
        sprites.push_back(MakeSprite(sprite, record.picture));
    return std::make_shared<SpriteAtlas>(std::move(sprites));
}

std::shared_ptr<const Sprite> LoadSprite(std::string_view address)
{
    // The first colon divides: "a:b:c" asks the atlas "a" for the sprite "b:c".
    const std::size_t colon = address.find(':');
    if (colon == std::string_view::npos)
        return Assets::Load<Sprite>(address);
    std::shared_ptr<const Sprite> sprite =
        Assets::Load<SpriteAtlas>(address.substr(0, colon))->Find(address.substr(colon + 1));
    if (!sprite)
        throw Error("The atlas has no sprite \"" + std::string(address) + "\"");
    return sprite;
}

SpriteAtlas::SpriteAtlas(std::vector<std::shared_ptr<const Sprite>> sprites)
{
    for (std::shared_ptr<const Sprite>& sprite : sprites)
        m_sprites.emplace(sprite->name, std::move(sprite));
}

std::shared_ptr<const Sprite> SpriteAtlas::Find(std::string_view name) const
{
    const auto found = m_sprites.find(name);
    return found != m_sprites.end() ? found->second : nullptr;
}

}
