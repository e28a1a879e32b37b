#pragma once

#include "engine/Global.h"
#include "engine/Record.h"

#include <string>
#include <vector>

namespace CorvexSDK {

// Switches of the CSV converter.
struct DataParserParams
{
    bool OnlyMakeBinary = false;
    bool ForciblyUpdateBinary = false;

    void Reset() { *this = {}; }
};
inline engine::Global<DataParserParams> dataParserParams;

// The authoring tools' settings asset: where tables are written, and how row classes are made from them.
struct DataFormatConfig
{
    std::string SchemaRoot;
    std::string ExcelRoot;
    std::string CSVRoot;
    std::string DataSourceRoot; // row classes
    std::string BytesRoot;      // row files
    std::string FindMethodsNamespace;
    bool ScriptBelongNamespace = false;
    std::string BelongNamespacePath;
    bool ScriptUseMoreNamespaceRef = false;
    std::vector<std::string> NamespaceRefs;
    std::vector<std::string> ColumnTypes;
    std::vector<std::string> StructTypes;
};
ENGINE_RECORD(DataFormatConfig);

}
