#include "support/SampleAssets.h"

#include "engine/Files.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/formats/Base64.h"
#include "support/Folders.h"

std::shared_ptr<const engine::Font> LoadRealFont(const TemporaryDevice& device, const std::string& name)
{
    device.WriteContent(engine::ContentRulesFile, R"({"rules": [
        {"files": "font.json", "kind": "font", "address": "Font"},
        {"files": "*", "kind": "face", "address": "Fonts/{name}"}]})");
    device.WriteContent("font.json", engine::ReadTextFile(ContentFolder() / "fonts" / (name + ".json")));
    for (const auto& face : std::filesystem::directory_iterator(ContentFolder() / "generated/fonts"))
        create_symlink(face.path(), device.ContentFolder() / face.path().filename());
    engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    return engine::Assets::Load<engine::Font>("Font");
}

std::string SamplePng()
{
    const std::vector<std::uint8_t> bytes = *engine::FromBase64(
        "iVBORw0KGgoAAAANSUhEUgAAAAgAAAAIAQAAAADsdIMmAAAADElEQVR4nGP4z4ACAT/QB/lZ0JoNAAAAAElFTkSuQmCC");
    return {bytes.begin(), bytes.end()};
}
