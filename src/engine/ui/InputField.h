#pragma once

#include "engine/text/Letters.h"
#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <algorithm>
#include <string>
#include <vector>

namespace engine {

class Image;
class Label;

// One line of text that the player enters while the field is selected.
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

    bool IsFocused() const;
    void Activate();
    void ActivateAndSelectAll();

    Event<const std::string&>& Changed() { return m_changed; }
    // By the return key, which then ends the focus.
    Event<const std::string&>& Submitted() { return m_submitted; }
    Event<>& FocusGained() { return m_focusGained; }
    Event<>& FocusLost() { return m_focusLost; }

    void OnPointerDown(const PointerTouch& touch) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnKey(const KeyEvent& event) override;
    void OnText(const std::string& text) override;

protected:
    void OnEnabled() override;
    void OnClicked() override {}

private:
    ENGINE_DESCRIBES_PRIVATE(InputField);

    std::string Shown(std::string text) const;
    std::size_t LetterAfterCaret() const;
    // The stretch of the text that is written in this direction and holds the place; none has the end 0.
    TextStretch RightToLeftAt(std::size_t place) const;
    float CaretAt(std::size_t place) const;
    std::size_t SelectionBegin() const { return std::min(m_caret, m_anchor); }
    std::size_t SelectionEnd() const { return std::max(m_caret, m_anchor); }
    void MoveCaret(std::size_t place);
    void ReplaceSelection(const std::string& text);
    void Erase(std::size_t from);
    void Copy() const;
    void Show();
    void ShowCaret();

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
    Event<const std::string&> m_submitted;
    Event<> m_focusGained;
    Event<> m_focusLost;

    bool m_isRaisingChanged = false;
    // Places in the text, in bytes; what lies between them is selected.
    std::size_t m_caret = 0;
    std::size_t m_anchor = 0;
    Ref<Image> m_caretImage;
    Rect m_caretArea;       // the label's, when the caret was placed
    Subscription m_laidOut; // while the field is selected
};
ENGINE_RECORD(InputField);

}
