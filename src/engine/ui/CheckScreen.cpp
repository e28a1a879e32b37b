/*
 * Walks the object tree below a root, lists what is shown in drawing order with the clip that
 * applies to it, then reports faults in texts and controls as lines of text. The list is complete
 * and sorted before the checks begin, since they take a later index to mean drawn on top. Texts
 * are compared with those checked before them, while controls are probed with the canvas's own
 * touch search. The checker holds plain pointers into the scene and moves its faults out, so it
 * serves for a single call.
 */
#include "engine/ui/CheckScreen.h"

#include "engine/render/DrawList.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/reading/TemplatePaths.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <array>
#include <optional>

namespace engine {

namespace {

constexpr float Tolerance = 1; // pixels or canvas units

bool IsEmpty(Rect area)
{
    // A strip one unit wide counts as empty, so neighbours that share an edge or overlap by a
    // rounding error raise nothing.
    return area.width <= Tolerance || area.height <= Tolerance;
}

bool LiesWithin(Rect inner, Rect outer)
{
    return inner.x >= outer.x - Tolerance && inner.XMax() <= outer.XMax() + Tolerance &&
           inner.y >= outer.y - Tolerance && inner.YMax() <= outer.YMax() + Tolerance;
}

// "[A_KEY]" or "{0}", also with a format.
bool HasKeyOrPlaceholder(std::string_view text)
{
    constexpr std::string_view Digits = "0123456789";
    constexpr std::string_view KeyCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_";
    // Each bracket starts a new try just behind it, and an empty or unclosed run moves on to the
    // next one. A key must hold an underscore: "[MENU_PLAY]" counts and "[OK]" does not, while
    // "{0}" and "{0:00}" both do.
    for (std::size_t at = 0; (at = text.find_first_of("[{", at)) != std::string_view::npos;) {
        const bool isKey = text[at++] == '[';
        const std::size_t end = text.find_first_not_of(isKey ? KeyCharacters : Digits, at);
        if (end == at || end == std::string_view::npos)
            continue;
        if (isKey ? text[end] == ']' && text.find('_', at) < end : text[end] == '}' || text[end] == ':')
            return true;
    }
    return false;
}

class ScreenChecker
{
public:
    explicit ScreenChecker(const SceneObject& root)
    {
        if (root.IsActiveInHierarchy())
            Collect(root, 0, std::nullopt);
        // Objects were collected parent first and child by child, and a stable sort keeps that
        // order among equal canvas orders, so a higher index lies on top.
        std::ranges::stable_sort(m_shown, {}, &Shown::order);
    }

    std::vector<std::string> Check()
    {
        for (std::size_t index = 0; index < m_shown.size(); ++index) {
            auto* label = dynamic_cast<Label*>(m_shown[index].rect->Parts().graphic);
            if (label != nullptr && !label->Text().empty() && label->GetColor().a > 0)
                CheckText(index, *label);
            const auto* control = m_shown[index].rect->GetComponent<Control>();
            if (control != nullptr && control->IsEnabled() && control->IsInteractable() &&
                dynamic_cast<const Slider*>(control) == nullptr)
                CheckControl(index, *control);
        }
        return std::move(m_faults);
    }

private:
    struct Shown
    {
        LayoutRect* rect;
        std::int32_t order;       // of its canvas
        std::optional<Rect> clip; // on the screen

        Rect Cut(Rect area) const { return clip ? Overlap(area, *clip) : area; }
    };
    struct Text
    {
        std::size_t index;
        Rect area; // on the screen
    };

    void Collect(const SceneObject& object, std::int32_t order, std::optional<Rect> clip)
    {
        const UiParts& parts = LayoutRect::PartsOf(object);
        if (!object.IsActive() || (parts.opacity != nullptr && parts.opacity->Alpha() <= 0))
            return;
        // A canvas with another order is treated as drawn apart from its parents, so their clip no
        // longer holds for it.
        if (parts.canvas != nullptr && parts.canvas->SortingOrder() != order) {
            order = parts.canvas->SortingOrder();
            clip.reset();
        }
        if (LayoutRect* rect = LayoutRect::Of(object)) {
            // The object's own entry keeps the clip from above; only its children get the one
            // narrowed by its own rectangle.
            m_shown.push_back({rect, order, clip});
            if (parts.clip != nullptr)
                clip = m_shown.back().Cut(rect->WorldBounds());
        }
        for (std::size_t index = 0; index < object.ChildCount(); ++index)
            Collect(object.Child(index), order, clip);
    }

