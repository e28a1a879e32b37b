/*
 * Drives the engine's main loop by hand, frame by frame, and checks when tasks, posted jobs,
 * phases and clocks act. Most tests start coroutines that append words to a shared list, run a
 * known number of frames and compare the list, so the order of the words is the order of
 * execution. Tasks run up to their first unfinished wait when called; the loop resumes them later.
 * The last tests cover events, lazily made globals and parallel loops, which need no frames.
 */
#include "engine/Application.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/ParallelRanges.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <atomic>
#include <limits>
#include <string>
#include <thread>
#include <vector>

namespace {

using engine::Task;
using testing::ElementsAre;

struct LoopTest : testing::Test
{
    ManualClock clock;
    std::vector<std::string> steps;

    // The text is taken by value because the coroutine goes on after the caller's argument is
    // gone. The fixture itself must outlive the wait, as steps is reached through it.
    Task<> Say(std::string text, engine::Wait wait)
    {
        co_await wait;
        steps.push_back(text);
    }
};

// Shows that a coroutine's locals are destroyed, whether it runs to its end or is cut off at a
// wait.
struct Guard
{
    std::vector<std::string>& steps;
    ~Guard() { steps.push_back("unwound"); }
};

TEST_F(LoopTest, WaitsLastIntoALaterFrameAndEndInTheOrderOfTheirBeginning)
{
    // Even a wait that is already over, such as minus one second or a condition that is true,
    // suspends until the loop's next pass.
    Say("second", engine::Seconds(-1)).Forget();
    Say("true", engine::Until([] { return true; })).Forget();
    Say("long", engine::Seconds(0.05)).Forget();
    Say("frame", engine::NextFrame()).Forget();
    Say("end", engine::EndOfFrame()).Forget();
    EXPECT_TRUE(steps.empty());
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("second", "true", "frame", "end"));
    clock.RunFrames(2);
    EXPECT_EQ(steps.back(), "long");
}

TEST_F(LoopTest, AWaitBegunByAResumedTaskIsNotDueInTheSameFrame)
{
    int rounds = 0;
    // The counter is a parameter and not a capture: a coroutine keeps its parameters in its own
    // frame, while captures stay in the lambda object. If the new wait were looked at in the same
    // pass, this endless loop would never give the frame back.
    const auto repeat = [](int& rounds) -> Task<> {
        while (true) {
            co_await engine::Until([] { return true; });
            ++rounds;
        }
    };
    repeat(rounds).Forget();
    clock.RunFrames(3);
    EXPECT_EQ(rounds, 3);
}

TEST_F(LoopTest, AWaitBegunByInputIsNotDueInTheSameFrame)
{
    // Window events come before fixed steps and waits in a frame, so both waits begin ahead of the
    // phases that would end them. They must still hold until the next frame. There "step" comes
    // first, although it was begun second, because fixed steps precede waits.
    engine::Loop::Instance().AddPhaseStep(engine::EPhase::WindowEvents, [this] {
        if (steps.empty()) {
            steps.push_back("clicked");
            Say("frame", engine::NextFrame()).Forget();
            Say("step", engine::NextFixedStep()).Forget();
        }
    });
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("clicked"));
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("clicked", "step", "frame"));
}

TEST_F(LoopTest, AwaitingTasksGoOnInTheSamePassWithResultOrException)
{
    const auto number = []() -> Task<int> {
        co_await engine::NextFrame();
        co_return 4;
    };
    const auto failing = []() -> Task<int> {
        co_await engine::NextFrame();
        throw engine::Error("broken");
    };
    const auto both = [&](std::vector<std::string>& steps) -> Task<> {
        // Both tasks start here, so both waits are due in the same frame. Awaiting them one after
        // the other therefore costs one frame, not two.
        const Task<int> first = number(), second = failing();
        steps.push_back(std::to_string(co_await first));
        try {
            co_await second;
        } catch (const engine::Error& error) {
            steps.push_back(error.what());
        }
    };
    both(steps).Forget();
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("4", "broken"));
    EXPECT_NO_FAULTS();

    // Nobody awaits this task, so its exception has no one to go to and is reported as a fault.
    // Above, the awaiting task caught it and no fault was recorded.
    failing().Forget();
    clock.RunFrame();
    EXPECT_FAULTS("broken");

    const auto wait = [](Task<> task) -> Task<> { co_await task; };
    const Task<> shared = Say("shared", engine::NextFrame());
    wait(shared).Forget();
    // A task can have one awaiting task; the second attempt fails at once, before a frame has run.
    wait(shared).Forget(); // would never go on
    EXPECT_FAULTS("awaited by one other only");
    // An empty task counts as finished, so awaiting it does not suspend.
    EXPECT_TRUE(wait({}).IsDone());
}

