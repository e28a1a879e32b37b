#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <string_view>

struct ItemProfileTable;

namespace engine {

class Image;
class SceneObject;

}

namespace Tarnwick::UI {

// The row that is known, or else that of the ID. A missing one is logged: the text, then the ID.
const ItemProfileTable* FindDecoration(std::int32_t id, const ItemProfileTable* known, std::string_view missingText);

// What a widget remembers of an image that shows a decoration: which one, and the object of an animated one.
class DecorationImage
{
public:
    // Nothing happens for the ID that is drawn already; one below 1 hides the image. Without a row it is looked up, and
    // a missing one is logged with that text, once, and leaves the image as it is.
    void Draw(engine::Image* image, std::int32_t id, const ItemProfileTable* row, std::string_view missingText);
    // Shows the image with the picture of that name, whatever it had.
    void Fill(engine::Image* image, std::string_view icon);
    // The next one is drawn in any case.
    void Reset();

private:
    void DestroyAnimation();

    std::int32_t m_id = -1;
    engine::Ref<engine::SceneObject> m_animation;
};

}
