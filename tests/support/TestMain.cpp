#include "engine/render/DecodedAhead.h"
#include "support/TestLog.h"

int main(int count, char** arguments)
{
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(TestLog::MakeListener());
    engine::DecodedAhead::KeepAll(); // a third of the time of the lobby's tests went there
    return RUN_ALL_TESTS();
}
