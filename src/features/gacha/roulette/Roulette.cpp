#include "features/gacha/roulette/Roulette.h"

#include "engine/Clock.h"
#include "features/gacha/roulette/Copies.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "kit/core/Well512.h"

#include <algorithm>
#include <cmath>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(Roulette, "Tarnwick.UI.Roulette")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_RoulettePointer, RouletteBoard, tfOrgRouletteSlot, tfOrgRouletteSlotBar, MaxItemSlotSize,
                   MinItemSlotSize);
}

namespace {

constexpr float FewestSlots = 3;
constexpr float MostSlots = 15;
constexpr float LastPart = 0.85f; // of a spin, in which the pointer gives way to either side

// The pointer ticks for as long as this exists.
class Ticking
{
public:
    explicit Ticking(engine::Ref<RoulettePointer> pointer) : m_pointer(std::move(pointer))
    {
        m_pointer->SetFixedDirection(true);
        m_pointer->SetCollider(true);
    }
    Ticking(const Ticking&) = delete;
    Ticking& operator=(const Ticking&) = delete;
    ~Ticking()
    {
        if (m_pointer)
            m_pointer->SetCollider(false);
    }

private:
    engine::Ref<RoulettePointer> m_pointer;
};

}

void Roulette::Init(std::shared_ptr<const RouletteConfig> config, std::vector<const RouletteSlotTable*> rows,
                    const ItemSlotUI::ClickMethod& onClick)
{
    if (config == nullptr)
        rows.clear();
    m_RouletteConfig = std::move(config);
    m_TotalSlotCount = rows.size();
    ShowCopies(tfOrgRouletteSlot, rows.size(), m_ListSlot);
    ShowCopies(tfOrgRouletteSlotBar, rows.size(), m_ListSlotBar);
    TurnTo(0);
    if (rows.empty())
        return;

    std::ranges::sort(rows, {}, &RouletteSlotTable::slotNumber);
    std::ranges::rotate(rows, rows.end() - 1);
    const auto count = static_cast<float>(rows.size());
    const float width = 360 / count;
    const float crowd = engine::Clamp01((count - FewestSlots) / (MostSlots - FewestSlots));
    for (std::size_t place = 0; place < rows.size(); ++place) {
        const float angle = width * static_cast<float>(place);
        RouletteSlot& slot = *m_ListSlot[place];
        slot.SetActiveJackpotSlotEffect(false);
        slot.SetInfo(*rows[place], onClick);
        slot.SetColor(m_RouletteConfig->ColorOf(rows[place]->slotNumber));
        slot.SetPlace({angle, width, std::lerp(MaxItemSlotSize, MinItemSlotSize, crowd)});
        m_ListSlotBar[place]->SetLocalEulerAngles({0, 0, -angle - width / 2});
    }
}

RouletteSlot* Roulette::FindSlot(std::int32_t slotNumber) const
{
    const auto slot = std::ranges::find(ListSlot(), slotNumber, [](const auto& each) { return each->SlotNum(); });
    return slot != ListSlot().end() ? slot->Get() : nullptr;
}

float Roulette::ChooseTarget(std::int32_t slotNumber) const
{
    const float width = 360 / static_cast<float>(m_TotalSlotCount);
    const auto place = static_cast<float>(slotNumber % static_cast<std::int32_t>(m_TotalSlotCount));
    const float padding = width / 2 * m_RouletteConfig->AnglePadding;
    const int turns = m_RouletteConfig->SpinDuration * m_RouletteConfig->SpinRotateSpeed;
    return static_cast<float>(turns * 360) + place * width + CorvexSDK::Well512::Random().Next(-padding, padding);
}

void Roulette::TurnTo(float angle) const
{
    RouletteBoard->GetTransform().SetLocalEulerAngles({0, 0, std::fmod(angle, 360.0f)});
}

engine::Task<> Roulette::Spin(std::int32_t slotNumber, bool isSkipping, engine::CancellationToken token)
{
    if (m_TotalSlotCount == 0)
        co_return;
    const float target = ChooseTarget(slotNumber);
    const Ticking ticking(m_RoulettePointer);
    m_isSkipping = isSkipping;
    float share = 0;
    while (!m_isSkipping && share <= 1) {
        share += static_cast<float>(engine::Time::Delta()) / static_cast<float>(m_RouletteConfig->SpinDuration);
        if (share >= LastPart)
            m_RoulettePointer->SetFixedDirection(false);
        TurnTo(m_RouletteConfig->SpinCurve.Evaluate(share) * target);
        co_await engine::NextFrame(token);
    }
    TurnTo(target);
}

}
