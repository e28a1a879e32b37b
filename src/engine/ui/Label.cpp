#include "engine/ui/Label.h"

#include "engine/render/DrawList.h"

#include <array>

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

void Label::SetText(std::string text)
{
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

void Label::SetBold(bool bold)
{
    m_isBold = bold;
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
    MarkLayout();
}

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
    if (!m_lines || m_linesFont != font) {
        std::vector<RichTextRun> runs = m_isRich ? ParseRichText(m_text) : std::vector<RichTextRun>{{m_text}};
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
    return axis == EAxis::Horizontal ? lines->Width(TextLines::NoLimit) : lines->Height(LineLimit());
}

void Label::Draw(DrawList& list, float alpha)
{
    if (Lines() == nullptr || Shade(GetColor(), alpha).a <= 0)
        return;
    const std::shared_ptr<const TextMaterial> material = Material();
    if (material && material->outlineWidth > 0)
        DrawLines(list, alpha, material.get());
    DrawLines(list, alpha, nullptr);
}

void Label::DrawLines(DrawList& list, float alpha, const TextMaterial* outline)
{
    constexpr float Diagonal = 0.7f;
    constexpr std::array<Vector2, 8> Around{{{1, 0},
                                             {Diagonal, Diagonal},
                                             {0, 1},
                                             {-Diagonal, Diagonal},
                                             {-1, 0},
                                             {-Diagonal, -Diagonal},
                                             {0, -1},
                                             {Diagonal, -Diagonal}}};
    TextLines* lines = Lines();
    const Plane plane = GetPlane();
    const Rect area = GetRect().Rect();
    const Vector2 share = AlignmentShare(m_alignment);
    float top = area.YMax() - (area.height - lines->Height(LineLimit())) * (1 - share.y);
    for (const TextLine& line : lines->Lines(LineLimit())) {
        float x = area.x + (area.width - line.width) * share.x;
        for (const TextPiece& piece : line.pieces) {
            const RichTextRun& run = lines->Runs()[piece.run];
            const bool hasTagColor = run.color && !m_overridesTagColors && outline == nullptr;
            const Color ownColor = outline != nullptr ? outline->outlineColor : GetColor();
            Color color = Shade(hasTagColor ? *run.color : ownColor, alpha);
            if (hasTagColor || outline != nullptr)
                color.a *= GetColor().a;
            DrawText text{std::string(piece.text),
                          m_linesFont,
                          run.size.value_or(m_fontSize),
                          run.isBold,
                          color,
                          plane.At(x, top - line.ascent),
                          plane.right,
                          plane.up};
            x += piece.width;
            if (outline == nullptr) {
                list.Add(std::move(text));
                continue;
            }
            const Vector2 origin = text.origin;
            for (const Vector2 direction : Around) {
                const Vector2 offset = direction * outline->outlineWidth;
                text.origin = origin + plane.right * offset.x + plane.up * offset.y;
                list.Add(text);
            }
        }
        top -= line.height;
    }
}

Vector2 Label::TextOrigin()
{
    const Rect area = GetRect().Rect();
    const Vector2 share = AlignmentShare(m_alignment);
    TextLines* lines = Lines();
    const float width = lines != nullptr ? lines->Width(LineLimit()) : 0;
    const float height = lines != nullptr ? lines->Height(LineLimit()) : 0;
    return {area.x + (area.width - width) * share.x, area.YMax() - (area.height - height) * (1 - share.y) - height};
}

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
