#pragma once

#include "engine/assets/AssetKind.h"

#include <map>
#include <string>

namespace engine {

// Texts of one language by phrase name, an asset of kind "phrases". The last folder of its address names the language:
// "Texts/English/Quests".
struct PhraseTable
{
    std::map<std::string, std::string, std::less<>> phrases;
};
ENGINE_ASSET(PhraseTable);

}
