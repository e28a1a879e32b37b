/*
 * Draws the HP lines and the groggy bar from the HPDesc that SetHP is given. InitSliders readies
 * the bars and PlayAppearAnimation fills them; that animation should be over before SetHP sets
 * real values, since both move the same sliders. CustomUpdate passes the time step on to the
 * sliders and has to be called from outside.
 */
#include "battle/presentation/hud/widgets/BossHPUI.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Slider.h"

namespace Tarnwick {

using UI::DuplicatedSliderUI;

ENGINE_DESCRIBE(BossHPUI, "Tarnwick.BossHPUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(HPSliders, GroggySlider, ShieldSlider, FillImageSprite);
}

DuplicatedSliderUI* BossHPUI::FindSlider(ESliderType type) const
{
    if (const auto found = HPSliders.find(type); found != HPSliders.end() && found->second)
        return found->second.Get();
    engine::Log::Error(engine::Format("{0}에 대한 슬라이더 UI가 없습니다.", type));
    return nullptr;
}

std::shared_ptr<const engine::Sprite> BossHPUI::GetSprite(std::int32_t currentLineIndex, std::int32_t maxLineCount)
{
    const auto count = std::ssize(FillImageSprite);
    return count > 0 ? FillImageSprite[((maxLineCount - currentLineIndex) % count + count) % count].Get() : nullptr;
}

void BossHPUI::InitSliders()
{
    // An animation still running would fill the emptied bars again.
    m_appear.Kill();
    for (const auto& [type, slider] : HPSliders) {
        slider->SetOriginFillImageSprite(GetSprite(type == ESliderType::HPFore ? 1 : 0, 1));
        slider->Init();
    }
    GroggySlider->Init();
    ShieldSlider->Init();
}

void BossHPUI::SetHP(const HPDesc& desc)
{
    SetHPSlider(desc);
    SetGroggySlider(desc);
}

void BossHPUI::SetHPSlider(const HPDesc& desc)
{
    if (!desc.Immediately && desc.HPDelta == 0 && !desc.IsLevelChange)
        return;
    DuplicatedSliderUI* front = FindSlider(ESliderType::HPFore);
    DuplicatedSliderUI* back = FindSlider(ESliderType::HPBack);
    if (front == nullptr || back == nullptr)
        return;
    front->SetOriginValue(desc.LineRemainder);
    // The line behind is full as long as a whole line remains.
    back->SetOriginValue(desc.LineCount > 0 ? 1 : 0);
    // Healing and a change of boss jump to the new values. A loss within a line leaves the trail
    // running; one that lowers the count of whole lines resets the front's.
    if (desc.HPDelta >= 0 || desc.Immediately) {
        front->ImmediateFollow();
        back->ImmediateFollow();
    } else if (desc.HPLineDelta != 0) {
        front->ResetFollow();
    }
    front->SetOriginFillImageSprite(GetSprite(desc.LineIndex, desc.TotalLineCount));
    if (desc.LineCount > 0)
        back->SetOriginFillImageSprite(GetSprite(desc.LineIndex - 1, desc.TotalLineCount));
}

void BossHPUI::SetGroggySlider(const HPDesc& desc)
{
    GroggySlider->Object().SetActive(desc.GroggyUnit > 0);
    // Also keeps a zero maximum out of the division below.
    if (desc.GroggyUnit <= 0)
        return;
    GroggySlider->SetOriginValue(desc.Groggy / static_cast<float>(desc.GroggyUnit));
    if (desc.Immediately)
        GroggySlider->ImmediateFollow();
}

void BossHPUI::SetActiveShieldSlider(bool enable)
{
    ShieldSlider->Object().SetActive(enable);
}

void BossHPUI::SetShieldSlider(const HPDesc& desc)
{
    SetActiveShieldSlider(desc.ShieldUnit > 0);
    if (desc.ShieldUnit > 0)
        ShieldSlider->SetOriginValue(static_cast<float>(desc.Shield) / static_cast<float>(desc.ShieldUnit));
}

void BossHPUI::CustomUpdate(float dt)
{
    for (const auto& [type, slider] : HPSliders)
        slider->CustomUpdate(dt);
    GroggySlider->CustomUpdate(dt);
    ShieldSlider->CustomUpdate(dt);
}

void BossHPUI::PlayAppearAnimation(float duration, bool has2Line)
{
    std::vector<DuplicatedSliderUI*> bars{FindSlider(ESliderType::HPFore), ShieldSlider.Get()};
    if (has2Line)
        bars.push_back(FindSlider(ESliderType::HPBack));
    if (GroggySlider->Object().IsActive())
        bars.push_back(GroggySlider.Get());
    // One missing slider calls off the whole animation.
    if (std::ranges::count(bars, nullptr) > 0)
        return;

    engine::Sequence rise;
    for (const DuplicatedSliderUI* bar : bars) {
        // A bar may have no following layer, hence the null check.
        for (engine::Slider* layer : {&bar->SliderOrigin(), bar->SliderFollow()}) {
            if (layer != nullptr)
                std::move(rise).With(engine::Tweens::Slide(*layer, 1, duration));
        }
    }
    m_appear = std::move(rise).Start();
}

}