TEST_F(LoopTest, CancellationUnwindsSilentlyInTheNextPass)
{
    engine::CancellationSource source;
    const auto inner = [](std::vector<std::string>& steps, engine::CancellationToken token) -> Task<> {
        const Guard guard{steps};
        // An endless wait can be ended by its token alone, so reaching "unwound" proves the
        // cancellation.
        co_await engine::Seconds(std::numeric_limits<double>::infinity(), token);
        steps.push_back("never");
    };
    const auto outer = [&](std::vector<std::string>& steps) -> Task<> {
        co_await inner(steps, source.Token());
        steps.push_back("never");
    };
    const auto checked = [](std::vector<std::string>& steps, engine::CancellationToken token) -> Task<> {
        // OrCancelled turns the cancellation into a false result, and the coroutine goes on to its
        // next statement instead of being unwound.
        steps.push_back(co_await engine::NextFrame(token).OrCancelled() ? "went on" : "told");
    };
    outer(steps).Forget();
    checked(steps, source.Token()).Forget();
    // Cancelling only marks the waits; the coroutines are unwound by the next frame, never from
    // inside this call. A second Cancel changes nothing.
    source.Cancel();
    source.Cancel();
    EXPECT_TRUE(steps.empty());
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("unwound", "told"));
    EXPECT_NO_FAULTS();
}

TEST_F(LoopTest, StoppingATaskEndsTheWaitsOfWhatItAwaits)
{
    const auto inner = [](std::vector<std::string>& steps) -> Task<> {
        const Guard guard{steps};
        // Stop is stronger than a token: even a wait that asks to be told is unwound here, so
        // neither word is written.
        const bool wentOn = co_await engine::Seconds(100).OrCancelled();
        steps.push_back(wentOn ? "never" : "never told");
    };
    const auto outer = [&](std::vector<std::string>& steps) -> Task<> { co_await inner(steps); };
    Task<> task = outer(steps);
    clock.RunFrame();
    // Stopping the outer task reaches through to the wait of the inner one, which would otherwise
    // last 100 seconds.
    task.Stop();
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("unwound"));
    EXPECT_TRUE(task.IsDone());
}

TEST_F(LoopTest, CompletionsAndJobsOfOtherThreadsResumeOnTheMainThread)
{
    engine::TaskCompletion<std::string> answer;
    const auto wait = [](std::vector<std::string>& steps, Task<std::string> answer) -> Task<> {
        const std::string text = co_await answer;
        steps.push_back(text);
    };
    wait(steps, answer.GetTask()).Forget();
    // Copies of a completion stand for the same answer, so the thread can hold its own. The thread
    // is joined before the check, which shows that posting alone runs nothing. The job that throws
    // comes first, to show that the next one still runs.
    std::thread([answer] {
        engine::Loop::Post([] { throw engine::Error("job"); });
        engine::Loop::Post([answer]() mutable { answer.SetResult("answer"); });
    }).join();
    EXPECT_TRUE(steps.empty());
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("answer"));
    EXPECT_FAULTS("job");

    const auto abandoned = [](std::vector<std::string>& steps, Task<int> never) -> Task<> {
        const Guard guard{steps};
        co_await never;
    };
    // The temporary completion dies at the end of this statement. With no one left who could
    // answer, the task is unwound at once, without a frame.
    abandoned(steps, engine::TaskCompletion<int>().GetTask()).Forget();
    engine::TaskCompletion<int> dropped;
    abandoned(steps, dropped.GetTask()).Forget();
    dropped = {};
    EXPECT_THAT(steps, ElementsAre("answer", "unwound", "unwound"));
}

TEST_F(LoopTest, ADroppedCompletionCancelsWhatAwaitsItNowOrLater)
{
    const auto wait = [](std::vector<std::string>& steps, Task<> answer) -> Task<> {
        const Guard guard{steps};
        co_await answer;
        steps.push_back("never");
    };
    engine::TaskCompletion<> popup;
    const Task<> answer = popup.GetTask();
    const Task<> early = wait(steps, answer);
    popup = {};
    // Cancellation passes from the completion's task to the one that awaited it, and a later await
    // of either is unwound at once. That makes three unwindings: the early one and one for each
    // round of this loop.
    for (const Task<>& task : {answer, early}) {
        EXPECT_TRUE(task.IsDone());
        EXPECT_TRUE(wait(steps, task).IsDone());
    }
    EXPECT_THAT(steps, ElementsAre("unwound", "unwound", "unwound"));
}

