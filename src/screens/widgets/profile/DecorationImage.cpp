/*
 * Keeps an image in step with a decoration id. Draw skips an id it already has, hides the image
 * for ids below 1 and otherwise lets Fill load the row's icon. The object that the helper returns
 * is held here and destroyed before the next one is made.
 */
#include "screens/widgets/profile/DecorationImage.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "screens/widgets/profile/ProfileUIHelper.h"

#include <utility>

namespace Tarnwick::UI {

const ItemProfileTable* FindDecoration(std::int32_t id, const ItemProfileTable* known, std::string_view missingText)
{
    const ItemProfileTable* row = known != nullptr ? known : ItemProfileTable::Find(id);
    if (row == nullptr)
        engine::Log::Error(std::string(missingText) + std::to_string(id));
    return row;
}

void DecorationImage::Draw(engine::Image* image, std::int32_t id, const ItemProfileTable* row,
                           std::string_view missingText)
{
    // The new id is stored even if its row is then not found, so repeated calls log a missing row
    // once.
    if (std::exchange(m_id, id) == id && id >= 1)
        return;
    if (id < 1) {
        if (image != nullptr)
            image->Object().SetActive(false);
    } else if (const ItemProfileTable* found = FindDecoration(id, row, missingText)) {
        Fill(image, found->icon);
    }
}

void DecorationImage::Fill(engine::Image* image, std::string_view icon)
{
    if (image == nullptr)
        return;
    image->Object().SetActive(true);
    DestroyAnimation();
    m_animation = ProfileUIHelper::GetProfileResource(icon, image);
}

void DecorationImage::Reset()
{
    // No drawable id equals -1, so the next Draw fills the image even for the same id.
    m_id = -1;
    DestroyAnimation();
}

void DecorationImage::DestroyAnimation()
{
    if (const engine::Ref<engine::SceneObject> animation = std::exchange(m_animation, nullptr))
        animation->Destroy();
}

}
