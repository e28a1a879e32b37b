/*
 * Shows the running count of hits and the picture or marks that it earns. CustomUpdate drives it:
 * a marked model goes to SetHit, then the timer may take the earned images away, and last the
 * animators take their step. The timer hides the images but not the number, which stays until the
 * count falls below 1 or the owner hides it.
 */
#include "battle/presentation/hud/widgets/HitCounterUI.h"

#include "battle/presentation/hud/MainUIModel.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/OpacityGroup.h"
#include "kit/util/MathHelpers.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HitCounterUI, "Tarnwick.UI.HitCounterUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_hitRect, m_hitGroup, m_hitText, m_hitImage, m_hitSubImages, m_hitTextAnimator, m_hitImageAnimator);
}

void HitCounterUI::CleanUp()
{
    Hide();
    HideImages();
    m_hideTimer = 0;
}

void HitCounterUI::Hide()
{
    m_hitGroup->SetAlpha(0);
}

void HitCounterUI::HideImages()
{
    m_hidesImages = false;
    m_hitImage->Object().SetActive(false);
    for (const engine::Ref<engine::SceneObject>& mark : m_hitSubImages)
        mark->SetActive(false);
}

void HitCounterUI::CustomUpdate(const MainUIModel& model, float dt)
{
    // The model is const here, so its mark has to be cleared elsewhere, or the same hit would
    // start again on the next update.
    if (model.HitDirty)
        SetHit(model);
    if (m_hidesImages) {
        m_hideTimer += dt;
        if (m_hideTimer > HideHitDuration)
            HideImages();
    }
    // An animator whose object is inactive takes no step, so its animation stands still while it
    // is hidden.
    for (engine::Animator* animator : {m_hitTextAnimator.Get(), m_hitImageAnimator.Get()}) {
        if (animator->Object().IsActiveInHierarchy())
            animator->Step(dt);
    }
}

// Going from 9 to 10 changes the digits from 1 to 2 and gives true; from 10 to 11 gives false.
// CleanUp leaves the digit count, and with it the size, as it was.
bool HitCounterUI::IsCarryDigit(std::int32_t hit) const
{
    return CorvexSDK::Legacy::MathExtension::GetDigit(hit) != m_digitCount;
}

void HitCounterUI::SetHit(const MainUIModel& model)
{
    if (model.HitCount < 1)
        return CleanUp();
    m_hitText->SetText(std::to_string(model.HitCount));
    m_hitGroup->SetAlpha(1);
    m_hitTextAnimator->Play("UI_ANIM_IngameCombo");
    if (IsCarryDigit(model.HitCount)) {
        m_digitCount = CorvexSDK::Legacy::MathExtension::GetDigit(model.HitCount);
        // Measured after the new text is set, since the size has to fit the new number.
        for (const engine::EAxis axis : {engine::EAxis::Horizontal, engine::EAxis::Vertical})
            m_hitRect->SetPreferred(axis, m_hitText->PreferredSize(axis));
    }
    ShowEarned(model);
    m_hidesImages = true;
    m_hideTimer = 0;
}

void HitCounterUI::ShowEarned(const MainUIModel& model)
{
    std::shared_ptr<const engine::Sprite> sprite;
    std::int32_t marks = 0;
    // The picture has precedence, and marks are asked for when there is none. A count that earns
    // neither leaves the images as they are.
    if (model.TryGetHitSpriteCallback && model.TryGetHitSpriteCallback(model.HitCount, sprite) && sprite != nullptr) {
        m_hitImage->SetSprite(std::move(sprite));
        m_hitImage->Object().SetActive(true);
        m_hitImageAnimator->Play("UI_ANIM_Main_Combo_IMG", 0, 0);
    } else if (model.TryGetHitIntervalCountCallback && model.TryGetHitIntervalCountCallback(model.HitCount, marks)) {
        m_hitImage->Object().SetActive(true);
        for (std::int32_t index = 0; index < marks && index < std::ssize(m_hitSubImages); ++index)
            m_hitSubImages[index]->SetActive(true);
    }
}

}
