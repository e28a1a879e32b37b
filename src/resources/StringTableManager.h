#pragma once

#include "engine/Ref.h"
#include "engine/text/Phrases.h"
#include "resources/ITextHandler.h"

namespace Tarnwick {

// The text service: made at the very start for the built-in texts and told by the game master to take the downloaded
// ones. The player's language is kept on the device.
class StringTableManager final : public ITextHandler
{
public:
    static constexpr std::string_view KeyLocale = "LOCALE";

    void Init(AppMode appMode) override;
    std::string GetText(std::string_view keyword) override;
    // A language without phrases is refused with a line in the log.
    void SetLocale(ELaunguageType language) override;
    // The device's own language until the player chose one.
    ELaunguageType GetLocale() override;
    // The same, but stores nothing.
    static ELaunguageType GetCurLocale();

private:
    void LoadPhrases(AppMode appMode);

    engine::Ref<engine::Phrases> m_localization; // none when its object could not be loaded
};

}
