/*
 * Shows a text in a rectangle: breaks it into lines, measures them and adds their pieces to a draw
 * list. Lines() keeps the broken text until a setter that affects it drops it or the font changes;
 * preferred size, place and drawing all come from these lines and so agree. Shrinking() and
 * TextArea() work out scale and place from them and the present rectangle at each call. Once
 * ScrollTo() has been called the label counts as edited, which changes its scale, place and cut.
 */
#include "engine/ui/Label.h"

#include "engine/render/DrawList.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(TextMaterial, "engine.TextMaterial")
{
    ENGINE_MEMBERS(outlineColor, outlineWidth);
}

ENGINE_DESCRIBE(Label, "engine.Label")
{
    record.Base<Graphic>();
    ENGINE_MEMBER_AS(m_text, "text");
    ENGINE_MEMBER_AS(m_font, "font");
    ENGINE_MEMBER_AS(m_material, "material");
    ENGINE_MEMBER_AS(m_fontSize, "fontSize");
    ENGINE_MEMBER_AS(m_alignment, "alignment");
    ENGINE_MEMBER_AS(m_isBold, "bold");
    ENGINE_MEMBER_AS(m_isRich, "rich");
    ENGINE_MEMBER_AS(m_wraps, "wraps");
    ENGINE_MEMBER_AS(m_overridesTagColors, "overridesTagColors");
}

namespace {

constexpr float WidthTolerance = 0.01f; // sums of widths carry rounding noise

// The weights add up to 1, so white gives 1 and pure blue 0.11.
float LightOf(Color color)
{
    return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
}

// As light as is needed to be read in a dark outline.
Color Lightened(Color color)
{
    constexpr float Least = 0.65f;
    if (LightOf(color) >= Least)
        return color;
    // The colour is raised to full strength, then mixed with the white that is missing. Blue (0,
    // 0, 0.5) becomes (0, 0, 1) with a light of 0.11, so white is 0.54 / 0.89, about 0.61, and
    // (0.61, 0.61, 1) has the 0.65. The 0.01 keeps black from dividing by zero; it ends as a grey
    // of 0.65.
    const float strongest = std::max({color.r, color.g, color.b, 0.01f});
    const Color pure{color.r / strongest, color.g / strongest, color.b / strongest, color.a};
    const float white = std::max((Least - LightOf(pure)) / (1 - LightOf(pure)), 0.0f);
    const auto mixed = [white](float share) { return share + (1 - share) * white; };
    return {mixed(pure.r), mixed(pure.g), mixed(pure.b), color.a};
}

}

void Label::SetText(std::string text)
{
    // The same text again keeps its lines and asks for no new layout.
    if (m_text == text)
        return;
    m_text = std::move(text);
    MarkText();
}

void Label::SetFont(std::shared_ptr<const Font> font)
{
    m_font.Set(std::move(font));
    MarkText();
}

void Label::SetFontSize(float size)
{
    m_fontSize = size;
    MarkText();
}

void Label::SetRich(bool rich)
{
    m_isRich = rich;
    MarkText();
}

void Label::SetWraps(bool wraps)
{
    m_wraps = wraps;
    MarkText();
}

// For changes that alter the measures. Alignment and material leave the lines as they are, so
// their setters do not come here.
void Label::MarkText()
{
    m_lines.reset();
    MarkLayout();
}

std::shared_ptr<const Font> Label::GetFont()
{
    std::shared_ptr<const Font> font = m_font.Get();
    return font ? font : Font::Default();
}

TextLines* Label::Lines()
{
    const std::shared_ptr<const Font> font = GetFont();
    if (!font)
        return nullptr;
    // GetFont() is asked afresh each time and may give another font than the one the lines were
    // made with.
    if (!m_lines || m_linesFont != font) {
        std::vector<RichTextRun> runs = m_isRich ? ParseRichText(m_text) : std::vector<RichTextRun>{{m_text}};
        // Plain text that does not wrap stays on one line, so its line breaks become spaces.
        if (!m_isRich && !m_wraps)
            std::ranges::replace(runs.front().text, '\n', ' ');
        // The label's bold adds to that of the tags; no tag can take it away.
        for (RichTextRun& run : runs)
            run.isBold |= m_isBold;
        m_lines.emplace(std::move(runs), *font, m_fontSize);
        m_linesFont = font;
    }
    return &*m_lines;
}

float Label::PreferredSize(EAxis axis)
{
    TextLines* lines = Lines();
    if (lines == nullptr)
        return 0;
    // The height depends on the present width when the text wraps, so the width has to be settled
    // before the height is asked.
    return axis == EAxis::Horizontal ? lines->Width(TextLines::NoLimit) : lines->Height(LineLimit());
}

