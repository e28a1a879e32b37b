#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace Tarnwick {

// What a real provider would send away, a stand-in writes as one line of services.log in the data folder. Any thread
// may write. Beyond 8 MB lines are dropped.
class ServicesLog
{
public:
    explicit ServicesLog(std::string service);

    static std::filesystem::path File();
    // For a new run of the program. The file of the run before stays beside it, ending in ".old".
    static void Begin();

    void Write(std::string_view text) const;

private:
    std::string m_service;
    std::filesystem::path m_file;
};

}
