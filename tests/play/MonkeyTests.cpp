#include "support/TestLog.h"
#include "support/game/Monkey.h"

#include <gmock/gmock.h>

namespace {

class RoughHands : public testing::TestWithParam<std::int32_t>
{
};

// A new player, one who has everything, and one who has won much and has nothing. `monkey FIRST LAST` plays more.
TEST_P(RoughHands, FindNoFault)
{
    EXPECT_THAT(Monkey(GetParam()).Play(250), testing::IsEmpty());
    TakeFaults(); // the monkey has judged them
}

INSTANTIATE_TEST_SUITE_P(Seeds, RoughHands, testing::Values(1, 2, 3));

}
