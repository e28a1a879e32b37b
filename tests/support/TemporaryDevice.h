#pragma once

#include <filesystem>
#include <string_view>

// A device with data and content folders of its own, which end with this object. Make it after ResetGlobals or a
// ManualClock.
class TemporaryDevice
{
public:
    TemporaryDevice();
    ~TemporaryDevice();
    TemporaryDevice(const TemporaryDevice&) = delete;
    TemporaryDevice& operator=(const TemporaryDevice&) = delete;

    const std::filesystem::path& Folder() const { return m_folder; }
    std::filesystem::path DataFolder() const { return m_folder / "data"; }
    std::filesystem::path ContentFolder() const { return m_folder / "content"; }

    // A file of the content folder, "ui/Toast.json". Catalogues do not change.
    void WriteContent(std::string_view name, std::string_view text) const;
    // After ResetGlobals, which has forgotten the folders.
    void Use() const;

private:
    std::filesystem::path m_folder;
};