TEST_F(LoopTest, WhatAwaitsACompletionEndsLikeAWait)
{
    const auto wait = [](std::vector<std::string>& steps, Task<> answer) -> Task<> {
        const Guard guard{steps};
        co_await answer;
        steps.push_back("never");
    };
    engine::TaskCompletion<> first, second;
    Task<> stopped = wait(steps, first.GetTask());
    wait(steps, second.GetTask()).Forget();
    // A stopped task leaves its completion in the next frame, though no timed wait is involved.
    // The task on the second completion is not affected.
    stopped.Stop();
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("unwound"));
    EXPECT_TRUE(stopped.IsDone());

    // Answers that arrive after the globals are gone must not resume anything: the second task is
    // unwound once and never gets to write "never".
    engine::ResetGlobals();
    first.SetResult();
    second.SetResult();
    EXPECT_THAT(steps, ElementsAre("unwound", "unwound"));
}

TEST_F(LoopTest, FixedStepsFollowTheFrameTimeAndPhasesKeepTheirOrder)
{
    using enum engine::EPhase;
    // The steps are added from the last phase to the first, so the ascending numbers show that the
    // phase decides and not the order of adding. Within a phase the loop's own work comes first:
    // "job" stands before 3, "wait" before 4 and "end" before 10.
    for (const engine::EPhase phase : {EndOfFrame, Drawing, Destruction, LateUpdate, Animation, Update, Waits,
                                       PostedJobs, FixedSteps, Clocks, WindowEvents})
        engine::Loop::Instance().AddPhaseStep(phase, [=, this] { steps.push_back(std::to_string(int(phase))); });
    engine::Loop::Post([this] { steps.push_back("job"); });
    Say("end", engine::EndOfFrame()).Forget();
    Say("wait", engine::RealSeconds(0.04)).Forget();
    clock.RunFrame(0.05);
    EXPECT_THAT(steps, ElementsAre("0", "1", "2", "2", "job", "3", "wait", "4", "5", "6", "7", "8", "9", "end", "10"));
    // The first frame of 0.05 held two fixed steps and left a rest. 0.015 is too short for a step
    // by itself and gives the third only together with that rest.
    clock.RunFrame(0.015); // with what was left of the first
    EXPECT_EQ(std::ranges::count(steps, "2"), 3);
}

TEST_F(LoopTest, AHiddenApplicationRunsNoFrameAndKeepsItsJobs)
{
    // While paused, frames pass without running jobs or waits. Nothing is dropped: the first frame
    // afterwards runs both.
    engine::Application::SetPaused(true);
    engine::Loop::Post([this] { steps.push_back("job"); });
    Say("end", engine::EndOfFrame()).Forget();
    clock.RunFrames(2);
    EXPECT_TRUE(steps.empty());
    engine::Application::SetPaused(false);
    clock.RunFrame();
    EXPECT_THAT(steps, ElementsAre("job", "end"));
}

TEST_F(LoopTest, QuittingLetsTheFrameEnd)
{
    const engine::Subscription failing = engine::Application::Quitting().Subscribe([] { throw engine::Error("deaf"); });
    const engine::Subscription told = engine::Application::Quitting().Subscribe([this] { steps.push_back("quit"); });
    // Quit is posted so that it is called from within a running frame. That frame still reaches
    // its end before the subscribers are told, and one that throws does not keep the next from
    // being called.
    engine::Loop::Post([] { engine::Application::Quit(); });
    Say("end", engine::EndOfFrame()).Forget();
    engine::Loop::Instance().Run();
    EXPECT_THAT(steps, ElementsAre("end", "quit"));
    EXPECT_FAULTS("deaf");
}

