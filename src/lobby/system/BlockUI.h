#pragma once

#include "engine/Ref.h"
#include "engine/ui/Canvas.h"
#include "screens/core/UIView.h"

#include <cstdint>

namespace Tarnwick {

struct BlockUIModel : UI::IUIModelBase
{
    std::int32_t SortingOrder = 0; // of the screen that asks
};

// Takes all touches, unseen, above a screen that must not be disturbed.
class BlockUI : public UI::UIView<BlockUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::BlockUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(BlockUI);

    void InitOpenState() override { m_canvas->SetSortingOrder(m_model->SortingOrder + 100); }
    void SetScaleModeAndResolution() override {} // it covers the screen at any scale

    engine::Ref<engine::Canvas> m_canvas;
};
ENGINE_RECORD(BlockUI);

}
