#include "support/game/battle/SampleStage.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "support/Folders.h"
#include "support/LinkFiles.h"

#include <set>
#include <sstream>

namespace fs = std::filesystem;

namespace {

std::vector<std::string> SplitLine(const std::string& line)
{
    std::vector<std::string> cells(1);
    bool isQuoted = false;
    for (const char letter : line) {
        if (letter == '"')
            isQuoted = !isQuoted;
        else if (letter == ',' && !isQuoted)
            cells.emplace_back();
        else
            cells.back() += letter;
    }
    return cells;
}

std::vector<SampleStage::Cells> ReadTable(const fs::path& file)
{
    std::istringstream lines(engine::ReadTextFile(file));
    std::string line;
    std::getline(lines, line);
    const std::vector<std::string> columns = SplitLine(line);
    std::vector<SampleStage::Cells> rows;
    while (std::getline(lines, line)) {
        SampleStage::Cells& row = rows.emplace_back();
        for (const std::string& cell : SplitLine(line))
            row.emplace(columns.at(row.size()), cell);
    }
    return rows;
}

std::string TableText(std::vector<SampleStage::Cells> rows)
{
    std::set<std::string> columns;
    for (const SampleStage::Cells& row : rows) {
        for (const auto& [column, cell] : row)
            columns.insert(column);
    }
    columns.erase("ID"); // it goes first: a line whose first cell is empty is a remark
    std::string text = "ID";
    for (const std::string& column : columns)
        text += "," + column;
    for (SampleStage::Cells& row : rows) {
        text += "\n" + row["ID"];
        for (const std::string& column : columns)
            text += row[column].empty() ? "," : ",\"" + row[column] + "\"";
    }
    return text + "\n";
}

}

SampleStage::SampleStage()
{
    const fs::path stage = TestDataFolder() / "stage";
    LinkFiles(stage, Device().ContentFolder());
    m_content.UseShippedRules();
    TakeShipped("graphs");
    TakeShipped("builtin/Layers.json");
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(stage / "tables")) {
        if (file.is_regular_file())
            m_tables[file.path().lexically_relative(stage / "tables").replace_extension()] = ReadTable(file);
    }
}

void SampleStage::Replace(std::string_view name, std::string_view text, std::string_view replacement) const
{
    std::string file = engine::ReadTextFile(Device().ContentFolder() / name);
    const std::size_t at = file.find(text);
    if (at == std::string::npos)
        throw engine::Error(std::string(name) + " has no " + std::string(text));
    Write(name, file.replace(at, text.size(), replacement));
}

void SampleStage::TakeShipped(std::string_view name) const
{
    LinkFiles(ContentFolder() / name, Device().ContentFolder() / name);
}

void SampleStage::TakeShippedScreens() const
{
    for (const char* name :
         {"animations", "audio/DSGC_UI.json", "builtin/Localization", "fonts", "generated/atlases", "generated/fonts",
          "generated/pictures", "generated/sounds", "texts", "tuning/DamageFontInfoConstants.json", "ui"})
        TakeShipped(name);
}

void SampleStage::TakeShippedTable(const std::string& table)
{
    m_tables[table] = ReadTable(ContentFolder() / "tables" / (table + ".csv"));
}

void SampleStage::BecomeShipped()
{
    m_tables.clear();
    for (const char* name :
         {"actions", "animations", "audio", "builtin", "generated/music", "generated/sounds", "generated/tables",
          "passives", "scenes", "standins", "standins.json", "templates", "tuning", "world"}) {
        fs::remove_all(Device().ContentFolder() / name);
        TakeShipped(name);
    }
    // The title scene would start the whole game.
    LinkFiles(TestDataFolder() / "stage/scenes/First.json", Device().ContentFolder() / "scenes/First.json");
    Replace("scenes/First.json", R"("engine.Animator": {})",
            R"("engine.Animator": {"controller": "Animations/CameraRig"})");
}

void SampleStage::SetCells(const std::string& table, std::size_t row, const Cells& cells)
{
    for (const auto& [column, cell] : cells)
        m_tables.at(table).at(row)[column] = cell;
}

void SampleStage::AddRowLike(const std::string& table, std::size_t row, const Cells& cells)
{
    AddRow(table, m_tables.at(table).at(row));
    SetCells(table, m_tables.at(table).size() - 1, cells);
}

void SampleStage::Publish() const
{
    for (const auto& [name, rows] : m_tables)
        m_content.WriteTable(name, TableText(rows));
    m_content.Publish();
}
