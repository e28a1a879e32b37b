/*
 * Keeps one current language for all components and gives each the texts of its own tables in it.
 * OnCreated registers a component, and SetCurrentLanguage lets each registered one read anew
 * before it raises the event, so listeners already find the new texts. Lookups go through
 * m_phrases, whose keys and pointers lie inside the tables that m_tables keeps alive.
 */
#include "engine/text/Phrases.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"

#include <map>

namespace engine {

ENGINE_LOAD_ASSET(PhraseTable, "phrases")
{
    return std::make_shared<PhraseTable>(PhraseTable{ReadJson<decltype(PhraseTable::phrases)>(file.Text())});
}

ENGINE_DESCRIBE(Phrases, "engine.Phrases")
{
    record.Base<Component>();
    ENGINE_MEMBERS(tables, fallback);
}

namespace {

struct PhrasesState
{
    std::vector<Phrases*> instances;
    std::string language;
    Event<> languageSet;
};

Global<PhrasesState> state;

struct TableName
{
    explicit TableName(std::string_view address)
    {
        const std::size_t nameStart = address.rfind('/');
        if (nameStart == std::string_view::npos)
            throw Error("The address of phrases names no language: " + std::string(address));
        // Both parts are views into the address, which must outlive this object. Texts/German/Menu
        // gives the name Menu and the language German.
        name = address.substr(nameStart + 1);
        language = address.substr(0, nameStart);
        language.remove_prefix(language.rfind('/') + 1); // npos + 1 is 0
    }

    std::string_view language;
    std::string_view name;
};

}

void Phrases::OnCreated()
{
    // Reading comes first, so a component whose Read throws is not registered.
    Read(state->language);
    state->instances.push_back(this);
}

void Phrases::OnDestroyed()
{
    std::erase(state->instances, this);
}

void Phrases::Read(std::string_view language)
{
    m_phrases.clear();
    m_tables.clear();
    if (language.empty())
        return;
    const std::vector<std::string> addresses = Assets::FindByLabel<PhraseTable>(tables);
    std::map<std::string_view, std::string_view> addressByName;
    // The fallback goes first so that the current language replaces its addresses. This works by
    // whole tables: a phrase missing from the current language's table is not taken from the
    // fallback's table of the same name.
    for (const std::string_view wanted : {std::string_view(fallback), language}) {
        for (const std::string& address : addresses) {
            if (const TableName table(address); table.language == wanted)
                addressByName[table.name] = address;
        }
    }
    std::unordered_map<std::string_view, std::string_view> sources;
    for (const auto& [tableName, address] : addressByName) {
        m_tables.push_back(Assets::Load<PhraseTable>(address));
        for (const auto& [name, text] : m_tables.back()->phrases) {
            // Tables come in the order of their names, and the first one with a phrase keeps it. A
            // later one only causes the warning, since emplace does not overwrite.
            if (const auto [source, isNew] = sources.emplace(name, address); !isNew)
                Log::Warning("The phrase " + name + " is in both " + std::string(source->second) + " and " +
                             std::string(address));
            m_phrases.emplace(name, &text);
        }
    }
}

// Use the pointer only until the next Read, which lets go of the tables.
const std::string* Phrases::Find(std::string_view name) const
{
    const auto phrase = m_phrases.find(name);
    return phrase != m_phrases.end() ? phrase->second : nullptr;
}

// The parameter hides the member of the same name: here it is a text, there a language.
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
        for (const std::string& address : Assets::FindByLabel<PhraseTable>(instance->tables))
            languages.emplace(TableName(address).language);
    }
    return languages;
}

const std::string& Phrases::CurrentLanguage()
{
    return state->language;
}

void Phrases::SetCurrentLanguage(std::string language)
{
    if (language != state->language) {
        state->language = std::move(language);
        for (Phrases* instance : state->instances)
            instance->Read(state->language);
    }
    state->languageSet.Raise();
}

Event<>& Phrases::LanguageSet()
{
    return state->languageSet;
}

void Phrases::ForgetInstances()
{
    // A forgotten component keeps its phrases, but SetCurrentLanguage no longer reaches it. Its
    // OnDestroyed then finds nothing to erase.
    state->instances.clear();
}

}
