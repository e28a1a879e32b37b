/*
 * Splits a passive's path at its slashes and cuts what follows the third part.
 */
#include "gamedesign/json/PassiveID.h"

const PassiveID PassiveID::Null;

ENGINE_DESCRIBE(PassiveID, "PassiveID")
{
    ENGINE_MEMBERS(Path);
}

PassiveID::PassiveID(std::string_view path) : Path(path)
{
    // "Buff/StatusUp/12/x" is cut to 16 characters, "Buff/StatusUp/12"; a missing ID lies at the
    // end, so nothing is cut.
    Path.resize(static_cast<std::size_t>(ID().data() + ID().size() - Path.data()));
}

std::string_view PassiveID::Part(int index) const
{
    std::string_view rest = Path;
    for (; index > 0; --index) {
        const std::size_t slash = rest.find('/');
        rest.remove_prefix(slash != std::string_view::npos ? slash + 1 : rest.size());
    }
    return rest.substr(0, rest.find('/'));
}
