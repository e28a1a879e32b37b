/*
 * Collects the forbidden words from the columns of StringFilterTable and hands them to the word
 * filter provider. PushDataWordFilter drives it: one wait for the filter, then two polls for the
 * resource handler and the table's rows, and only then the gathering. A wait that runs out ends
 * the task without a log line, while an exception is logged.
 */
#include "master/startup/WordFilterFeed.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "gamedesign/tables/StringFilterTable.h"
#include "resources/ResourceHandler.h"
#include "services/providers/IWordFilterProvider.h"
#include "services/providers/ServiceProviders.h"

#include <algorithm>
#include <cctype>

namespace Tarnwick {

namespace {

constexpr float timeCheck = 30; // seconds, for each wait

engine::Task<bool> AwaitFilter()
{
    double time = 0;
    for (; !ServiceProviders::Current().wordFilter->IsReady() && time < timeCheck; time += engine::Time::Delta())
        co_await engine::NextFrame();
    co_return time < timeCheck;
}

engine::Task<bool> Poll(bool (*isThere)())
{
    // The test comes before the pause, so data already there costs no wait; otherwise about 300
    // tests fit into the 30 s.
    constexpr float Pause = 0.1f; // seconds
    for (float time = 0; time < timeCheck; time += Pause) {
        if (isThere())
            co_return true;
        co_await engine::Seconds(Pause);
    }
    co_return false;
}

// By the columns' names in lower case.
IWordFilterProvider::WordLists CollectWords()
{
    IWordFilterProvider::WordLists words;
    // Each column that the table itself declares is one language, "EN" giving the key "en". The
    // cast below requires all these columns to be std::string.
    for (const engine::Member& column : engine::RecordOf<StringFilterTable>().OwnMembers()) {
        std::string language(column.name);
        std::ranges::transform(language, language.begin(), [](unsigned char letter) { return std::tolower(letter); });
        for (const StringFilterTable* row : StringFilterTable::FindAll()) {
            const auto& word = *static_cast<const std::string*>(column.In(row));
            // A key arises only with its first word, so an empty map means that no column held
            // any.
            if (!word.empty())
                words[language].push_back(word);
        }
    }
    return words;
}

}

engine::Task<> PushDataWordFilter()
{
    try {
        const auto& filter = ServiceProviders::Current().wordFilter;
        // Asked only once the filter is ready; words added earlier end the task here.
        if (!co_await AwaitFilter() || filter->HasAddedWords())
            co_return;
        if (!co_await Poll([] { return ResourceHandler::Instance() != nullptr; }) ||
            !co_await Poll([] { return !StringFilterTable::FindAll().empty(); }))
            co_return;
        if (const IWordFilterProvider::WordLists words = CollectWords(); !words.empty())
            filter->AddWords(words);
        engine::Log::Information("[PreGameManager] The word filter has the game's words");
    } catch (const std::exception& failure) {
        engine::Log::Exception("[PreGameManager] The word filter stays without the game's words", failure);
    }
}

}
