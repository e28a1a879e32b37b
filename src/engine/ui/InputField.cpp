/*
 * Edits a line of UTF-8 text between two byte offsets, the caret and the anchor, which are equal
 * when nothing is selected. Typed text, deletions and finished compositions all go through
 * ReplaceSelection, which applies the limit, stores the text, raises the change and redraws. A
 * composition stays outside the stored text and is only merged into what is shown until
 * EndComposition inserts it. While the field is selected, a layout subscription keeps the drawn
 * caret and the place told to the device up to date.
 */
#include "engine/ui/InputField.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Global.h"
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
#include <optional>
#include <tuple>
#include <utility>

namespace engine {

namespace {

constexpr float CaretWidth = 2;
constexpr float SelectionAlpha = 0.3f;

// What counted as typed while it was still being composed. The input method may send it nevertheless, in parts, and
// also when the player is in another field by then.
struct CountedText
{
    std::string rest;
    double since = 0; // in real seconds
};

Global<CountedText> s_counted;

bool WasCounted(const std::string& text)
{
    constexpr double LongestDelay = 1;
    CountedText& counted = *s_counted;
    // Swallows the text only if it continues what is left. After "abc" was counted, an arriving
    // "ab" is dropped and leaves "c", which is dropped next; anything else, or text more than a
    // second late, is new typing.
    if (text.empty() || !counted.rest.starts_with(text) || Time::Real() - counted.since > LongestDelay)
        return false;
    counted.rest.erase(0, text.size());
    return true;
}

// Where two runs meet, the caret belongs to the one that has turned more often. So every place has a spot of its own.
const TextRun* RunAt(const std::vector<TextRun>& runs, std::size_t place)
{
    const TextRun* found = nullptr;
    for (const TextRun& run : runs) {
        // Both ends belong to a run, so with runs 0 to 3 and 3 to 6 the place 3 matches twice and
        // the run with more turns gets it. The result is null when no run holds the place, as in a
        // text without runs.
        if (run.begin <= place && place <= run.end && (found == nullptr || run.turns > found->turns))
            found = &run;
    }
    return found;
}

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
    // A handler that sets the text again changes it, but raises no second event, which could
    // otherwise go on forever.
    if (std::exchange(m_isRaisingChanged, true))
        return;
    RaiseControlEvent(*this, m_onChange, m_changed, std::string(text));
    m_isRaisingChanged = false;
}

void InputField::SetTextQuietly(const std::string& text)
{
    m_text = text;
    // Both places must be reset with the text, as the old offsets could lie beyond its end or
    // inside a character.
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
    // Set after the activation, because a focus handler may put in another text, which moves both
    // places to its end.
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
    // The router has stored the new selection before it calls this, so IsFocused already holds and
    // the caret appears.
    ShowCaret();
    // A field may be selected before it has its place, or get another one.
    m_laidOut = Layout::Settling().Subscribe([this] { OnLaidOut(); });
    RaiseControlEvent(*this, m_onFocusGained, m_focusGained);
}

void InputField::OnDeselected()
{
    Control::OnDeselected();
    // Comes first, so that the composition is in the text before the handlers of the lost focus
    // read it.
    EndComposition();
    // Ending the subscription keeps a later layout from telling the device a caret place again.
    m_laidOut = {};
    Device::SetCaret({});
    ShowCaret();
    RaiseControlEvent(*this, m_onFocusLost, m_focusLost);
}

// Puts the caret where the text was touched.
void InputField::OnPointerDown(const PointerTouch& touch)
{
    Control::OnPointerDown(touch);
    // Must precede the measuring below, since it changes the text in which the nearest place is
    // sought.
    EndComposition();
    if (!m_label)
        return;
    const LayoutRect& rect = m_label->GetRect();
    const float x =
        rect.PointToLocal({touch.position.x, touch.position.y, rect.Position().z}).x - m_label->TextArea().x;
    const auto distanceOf = [&](std::size_t place) { return std::abs(x - CaretAt(m_text, place)); };
    m_caret = m_anchor = std::ranges::min(PlacesFromLeft(m_text), {}, distanceOf);
    ShowCaret();
}

void InputField::OnText(const std::string& text)
{
    if (WasCounted(text))
        return;
    m_composition = {};
    std::string typed = text;
    // Line breaks, tabs and other control characters have no place in a single line. Without the
    // cast, the bytes of longer UTF-8 characters could be negative and would be erased as well.
    std::erase_if(typed, [](char byte) { return static_cast<unsigned char>(byte) < ' ' || byte == '\x7f'; });
    ReplaceSelection(JoinToField(typed));
}

// Marks may come as characters of their own. When the first joins the letter before the caret, that is selected.
std::string InputField::JoinToField(const std::string& typed)
{
    const std::size_t end = SelectionBegin();
    const std::size_t letter = PreviousCharacter(m_text, end);
    const std::string before = m_text.substr(letter, end - letter);
    const std::string joined = JoinMarks(before + typed);
    // If the letter came through unchanged, only what follows it is new: "e" and "x" give "x". If
    // a mark melted into it, "e" has become "é", which doesn't begin with the byte of "e", so the
    // letter itself must be replaced.
    if (joined.starts_with(before))
        return joined.substr(before.size());
    const auto places = std::pair(m_caret, m_anchor);
    m_caret = SelectionEnd();
    m_anchor = letter;
    // The letter is selected by now and so no longer counts against the limit. With a limit of 3
    // and "abe" in the field, an accent still fits, because "é" takes the unit that "e" gives up.
    if (!Fitting(joined).empty())
        return joined;
    std::tie(m_caret, m_anchor) = places; // the text is longer than the limit already
    return {};
}

void InputField::OnComposition(const CompositionEvent& event)
{
    if (event.isOver)
        return EndComposition();
    // Text that arrives from now on belongs to the new composition and must not be swallowed as a
    // late part of the old one.
    if (!event.text.empty())
        *s_counted = {};
    m_composition = event;
    if (Fitting(event.text).empty()) // a full field takes nothing, whatever would become of it
        EndComposition();
    Show();
}

void InputField::EndComposition()
{
    // Emptied before the text is inserted; otherwise Show would draw the composition a second time
    // beside its inserted copy.
    const std::string composed = std::exchange(m_composition, {}).text;
    if (composed.empty())
        return;
    *s_counted = {composed, Time::Real()};
    Device::SetCaret({}); // makes the input method forget it; the next layout tells the new place
    ReplaceSelection(composed);
}

void InputField::OnKey(const KeyEvent& event)
{
    if (!event.isDown)
        return;
    if (event.withControl) {
        if (event.key == EKey::A)
            return ActivateAndSelectAll();
        if (event.key == EKey::C || event.key == EKey::X)
            Copy();
        if (event.key == EKey::X)
            ReplaceSelection("");
        // Other keys pressed with control end here, so that they neither move the caret nor erase.
        return;
    }
    switch (event.key) {
    case EKey::Backspace:
        return Erase(PreviousCharacter(m_text, m_caret)); // of a letter with marks, the last mark
    case EKey::Delete:
        // NextLetter goes past the end when there is no further letter, hence the bound.
        return Erase(std::min(NextLetter(m_text, m_caret), m_text.size()));
    case EKey::Left:
        // Left and right follow what the eye sees, so in right-to-left text the byte offset grows
        // when the caret goes left.
        return MoveCaret(PlaceBeside(-1), event.withShift);
    case EKey::Right:
        return MoveCaret(PlaceBeside(1), event.withShift);
    case EKey::Home:
        return MoveCaret(0, event.withShift);
    case EKey::End:
        return MoveCaret(m_text.size(), event.withShift);
    case EKey::Return:
        RaiseControlEvent(*this, m_onSubmit, m_submitted, std::string(m_text));
        // A handler may have selected another control already, for example the next field, and
        // that one keeps the focus.
        if (IsFocused())
            InputRouter::Select(nullptr);
        return;
    default:
        return;
    }
}

void InputField::MoveCaret(std::size_t place, bool selects)
{
    m_caret = place;
    if (!selects)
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
    const std::string inserted = Fitting(text);
    // In "hello" with the bytes 1 to 3 selected, inserting "a" gives "halo" and the caret 2. It is
    // worked out before SetText, which moves both places to the end.
    const std::size_t caret = SelectionBegin() + inserted.size();
    const std::string whole = m_text.substr(0, SelectionBegin()) + inserted + m_text.substr(SelectionEnd());
    SetText(whole);
    if (m_text == whole) // no handler put another in its place
        m_caret = m_anchor = caret;
    // Needed even if the text is the same, as SetText then returns without redrawing and an ended
    // composition would stay visible.
    Show();
}

// What the limit leaves of a text in the selection's place.
std::string InputField::Fitting(const std::string& text) const
{
    if (m_limit <= 0)
        return text;
    const std::string selected = m_text.substr(SelectionBegin(), SelectionEnd() - SelectionBegin());
    const std::size_t used = Utf16Length(m_text) - Utf16Length(selected);
    const auto limit = static_cast<std::size_t>(m_limit);
    // With a limit of 5 and "hello" in the field, two selected letters leave 3 used and 2 free.
    // The inner minimum keeps the unsigned difference from wrapping when the text set by code is
    // longer than the limit.
    return Utf16Cut(text, limit - std::min(used, limit));
}

void InputField::Copy() const
{
    if (!m_isMasked && m_caret != m_anchor)
        Device::SetClipboard(m_text.substr(SelectionBegin(), SelectionEnd() - SelectionBegin()));
}

std::string InputField::Masked(std::string text) const
{
    // Every character has just one byte that is no continuation, so "é" with its two bytes becomes
    // one asterisk.
    if (m_isMasked)
        text.assign(static_cast<std::size_t>(std::ranges::count_if(text, std::not_fn(IsUtf8Continuation))), '*');
    return text;
}

InputField::Line InputField::Shown() const
{
    if (m_composition.text.empty())
        return {m_text, m_caret, m_anchor};
    const std::size_t begin = SelectionBegin();
    std::string text = m_text;
    text.replace(begin, SelectionEnd() - begin, m_composition.text);
    // The composition's own offsets count from its start, so they are shifted: "xy" composed at 2
    // in "abcd" shows "abxycd", and its offset 1 becomes 3.
    return {text, begin + m_composition.end, begin + m_composition.begin};
}

std::vector<TextRun> InputField::RunsOf(const std::string& text) const
{
    return m_isMasked ? std::vector<TextRun>{{0, text.size(), 0}} : RunsFromLeft(text);
}

std::vector<std::size_t> InputField::PlacesFromLeft(const std::string& text) const
{
    const std::vector<TextRun> runs = RunsOf(text);
    std::vector<std::size_t> places;
    for (const TextRun& run : runs) {
        const std::size_t first = places.size();
        for (std::size_t place = run.begin; place <= run.end; place = NextLetter(text, place)) {
            // At one byte a letter, a left-to-right run 0 to 3 and a right-to-left run 3 to 6 give
            // 0, 1, 2 and then 6, 5, 4, 3. The shared place 3 is listed once, by the run that owns
            // it.
            if (RunAt(runs, place) == &run)
                places.push_back(place);
        }
        if (run.IsRightToLeft())
            std::reverse(places.begin() + static_cast<std::ptrdiff_t>(first), places.end());
    }
    // There is always at least one place, on which the callers rely when they take a minimum or an
    // index.
    return places.empty() ? std::vector<std::size_t>{0} : places;
}

std::size_t InputField::PlaceBeside(std::ptrdiff_t steps) const
{
    const std::vector<std::size_t> places = PlacesFromLeft(m_text);
    const auto distanceOf = [this](std::size_t place) { return std::max(place, m_caret) - std::min(place, m_caret); };
    // The caret need not stand on a listed place, as backspace can stop within a letter, so the
    // nearest one is the start. At either end the clamp keeps the caret where it is.
    const std::ptrdiff_t own = std::ranges::min_element(places, {}, distanceOf) - places.begin();
    return places[static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(own + steps, 0, std::ssize(places) - 1))];
}

