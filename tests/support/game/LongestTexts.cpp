/*
 * Measures each phrase in all tables and puts the widest text under its name into every table,
 * until the destructor puts the old ones back. m_own keeps a copy of each table for that. Texts
 * are replaced in place, and ShowAnew then sets the current language again.
 */
#include "support/game/LongestTexts.h"

#include "engine/assets/Assets.h"
#include "engine/render/Font.h"
#include "engine/text/PhraseTable.h"
#include "engine/text/Phrases.h"
#include "engine/text/RichText.h"

namespace {

std::vector<std::string> TableAddresses()
{
    std::vector<std::string> addresses;
    for (const char* label : {"PreGameTexts", "GameTexts", "TestServiceTexts"})
        std::ranges::copy(engine::Assets::FindByLabel<engine::PhraseTable>(label), std::back_inserter(addresses));
    return addresses;
}

// The game holds on to its tables and to each text in them, so a text may change but not go.
auto& PhrasesAt(const std::string& address)
{
    return const_cast<engine::PhraseTable&>(*engine::Assets::Load<engine::PhraseTable>(address)).phrases;
}

void ShowAnew()
{
    engine::Phrases::SetCurrentLanguage(engine::Phrases::CurrentLanguage());
}

}

LongestTexts::LongestTexts()
{
    const auto font = engine::Assets::Load<engine::Font>("Fonts/Japanese"); // with the widest kana
    std::map<std::string, std::pair<float, std::string>, std::less<>> longest;
    for (const std::string& address : TableAddresses()) {
        // The loop runs over the copy just stored in m_own, while the table itself is still
        // unchanged.
        for (const auto& [name, text] : m_own[address] = PhrasesAt(address)) {
            const float width = font->Width(engine::PlainText(text), 1, false);
            // A new entry starts with width 0. Of widths 4, 6 and 6 the first 6 stays, as only a
            // wider text replaces it.
            if (auto& [most, widest] = longest[name]; width > most)
                std::tie(most, widest) = std::pair(width, text);
        }
    }
    for (const auto& [address, own] : m_own) {
        for (auto& [name, text] : PhrasesAt(address))
            text = longest.find(name)->second.second;
    }
    ShowAnew();
}

LongestTexts::~LongestTexts()
{
    // Each name must still be in the copy, so no phrase may be added to a table in the meantime.
    for (const auto& [address, own] : m_own) {
        for (auto& [name, text] : PhrasesAt(address))
            text = own.find(name)->second;
    }
    ShowAnew();
}
