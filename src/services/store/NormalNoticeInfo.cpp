/*
 * Describes the stored notice for the engine and builds one from a fetched notice.
 */
#include "services/store/NormalNoticeInfo.h"

#include "net/client/CAdminNoticeInfo.h"

namespace Tarnwick {

ENGINE_DESCRIBE(NormalNoticeInfo, "Tarnwick.NormalNoticeInfo")
{
    ENGINE_MEMBERS(ID, Title, StartTime, EndTime, SetTime, Text, URL);
}

NormalNoticeInfo NormalNoticeInfo::From(const Shared::CAdminNoticeInfo& fetched)
{
    // SetTime comes from RegistrationTime and URL from NoticeURL; the other fields keep their
    // names.
    return {.ID = fetched.ID,
            .Title = fetched.Title,
            .StartTime = fetched.StartTime,
            .EndTime = fetched.EndTime,
            .SetTime = fetched.RegistrationTime,
            .Text = fetched.Text,
            .URL = fetched.NoticeURL};
}

}
