/*
 * Splits styled runs into words once, on construction, and packs these words into lines whenever
 * another limit is asked for. Words and pieces are views into the texts of m_runs, so those must
 * stay unchanged. Only the lines of the last limit are kept: Width, Height and CutsWords reuse
 * them for the same limit, and a reference got from Lines shows other lines after a call with
 * another one.
 */
#include "engine/ui/TextLines.h"

#include "engine/text/Letters.h"
#include "engine/text/Utf8.h"

#include <algorithm>

namespace engine {

namespace {

// Sums of widths carry rounding noise.
constexpr float WidthTolerance = 0.01f;

}

TextLines::TextLines(std::vector<RichTextRun> runs, const Font& font, float size)
    : m_runs(std::move(runs)), m_font(&font), m_size(size)
{
    for (std::size_t run = 0; run < m_runs.size(); ++run)
        SplitWords(run);
}

void TextLines::SplitWords(std::size_t run)
{
    const std::string_view text = m_runs[run].text;
    const auto isBlank = [text](std::size_t at) { return text[at] == ' ' || text[at] == '\t'; };
    std::size_t at = 0;
    // Captures the position by reference, so it compares the last character of the given text with
    // the one where the scan stands now.
    const auto mayBreakAfter = [text, &at](std::string_view before) {
        return MayBreakBetween(CharacterAt(before, PreviousCharacter(before, before.size())), CharacterAt(text, at));
    };
    while (at < text.size()) {
        const std::size_t begin = at;
        if (text[at] == '\n') {
            AddWord(text.substr(at++, 1), run, EWord::LineFeed);
            continue;
        }
        if (isBlank(at)) {
            while (at < text.size() && isBlank(at))
                ++at;
            AddWord(text.substr(begin, at - begin), run, EWord::Blank);
            continue;
        }
        // A run may begin within a word, as where one syllable is bold. Its first word is then
        // glued to the last word of the run before, unless a break is allowed between the two.
        const bool isBreakable =
            m_words.empty() || m_words.back().kind == EWord::Blank || mayBreakAfter(m_words.back().piece.text);
        // Takes at least one letter, which keeps the outer loop moving.
        do
            at = NextLetter(text, at);
        while (at < text.size() && !isBlank(at) && text[at] != '\n' && !mayBreakAfter(text.substr(begin, at - begin)));
        AddWord(text.substr(begin, at - begin), run, isBreakable ? EWord::Breakable : EWord::Glued);
    }
}

void TextLines::AddWord(std::string_view text, std::size_t run, EWord kind)
{
    m_words.push_back({{text, run, kind == EWord::LineFeed ? 0 : Measure(text, run)}, kind});
}

float TextLines::Measure(std::string_view text, std::size_t run) const
{
    return m_font->Width(text, SizeOf(run), m_runs[run].isBold);
}

std::size_t TextLines::FittingLength(const TextPiece& piece, float room) const
{
    std::size_t length = 0;
    while (length < piece.text.size()) {
        // Measures each beginning as a whole, so the result is the width it has once cut. With
        // letters 4 wide and a room of 10, two fit and the third would need 12.
        const std::size_t next = NextLetter(piece.text, length);
        if (Measure(piece.text.substr(0, next), piece.run) > room + WidthTolerance)
            break;
        length = next;
    }
    return length;
}

const std::vector<TextLine>& TextLines::Lines(float limit)
{
    // The limit is -1 before the first call, so a first limit of 0 or more is never mistaken for a
    // known one.
    if (m_limit == limit)
        return m_lines;
    m_limit = limit;
    m_cutsWords = false;
    m_lines.clear();
    if (m_words.empty())
        return m_lines;

    // A copy, because cuts hold for this limit only and the next one starts from whole words.
    std::vector<Word> words = m_words; // too long ones are cut
    std::size_t begin = 0;
    std::size_t breakable = 0; // the last place of the line at which it may end
    float width = 0;
    const auto fits = [&](const Word& word) { return width + word.piece.width <= limit + WidthTolerance; };
    for (std::size_t at = 0; at < words.size(); ++at) {
        // The new line may already own the words from next up to the current one, so their widths
        // are summed again.
        const auto endLine = [&](std::size_t end, std::size_t next) {
            AddLine({words.data() + begin, words.data() + end});
            begin = breakable = next;
            width = 0;
            for (std::size_t index = begin; index < at; ++index)
                width += words[index].piece.width;
        };
        if (words[at].kind == EWord::LineFeed) {
            endLine(at, at + 1);
            continue;
        }
        if (words[at].kind == EWord::Breakable)
            breakable = at;
        if (words[at].kind != EWord::Blank && !fits(words[at])) {
            // With words of 20, a blank of 5 between them and a limit of 30, the second word would
            // reach 45. It is breakable, so the line ends before it.
            if (breakable > begin)
                endLine(breakable, breakable);
            // Glued words can still be too wide together. The line ends before this one if not
            // even a letter of it fits; the check of the width avoids an empty line.
            if (width > 0 && !fits(words[at]) && FittingLength(words[at].piece, limit - width) == 0)
                endLine(at, at);
            if (!fits(words[at])) {
                // The rest is put in as the next word and visited by this loop, so a word of seven
                // letters, each 10 wide, fills lines of 30, 30 and 10.
                CutWord(words, at, limit - width);
                m_cutsWords = true;
            }
        }
        width += words[at].piece.width;
    }
    // After a line feed at the very end this span is empty and makes an empty last line.
    AddLine({words.data() + begin, words.data() + words.size()});
    return m_lines;
}

// What does not fit becomes the next word. At least one letter stays.
void TextLines::CutWord(std::vector<Word>& words, std::size_t at, float room) const
{
    const TextPiece piece = words[at].piece;
    const std::size_t length = std::max(FittingLength(piece, room), NextLetter(piece.text, 0));
    if (length == piece.text.size())
        return;
    const std::string_view head = piece.text.substr(0, length);
    const std::string_view rest = piece.text.substr(length);
    words[at].piece = {head, piece.run, Measure(head, piece.run)};
    words.insert(words.begin() + static_cast<std::ptrdiff_t>(at) + 1,
                 {{rest, piece.run, Measure(rest, piece.run)}, EWord::Breakable});
}

void TextLines::AddLine(std::span<const Word> words)
{
    TextLine line;
    float width = 0;
    for (const Word& word : words) {
        const TextPiece& piece = word.piece;
        line.height = std::max(line.height, m_font->LineHeight(SizeOf(piece.run)));
        line.ascent = std::max(line.ascent, m_font->Ascent(SizeOf(piece.run)));
        width += piece.width;
        // Blanks count once a word follows them: 20, blank 5, 20, blank 5 gives 45.
        if (word.kind != EWord::Blank)
            line.width = width;
        TextPiece* last = line.pieces.empty() ? nullptr : &line.pieces.back();
        if (last != nullptr && last->run == piece.run) {
            // Words of one run within a line touch each other in its text, so the view can simply
            // be lengthened.
            last->text = {last->text.data(), last->text.size() + piece.text.size()};
            last->width += piece.width;
        } else {
            line.pieces.push_back(piece);
        }
    }
    if (line.pieces.empty()) {
        line.height = m_font->LineHeight(m_size);
        line.ascent = m_font->Ascent(m_size);
    }
    m_lines.push_back(std::move(line));
}

float TextLines::Width(float limit)
{
    float width = 0;
    for (const TextLine& line : Lines(limit))
        width = std::max(width, line.width);
    return width;
}

float TextLines::Height(float limit)
{
    float height = 0;
    for (const TextLine& line : Lines(limit))
        height += line.height;
    return height;
}

bool TextLines::CutsWords(float limit)
{
    Lines(limit);
    return m_cutsWords;
}

}
