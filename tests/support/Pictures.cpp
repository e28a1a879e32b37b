/*
 * Saves what the renderer shows as a PNG in the build folder, with the shape and language added to
 * its name where they are not the usual ones.
 */
#include "support/Pictures.h"

#include "engine/render/IRenderer.h"
#include "engine/text/Phrases.h"
#include "support/Folders.h"

#include <unistd.h>

void KeepPicture(std::string_view name)
{
    const engine::Picture picture = engine::IRenderer::Instance().Capture();
    std::string file(name);
    // Tests for 9 to 16 without a division: 1080 by 1920 gives 17280 on both sides and adds
    // nothing, while 1080 by 2400 adds ".1080x2400".
    if (picture.width * 16 != picture.height * 9)
        file += "." + std::to_string(picture.width) + "x" + std::to_string(picture.height);
    if (const std::string& language = engine::Phrases::CurrentLanguage(); !language.empty() && language != "English")
        file += "." + language;
    const std::filesystem::path path = BuildFolder() / "pictures" / (file + ".png");
    std::filesystem::create_directories(path.parent_path());
    // Another run of the same test may keep the same picture at this moment.
    const std::filesystem::path own = path.string() + std::to_string(::getpid());
    engine::WritePng(picture, own);
    // Each process writes a file of its own, and the rename then puts the finished picture in
    // place in one step.
    std::filesystem::rename(own, path);
}
