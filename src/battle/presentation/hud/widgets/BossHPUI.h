#pragma once

#include "battle/presentation/world/DuplicatedSliderUI.h"
#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/tween/Tween.h"
#include "kit/core/AuthoredDictionary.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

// The HP of a boss or an elite as stacked lines of changing colours: in front what is left of the present line, behind
// it the next. Endurance and shield have a bar each. The HUD decides whom it shows, and steps it.
class BossHPUI : public engine::Component
{
public:
    using ESliderType = UI::ESliderType;
    using DuplicatedSliderDictionary = CorvexSDK::AuthoredDictionary<ESliderType, engine::Ref<UI::DuplicatedSliderUI>>;

    struct HPDesc
    {
        std::int32_t TotalLineCount = 0;
        std::int32_t LineCount = 0;  // whole lines that are left
        std::int32_t LineIndex = 0;  // of the present line, from 1 at the bottom; 0 without HP
        float LineRemainder = 0;     // its filled share
        std::int32_t ShieldUnit = 0; // the maximum; 0: no such bar
        std::int32_t GroggyUnit = 0; // the maximum; 0: no such bar
        std::int32_t Shield = 0;
        float Groggy = 0;
        std::int32_t HPDelta = 0;     // since the last update
        std::int32_t HPLineDelta = 0; // whole lines lost since then
        bool Immediately = false;     // nothing trails
        bool IsLevelChange = false;
    };

    // All bars are empty.
    void InitSliders();
    void SetHP(const HPDesc& desc);
    void CustomUpdate(float dt);
    // The bars fill over the seconds; the one behind only for a monster of several lines.
    void PlayAppearAnimation(float duration, bool has2Line);
    // They are full at once.
    void CompleteAppearAnimation() { m_appear.Complete(); }

    void SetActiveShieldSlider(bool enable);
    void SetShieldSlider(const HPDesc& desc);
    // The top line has the first; null when there are none.
    std::shared_ptr<const engine::Sprite> GetSprite(std::int32_t currentLineIndex, std::int32_t maxLineCount);

private:
    ENGINE_DESCRIBES_PRIVATE(BossHPUI);

    // Null, with an error line, when there is none.
    UI::DuplicatedSliderUI* FindSlider(ESliderType type) const;
    void SetHPSlider(const HPDesc& desc);
    void SetGroggySlider(const HPDesc& desc);

    DuplicatedSliderDictionary HPSliders;
    engine::Ref<UI::DuplicatedSliderUI> GroggySlider;
    engine::Ref<UI::DuplicatedSliderUI> ShieldSlider;
    std::vector<engine::AssetField<engine::Sprite, engine::LoadSprite>> FillImageSprite;

    engine::Tween m_appear;
};
ENGINE_RECORD(BossHPUI);

}
