/*
 * When its screen starts, hands the rectangles set up in the scene to the battle's sign receiver,
 * one by one under their keys.
 */
#include "battle/presentation/tutorial/CellExtraInfoRegistration.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CellExtraInfoRegistration::RegistInfo, "Tarnwick.UI.CellExtraInfoRegistration+RegistInfo")
{
    ENGINE_MEMBERS(HighlightRectTransform);
}

ENGINE_DESCRIBE(CellExtraInfoRegistration, "Tarnwick.UI.CellExtraInfoRegistration")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_registInfoDict);
}

void CellExtraInfoRegistration::OnStart()
{
    // A screen may also start where no battle runs; then there is no receiver to register with.
    if (!GameLogicHandler::HasLogic())
        return;
    for (const auto& [key, info] : m_registInfoDict) {
        const engine::Ref<engine::LayoutRect>& rect = info.HighlightRectTransform;
        // An entry without a rectangle is skipped, as its position and size could not be read.
        if (!rect)
            continue;
        // Position and size are read this once and do not follow a later move; CellRect passes on
        // the rectangle itself.
        GameLogicHandler::SituationSignReceiver().RegistCellExtraInfo(key, {.CellPosRatioX = rect->Position().x,
                                                                            .CellPosRatioY = rect->Position().y,
                                                                            .CellSizeWidth = rect->Size().x,
                                                                            .CellSizeHeight = rect->Size().y,
                                                                            .CellRect = rect});
    }
}

}
