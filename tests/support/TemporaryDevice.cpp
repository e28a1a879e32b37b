/*
 * Gives a test its own folder on disk and points the engine's device at it. The constructor makes
 * the folder and an empty catalogue before Use() announces them.
 */
#include "support/TemporaryDevice.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/assets/Catalogue.h"

#include <cstdlib>

TemporaryDevice::TemporaryDevice()
{
    std::string name = std::filesystem::temp_directory_path() / "device-XXXXXX";
    // mkdtemp writes the chosen letters over the six X in name, so the path is taken afterwards.
    if (::mkdtemp(name.data()) == nullptr)
        throw engine::Error("Cannot make " + name);
    m_folder = name;
    std::filesystem::create_directory(DataFolder());
    WriteContent(engine::ShippedCatalogueFile, "{}");
    Use();
}

TemporaryDevice::~TemporaryDevice()
{
    // Taking the error code keeps remove_all from throwing out of the destructor.
    std::error_code failure;
    std::filesystem::remove_all(m_folder, failure);
}

void TemporaryDevice::WriteContent(std::string_view name, std::string_view text) const
{
    engine::ReplaceFile(ContentFolder() / name, text);
}

void TemporaryDevice::Use() const
{
    engine::DeviceFacts facts;
    facts.dataFolder = DataFolder();
    facts.contentFolder = ContentFolder();
    facts.addressOpener.clear();
    engine::Device::SetFacts(std::move(facts));
}
