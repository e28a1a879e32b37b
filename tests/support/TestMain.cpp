#include "engine/render/DecodedAhead.h"
#include "support/TestLog.h"

int main(int count, char** arguments)
{
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(TestLog::MakeListener());
    engine::DecodedAhead::KeepAll(); // it would take a third of the lobby's tests' time
    return RUN_ALL_TESTS();
}
