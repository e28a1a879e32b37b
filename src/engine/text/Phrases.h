#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"
#include "engine/text/PhraseTable.h"

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

// Translates the phrases of one label's tables into the language that all components of this class share. Only the
// tables of that language are read.
class Phrases : public Component
{
public:
    // The phrase in the current language, or the fallback when there is none.
    std::string Translate(std::string_view name, std::string_view fallback) const;

    // The same by the first live component that has the phrase.
    static std::string TranslateByAny(std::string_view name, std::string_view fallback);

    // Those for which a live component has tables.
    static std::set<std::string> Languages();
    static const std::string& CurrentLanguage();
    static void SetCurrentLanguage(std::string language);
    // After every SetCurrentLanguage: what shows texts reads them anew.
    static Event<>& LanguageSet();
    // Forgets the live components, so that Languages tells only of later ones.
    static void ForgetInstances();

private:
    ENGINE_DESCRIBES_PRIVATE(Phrases);

    void OnCreated() override;
    void OnDestroyed() override;
    void Read(std::string_view language);
    // Null when the phrase is missing.
    const std::string* Find(std::string_view name) const;

    std::string tables;   // their label
    std::string fallback; // the language of the tables that the current one lacks
    std::vector<std::shared_ptr<const PhraseTable>> m_tables;
    std::unordered_map<std::string_view, const std::string*> m_phrases; // of all tables
};
ENGINE_RECORD(Phrases);

}