    void CheckText(std::size_t index, Label& label)
    {
        const LayoutRect& rect = label.GetRect();
        const std::string text = "the text \"" + label.Text() + "\" ";
        if (HasKeyOrPlaceholder(label.Text()) && !label.IsEdited())
            Tell(index, text + "shows a key or a placeholder");
        if (label.IsRich() && label.CutsWords())
            Tell(index, text + "cuts a word");

        // Lines have room above and below their letters.
        const float leeway = label.LineHeight() / 4;
        Rect letters = label.TextArea();
        // With a line height of 40, a text area 40 high shrinks to its middle 20.
        letters = {letters.x, letters.y + leeway, letters.width, letters.height - 2 * leeway};
        if (label.IsEdited())
            letters = Overlap(letters, rect.Rect());
        if (!LiesWithin(letters, rect.Rect()))
            Tell(index, text + "leaves its rectangle");

        const Vector3 from = rect.PointToWorld({letters.x, letters.y, 0});
        const Vector3 to = rect.PointToWorld({letters.XMax(), letters.YMax(), 0});
        const Rect area{std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x),
                        std::abs(to.y - from.y)};
        // Only texts without a clip are held to the screen; a clipped one may be scrolled out of
        // it.
        if (!m_shown[index].clip && !LiesWithin(area, {0, 0, Screen::Size().x, Screen::Size().y}))
            Tell(index, text + "leaves the screen");

        // Overlaps are judged on what the clip leaves to see, so two texts that meet only in a cut
        // part raise nothing.
        const Text seen{index, m_shown[index].Cut(area)};
        for (const Text& earlier : m_texts) {
            const Rect both = Overlap(earlier.area, seen.area);
            if (!IsEmpty(both) && !IsCoveredBetween(earlier.index, index, both))
                Tell(index, text + "lies over that of " + PathOf(earlier.index));
        }
        m_texts.push_back(seen);
    }

    // Looks at the entries strictly between the two, so first must be less than last; texts are
    // checked in rising index, which ensures it. One image has to cover the whole shared area, as
    // several partial ones do not add up.
    bool IsCoveredBetween(std::size_t first, std::size_t last, Rect area) const
    {
        return std::ranges::any_of(std::span(m_shown).subspan(first + 1, last - first - 1), [area](const Shown& shown) {
            const auto* image = dynamic_cast<const Image*>(shown.rect->Parts().graphic);
            return image != nullptr && image->TakesTouches() && image->GetColor().a > 0 &&
                   LiesWithin(area, shown.Cut(shown.rect->WorldBounds()));
        });
    }

    void CheckControl(std::size_t index, const Control& control)
    {
        // The middle and a point near each edge, as shares of the visible area: at a width of 100
        // the outer ones lie 2 in from either side. One that reaches the control is enough.
        constexpr std::array<Vector2, 5> Shares{
            {{0.5f, 0.5f}, {0.02f, 0.5f}, {0.98f, 0.5f}, {0.5f, 0.02f}, {0.5f, 0.98f}}};
        const Shown& shown = m_shown[index];
        const Rect area = shown.Cut(shown.rect->WorldBounds());
        // Clipped away entirely, as in a list scrolled on, is no fault.
        if (shown.clip && IsEmpty(area) && !IsEmpty(shown.rect->WorldBounds()))
            return;
        const SceneObject* inTheWay = nullptr;
        for (const Vector2 share : Shares) {
            const Vector2 point{area.x + area.width * share.x, area.y + area.height * share.y};
            const SceneObject* touched = Canvas::FindAt(point);
            const bool isOnScreen = Rect{0, 0, Screen::Size().x, Screen::Size().y}.Contains(point);
            // A touch on a child such as the label counts, as long as its nearest control above is
            // this one.
            if (isOnScreen && touched != nullptr && touched->GetComponentInParent<Control>() == &control)
                return;
            inTheWay = inTheWay != nullptr ? inTheWay : touched;
        }
        if (!IsUnderCover(index, area.Center(), inTheWay))
            Tell(index,
                 "the control takes no touches" + (inTheWay != nullptr ? ", they go to " + inTheWay->Name() : ""));
    }

    // The cover may belong to another screen, and then is what was touched.
    bool IsUnderCover(std::size_t index, Vector2 point, const SceneObject* touched) const
    {
        // Climbs from the touched object until it reaches one that also holds the control, so a
        // tag on a common parent does not count as a cover.
        for (; touched != nullptr && !m_shown[index].rect->Object().IsBelow(*touched); touched = touched->Parent()) {
            if (touched->Tag() == CoverTag)
                return true;
        }
        return std::ranges::any_of(std::span(m_shown).subspan(index + 1), [point](const Shown& shown) {
            return shown.rect->Object().Tag() == CoverTag && shown.rect->Contains(point);
        });
    }

    std::string PathOf(std::size_t index) const
    {
        SceneObject& object = m_shown[index].rect->Object();
        return object.Root().Name() + "/" + PathBelowRoot(object);
    }
    void Tell(std::size_t index, const std::string& fault) { m_faults.push_back(PathOf(index) + ": " + fault); }

    std::vector<Shown> m_shown; // in drawing order
    std::vector<Text> m_texts;  // those checked so far
    std::vector<std::string> m_faults;
};

}

std::vector<std::string> CheckScreen(const SceneObject& root)
{
    return ScreenChecker(root).Check();
}

}
