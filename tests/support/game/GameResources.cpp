/*
 * Builds the game's resource handler from tables and phrases of a test. Each WriteTable stores a
 * table and adds a line to m_tableList; Assemble writes that list, publishes the content and only
 * then loads the tables, so whatever is to be found must be written before it.
 */
#include "support/game/GameResources.h"

#include "engine/Files.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ResourceHandler.h"
#include "support/Folders.h"
#include "support/game/TestTexts.h"

#include <filesystem>

void GameResources::WriteTable(std::string_view name, std::string_view csv)
{
    m_content.WriteTable(name, csv);
    // "ItemTable/ItemMatTable" gives the line "ItemTable/,ItemMatTable.csv". Without a slash, npos
    // + 1 is 0, and the folder is empty.
    const std::size_t folderEnd = name.find('/') + 1;
    m_tableList.append(name.substr(0, folderEnd)).append(",").append(name.substr(folderEnd)).append(".csv\n");
}

void GameResources::WriteShippedTables()
{
    const std::filesystem::path tables = ContentFolder() / "tables";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        // The path below the folder, without its extension, is the table's name:
        // "ItemTable/ItemEquipTable.csv" becomes "ItemTable/ItemEquipTable".
        if (entry.is_regular_file())
            WriteTable(entry.path().lexically_relative(tables).replace_extension().generic_string(),
                       engine::ReadTextFile(entry.path()));
    }
}

const Tarnwick::IUtilFunction& GameResources::Assemble()
{
    m_content.Write("builtin/CSV/CsvList.txt", m_tableList);
    m_content.Publish();
    auto tables = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tableRegister;
    tables->Init(tableRegister);

    Tarnwick::ResourceHandlerSource source;
    source.gameDesign = std::move(tables);
    source.text = std::make_shared<TestTexts>(m_phrases);
    return Tarnwick::ResourceHandler::Assembly(std::move(source))->UtilFunction();
}
