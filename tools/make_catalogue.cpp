// Writes the catalogues of a content folder; docs/content.md tells how the folder is kept.

#include "engine/assets/ContentBuild.h"

#include <cstdio>
#include <exception>

// The exit status is 0 once the catalogues are written, 1 when BuildContent throws and 2 for a
// wrong count of arguments, which includes the program's own name.
int main(int count, char** arguments)
{
    if (count != 3) {
        std::fputs("make_catalogue CONTENT_FOLDER SERVER_FOLDER\n", stderr);
        return 2;
    }
    try {
        const engine::ContentSummary summary = engine::BuildContent(arguments[1], arguments[2]);
        // The shift divides by 1024 and drops the rest: a remoteSize of 2047 prints as 1 KB.
        std::printf("%zu assets ship with the program, %zu are downloaded (%lld KB); %zu are stand-ins\n",
                    summary.shippedAssets, summary.remoteAssets, static_cast<long long>(summary.remoteSize >> 10),
                    summary.standIns);
        return 0;
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return 1;
    }
}
