/*
 * Writes design data into the content folder of a temporary device and builds it into content that
 * the program can load. The constructor lays down rules that give each file its address, tables go
 * through the parser into generated/tables, where the last of these rules finds them, and Publish
 * builds all that is there by then.
 */
#include "support/game/DesignContent.h"

#include "engine/Files.h"
#include "engine/assets/ContentBuild.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/manager/TableNames.h"
#include "support/Folders.h"

DesignContent::DesignContent()
{
    Write(engine::ContentRulesFile, R"({"rules":[
        {"files":"ScriptableObject/*.json","kind":"tuning",
         "address":"Assets/AddressableResources/ScriptableObject/{path}.asset"},
        {"files":"*.json","kind":"text","address":"Assets/AddressableResources/GameDesign/{path}.json",
         "labels":["GameDesignData"]},
        {"files":"generated/tables/*","kind":"bytes","address":"Assets/AddressableResources/GameDesign/Bytes/{path}"}
    ]})");
}

void DesignContent::WriteTable(std::string_view name, std::string_view csv) const
{
    CorvexSDK::DataParserOptimized::ParseFromBuffer(name, csv, CorvexSDK::TableNames().RowTypeOf(name),
                                                    m_device.ContentFolder() / "generated/tables");
}

// Replaces the rules that the constructor wrote, as both go to the same file.
void DesignContent::UseShippedRules() const
{
    constexpr std::string_view download = R"("download": true)";
    std::string rules = engine::ReadTextFile(::ContentFolder() / engine::ContentRulesFile);
    // The search goes on from the place just changed; the new text does not contain the old one,
    // so the loop ends.
    for (std::size_t at = rules.find(download); at != std::string::npos; at = rules.find(download, at))
        rules.replace(at, download.size(), R"("download": false)");
    Write(engine::ContentRulesFile, rules);
}

void DesignContent::Publish() const
{
    engine::BuildContent(m_device.ContentFolder(), m_device.Folder() / "server");
}
