/*
 * Turns a grade into sprites of the item slot atlas, one for the frame and one for the badge.
 */
#include "screens/widgets/items/GradeLook.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/SpriteNameConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

void SetGradeFrame(const engine::Ref<engine::Image>& frame, std::int32_t grade)
{
    SetIcon(frame, AtlasTarget::ItemSlot, SpriteNameConvert::GetSpriteNameSlotBgByGrade(grade));
}

bool TrySetGradeBadge(const engine::Ref<engine::Image>& badge, std::int32_t grade)
{
    std::int32_t subGrade = 0;
    // Without a sub-grade the badge keeps its earlier sprite, so the caller has to hide it on
    // false.
    if (!Design().TryFindSubGrade(grade, subGrade))
        return false;
    SetIcon(badge, AtlasTarget::ItemSlot, SpriteNameConvert::GetSpriteNameSlotGradeBySubGrade(subGrade));
    return true;
}

}
