#include "support/TestLog.h"
#include "support/game/Storm.h"

#include <gmock/gmock.h>

namespace {

// `storm FIRST LAST` plays more.
TEST(StormTest, EachOrderHappensOnceAndTheDeviceShowsIt)
{
    Storm storm(1);
    EXPECT_THAT(storm.Play(10), testing::IsEmpty());
    EXPECT_THAT(storm.Done(), testing::Not(testing::IsEmpty()));
    TakeFaults(); // the storm has judged them
}

}