float InputField::CaretAt(const std::string& text, std::size_t place) const
{
    const auto widthOf = [&](std::size_t begin, std::size_t end) {
        return m_label->WidthOf(Masked(text.substr(begin, end - begin)));
    };
    const std::vector<TextRun> runs = RunsOf(text);
    const TextRun* own = RunAt(runs, place);
    float left = 0;
    for (const TextRun& run : runs) {
        // Adds up the runs to the left, then the part of its own run. In a right-to-left run, what
        // lies left of the caret is the text from the place to the run's end. Callers must have
        // checked that there is a label.
        if (&run == own)
            return left + (run.IsRightToLeft() ? widthOf(place, run.end) : widthOf(run.begin, place));
        left += widthOf(run.begin, run.end);
    }
    return left;
}

void InputField::Show()
{
    const std::string shown = Shown().text;
    if (m_label) {
        m_label->SetRich(false);
        m_label->SetWraps(false);
        m_label->SetText(Masked(shown));
    }
    if (m_placeholder)
        m_placeholder->SetEnabled(shown.empty());
    ShowCaret();
    // Raised only when the shown text turns from empty to not empty or back, and last, when label
    // and caret already match it.
    if (std::exchange(m_isBlank, shown.empty()) != shown.empty())
        RaiseControlEvent(*this, {}, m_blankChanged);
}

