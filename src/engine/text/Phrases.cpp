#include "engine/text/Phrases.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"

#include <vector>

namespace engine {

ENGINE_DESCRIBE(PhraseTable, "PhraseTable")
{
    ENGINE_MEMBERS(phrases);
}

ENGINE_LOAD_ASSET(PhraseTable, "phrases")
{
    return std::make_shared<PhraseTable>(ReadJson<PhraseTable>(file.Text()));
}

ENGINE_DESCRIBE(Phrases, "engine.Phrases")
{
    record.Base<Component>();
    ENGINE_MEMBERS(table);
}

namespace {

struct PhrasesState
{
    std::vector<Phrases*> instances;
    std::string language;
    Event<> languageSet;
};

Global<PhrasesState> state;

std::shared_ptr<const PhraseTable> LoadTables(const std::string& addressOrLabel)
{
    const std::vector<std::string> addresses = Assets::FindByLabel<PhraseTable>(addressOrLabel);
    if (addresses.empty())
        return Assets::Load<PhraseTable>(addressOrLabel);
    const auto all = std::make_shared<PhraseTable>();
    std::map<std::string_view, std::string_view> sources;
    for (const std::string& address : addresses) {
        for (const auto& [name, texts] : Assets::Load<PhraseTable>(address)->phrases) {
            if (const auto [source, isNew] = sources.emplace(name, address); !isNew)
                Log::Warning("The phrase " + name + " is in both " + std::string(source->second) + " and " + address);
            all->phrases.emplace(name, texts);
        }
    }
    return all;
}

}

void Phrases::OnCreated()
{
    m_content = LoadTables(table.address);
    state->instances.push_back(this);
}

void Phrases::OnDestroyed()
{
    std::erase(state->instances, this);
}

const std::string* Phrases::Find(std::string_view name) const
{
    if (!m_content)
        return nullptr;
    const auto phrase = m_content->phrases.find(name);
    if (phrase == m_content->phrases.end())
        return nullptr;
    const auto text = phrase->second.find(state->language);
    return text != phrase->second.end() ? &text->second : nullptr;
}

std::string Phrases::Translate(std::string_view name, std::string_view fallback) const
{
    const std::string* text = Find(name);
    return text != nullptr ? *text : std::string(fallback);
}

std::string Phrases::TranslateByAny(std::string_view name, std::string_view fallback)
{
    for (const Phrases* instance : state->instances) {
        if (const std::string* text = instance->Find(name))
            return *text;
    }
    return std::string(fallback);
}

std::set<std::string> Phrases::Languages()
{
    std::set<std::string> languages;
    for (const Phrases* instance : state->instances) {
        for (const auto& [name, texts] : instance->m_content->phrases) {
            for (const auto& [language, text] : texts)
                languages.insert(language);
        }
    }
    return languages;
}

const std::string& Phrases::CurrentLanguage()
{
    return state->language;
}

void Phrases::SetCurrentLanguage(std::string language)
{
    state->language = std::move(language);
    state->languageSet.Raise();
}

Event<>& Phrases::LanguageSet()
{
    return state->languageSet;
}

void Phrases::ForgetInstances()
{
    state->instances.clear();
}

}
