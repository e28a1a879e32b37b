#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/PointerHandlers.h"

#include <string>

namespace engine {

struct CompositionEvent;
struct KeyEvent;

ENGINE_ENUM(ESelectionState, std::uint8_t, "engine.ESelectionState", Normal, Highlighted, Pressed, Selected, Disabled);

// The tint of a control's graphic in each selection state.
struct ControlTints
{
    Color normal = Color::White();
    Color highlighted = Color::White();
    Color pressed{0.8f, 0.8f, 0.8f, 1};
    Color selected = Color::White();
    Color disabled{0.8f, 0.8f, 0.8f, 0.5f};
};
ENGINE_RECORD(ControlTints);

// What the player can press. Being not interactable is the only thing that keeps presses from having an effect.
class Control : public Element, public IPointerHandler
{
public:
    // By its own switch and by the groups around.
    bool IsInteractable() const;
    void SetInteractable(bool interactable);

    ESelectionState State() const { return m_state; }
    // Something that the state depends on changed.
    void RefreshState();

    // By the input.
    void OnPointerDown(const PointerTouch& touch) override;
    void OnPointerUp(const PointerTouch& touch) override;
    void OnPointerClick(const PointerTouch& touch) final;
    void OnPointerEntered() override;
    void OnPointerLeft() override;
    virtual void OnSelected() { RefreshState(); }
    virtual void OnDeselected() { RefreshState(); }
    virtual void OnKey([[maybe_unused]] const KeyEvent& event) {}
    virtual void OnText([[maybe_unused]] const std::string& text) {}
    virtual void OnComposition([[maybe_unused]] const CompositionEvent& event) {}

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    // Tints the graphic.
    virtual void OnStateChanged(ESelectionState state);
    // Went down and up on this control while it was interactable.
    virtual void OnClicked() = 0;

private:
    ENGINE_DESCRIBES_PRIVATE(Control);

    ESelectionState FindState() const;

    bool m_isInteractable = true;
    Ref<Graphic> m_target; // none: the object's own graphic
    ControlTints m_tints;
    ESelectionState m_state = ESelectionState::Normal;
    int m_pointersDown = 0;
    int m_pointersInside = 0;
};
ENGINE_RECORD(Control);

}
