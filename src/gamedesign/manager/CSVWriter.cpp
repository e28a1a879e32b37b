#include "gamedesign/manager/CSVWriter.h"

#include "engine/Device.h"
#include "engine/Files.h"

namespace CorvexSDK::Legacy {

void CSVWriter::WriteCSV(std::string_view fileName, std::span<const std::vector<std::string>> data)
{
    std::string text;
    for (const std::vector<std::string>& row : data) {
        for (std::size_t column = 0; column < row.size(); ++column)
            (text += column > 0 ? "," : "") += row[column];
        text += '\n';
    }
    engine::ReplaceFile(engine::Device::Facts().dataFolder / (std::string(fileName) + ".csv"), text);
}

}
