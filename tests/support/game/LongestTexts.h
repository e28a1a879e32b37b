#pragma once

#include "resources/ELaunguageType.h"

#include <array>
#include <map>
#include <string>

// While it lives, every phrase is said in the language that needs the most room for it. A screen that all of these fit
// fits in every language, so one look does for all. Only what has faults needs a look in each of them, since words of
// several can be too much together. Make it once the game has its texts.
class LongestTexts
{
public:
    using enum Tarnwick::ELaunguageType;
    static constexpr std::array Languages{EN, KR, CN1, CN2, JP, ES, IN};

    LongestTexts();
    ~LongestTexts();
    LongestTexts(const LongestTexts&) = delete;
    LongestTexts& operator=(const LongestTexts&) = delete;

private:
    using Phrases = std::map<std::string, std::string, std::less<>>;

    std::map<std::string, Phrases> m_own; // by the address of their table
};