TEST_F(LoopTest, ClocksScaleClampAndPause)
{
    engine::Time::SetScale(0.5);
    clock.RunFrame(0.04);
    EXPECT_DOUBLE_EQ(engine::Time::Delta(), 0.02);
    EXPECT_DOUBLE_EQ(engine::Time::Smoothed(), 0.02);
    // A frame of 3 seconds counts as 0.1 before scaling, hence 0.05; the unscaled delta stays at
    // 3. The smoothed delta goes a fifth of the way from 0.04 to 0.1, which is 0.052, and is then
    // halved to 0.026.
    clock.RunFrame(3);
    EXPECT_DOUBLE_EQ(engine::Time::Delta(), 0.05);
    EXPECT_DOUBLE_EQ(engine::Time::UnscaledDelta(), 3);
    EXPECT_DOUBLE_EQ(engine::Time::Smoothed(), 0.5 * (0.04 + 0.2 * 0.06));
    engine::Application::SetPaused(true);
    clock.RunFrame(1);
    // Scaled time stands still during the pause at 0.02 + 0.05, while real time goes on to 0.04 +
    // 3 + 1.
    EXPECT_DOUBLE_EQ(engine::Time::Now(), 0.07);
    EXPECT_DOUBLE_EQ(engine::Time::Real(), 4.04);
}

TEST(Event, RaisesOnTheListItFound)
{
    struct Owner
    {
        std::vector<int>& calls;
        void First(int value) { calls.push_back(value); }
        void Second(int value) { calls.push_back(10 * value); }
    };
    std::vector<int> calls;
    Owner owner{calls};
    engine::Event<int> event;
    event.Add(&owner, &Owner::First);
    engine::Subscription ended;
    // Adding and removing leave the running raise as it is: the first still makes both calls to
    // First, and the second calls Second once although another is added meanwhile. Ending a
    // subscription does act at once, so -1 is never recorded.
    const engine::Subscription changing = event.Subscribe([&](int) {
        event.Remove(&owner, &Owner::First);
        event.Add(&owner, &Owner::Second);
        ended.End();
    });
    event.Add(&owner, &Owner::First);
    ended = event.Subscribe([&](int) { calls.push_back(-1); });
    event.Raise(1);
    EXPECT_THAT(calls, ElementsAre(1, 1));
    calls.clear();
    event.Raise(2);
    EXPECT_THAT(calls, ElementsAre(2, 20));
}

struct Recorder
{
    // The list lives outside the recorders because they write to it while being destroyed. It must
    // be set before the first of them goes.
    static std::vector<std::string>*& Steps()
    {
        static std::vector<std::string>* steps = nullptr;
        return steps;
    }
    ~Recorder() { Steps()->push_back(name); }
    std::string name;
};
engine::Global<Recorder> s_first, s_second;

TEST(Global, ResetsInReverseOrderOfCreation)
{
    engine::ResetGlobals();
    std::vector<std::string> steps;
    Recorder::Steps() = &steps;
    // A global is made on first use, so s_second comes first in spite of the order of declaration,
    // and is destroyed last.
    s_second->name = "created first";
    s_first->name = "created second";
    engine::ResetGlobals();
    EXPECT_THAT(steps, ElementsAre("created second", "created first"));
    EXPECT_FALSE(s_first.Exists());
}

engine::Global<std::atomic<int>> s_constructions;

// The constructor waits for another thread that makes a different global. If one lock were held
// for all globals during construction, the two would wait for each other forever.
struct MadeByTwoThreads
{
    MadeByTwoThreads()
    {
        std::thread([] { ++*s_constructions; }).join();
    }
};
engine::Global<MadeByTwoThreads> s_madeByTwoThreads;

TEST(Global, IsConstructedOnceWhileOtherThreadsMakeOthers)
{
    engine::ResetGlobals();
    {
        // The inner scope joins the four threads before the count is read.
        std::jthread users[4];
        for (std::jthread& user : users)
            user = std::jthread([] { s_madeByTwoThreads.Get(); });
    }
    EXPECT_EQ(*s_constructions, 1);
}

TEST(ParallelRanges, CoversEveryIndexOnceAndThrowsTheLowestFailure)
{
    // 1001 is no multiple of 32, so the indexes left over must be covered too. The counters are
    // atomic because ranges may run on several threads.
    std::vector<std::atomic<int>> counts(1001);
    engine::ParallelRanges(counts.size(), 32, [&](std::size_t begin, std::size_t end) {
        for (std::size_t index = begin; index < end; ++index)
            ++counts[index];
    });
    EXPECT_TRUE(std::ranges::all_of(counts, [](const auto& count) { return count == 1; }));
    try {
        engine::ParallelRanges(200, 10, [](std::size_t begin, std::size_t) {
            // Several ranges fail, in no fixed order of time, yet the exception of the one that
            // begins at 50 must be the one thrown.
            if (begin >= 50)
                throw engine::Error(std::to_string(begin));
        });
        FAIL();
    } catch (const engine::Error& error) {
        EXPECT_STREQ(error.what(), "50");
    }
    engine::ResetGlobals();
}

}
