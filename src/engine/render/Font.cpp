/*
 * Lays out lines of text with a list of faces. Shape does the work: it takes the runs of one
 * direction from left to right, splits each into parts of one face and one script, and lets the
 * faces append their glyphs behind a common pen. The result is for a size of 1 and is kept by text
 * and boldness, so measuring at another size only multiplies. Looking for a character may read
 * further faces, so even const calls change the font and must not overlap on several threads.
 */
#include "engine/render/Font.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Owned.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/render/FontFace.h"
#include "engine/text/Letters.h"

#include <hb.h>

#include <algorithm>
#include <array>
#include <deque>
#include <map>
#include <string>
#include <vector>

namespace engine {

namespace {

struct State
{
    std::shared_ptr<const Font> defaultFont;
};

Global<State> s_fonts;

// How content describes a font.
struct FontRecord
{
    std::vector<std::string> faces; // addresses; a character comes from the first that has it
    std::string eastAsian;          // before them, for kana, Chinese signs and the marks between them
};
ENGINE_RECORD(FontRecord);

ENGINE_DESCRIBE(FontRecord, "engine.Font")
{
    ENGINE_MEMBERS(faces, eastAsian);
}

// Takes each character from the first of its faces that has it. Only the first face is read at once: the others are
// large, and most texts need none of them.
class FaceListFont final : public Font
{
public:
    // Needs at least one face, which the loader checks. If the first cannot be read, the error
    // goes to the caller; later ones are only logged.
    explicit FaceListFont(const FontRecord& record)
        : m_faces{Assets::Load<FontFace>(record.faces.front())},
          m_unread(record.faces.begin() + 1, record.faces.end()),
          m_unreadEastAsian(record.eastAsian)
    {
    }

    // Only the first face sets the height of lines, so they stay equally far apart whichever faces
    // their characters come from.
    float LineHeight(float size) const override { return m_faces.front()->LineHeight() * size; }
    float Ascent(float size) const override { return m_faces.front()->Ascent() * size; }
    float Width(std::string_view text, float size, bool isBold) const override
    {
        return Shape(text, isBold).width * size;
    }
    std::span<const PlacedGlyph> Glyphs(std::string_view text, bool isBold) const override
    {
        return Shape(text, isBold).glyphs;
    }

private:
    struct Line
    {
        std::vector<PlacedGlyph> glyphs;
        float width = 0;
    };
    struct Part
    {
        const FontFace* face;
        TextRun run;
    };

    const Line& Shape(std::string_view text, bool isBold) const;
    std::vector<Part> Split(std::string_view text, const TextRun& run) const;
    const FontFace& FaceOf(char32_t character) const;
    bool IsInEastAsian(char32_t character) const;

