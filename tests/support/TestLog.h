#pragma once

#include <gmock/gmock.h>

#include <string>
#include <string_view>
#include <vector>

// Every test program hears the log. A *fault* is a line of level Warning, Error or Exception. An error or exception
// that nobody has taken when the test ends fails it; a warning does so only after FailOnWarnings().
//
//     EXPECT_FAULTS("Wolf.json", "not found");   exactly these since the last taking, in order, by a part of their text
//     EXPECT_NO_FAULTS();                        not even a warning so far
//     TakeFaults("is missing");                  any number of lines with this text are in order; others stay
//     EXPECT_THAT(TakeFaults(), SizeIs(10));     anything else

// The texts of the faults that contain the text, oldest first.
std::vector<std::string> TakeFaults(std::string_view text = {});

// For the running test, from its beginning; a fixture's constructor may call it.
void FailOnWarnings();

#define EXPECT_FAULTS(...) EXPECT_THAT(TakeFaults(), TestLog::LinesWith({__VA_ARGS__}))
#define EXPECT_NO_FAULTS() EXPECT_THAT(TakeFaults(), testing::IsEmpty())

namespace TestLog {

// For the test programs' main.
testing::TestEventListener* MakeListener();

testing::Matcher<const std::vector<std::string>&> LinesWith(const std::vector<std::string_view>& texts);

}
