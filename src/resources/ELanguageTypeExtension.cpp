/*
 * Chooses the game's language from the device's system language, with English for whatever has no
 * case of its own.
 */
#include "resources/ELanguageTypeExtension.h"

#include "engine/Device.h"

namespace Tarnwick {

ELaunguageType ELanguageTypeExtension::ConvertFromSystemLanguage(ELaunguageType)
{
    switch (engine::Device::Facts().systemLanguage) {
    case engine::ESystemLanguage::Japanese:
        return ELaunguageType::JP;
    case engine::ESystemLanguage::Korean:
        return ELaunguageType::KR;
    case engine::ESystemLanguage::Spanish:
        return ELaunguageType::ES;
    case engine::ESystemLanguage::ChineseSimplified:
        return ELaunguageType::CN1;
    case engine::ESystemLanguage::ChineseTraditional:
        return ELaunguageType::CN2;
    case engine::ESystemLanguage::Hindi:
        return ELaunguageType::IN;
    default:
        // The culture name is a second way to Hindi: with an unlisted system language, hi-IN gives
        // IN and fr-FR gives EN.
        return engine::Device::Facts().cultureName == "hi-IN" ? ELaunguageType::IN : ELaunguageType::EN;
    }
}

}
