#pragma once

#include "engine/render/Font.h"
#include "engine/text/RichText.h"

#include <limits>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

// A stretch of one line in one style.
struct TextPiece
{
    std::string_view text;
    std::size_t run; // its index among the runs of the text
    float width;
};

struct TextLine
{
    std::vector<TextPiece> pieces;
    float width = 0; // without the blanks at the end
    float height = 0;
    float ascent = 0; // from the baseline to the top
};

// A text in lines. Lines break at blanks and around kana and Chinese signs, and within a word only where it is wider
// than a line, but never within a letter.
class TextLines
{
public:
    static constexpr float NoLimit = std::numeric_limits<float>::infinity();

    TextLines() = default;
    // The font must outlive this object; runs without a size of their own have the given one.
    TextLines(std::vector<RichTextRun> runs, const Font& font, float size);
    TextLines(TextLines&&) = default;
    TextLines& operator=(TextLines&&) = default;

    const std::vector<RichTextRun>& Runs() const { return m_runs; }
    // No line is wider than the limit.
    const std::vector<TextLine>& Lines(float limit);
    float Width(float limit);
    float Height(float limit);
    // Whether a word was wider than a line.
    bool CutsWords(float limit);

private:
    enum class EWord : std::uint8_t
    {
        Glued, // to what stands before it
        Breakable,
        Blank,
        LineFeed,
    };
    struct Word
    {
        TextPiece piece;
        EWord kind;
    };

    void SplitWords(std::size_t run);
    void AddWord(std::string_view text, std::size_t run, EWord kind);
    float Measure(std::string_view text, std::size_t run) const;
    float SizeOf(std::size_t run) const { return m_runs[run].size.value_or(m_size); }
    // The longest beginning of the word that fits.
    std::size_t FittingLength(const TextPiece& piece, float room) const;
    void CutWord(std::vector<Word>& words, std::size_t at, float room) const;
    void AddLine(std::span<const Word> words);

    std::vector<RichTextRun> m_runs;
    const Font* m_font = nullptr;
    float m_size = 0;
    std::vector<Word> m_words;
    std::vector<TextLine> m_lines;
    float m_limit = -1; // that of the lines
    bool m_cutsWords = false;
};

}
