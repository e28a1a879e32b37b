/*
 * Reduces a typed name to letters and numbers, and asks the word filter about a text in its simple
 * mode.
 */
#include "screens/core/PlayerTexts.h"

#include "engine/text/Letters.h"
#include "engine/text/Pieces.h"
#include "services/providers/IWordFilterProvider.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick::UI {

std::string CleanName(std::string_view typed)
{
    if (engine::Trim(typed).empty())
        return {};
    std::string name(typed);
    std::erase(name, ' ');
    return engine::KeepLettersAndNumbers(name);
}

bool HasBadWord(std::string_view text)
{
    const auto& filter = ServiceProviders::Current().wordFilter;
    // The filter is shared with other callers, so its mode is remembered here and put back after
    // the check.
    const bool wasSimple = filter->IsSimpleCheck();
    filter->SetSimpleCheck(true);
    const bool isFound = filter->ContainsBadWord(text);
    filter->SetSimpleCheck(wasSimple);
    return isFound;
}

}
