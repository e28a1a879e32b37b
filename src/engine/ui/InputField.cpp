#include "engine/ui/InputField.h"

#include "engine/Device.h"
#include "engine/render/Input.h"
#include "engine/text/Letters.h"
#include "engine/text/Utf16.h"
#include "engine/text/Utf8.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace engine {

namespace {

constexpr float CaretWidth = 2;
constexpr float SelectionAlpha = 0.3f;

}

ENGINE_DESCRIBE(InputField, "engine.InputField")
{
    record.Base<Control>();
    ENGINE_MEMBER_AS(m_text, "text");
    ENGINE_MEMBER_AS(m_limit, "limit");
    ENGINE_MEMBER_AS(m_isMasked, "masked");
    ENGINE_MEMBER_AS(m_label, "label");
    ENGINE_MEMBER_AS(m_placeholder, "placeholder");
    ENGINE_MEMBER_AS(m_onChange, "onChange");
    ENGINE_MEMBER_AS(m_onSubmit, "onSubmit");
    ENGINE_MEMBER_AS(m_onFocusGained, "onFocusGained");
    ENGINE_MEMBER_AS(m_onFocusLost, "onFocusLost");
}

void InputField::SetText(const std::string& text)
{
    if (m_text == text)
        return;
    SetTextQuietly(text);
    if (std::exchange(m_isRaisingChanged, true))
        return;
    RaiseControlEvent(*this, m_onChange, m_changed, std::string(text));
    m_isRaisingChanged = false;
}

void InputField::SetTextQuietly(const std::string& text)
{
    m_text = text;
    m_caret = m_anchor = m_text.size();
    Show();
}

void InputField::SetMasked(bool masked)
{
    m_isMasked = masked;
    Show();
}

bool InputField::IsFocused() const
{
    return InputRouter::Selected() == this;
}

void InputField::Activate()
{
    if (IsActiveAndEnabled() && IsInteractable())
        InputRouter::Select(this);
}

void InputField::ActivateAndSelectAll()
{
    Activate();
    m_anchor = 0;
    m_caret = m_text.size();
    ShowCaret();
}

void InputField::OnEnabled()
{
    Control::OnEnabled();
    m_caret = m_anchor = m_text.size();
    Show();
}

void InputField::OnSelected()
{
    Control::OnSelected();
    ShowCaret();
    // A field may be selected before it has its place, or get another one.
    m_laidOut = Layout::Settling().Subscribe([this] {
        if (m_label && m_label->GetRect().Rect() != m_caretArea)
            ShowCaret();
    });
    RaiseControlEvent(*this, m_onFocusGained, m_focusGained);
}

void InputField::OnDeselected()
{
    Control::OnDeselected();
    m_laidOut = {};
    ShowCaret();
    RaiseControlEvent(*this, m_onFocusLost, m_focusLost);
}

// Puts the caret where the text was touched.
void InputField::OnPointerDown(const PointerTouch& touch)
{
    Control::OnPointerDown(touch);
    if (!m_label)
        return;
    const LayoutRect& rect = m_label->GetRect();
    const float x =
        rect.PointToLocal({touch.position.x, touch.position.y, rect.Position().z}).x - m_label->TextArea().x;
    std::size_t nearest = 0;
    float smallest = std::abs(x - CaretAt(0));
    for (std::size_t place = 0; place < m_text.size();) {
        place = NextLetter(m_text, place);
        const float distance = std::abs(x - CaretAt(place));
        if (distance < smallest) {
            smallest = distance;
            nearest = place;
        }
    }
    m_caret = m_anchor = nearest;
    ShowCaret();
}

void InputField::OnText(const std::string& text)
{
    std::string typed = text;
    std::erase_if(typed, [](char byte) { return static_cast<unsigned char>(byte) < ' ' || byte == '\x7f'; });
    ReplaceSelection(typed);
}

void InputField::OnKey(const KeyEvent& event)
{
    if (!event.isDown)
        return;
    if (Input::Key(EKey::Control).isHeld) {
        if (event.key == EKey::A)
            return ActivateAndSelectAll();
        if (event.key == EKey::C || event.key == EKey::X)
            Copy();
        if (event.key == EKey::X)
            ReplaceSelection("");
        return;
    }
    switch (event.key) {
    case EKey::Backspace:
        return Erase(PreviousCharacter(m_text, m_caret)); // of a letter with marks, the last mark
    case EKey::Delete:
        return Erase(LetterAfterCaret());
    case EKey::Left:
        return MoveCaret(RightToLeftAt(m_caret).end > 0 ? LetterAfterCaret() : PreviousLetter(m_text, m_caret));
    case EKey::Right:
        return MoveCaret(RightToLeftAt(m_caret).end > 0 ? PreviousLetter(m_text, m_caret) : LetterAfterCaret());
    case EKey::Home:
        return MoveCaret(0);
    case EKey::End:
        return MoveCaret(m_text.size());
    case EKey::Return:
        RaiseControlEvent(*this, m_onSubmit, m_submitted, std::string(m_text));
        if (IsFocused())
            InputRouter::Select(nullptr);
        return;
    default:
        return;
    }
}

