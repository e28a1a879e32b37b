#pragma once

#include <cstddef>
#include <filesystem>

namespace CorvexSDK {

// Converts design tables: CSV files to row files, and row files back to CSV. The source is a file, or a folder with all
// that lies below it; the results keep their places below the target folder. A file's table is known from its name and
// its folder, as the game registers them.
//
// Returns the number of files. Throws Error, which names the file, for one that cannot be converted; a bad cell of a
// CSV file is only an error line in the log.
std::size_t ConvertTables(const std::filesystem::path& source, const std::filesystem::path& targetFolder);

}
