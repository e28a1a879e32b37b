/*
 * Collects the log's warnings and errors while a test runs and fails the test over those that
 * nobody took. Hear() adds to s_heard, TakeFaults() removes from it, and the listener empties it
 * when the test ends. The mutex guards this shared state, so lines may also come from other
 * threads.
 */
#include "support/TestLog.h"

#include "engine/Log.h"

#include <mutex>
#include <utility>

namespace {

struct Fault
{
    engine::ELogLevel level;
    std::string text;
};

// No Global: what was logged must outlive the ResetGlobals with which fixtures end.
struct Heard
{
    std::mutex mutex;
    std::vector<Fault> faults;
    // Holds for one test; OnTestEnd sets it back.
    bool failsOnWarnings = false;
} s_heard;

void Hear(const engine::LogLine& line)
{
    // Plain information is no fault and is dropped before the lock is taken.
    if (line.level == engine::ELogLevel::Information)
        return;
    const std::lock_guard lock(s_heard.mutex);
    s_heard.faults.push_back({line.level, std::string(line.text)});
}

class Listener final : public testing::EmptyTestEventListener
{
public:
    void OnTestEnd(const testing::TestInfo& test) override
    {
        const std::lock_guard lock(s_heard.mutex);
        // Reading and resetting in one step keeps the wish of this test from reaching the next
        // one.
        const bool failsOnWarnings = std::exchange(s_heard.failsOnWarnings, false);
        std::string lines;
        int count = 0;
        for (const Fault& fault : std::exchange(s_heard.faults, {})) {
            // The count goes on past the limit while the lines stop: of 25 faults the message says
            // 25 and shows 20. Warnings are skipped uncounted unless the test asked for them.
            if ((failsOnWarnings || fault.level != engine::ELogLevel::Warning) && ++count <= MostLinesShown)
                lines.append("\n  ").append(fault.text);
        }
        if (count > 0) {
            ADD_FAILURE_AT(test.file(), test.line())
                << test.test_suite_name() << "." << test.name() << " logged " << count
                << " fault(s) that it did not take (see support/TestLog.h):" << lines;
        }
    }

private:
    static constexpr int MostLinesShown = 20;

    // Hears the log for as long as the listener lives.
    engine::Subscription m_listening = engine::Log::Written().Subscribe(&Hear);
};

}

std::vector<std::string> TakeFaults(std::string_view text)
{
    const std::lock_guard lock(s_heard.mutex);
    std::vector<std::string> taken;
    // The list is moved out first, so that the faults that do not match can be put back in their
    // old order during the loop. An empty text is found in every fault and so takes them all.
    for (Fault& fault : std::exchange(s_heard.faults, {})) {
        if (fault.text.find(text) != std::string::npos)
            taken.push_back(std::move(fault.text));
        else
            s_heard.faults.push_back(std::move(fault));
    }
    return taken;
}

void FailOnWarnings()
{
    const std::lock_guard lock(s_heard.mutex);
    s_heard.failsOnWarnings = true;
}

namespace TestLog {

testing::TestEventListener* MakeListener()
{
    // The caller hands this to googletest's listeners, which own and delete it.
    return new Listener();
}

testing::Matcher<const std::vector<std::string>&> LinesWith(const std::vector<std::string_view>& texts)
{
    std::vector<testing::Matcher<const std::string&>> lines;
    for (const std::string_view text : texts)
        lines.push_back(testing::HasSubstr(std::string(text)));
    // Demands as many lines as texts, each containing the text at its place.
    return testing::ElementsAreArray(lines);
}

}
