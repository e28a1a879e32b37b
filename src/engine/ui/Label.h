#pragma once

#include "engine/assets/AssetField.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/TextLines.h"
#include "engine/ui/TextMaterial.h"

#include <optional>
#include <string>

namespace engine {

// Text in the rectangle, which it may leave; one that does not wrap first shrinks, down to 70 %. Text whose tags do not
// count is somebody else's and can have any length: it is cut at the rectangle's end, and breaks only where it wraps.
// Measures are answered at once for the text just set.
class Label : public Graphic
{
public:
    const std::string& Text() const { return m_text; }
    void SetText(std::string text);
    // Null: the default font.
    std::shared_ptr<const Font> OwnFont() { return m_font.Get(); }
    void SetFont(std::shared_ptr<const Font> font);
    // Null: plain letters.
    std::shared_ptr<const TextMaterial> Material() { return m_material.Get(); }
    void SetMaterial(std::shared_ptr<const TextMaterial> material) { m_material.Set(std::move(material)); }
    // In canvas units.
    float FontSize() const { return m_fontSize; }
    void SetFontSize(float size);
    void SetAlignment(EAlignment alignment) { m_alignment = alignment; }
    // Whether tags in the text count.
    bool IsRich() const { return m_isRich; }
    void SetRich(bool rich);
    void SetWraps(bool wraps);
    // The whole text shows the label's own colour, whatever its tags say.
    bool OverridesTagColors() const { return m_overridesTagColors; }
    void SetOverridesTagColors(bool overrides) { m_overridesTagColors = overrides; }

    // The width is that of the lines as written, the height that of the lines as the present width breaks them.
    float PreferredSize(EAxis axis) override;
    void Draw(DrawList& list, float alpha) override;

    // For a line that is being edited: it keeps its size, is cut at the rectangle and, where it is too long for that,
    // moves until the place so far from its beginning is seen.
    void ScrollTo(float place);
    // Where the lines are, in the object's own space.
    Rect TextArea();
    // What another text would measure in its place.
    float WidthOf(std::string_view plainText);
    float LineHeight();
    bool IsEdited() const { return m_scroll.has_value(); }
    // Whether a word goes on in the next line.
    bool CutsWords();

private:
    ENGINE_DESCRIBES_PRIVATE(Label);

    std::shared_ptr<const Font> GetFont();
    // Null without a font.
    TextLines* Lines();
    float LineLimit() const { return m_wraps ? GetRect().Size().x : TextLines::NoLimit; }
    // The share of its size in which the text is shown.
    float Shrinking();
    void MarkText();
    // The letters, or only their outline.
    void DrawLines(DrawList& list, float alpha, const TextMaterial* outline);

    std::string m_text;
    AssetField<Font> m_font;
    AssetField<TextMaterial> m_material;
    float m_fontSize = 24;
    EAlignment m_alignment = EAlignment::Center;
    bool m_isBold = false;
    bool m_isRich = true;
    bool m_wraps = true;
    bool m_overridesTagColors = false;

    std::optional<float> m_scroll; // canvas units to the left, once it is edited
    std::shared_ptr<const Font> m_linesFont;
    std::optional<TextLines> m_lines; // none: to be made anew
};
ENGINE_RECORD(Label);

}
