/*
 * Loads the phrase object for the current mode, translates bracketed keys with it and keeps the
 * chosen language in the preferences. Init must run before keys can be translated: it replaces the
 * phrase object and then applies the stored language through SetLocale. The language set in the
 * engine's phrases and the one in the preferences are separate, and they can differ when the
 * stored language has no texts.
 */
#include "resources/StringTableManager.h"

#include "engine/Log.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"
#include "resources/ELanguageTypeExtension.h"
#include "resources/FontUpdater.h"
#include "services/store/OxPrefs.h"

#include <algorithm>
#include <array>

namespace Tarnwick {

namespace {

constexpr std::string_view BuiltInPhrases = "Localization/PreGameLocalization";
constexpr std::string_view DownloadedPhrases =
    "Assets/AddressableResources/GameDesign/Localization/OnGameLocalization.prefab";

// As the phrase tables call it.
std::string NameOf(ELaunguageType language)
{
    constexpr std::array<std::pair<ELaunguageType, std::string_view>, 7> Names{{{ELaunguageType::EN, "English"},
                                                                                {ELaunguageType::KR, "Korean"},
                                                                                {ELaunguageType::CN1, "Chinese1"},
                                                                                {ELaunguageType::CN2, "Chinese2"},
                                                                                {ELaunguageType::JP, "Japanese"},
                                                                                {ELaunguageType::ES, "Spanish"},
                                                                                {ELaunguageType::IN, "Hindi"}}};
    const auto found = std::ranges::find(Names, language, &std::pair<ELaunguageType, std::string_view>::first);
    if (found != Names.end())
        return std::string(found->second);
    // A language outside the table yields its enumerator's text, which SetLocale then checks
    // against the known languages like any other name.
    engine::Log::Error(engine::Format("{0}에 해당 하는 언어를 찾을 수 없습니다.", language));
    return engine::EnumerationText(language);
}

// Exceptions end here as null, so that LoadPhrases can report missing texts and the program goes
// on with bare keys.
engine::SceneObject* InstantiateBuiltIn(std::string_view path)
{
    try {
        const auto authored = CorvexSDK::AssetLoader::LoadAssetFromResources<engine::Template>(path);
        return authored != nullptr ? &authored->Instantiate() : nullptr;
    } catch (const std::exception& exception) {
        engine::Log::Exception("Built-in texts", exception);
        return nullptr;
    }
}

}

// The order matters: the old phrase object goes first, and the new one is loaded before SetLocale
// compares the language with those that have phrases. The fallback to English below changes only
// the phrases' language, so the player's stored choice survives until texts for it exist.
void StringTableManager::Init(AppMode appMode)
{
    if (m_localization)
        m_localization->Object().DestroyNow();
    engine::Phrases::ForgetInstances();
    LoadPhrases(appMode);
    SetLocale(GetLocale());
    // The player's own language may have no texts yet.
    if (!engine::Phrases::Languages().contains(engine::Phrases::CurrentLanguage()))
        engine::Phrases::SetCurrentLanguage(NameOf(ELaunguageType::EN));
}

void StringTableManager::LoadPhrases(AppMode appMode)
{
    // The editor mode loads no phrase object.
    if (appMode == AppMode::Editor)
        return;
    engine::SceneObject* object = appMode == AppMode::OnGame ? CorvexSDK::AssetLoader::Instantiate(DownloadedPhrases)
                                                             : InstantiateBuiltIn(BuiltInPhrases);
    m_localization = object != nullptr ? object->GetComponent<engine::Phrases>() : nullptr;
    if (m_localization)
        object->SurviveSceneLoads();
    else
        engine::Log::Error("The game's texts are missing; their keys are shown");
}

std::string StringTableManager::GetText(std::string_view keyword)
{
    // The brackets are part of the key: "[OK]" is looked up whole and comes back as "[OK]" if it
    // has no phrase, while "OK" is never looked up.
    const bool isKey = keyword.starts_with('[') && keyword.ends_with(']');
    return isKey && m_localization ? m_localization->Translate(keyword, keyword) : std::string(keyword);
}

void StringTableManager::SetLocale(ELaunguageType language)
{
    const std::string name = NameOf(language);
    // The check comes before any change, so a refused language leaves fonts, phrases and
    // preferences as they were.
    if (!engine::Phrases::Languages().contains(name)) {
        engine::Log::Error(name + "에 해당 하는 언어를 찾을 수 없습니다.");
        return;
    }
    for (FontUpdater* updater : engine::SceneManager::FindComponents<FontUpdater>(engine::ESearch::All))
        updater->UpdateFont(language);
    engine::Phrases::SetCurrentLanguage(name);
    OxPrefs::SetObject(KeyLocale, language);
}

ELaunguageType StringTableManager::GetLocale()
{
    // None stands for "nothing stored". It is read before the language is worked out, so the first
    // call stores the device's language and later calls keep to it, even if the device's setting
    // changes.
    const bool isStored = OxPrefs::GetObject(KeyLocale, ELaunguageType::None) != ELaunguageType::None;
    const ELaunguageType language = GetCurLocale();
    if (!isStored)
        OxPrefs::SetObject(KeyLocale, language);
    return language;
}

ELaunguageType StringTableManager::GetCurLocale()
{
    const ELaunguageType stored = OxPrefs::GetObject(KeyLocale, ELaunguageType::None);
    return stored != ELaunguageType::None ? stored : ELanguageTypeExtension::ConvertFromSystemLanguage(stored);
}

}
