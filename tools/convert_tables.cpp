// Converts design tables from CSV to the row files that the game reads, and back.

#include "engine/Log.h"
#include "gamedesign/manager/TableConversion.h"

#include <cstdio>
#include <exception>

// Returns 0 on success, 1 after an exception or a logged fault, and 2 for a wrong number of
// arguments.
int main(int count, char** arguments)
{
    if (count != 3) {
        std::fputs("convert_tables SOURCE TARGET_FOLDER\n"
                   "SOURCE: a .csv file, a Bin.bytes file, or a folder of such files\n",
                   stderr);
        return 2;
    }
    bool isFaultless = true;
    // Subscribed before the conversion so that its log lines are heard: one at a level other than
    // Information turns the result into 1, even when the tables were converted.
    const engine::Subscription written = engine::Log::Written().Subscribe(
        [&isFaultless](const engine::LogLine& line) { isFaultless &= line.level == engine::ELogLevel::Information; });
    try {
        std::printf("%zu tables converted\n", CorvexSDK::ConvertTables(arguments[1], arguments[2]));
        return isFaultless ? 0 : 1;
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return 1;
    }
}
