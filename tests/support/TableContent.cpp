/*
 * Turns CSV texts into the binary tables of a temporary device and lists them in its catalogue.
 * The row type comes from the table's name, so the name must be one that TableNames knows.
 */
#include "support/TableContent.h"

#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "resources/AssetLoader.h"

void TableContent::Write(std::string_view name, std::string_view csv)
{
    using CorvexSDK::DataParserOptimized;
    DataParserOptimized::ParseFromBuffer(name, csv, m_names.RowTypeOf(name), m_device.ContentFolder());

    engine::CatalogueAsset& asset = m_catalogue.assets.emplace_back();
    asset.kind = "bytes";
    asset.file = std::string(name) + std::string(DataParserOptimized::FileEnding);
    asset.address = std::string(CorvexSDK::AssetLoader::GAME_DESIGN_DATA_BIN_PATH) + "/" + asset.file;
    // The catalogue file is written whole after each table, from the list kept in m_catalogue, so
    // earlier tables stay listed.
    m_device.WriteContent(engine::ShippedCatalogueFile, engine::WriteJson(m_catalogue));
}

void TableContent::WriteAll(const std::filesystem::path& contentFolder)
{
    const std::filesystem::path tables = contentFolder / "tables";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        if (entry.is_regular_file())
            Write(entry.path().lexically_relative(tables).replace_extension().generic_string(),
                  engine::ReadTextFile(entry.path()));
    }
    m_device.WriteContent("builtin/CSV/CsvList.txt", engine::ReadTextFile(contentFolder / "builtin/CSV/CsvList.txt"));
}
