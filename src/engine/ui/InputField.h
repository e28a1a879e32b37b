#pragma once

#include "engine/render/Input.h"
#include "engine/text/Letters.h"
#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <algorithm>
#include <string>
#include <vector>

namespace engine {

class Image;
class Label;

// One line of text that the player enters while the field is selected. What an input method composes is shown in it,
// but is no part of the text before it counts as typed: once the player presses another key, touches the field, submits
// or leaves it.
class InputField : public Control
{
public:
    const std::string& Text() const { return m_text; }
    // Raises Changed when the text is another one, except within Changed.
    void SetText(const std::string& text);
    void SetTextQuietly(const std::string& text);
    // In UTF-16 units, 0 for none. It ends typing and pasting; a longer text set by code stays whole.
    void SetLimit(std::int32_t units) { m_limit = units; }
    // Shows an asterisk for every character.
    void SetMasked(bool masked);

    // Nothing can be read in it, not even what is being composed.
    bool IsBlank() const { return m_isBlank; }
    bool IsFocused() const;
    void Activate();
    void ActivateAndSelectAll();

    Event<const std::string&>& Changed() { return m_changed; }
    Event<>& BlankChanged() { return m_blankChanged; }
    // By the return key, which then ends the focus.
    Event<const std::string&>& Submitted() { return m_submitted; }
    Event<>& FocusGained() { return m_focusGained; }
    Event<>& FocusLost() { return m_focusLost; }

    void OnPointerDown(const PointerTouch& touch) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnKey(const KeyEvent& event) override;
    void OnText(const std::string& text) override;
    void OnComposition(const CompositionEvent& event) override;

protected:
    void OnEnabled() override;
    void OnClicked() override {}

private:
    ENGINE_DESCRIBES_PRIVATE(InputField);

    // A text with places in it, in bytes; what lies between them is selected.
    struct Line
    {
        std::string text;
        std::size_t caret;
        std::size_t anchor;
    };

    // With what is being composed, in the selection's place.
    Line Shown() const;
    std::string Masked(std::string text) const;
    std::vector<TextRun> RunsOf(const std::string& text) const;
    // Where the caret can stand, in the order in which the eye finds these places.
    std::vector<std::size_t> PlacesFromLeft(const std::string& text) const;
    std::size_t PlaceBeside(std::ptrdiff_t steps) const;
    // From the left end of the text.
    float CaretAt(const std::string& text, std::size_t place) const;
    std::size_t SelectionBegin() const { return std::min(m_caret, m_anchor); }
    std::size_t SelectionEnd() const { return std::max(m_caret, m_anchor); }
    void MoveCaret(std::size_t place, bool selects);
    std::string JoinToField(const std::string& typed);
    std::string Fitting(const std::string& text) const;
    void ReplaceSelection(const std::string& text);
    void Erase(std::size_t from);
    void Copy() const;
    void EndComposition();
    void Show();
    void ShowCaret();
    void OnLaidOut();
    void Mark(Ref<Image>& image, const char* name, bool isShown, const Line& line, float height, float alpha);

    std::string m_text;
    std::int32_t m_limit = 0;
    bool m_isMasked = false;
    Ref<Label> m_label;
    Ref<Graphic> m_placeholder; // seen while there is no text
    std::vector<OperationCall> m_onChange;
    std::vector<OperationCall> m_onSubmit;
    std::vector<OperationCall> m_onFocusGained;
    std::vector<OperationCall> m_onFocusLost;
    Event<const std::string&> m_changed;
    Event<> m_blankChanged;
    Event<const std::string&> m_submitted;
    Event<> m_focusGained;
    Event<> m_focusLost;

    bool m_isRaisingChanged = false;
    bool m_isBlank = true;
    // Places in the text as in a Line.
    std::size_t m_caret = 0;
    std::size_t m_anchor = 0;
    CompositionEvent m_composition;
    Ref<Image> m_caretImage;
    Ref<Image> m_underline; // of the composition
    Rect m_caretArea;       // the label's, when the caret was placed
    Subscription m_laidOut; // while the field is selected
};
ENGINE_RECORD(InputField);

}