void InputField::ShowCaret()
{
    if (!m_label)
        return;
    const Line shown = Shown();
    // Scrolling comes before the marks, because Mark places them by the label's text area.
    m_label->ScrollTo(IsFocused() ? CaretAt(shown.text, shown.caret) : 0);
    m_caretArea = m_label->GetRect().Rect();
    // One image serves as caret and as selection: opaque and narrow when both places are equal,
    // else as wide as the selection and see-through.
    const float alpha = shown.caret != shown.anchor ? SelectionAlpha : 1;
    Mark(m_caretImage, "Caret", IsFocused(), shown, m_label->LineHeight(), alpha);
    const std::size_t composed = SelectionBegin();
    Mark(m_underline, "Composition", !m_composition.text.empty(),
         {shown.text, composed, composed + m_composition.text.size()}, CaretWidth, 1);
}

// Shows an area under the line from one of its places to the other.
void InputField::Mark(Ref<Image>& image, const char* name, bool isShown, const Line& line, float height, float alpha)
{
    if (!image && isShown) {
        image = SceneObject::Create(name, &m_label->Object()).AddComponent<Image>();
        image->SetTakesTouches(false);
    }
    if (!image)
        return;
    image->Object().SetActive(isShown);
    if (!isShown)
        return;
    const Rect around = m_label->GetRect().Rect();
    const Rect text = m_label->TextArea();
    // The braces matter: this form of minmax returns values, while the one with two arguments
    // would return references to temporaries that are gone after this line.
    const auto [left, right] = std::minmax({CaretAt(line.text, line.caret), CaretAt(line.text, line.anchor)});
    // Cuts the mark to the label. With a label from 0 to 100, a selection from -20 to 40 is drawn
    // from 0 to 40.
    const float begin = std::max(text.x + left, around.x);
    const float end = std::min(text.x + right, around.XMax());
    LayoutRect& rect = image->GetRect();
    rect.SetAnchors({0, 0}, {0, 0});
    rect.SetPivot({0, 0});
    rect.SetSize({std::max(end - begin, CaretWidth), height});
    // An empty text has no height.
    const float bottom = line.text.empty() ? text.y - m_label->LineHeight() / 2 : text.y;
    rect.SetAnchoredPosition({begin - around.x, bottom - around.y});
    Color color = m_label->GetColor();
    color.a = alpha;
    image->SetColor(color);
}

void InputField::OnLaidOut()
{
    if (!m_label || !m_caretImage)
        return;
    // Placing the caret measures text, so it is done again only when the label has moved or
    // changed its size.
    if (m_label->GetRect().Rect() != m_caretArea)
        ShowCaret();
    std::optional<Rect> caret; // none while the player is in another window
    if (Application::IsFocused())
        caret = m_caretImage->GetRect().WorldBounds();
    // Tells the device only of differences. This also restores the place after EndComposition has
    // taken it back.
    if (Device::Requests().caret != caret)
        Device::SetCaret(caret);
}

}
