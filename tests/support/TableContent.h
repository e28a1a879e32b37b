#pragma once

#include "engine/Record.h"
#include "engine/assets/Catalogue.h"
#include "support/TemporaryDevice.h"

#include <string>
#include <string_view>

// A device whose content is a few design tables, from CSV texts. Write them all before anything loads an asset; a later
// text for the same table replaces its file.
class TableContent
{
public:
    // Under the name by which the table's file is stored, "ItemTable/ItemEquipTable".
    template <class Row>
    void Write(std::string_view name, std::string_view csv)
    {
        Write(name, csv, engine::RecordOf<Row>());
    }
    void Write(std::string_view name, std::string_view csv, const engine::RecordType& row);

    const TemporaryDevice& Device() const { return m_device; }

private:
    TemporaryDevice m_device;
    engine::Catalogue m_catalogue;
};
