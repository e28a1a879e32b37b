#pragma once

#include <string>
#include <string_view>
#include <vector>

// What a reader takes for one letter can be several characters: in Hindi, vowels are signs beside their consonant, and
// consonants join.
namespace engine {

// Where the letter after the one at that place begins; the text's end for the last one.
std::size_t NextLetter(std::string_view text, std::size_t at);

// The text with each mark in one character with the letter before it, where there is such a character.
std::string JoinMarks(std::string_view text);

// The text with its letters, numbers and white space alone, in any script. Letters keep their marks.
std::string KeepLettersAndNumbers(std::string_view text);

// A stretch that runs in one direction.
struct TextRun
{
    std::size_t begin;
    std::size_t end;
    // How often the direction has turned: 1 for words from right to left with all that parts them, 2 for a number among
    // those. Odd ones run from right to left.
    int turns;

    bool IsRightToLeft() const { return turns == 1; }
};
// In the order in which a line shows them, from its left end.
std::vector<TextRun> RunsFromLeft(std::string_view text);

// Kana, Chinese signs and the marks between them.
bool IsEastAsian(char32_t character);

// Whether a line may end between the two characters, of which none is a blank. Japanese and Chinese have no blanks: a
// line may end at each of their signs, but not after an opening mark, nor before a closing one or a small kana.
bool MayBreakBetween(char32_t before, char32_t after);

}
