#include "support/TableContent.h"

#include "engine/formats/Json.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "resources/AssetLoader.h"

void TableContent::Write(std::string_view name, std::string_view csv, const engine::RecordType& row)
{
    using CorvexSDK::DataParserOptimized;
    DataParserOptimized::ParseFromBuffer(name, csv, row, m_device.ContentFolder());

    engine::CatalogueAsset& asset = m_catalogue.assets.emplace_back();
    asset.kind = "bytes";
    asset.file = std::string(name) + std::string(DataParserOptimized::FileEnding);
    asset.address = std::string(CorvexSDK::AssetLoader::GAME_DESIGN_DATA_BIN_PATH) + "/" + asset.file;
    m_device.WriteContent(engine::ShippedCatalogueFile, engine::WriteJson(m_catalogue));
}
