#pragma once

#include "support/game/DesignContent.h"

#include <map>
#include <string>
#include <vector>

// The content of tests/data/stage/, with the program's own rules, layers and graphs, on a device of its own. A test may
// change it before it is published. Make it after a ManualClock.
class SampleStage
{
public:
    using Cells = std::map<std::string, std::string>; // by column; as in a CSV file, but without quotes

    SampleStage();

    // A file as named in content/: "tuning/Monster/WolfConstants.json". It replaces the stage's own.
    void Write(std::string_view name, std::string_view text) const { m_content.Write(name, text); }
    // The first such text in one of its files; throws Error when there is none.
    void Replace(std::string_view name, std::string_view text, std::string_view replacement) const;
    // A file or folder of the program's own content.
    void TakeShipped(std::string_view name) const;
    // The program's screens with their texts, fonts, sprites and sounds.
    void TakeShippedScreens() const;
    // All that a battle reads of the program's own content, in place of the sample.
    void BecomeShipped();
    // After that, a table can be changed once it is taken. It goes by its file in content/tables/, "CoreTable".
    void TakeShippedTable(const std::string& table);

    // Tables go by their file, "WaveTable/Sample"; rows count from 0.
    void SetCells(const std::string& table, std::size_t row, const Cells& cells);
    // The table may be new.
    void AddRow(const std::string& table, Cells cells) { m_tables[table].push_back(std::move(cells)); }
    // A copy of that row, but for the cells.
    void AddRowLike(const std::string& table, std::size_t row, const Cells& cells);

    void Publish() const;
    const TemporaryDevice& Device() const { return m_content.Device(); }

private:
    DesignContent m_content;
    std::map<std::string, std::vector<Cells>> m_tables;
};
