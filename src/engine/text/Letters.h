#pragma once

#include <string>
#include <string_view>

// What a reader takes for one letter can be several characters: in Hindi, vowels are signs beside their consonant, and
// consonants join.
namespace engine {

// Where the letter after the one at that place begins; the text's end for the last one.
std::size_t NextLetter(std::string_view text, std::size_t at);
// Where the letter before that place begins; 0 for the first one.
std::size_t PreviousLetter(std::string_view text, std::size_t at);

// The text with its letters, numbers and white space alone, in any script. Letters keep their marks.
std::string KeepLettersAndNumbers(std::string_view text);

// From the first word written from right to left to the last one that only blanks, numbers and signs part from it.
struct TextStretch
{
    std::size_t begin;
    std::size_t end;
};
// The first such stretch from that place on; an empty one at the text's end when there is none.
TextStretch FindRightToLeft(std::string_view text, std::size_t from);

// Kana, Chinese signs and the marks between them.
bool IsEastAsian(char32_t character);

// Whether a line may end between the two characters, of which none is a blank. Japanese and Chinese have no blanks: a
// line may end at each of their signs, but not after an opening mark, nor before a closing one or a small kana.
bool MayBreakBetween(char32_t before, char32_t after);

}
