#pragma once

#include <filesystem>

namespace media {

// Draws the sources in atlases/ and pictures/ of a content folder into the folders of these names below generated/;
// docs/pictures.md tells their form. The answer is how many files were made anew. Throws Error, which names the source
// and the sprite.
int DrawPictures(const std::filesystem::path& contentFolder);

}
