/*
 * Builds a mailto address from the settings asset and opens it on the device. Japanese players get
 * their own address and subject, all others the general address and "[CS]".
 */
#include "services/SupportMail.h"

#include "engine/Device.h"
#include "engine/assets/Assets.h"
#include "engine/net/HttpAddress.h"
#include "engine/text/Format.h"
#include "services/device/DeviceInfoHelper.h"

namespace Tarnwick {

ENGINE_DESCRIBE(SupportMail, "Tarnwick.SupportMail")
{
    ENGINE_MEMBERS(address, japaneseAddress, japaneseSubject);
}

void SupportMail::MailForCS(ELaunguageType language, std::int64_t userID)
{
    const auto settings = engine::Assets::Load<SupportMail>("SupportMail");
    const bool isJapanese = language == ELaunguageType::JP;
    const std::string body = engine::Format("UID-{0}\r\nDeviceModel-{1}\r\nOS-{2}", userID,
                                            DeviceInfoHelper::GetDeviceModel(), engine::Device::Facts().systemText);
    // Subject and body are escaped, because a raw & or line break in them would break up the
    // address's query.
    engine::Device::OpenAddress(
        engine::Format("mailto:{0}?subject={1}&body={2}", isJapanese ? settings->japaneseAddress : settings->address,
                       engine::EscapeUrl(isJapanese ? settings->japaneseSubject : "[CS]"), engine::EscapeUrl(body)));
}

}
