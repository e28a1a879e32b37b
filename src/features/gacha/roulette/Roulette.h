#pragma once

#include "engine/Task.h"
#include "features/gacha/roulette/RouletteSlot.h"
#include "screens/widgets/roulette/RouletteConfig.h"
#include "screens/widgets/roulette/RoulettePointer.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Tarnwick::UI {

// The turning wheel. Slot 1 lies clockwise from the top, and so on; the last slot lies at the top, below the pointer.
class Roulette : public engine::Component
{
public:
    // The slots are numbered from 1 without gaps, in any order. With none of them, or without a config, the wheel is
    // empty.
    void Init(std::shared_ptr<const RouletteConfig> config, std::vector<const RouletteSlotTable*> rows,
              const ItemSlotUI::ClickMethod& onClick);
    std::span<const engine::Ref<RouletteSlot>> ListSlot() const { return {m_ListSlot.data(), m_TotalSlotCount}; }
    // Null when there is none.
    RouletteSlot* FindSlot(std::int32_t slotNumber) const;

    // Until it stands still with that slot below the pointer. One that skips is there at once.
    engine::Task<> Spin(std::int32_t slotNumber, bool isSkipping, engine::CancellationToken token);

private:
    ENGINE_DESCRIBES_PRIVATE(Roulette);

    // Nobody sees it turn.
    void OnPause(bool isPaused) override { m_isSkipping = m_isSkipping || isPaused; }

    // Degrees, with all turns.
    float ChooseTarget(std::int32_t slotNumber) const;
    void TurnTo(float angle) const;

    engine::Ref<RoulettePointer> m_RoulettePointer;
    engine::Ref<engine::SceneObject> RouletteBoard;
    engine::Ref<RouletteSlot> tfOrgRouletteSlot;
    engine::Ref<engine::Transform> tfOrgRouletteSlotBar; // with the pin that the pointer ticks on
    float MaxItemSlotSize = 1.5f;                        // the scale of the items on up to 3 slots
    float MinItemSlotSize = 0.5f;                        // on 15 or more

    std::shared_ptr<const RouletteConfig> m_RouletteConfig;
    std::size_t m_TotalSlotCount = 0;
    std::vector<engine::Ref<RouletteSlot>> m_ListSlot; // in their order on the wheel; kept, as the bars
    std::vector<engine::Ref<engine::Transform>> m_ListSlotBar;
    bool m_isSkipping = false;
};
ENGINE_RECORD(Roulette);

}