// With the shift key the selection grows.
void InputField::MoveCaret(std::size_t place)
{
    m_caret = place;
    if (!Input::Key(EKey::Shift).isHeld)
        m_anchor = place;
    ShowCaret();
}

// The selection, or else what lies between the caret and the other place.
void InputField::Erase(std::size_t from)
{
    if (m_caret == m_anchor)
        m_anchor = from;
    ReplaceSelection("");
}

void InputField::ReplaceSelection(const std::string& text)
{
    const std::string before = m_text.substr(0, SelectionBegin());
    const std::string after = m_text.substr(SelectionEnd());
    std::string inserted = text;
    if (m_limit > 0) {
        const std::size_t used = Utf16Length(before) + Utf16Length(after);
        const auto limit = static_cast<std::size_t>(m_limit);
        inserted = Utf16Cut(text, limit - std::min(used, limit));
    }
    const std::size_t caret = before.size() + inserted.size();
    const std::string whole = before + inserted + after;
    SetText(whole);
    if (m_text == whole) // no handler put another in its place
        m_caret = m_anchor = caret;
    ShowCaret();
}

void InputField::Copy() const
{
    if (!m_isMasked && m_caret != m_anchor)
        Device::SetClipboard(m_text.substr(SelectionBegin(), SelectionEnd() - SelectionBegin()));
}

std::string InputField::Shown(std::string text) const
{
    if (m_isMasked)
        text.assign(static_cast<std::size_t>(std::ranges::count_if(text, std::not_fn(IsUtf8Continuation))), '*');
    return text;
}

std::size_t InputField::LetterAfterCaret() const
{
    return std::min(NextLetter(m_text, m_caret), m_text.size());
}

TextStretch InputField::RightToLeftAt(std::size_t place) const
{
    if (!m_isMasked) {
        for (TextStretch stretch{}; stretch.end < m_text.size();) {
            stretch = FindRightToLeft(m_text, stretch.end);
            if (place <= stretch.end && (place > stretch.begin || (place == 0 && stretch.begin == 0)))
                return stretch;
        }
    }
    return {};
}

// From the left end of the text.
float InputField::CaretAt(std::size_t place) const
{
    const auto widthOf = [this](std::size_t begin, std::size_t end) {
        return m_label->WidthOf(Shown(m_text.substr(begin, end - begin)));
    };
    const TextStretch stretch = RightToLeftAt(place);
    return stretch.end > 0 ? widthOf(0, stretch.end) - widthOf(stretch.begin, place) : widthOf(0, place);
}

void InputField::Show()
{
    if (m_label) {
        m_label->SetRich(false);
        m_label->SetWraps(false);
        m_label->SetText(Shown(m_text));
    }
    if (m_placeholder)
        m_placeholder->SetEnabled(m_text.empty());
    ShowCaret();
}

void InputField::ShowCaret()
{
    if (!m_label)
        return;
    m_label->ScrollTo(IsFocused() ? CaretAt(m_caret) : 0);
    if (!m_caretImage && IsFocused()) {
        SceneObject& object = SceneObject::Create("Caret", &m_label->Object());
        m_caretImage = object.AddComponent<Image>();
        m_caretImage->SetTakesTouches(false);
    }
    if (!m_caretImage)
        return;
    m_caretImage->Object().SetActive(IsFocused());
    if (!IsFocused())
        return;
    const Rect around = m_caretArea = m_label->GetRect().Rect();
    const Rect text = m_label->TextArea();
    const auto [left, right] = std::minmax({CaretAt(m_caret), CaretAt(m_anchor)});
    const float begin = std::max(text.x + left, around.x);
    const float selected = std::min(text.x + right, around.XMax()) - begin;
    LayoutRect& rect = m_caretImage->GetRect();
    rect.SetAnchors({0, 0}, {0, 0});
    rect.SetPivot({0, 0});
    rect.SetSize({std::max(selected, CaretWidth), m_label->LineHeight()});
    // An empty text has no height.
    const float bottom = m_text.empty() ? text.y - m_label->LineHeight() / 2 : text.y;
    rect.SetAnchoredPosition({begin - around.x, bottom - around.y});
    Color color = m_label->GetColor();
    color.a = m_caret != m_anchor ? SelectionAlpha : 1;
    m_caretImage->SetColor(color);
}

}
