/*
 * Checks how the word filter gets its words from the string table. The fixture registers a
 * recording filter and writes the table, then the tests step a manual clock while the feeding task
 * waits, so a time limit of many seconds is tested without waiting for it.
 */
#include "master/startup/WordFilterFeed.h"
#include "services/providers/IWordFilterProvider.h"
#include "services/providers/ServiceProviders.h"
#include "support/ManualClock.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

namespace {

using Tarnwick::IWordFilterProvider;

struct RecordingFilter : IWordFilterProvider
{
    bool isReady = false;
    std::vector<WordLists> added;

    bool IsReady() const override { return isReady; }
    bool HasAddedWords() const override { return !added.empty(); }
    void AddWords(const WordLists& words) override { added.push_back(words); }
    bool IsSimpleCheck() const override { return true; }
    void SetSimpleCheck(bool) override {}
    bool ContainsBadWord(std::string_view) const override { return false; }
};

struct WordFilterFeed : testing::Test
{
    ManualClock clock;
    GameResources resources;
    std::shared_ptr<RecordingFilter> filter = std::make_shared<RecordingFilter>();

    WordFilterFeed()
    {
        Tarnwick::ServiceProviders::Current().wordFilter.Set(filter);
        resources.WriteTable("StringFilterTable", "ID,KO,EN,DE\n1,바보,fool,\n2,,dolt,\n");
    }
};

TEST_F(WordFilterFeed, WaitsForFilterAndTablesAndFeedsOnce)
{
    const engine::Task<> feed = Tarnwick::PushDataWordFilter();
    clock.RunFrames(29 * 10, 0.1);
    filter->isReady = true;
    // Two waits of 29 seconds make 58, more than the 31 after which the other test expects the
    // feed to have given up. One common limit for both waits would break this test.
    clock.RunFrames(29 * 10, 0.1);
    resources.Assemble();
    clock.RunFrames(3, 0.1);
    EXPECT_TRUE(feed.IsDone());
    EXPECT_TRUE(Tarnwick::PushDataWordFilter().IsDone());
    // A single entry proves that the second call added nothing. The DE column is empty and gets no
    // list, and the KO word that row 2 lacks is left out.
    EXPECT_THAT(filter->added,
                testing::ElementsAre(IWordFilterProvider::WordLists{{"en", {"fool", "dolt"}}, {"ko", {"바보"}}}));
}

TEST_F(WordFilterFeed, GivesUpOnAFilterThatIsNeverReady)
{
    resources.Assemble();
    const engine::Task<> feed = Tarnwick::PushDataWordFilter();
    clock.RunFrames(31 * 10, 0.1);
    EXPECT_TRUE(feed.IsDone());
    EXPECT_THAT(filter->added, testing::IsEmpty());
}

}
