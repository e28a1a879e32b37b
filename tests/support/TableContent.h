#pragma once

#include "engine/assets/Catalogue.h"
#include "gamedesign/manager/TableNames.h"
#include "support/TemporaryDevice.h"

#include <filesystem>
#include <string_view>

// A device whose content is a few design tables. Write them all before anything loads an asset; a later text for the
// same table replaces its file.
class TableContent
{
public:
    // The CSV text of a table file, under the name by which it is stored, "ItemTable/ItemEquipTable".
    void Write(std::string_view name, std::string_view csv);
    // All tables of a content folder.
    void WriteAll(const std::filesystem::path& contentFolder);

    const TemporaryDevice& Device() const { return m_device; }

private:
    TemporaryDevice m_device;
    CorvexSDK::TableNames m_names;
    engine::Catalogue m_catalogue;
};
