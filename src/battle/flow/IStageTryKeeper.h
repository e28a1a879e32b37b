#pragma once

#include <string>

// Keeps the token that the server gives each stage entry, by which an interrupted battle is known again. The token
// comes while the lobby still has the focus, so this is the battle logic's own record, not that of a running battle.
class IStageTryKeeper
{
public:
    virtual ~IStageTryKeeper() = default;

    virtual void SetUniqueToken(const std::string& token) = 0;
    // Writes what is held back for this token.
    virtual void ForceSaveData(const std::string& token) = 0;

    // Null until there is a battle logic.
    static IStageTryKeeper* Current();
    static void SetCurrent(IStageTryKeeper* keeper);
};
