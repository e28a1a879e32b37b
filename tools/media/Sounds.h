#pragma once

#include <filesystem>

namespace media {

// Makes the sources in sounds/ and music/ of a content folder into the folders of these names below generated/;
// docs/sounds.md tells their form. The answer is how many files were made anew. Throws Error, which names the source
// and the sound or bar.
int MakeSounds(const std::filesystem::path& contentFolder);

}
