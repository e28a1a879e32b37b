/*
 * Describes mail texts.
 */
#include "gamedesign/tables/Mail_Template_Table.h"

ENGINE_DESCRIBE(Mail_Template_Table, "Mail_Template_Table")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(mailPostType, mail_Template_Ko);
    // Row files name this column "_template_StringKey_Title"; code finds it without the leading
    // underscore.
    ROW_PROPERTY(template_StringKey_Title);
    ROW_PROPERTY(template_StringKey_Desc);
}
