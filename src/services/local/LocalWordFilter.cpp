#include "services/local/LocalWordFilter.h"

#include "engine/text/Pieces.h"
#include "engine/text/Utf8.h"

#include <algorithm>
#include <locale>

namespace Tarnwick {

namespace {

// Knows the letters of all scripts, whatever the player's own language is.
std::locale Unicode()
{
    return std::locale("C.UTF-8");
}

std::wstring InLowerCase(std::string_view text, const std::locale& unicode)
{
    std::wstring lower;
    for (std::size_t at = 0; at < text.size(); at = engine::NextCharacter(text, at))
        lower.push_back(std::tolower(static_cast<wchar_t>(engine::CharacterAt(text, at)), unicode));
    return lower;
}

}

void LocalWordFilter::AddWords(const WordLists& words)
{
    const std::locale unicode = Unicode();
    for (const auto& [language, list] : words) {
        for (const std::string& word : list) {
            if (!engine::Trim(word).empty())
                m_words.push_back(InLowerCase(engine::Trim(word), unicode));
        }
    }
    m_hasAddedWords = true;
}

bool LocalWordFilter::ContainsBadWord(std::string_view text) const
{
    const std::locale unicode = Unicode();
    const std::wstring lower = L' ' + InLowerCase(text, unicode) + L' ';
    return std::ranges::any_of(m_words, [&](const std::wstring& word) {
        for (std::size_t at = lower.find(word); at != std::wstring::npos; at = lower.find(word, at + 1)) {
            if (m_isSimpleCheck ||
                (!std::isalnum(lower[at - 1], unicode) && !std::isalnum(lower[at + word.size()], unicode)))
                return true;
        }
        return false;
    });
}

}
