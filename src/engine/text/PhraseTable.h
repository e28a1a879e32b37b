#pragma once

#include "engine/assets/AssetKind.h"

#include <functional>
#include <map>
#include <string>

namespace engine {

// The program's texts by phrase name and language, an asset of kind "phrases".
struct PhraseTable
{
    using TextsByLanguage = std::map<std::string, std::string, std::less<>>;

    std::map<std::string, TextsByLanguage, std::less<>> phrases;
};
ENGINE_RECORD(PhraseTable);
ENGINE_ASSET(PhraseTable);

}
