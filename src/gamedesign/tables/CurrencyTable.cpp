/*
 * Describes a currency row, including the three columns that concern its reset.
 */
#include "gamedesign/tables/CurrencyTable.h"

ENGINE_DESCRIBE(CurrencyTable, "CurrencyTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, name, icon, grade, description, reset, resetCurrencyID, resetRate);
}
