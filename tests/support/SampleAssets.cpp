/*
 * Prepares content that tests load as the program would, and hands out a small picture as plain
 * bytes. The font route writes the rules, links the source files into the device, runs the content
 * build and then loads by address, so each step needs the one before it.
 */
#include "support/SampleAssets.h"

#include "engine/Files.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/formats/Base64.h"
#include "support/Folders.h"

std::shared_ptr<const engine::Font> LoadRealFont(const TemporaryDevice& device, const std::string& name)
{
    device.WriteContent(engine::ContentRulesFile, R"({"rules": [
        {"files": "fonts/faces/*.json", "kind": "face", "address": "Faces/{name}"},
        {"files": "fonts/*.json", "kind": "font", "address": "Fonts/{name}"},
        {"files": "generated/fonts/*", "kind": "bytes", "address": "Fonts/{name}"}]})");
    for (const char* folder : {"fonts", "fonts/faces", "generated/fonts"}) {
        create_directories(device.ContentFolder() / folder);
        // The source files are linked, not copied. Subfolders are passed over here, so fonts/faces
        // gets its own round instead of a link inside fonts.
        for (const auto& file : std::filesystem::directory_iterator(ContentFolder() / folder)) {
            if (file.is_regular_file())
                create_symlink(file.path(), device.ContentFolder() / folder / file.path().filename());
        }
    }
    // The build must have ended before the load, which finds the font by the address that the
    // rules form.
    engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    return engine::Assets::Load<engine::Font>("Fonts/" + name);
}

std::string SamplePng()
{
    const std::vector<std::uint8_t> bytes = *engine::FromBase64(
        "iVBORw0KGgoAAAANSUhEUgAAAAgAAAAIAQAAAADsdIMmAAAADElEQVR4nGP4z4ACAT/QB/lZ0JoNAAAAAElFTkSuQmCC");
    return {bytes.begin(), bytes.end()};
}
