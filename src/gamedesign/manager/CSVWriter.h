#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace CorvexSDK::Legacy {

class CSVWriter
{
public:
    // Writes `fileName`.csv into the device's data folder. Cells stand as they are, without quotes.
    static void WriteCSV(std::string_view fileName, std::span<const std::vector<std::string>> data);
};

}
