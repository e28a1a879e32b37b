#pragma once

#include "engine/Files.h"
#include "engine/text/Pieces.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"
#include "services/local/ServicesLog.h"
#include "services/providers/ServiceProviders.h"
#include "support/Folders.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <cmath>
#include <optional>

namespace Tarnwick {

// What services.log has got from one service since the last taking, without time and service.
inline std::vector<std::string> TakeServiceLines(const std::string& service)
{
    std::vector<std::string> lines;
    if (!engine::FileExists(ServicesLog::File()))
        return lines;
    engine::ForEachPiece(engine::ReadTextFile(ServicesLog::File()), '\n', [&](std::string_view line) {
        if (const std::size_t at = line.find(" " + service + ": "); at != std::string_view::npos)
            lines.emplace_back(line.substr(at + service.size() + 3));
    });
    std::filesystem::remove(ServicesLog::File());
    return lines;
}

// The program's own content and deployment settings, with the stand-ins behind the outside services.
struct StandInTest : testing::Test
{
    const TemporaryDevice device;
    std::optional<GameScreen> screen;

    StandInTest() { Restart(); }

    // As after a kill: only the data folder is left.
    void Restart(EAttendance attendance = EAttendance::Nobody)
    {
        screen.emplace(device);
        DeploymentSettings::Current() = DeploymentSettings::Read(ContentFolder() / "Deployment.json");
        InstallLocalProviders(attendance);
    }

    static StandInSettings& Settings() { return DeploymentSettings::Current().StandIns; }
    void Run(double seconds) { screen->clock.RunFrames(static_cast<int>(std::lround(seconds / 0.05)), 0.05); }
    template <class T>
    T Finish(engine::Task<T> task)
    {
        screen->clock.RunUntil([&] { return task.IsDone(); });
        return task.operator co_await().await_resume();
    }
};

}
