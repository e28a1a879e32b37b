#include "screens/widgets/cores/CoreModuleTooltip.h"

#include "gamedesign/tables/ModuleTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/tooltip/SkillTooltipParams.h"

namespace Tarnwick::UI {

TooltipPopupOrder CoreModuleTooltip(const ModuleTable& module, const engine::Image& icon,
                                    const engine::Ref<engine::Image>& selectMark, std::int32_t requesterSortingOrder)
{
    const engine::Vector2 size = icon.GetRect().Size();
    return {std::make_shared<Param_DisplayNormalSkill>(Translated(module.name), Translated(module.description),
                                                       requesterSortingOrder),
            {.CellPosRatioY = ShareFromTop(icon.GetTransform()),
             .CellSizeWidth = size.x,
             .CellSizeHeight = size.y,
             .SwitchSelected = [selectMark](bool selected) { SetShown(selectMark, selected); }}};
}

}
