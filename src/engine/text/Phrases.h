#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"
#include "engine/text/PhraseTable.h"

#include <memory>
#include <set>
#include <string>
#include <string_view>

namespace engine {

// Translates phrases of one table into the language that all components of this class share.
class Phrases : public Component
{
public:
    // The phrase in the current language, or the fallback when there is none.
    std::string Translate(std::string_view name, std::string_view fallback) const;

    // The same by the first live component that has the phrase.
    static std::string TranslateByAny(std::string_view name, std::string_view fallback);

    // Those for which a live component has texts.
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
    // Null when the phrase or its text is missing.
    const std::string* Find(std::string_view name) const;

    AssetReference table; // the address of a phrase table, or the label of several
    std::shared_ptr<const PhraseTable> m_content;
};
ENGINE_RECORD(Phrases);

}
