#include "support/TestLog.h"

int main(int count, char** arguments)
{
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(TestLog::MakeListener());
    return RUN_ALL_TESTS();
}