    // Grows but never shrinks, so the face pointers in kept glyphs hold as long as the font lives.
    mutable std::vector<std::shared_ptr<const FontFace>> m_faces;
    mutable std::deque<std::string> m_unread; // addresses of those that follow
    mutable std::shared_ptr<const FontFace> m_eastAsian;
    mutable std::string m_unreadEastAsian;
    // Labels are measured and drawn again and again with the same text. By whether they are bold.
    mutable std::array<std::map<std::string, Line, std::less<>>, 2> m_lines;
};

// Null when it cannot be read.
std::shared_ptr<const FontFace> TryLoadFace(const std::string& address)
{
    try {
        return Assets::Load<FontFace>(address);
    } catch (const Error& error) {
        Log::Exception("A font lacks a face", error);
        return nullptr;
    }
}

const FontFace& FaceListFont::FaceOf(char32_t character) const
{
    if (IsEastAsian(character) && IsInEastAsian(character))
        return *m_eastAsian;
    const auto has = [character](const auto& face) { return face->Has(character); };
    if (const auto found = std::ranges::find_if(m_faces, has); found != m_faces.end())
        return **found;
    // Reads on only until a face has the character. Each address leaves the queue whether it can
    // be read or not, so a broken file is tried once and not for every character.
    while (!m_unread.empty()) {
        const std::shared_ptr<const FontFace> face = TryLoadFace(m_unread.front());
        m_unread.pop_front();
        if (!face)
            continue;
        m_faces.push_back(face);
        if (has(face))
            return *face;
    }
    // No face has it, so the first one shows its glyph for missing characters.
    return *m_faces.front();
}

bool FaceListFont::IsInEastAsian(char32_t character) const
{
    // The address is emptied before the face is read, so a failure is not tried again either.
    if (!m_unreadEastAsian.empty())
        m_eastAsian = TryLoadFace(std::exchange(m_unreadEastAsian, {}));
    return m_eastAsian && m_eastAsian->Has(character);
}

// Parts of one face and one script. Marks and joiners belong to the letter before them; spaces, digits and punctuation
// to no script.
std::vector<FaceListFont::Part> FaceListFont::Split(std::string_view text, const TextRun& run) const
{
    // The buffer only decodes UTF-8 here: each entry holds a character and, as its cluster, the
    // byte where it begins in the whole text.
    const Owned<hb_buffer_t, hb_buffer_destroy> buffer(hb_buffer_create());
    hb_buffer_add_utf8(buffer.get(), text.data(), static_cast<int>(text.size()), static_cast<unsigned>(run.begin),
                       static_cast<int>(run.end - run.begin));
    unsigned count = 0;
    const hb_glyph_info_t* characters = hb_buffer_get_glyph_infos(buffer.get(), &count);
    std::vector<Part> parts;
    const FontFace* face = nullptr;
    hb_script_t script = HB_SCRIPT_COMMON;
    std::size_t begin = run.begin;
    // Ends a part before this byte and begins the next, whose script is open again. A stretch
    // without a face is dropped.
    const auto endPart = [&](std::size_t end) {
        if (face != nullptr)
            parts.push_back({face, {begin, end, run.turns}});
        begin = end;
        script = HB_SCRIPT_COMMON;
    };
    for (unsigned index = 0; index < count; ++index) {
        const char32_t character = characters[index].codepoint;
        const hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), character);
        // Looking for a face of its own could part a mark from its letter, and then it could not
        // be placed on it.
        if (own == HB_SCRIPT_INHERITED && face != nullptr)
            continue;
        // Control characters such as a line feed get no face, and so neither glyph nor width.
        const FontFace* ownFace = character < ' ' ? nullptr : &FaceOf(character);
        // Characters of no script go on with the part they stand in: a Latin letter, a digit and a
        // Cyrillic letter make two parts, the digit with the Latin one, if one face has them all.
        const bool isOtherScript = own != HB_SCRIPT_COMMON && script != HB_SCRIPT_COMMON && own != script;
        if (ownFace != face || isOtherScript)
            endPart(characters[index].cluster);
        face = ownFace;
        if (own != HB_SCRIPT_COMMON)
            script = own;
    }
    endPart(run.end);
    return parts;
}

const FaceListFont::Line& FaceListFont::Shape(std::string_view text, bool isBold) const
{
    constexpr std::size_t MostLines = 4096;

    auto& lines = m_lines[isBold];
    if (const auto found = lines.find(text); found != lines.end())
        return found->second;
    // Frees all lines at once, and with them the glyphs handed out before. It has to come before
    // the new line is entered, which would be lost too.
    if (lines.size() >= MostLines)
        lines.clear();
    Line& line = lines[std::string(text)];

    Vector2 pen;
    for (const TextRun& run : RunsFromLeft(text)) {
        std::vector<Part> parts = Split(text, run);
        // Parts come in reading order, but the pen moves from left to right, so the last one read
        // is placed first.
        if (run.IsRightToLeft())
            std::ranges::reverse(parts);
        for (const Part& part : parts)
            part.face->Shape(text, part.run, isBold, pen, line.glyphs);
    }
    line.width = pen.x;
    return line;
}

}

ENGINE_LOAD_ASSET(Font, "font")
{
    const auto record = ReadJson<FontRecord>(file.Text());
    if (record.faces.empty())
        throw Error("a font needs a face");
    return std::make_shared<FaceListFont>(record);
}

const std::shared_ptr<const Font>& Font::Default()
{
    return s_fonts->defaultFont;
}

void Font::SetDefault(std::shared_ptr<const Font> font)
{
    s_fonts->defaultFont = std::move(font);
}

}
