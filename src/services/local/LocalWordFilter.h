#pragma once

#include "services/providers/IWordFilterProvider.h"

namespace Tarnwick {

// The word filter. It needs nothing from outside, and knows only the words that it is given.
class LocalWordFilter final : public IWordFilterProvider
{
public:
    bool IsReady() const override { return true; }
    bool HasAddedWords() const override { return m_hasAddedWords; }
    void AddWords(const WordLists& words) override;

    bool IsSimpleCheck() const override { return m_isSimpleCheck; }
    void SetSimpleCheck(bool isSimple) override { m_isSimpleCheck = isSimple; }
    bool ContainsBadWord(std::string_view text) const override;

private:
    std::vector<std::wstring> m_words; // in lower case
    bool m_hasAddedWords = false;
    bool m_isSimpleCheck = false;
};

}
