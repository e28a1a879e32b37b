#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick {

// Finds forbidden words in what players enter.
class IWordFilterProvider
{
public:
    using WordLists = std::map<std::string, std::vector<std::string>>; // by language code in lower case

    virtual ~IWordFilterProvider() = default;

    virtual bool IsReady() const = 0;
    virtual bool HasAddedWords() const = 0;
    virtual void AddWords(const WordLists& words) = 0;

    // The simple check finds a word anywhere in the text, the other one only where it stands alone.
    virtual bool IsSimpleCheck() const = 0;
    virtual void SetSimpleCheck(bool isSimple) = 0;
    // Of any language, whatever the case of its letters.
    virtual bool ContainsBadWord(std::string_view text) const = 0;
};

}
