#pragma once

#include <filesystem>

// Where the tests find the files of this checkout.
std::filesystem::path ContentFolder();  // content/
std::filesystem::path TestDataFolder(); // tests/data/
std::filesystem::path BuildFolder();    // that of the configuration which built the test
