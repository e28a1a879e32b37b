#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace Tarnwick {

// What a real provider would send away, a stand-in writes as one line of services.log in the data folder. Any thread
// may write.
class ServicesLog
{
public:
    explicit ServicesLog(std::string service);

    static std::filesystem::path File();

    void Write(std::string_view text) const;

private:
    std::string m_service;
    std::filesystem::path m_file;
};

}
