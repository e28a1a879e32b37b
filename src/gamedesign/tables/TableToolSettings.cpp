/*
 * Describes DataFormatConfig to the record system without a base, as it is no table row;
 * DataParserParams gets no description here.
 */
#include "gamedesign/tables/TableToolSettings.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(DataFormatConfig, "CorvexSDK.DataFormatConfig")
{
    ENGINE_MEMBERS(SchemaRoot, ExcelRoot, CSVRoot, DataSourceRoot, BytesRoot, FindMethodsNamespace,
                   ScriptBelongNamespace, BelongNamespacePath, ScriptUseMoreNamespaceRef, NamespaceRefs, ColumnTypes,
                   StructTypes);
}

}
