/*
 * Fetches the notices of a language and stores them on the device, with the time of the fetch.
 * ReloadNotice decides whether a fetch is due and starts it without waiting; the coroutine stores
 * the answer later.
 */
#include "features/notices/NoticeMaster.h"

#include "engine/Clock.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CNetworkManager.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"

namespace Tarnwick {

namespace {

engine::DateTime DeviceTime()
{
    return engine::Clock::ToLocal(engine::Clock::UtcNow());
}

// A fetch in the future means that the clock was set back.
bool IsWithinAMinuteOf(engine::DateTime fetched)
{
    // Fetched at 12:00:00, this holds until 12:00:59 and fails at 12:01:00.
    return fetched <= DeviceTime() && DeviceTime() < fetched.AddMinutes(1);
}

}

void NoticeMaster::ReloadNotice(ELaunguageType language)
{
    if (language == ResourceHandler::Instance()->Text().GetLocale() && IsWithinAMinuteOf(Local().GetNoticeReloadTime()))
        return;
    m_fetch.Replace();
    ReloadNoticeAsync(language).Forget();
}

engine::Task<> NoticeMaster::ReloadNoticeAsync(ELaunguageType language)
{
    // Taken before the wait, because m_fetch may hold a newer source afterwards, or be gone with
    // the master. The check after the wait therefore comes before any member is used.
    const engine::CancellationToken token = m_fetch.Token();
    const auto notices =
        co_await CNetworkManager::Instance().GetAdminNoticeList(std::string(EnumConvert::GetLanguageCode(language)));
    if (token.IsCancelled() || !notices)
        co_return;
    Local().RegisterNotice(*notices);
    // Written only after an answer, so a failed fetch doesn't hold back the next attempt for a
    // minute.
    Local().RegisterNoticeReloadTime(DeviceTime());
}

}
