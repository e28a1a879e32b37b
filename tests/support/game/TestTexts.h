/*
 * Answers text lookups in tests from a shared phrase map. A key that has no phrase comes back
 * unchanged, so a test can look for the key itself without writing a phrase for it.
 */
#pragma once

#include "resources/ITextHandler.h"

#include <map>
#include <memory>

// Shows the test's phrases, and other keys as they are.
class TestTexts final : public Tarnwick::ITextHandler
{
public:
    using PhraseMap = std::map<std::string, std::string, std::less<>>;

    explicit TestTexts(std::shared_ptr<const PhraseMap> phrases = std::make_shared<PhraseMap>())
        : m_phrases(std::move(phrases))
    {
    }

    void Init(Tarnwick::AppMode) override {}
    std::string GetText(std::string_view key) override
    {
        // The comparator std::less<> lets find compare the string_view directly, without building
        // a std::string first.
        const auto phrase = m_phrases->find(key);
        return phrase != m_phrases->end() ? phrase->second : std::string(key);
    }
    void SetLocale(Tarnwick::ELaunguageType language) override { m_language = language; }
    Tarnwick::ELaunguageType GetLocale() override { return m_language; }

private:
    std::shared_ptr<const PhraseMap> m_phrases;
    Tarnwick::ELaunguageType m_language = Tarnwick::ELaunguageType::EN;
};
