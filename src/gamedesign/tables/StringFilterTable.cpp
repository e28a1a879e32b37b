/*
 * Describes the filter row, whose own columns are one string per language.
 */
#include "gamedesign/tables/StringFilterTable.h"

ENGINE_DESCRIBE(StringFilterTable, "StringFilterTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(KO, EN, JA, ZH, DE, ES, FR, IT, PT, RU, TR, HI);
}
