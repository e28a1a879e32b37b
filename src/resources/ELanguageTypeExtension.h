#pragma once

#include "resources/ELaunguageType.h"

namespace Tarnwick {

class ELanguageTypeExtension
{
public:
    // The game's language for this device, whatever the argument.
    static ELaunguageType ConvertFromSystemLanguage(ELaunguageType language);
};

}
