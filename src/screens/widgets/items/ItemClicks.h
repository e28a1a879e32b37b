#pragma once

#include "screens/core/GuideCell.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// The click action for a view's item slots: `ItemClicksOf(*this, m_model)`. It calls OnClickItemCell of the model that
// the view has at that moment, with the order of the view's canvas, so that the tooltip opens above it.
template <class Model>
ItemSlotUI::ClickMethod ItemClicksOf(const engine::Component& view, const std::shared_ptr<Model>& modelMember)
{
    return [&view, &modelMember](const CellClickData& click) {
        if (const std::shared_ptr<Model> model = modelMember)
            model->OnClickItemCell(click, SortingOrderOf(view.Object()));
    };
}

}
