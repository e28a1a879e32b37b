#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "screens/core/controls/OxButton.h"

#include <map>

namespace Tarnwick::UI {

// A bubble above something that is worth a look, with an arrow that points at it. What it holds belongs to its screen.
class SpeechBubbleItemSlotUI : public engine::Component
{
public:
    ENGINE_NESTED_ENUM(EArrowType, std::int32_t, "Tarnwick.UI.SpeechBubbleItemSlotUI+EArrowType", Left, Center, Right);

    // Whether a tap closes it, whether it has the mark of a bonus, and whether it moves.
    void Init(bool useCloseSelf, bool useBonus, bool useAnim);

    engine::LayoutRect& Rect() const;
    // Its edges in the world.
    float leftX() const;
    float rightX() const;
    void SetArrow(EArrowType type) const;
    // By as much as the arrows are apart, on a screen of that scale.
    void MoveLeft(float scale) const;

private:
    ENGINE_DESCRIBES_PRIVATE(SpeechBubbleItemSlotUI);

    void OnCreated() override;
    void OnClick() const;

    engine::Ref<engine::SceneObject> m_panel; // shown while a tap closes it
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnCloseSelf;
    engine::Ref<engine::Image> m_imgBonus;
    engine::Ref<engine::Animator> m_anim;
    std::map<EArrowType, engine::Ref<engine::Image>> m_imgArrows;
    bool m_useCloseSelf = false;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(SpeechBubbleItemSlotUI);

}
