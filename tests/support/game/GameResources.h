#pragma once

#include "support/game/DesignContent.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Tarnwick {

class IUtilFunction;

}

// The game's real resource facade over design tables and phrases that the test writes. Make it after ResetGlobals or a
// ManualClock.
class GameResources
{
public:
    // A table file as CSV, "ItemTable/ItemMatTable"; before anything looks one up.
    void WriteTable(std::string_view name, std::string_view csv);
    // All those of the program.
    void WriteShippedTables();
    // What a text key shows; others show as they are.
    void SetPhrase(std::string key, std::string text) { (*m_phrases)[std::move(key)] = std::move(text); }
    // Answers the look-ups.
    const Tarnwick::IUtilFunction& Assemble();

private:
    DesignContent m_content;
    std::string m_tableList;
    std::shared_ptr<std::map<std::string, std::string, std::less<>>> m_phrases =
        std::make_shared<std::map<std::string, std::string, std::less<>>>();
};