void Label::Draw(DrawList& list, float alpha)
{
    // Past this check there are lines and a font, which DrawLines() uses without asking again.
    if (Lines() == nullptr || Shade(GetColor(), alpha).a <= 0)
        return;
    const std::shared_ptr<const TextMaterial> material = Material();
    const bool isCut = IsEdited() || (!m_isRich && TextArea().width > GetRect().Size().x + WidthTolerance);
    if (isCut)
        list.PushClip(GetRect().WorldBounds());
    // The outlines of all lines go into the list before the letters, so that none covers a
    // neighbouring letter.
    if (material && material->outlineWidth > 0)
        DrawLines(list, alpha, material.get());
    DrawLines(list, alpha, nullptr);
    if (isCut)
        list.PopClip();
}

void Label::DrawLines(DrawList& list, float alpha, const TextMaterial* outline)
{
    TextLines* lines = Lines();
    const Plane plane = GetPlane();
    const Rect area = TextArea();
    const float scale = Shrinking();
    // Plain wrapped text leaves out lines that would end below the rectangle, except the first.
    // With a height of 50 and three lines of 20, the tops are at 50, 30 and 10; the third would
    // end at -10 and is dropped.
    const float bottom = m_isRich || !m_wraps ? -TextLines::NoLimit : GetRect().Rect().y - WidthTolerance;
    const std::shared_ptr<const TextMaterial> material = Material();
    const bool isInDark = material && material->outlineWidth > 0 && LightOf(material->outlineColor) < 0.5f;
    float top = area.YMax();
    for (const TextLine& line : lines->Lines(LineLimit())) {
        if (top < area.YMax() && top - line.height * scale < bottom)
            break;
        float x = area.x + (area.width - line.width * scale) * AlignmentShare(m_alignment).x;
        for (const TextPiece& piece : line.pieces) {
            const RichTextRun& run = lines->Runs()[piece.run];
            const bool hasTagColor = run.color && !m_overridesTagColors && outline == nullptr;
            Color color = outline != nullptr ? outline->outlineColor : GetColor();
            if (hasTagColor)
                color = isInDark ? Lightened(*run.color) : *run.color;
            color = Shade(color, alpha);
            // The label's own colour already carries its alpha; colours from tags and the outline
            // need it multiplied in, so that they fade with the label.
            if (hasTagColor || outline != nullptr)
                color.a *= GetColor().a;
            list.Add(DrawText{std::string(piece.text), m_linesFont, run.size.value_or(m_fontSize) * scale, run.isBold,
                              color, plane.At(x, top - line.ascent * scale), plane.right, plane.up,
                              outline != nullptr ? outline->outlineWidth : 0});
            x += piece.width * scale;
        }
        top -= line.height * scale;
    }
}

// In whole font sizes, since every size has glyphs of its own.
float Label::Shrinking()
{
    constexpr float Least = 0.7f;
    // Without lines the width stays 0, which gives a scale of 1 below.
    TextLines* lines = m_wraps || IsEdited() ? nullptr : Lines();
    const float width = lines != nullptr ? lines->Width(TextLines::NoLimit) : 0;
    const float room = std::max(GetRect().Size().x, 0.0f);
    if (width <= room + WidthTolerance)
        return 1;
    // A font size of 24, a width of 200 and a room of 150 give 18, so a scale of 0.75. A room of
    // 100 would give 0.5 and is held at 0.7.
    return std::max(std::floor(m_fontSize * room / width) / m_fontSize, Least);
}

void Label::ScrollTo(float place)
{
    const float room = GetRect().Size().x;
    // Moves no further than needed. With a room of 100, place 130 turns a scroll of 0 into 30;
    // place 20 then brings it back to 20.
    m_scroll = std::max(std::min(m_scroll.value_or(0), place), place - room);
}

Rect Label::TextArea()
{
    const Rect area = GetRect().Rect();
    TextLines* lines = Lines();
    const float scale = Shrinking();
    const float width = lines != nullptr ? lines->Width(LineLimit()) * scale : 0;
    const float height = lines != nullptr ? lines->Height(LineLimit()) * scale : 0;
    const Vector2 spare{area.width - width, area.height - height};
    Vector2 share = AlignmentShare(m_alignment);
    if (!m_isRich && spare.x < 0) // its beginning is seen
        share.x = 0;
    if (!m_isRich && m_wraps && spare.y < 0)
        share.y = 1;
    // An edited text that is too long follows the scroll, but not past its own end: 130 wide in
    // 100, it moves left by 30 at most. Rich text that is too wide keeps its alignment and,
    // centred, sticks out equally on both sides.
    const float left = IsEdited() && spare.x < 0 ? std::max(-*m_scroll, spare.x) : spare.x * share.x;
    return {area.x + left, area.y + spare.y * share.y, width, height};
}

bool Label::CutsWords()
{
    TextLines* lines = Lines();
    return lines != nullptr && lines->CutsWords(LineLimit());
}

// Measured at the full font size, without shrinking, and with tags taken as ordinary letters.
float Label::WidthOf(std::string_view plainText)
{
    const std::shared_ptr<const Font> font = GetFont();
    return font ? font->Width(plainText, m_fontSize, m_isBold) : 0;
}

float Label::LineHeight()
{
    const std::shared_ptr<const Font> font = GetFont();
    return font ? font->LineHeight(m_fontSize) : 0;
}

}
