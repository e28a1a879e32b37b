#pragma once

#include "engine/Record.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// The mail to the game's support, and its settings in content/SupportMail.json.
struct SupportMail
{
    std::string address;
    std::string japaneseAddress;
    std::string japaneseSubject;

    // Begins one in the player's mail program, with the account and the device in it.
    static void MailForCS(ELaunguageType language, std::int64_t userID);
};
ENGINE_RECORD(SupportMail);

}
