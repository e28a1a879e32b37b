/*
 * Maps sprite names to sprites at the first Set and looks every key up there. Once the map has
 * entries, later changes to the list go unnoticed.
 */
#include "battle/presentation/counters/ImageListHolder.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

namespace Tarnwick {

ENGINE_DESCRIBE(ImageListHolder, "Tarnwick.ImageListHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(sprites);
}

engine::Image& ImageListHolder::Image()
{
    if (!m_image)
        m_image = GetComponent<engine::Image>();
    return *m_image;
}

void ImageListHolder::Set(std::string_view key)
{
    if (m_spriteByNames.empty()) {
        for (auto& field : sprites) {
            // Fields without a sprite are skipped. Of two sprites with one name the first stays,
            // as emplace does not replace.
            if (const std::shared_ptr<const engine::Sprite> sprite = field.Get())
                m_spriteByNames.emplace(sprite->name, sprite);
        }
    }
    const auto found = m_spriteByNames.find(key);
    if (found == m_spriteByNames.end())
        return;
    Image().SetSprite(found->second);
    Image().SetNativeSize();
}

}
