/*
 * Makes a file only when the hash of its recipe differs from the one kept beside it, and clears
 * away what was not asked for. Make notes a file and its record as wanted even when both are up to
 * date, so Finish must come after the last call of Make.
 */
#include "media/GeneratedFolder.h"

#include "engine/Cryptography.h"
#include "engine/Files.h"

#include <utility>

namespace media {

GeneratedFolder::GeneratedFolder(std::filesystem::path folder) : m_folder(std::move(folder))
{
    engine::MakeFolder(m_folder);
}

void GeneratedFolder::Make(const std::string& name, std::string_view recipe,
                           engine::FunctionRef<void(const std::filesystem::path& file)> write)
{
    // Catalogues pass over names that begin with a dot.
    const std::filesystem::path file = m_folder / name;
    const std::filesystem::path record = m_folder / ("." + name + ".recipe");
    const std::filesystem::path aside = m_folder / (".new." + name);
    m_wanted.insert({file, record});

    const std::string hash = engine::Sha256Text(recipe);
    if (exists(file) && exists(record) && engine::ReadTextFile(record) == hash)
        return;
    write(aside);
    // The old record goes before the file is replaced. If the program stops between these steps,
    // the missing record has the file made again; an old one would vouch for the wrong content
    // once its recipe came back.
    remove(record);
    engine::MoveFileInPlace(aside, file);
    engine::ReplaceFile(record, hash);
    ++m_madeCount;
}

void GeneratedFolder::MakeText(const std::string& name, std::string_view text)
{
    Make(name, text, [text](const std::filesystem::path& file) { engine::ReplaceFile(file, text); });
}

int GeneratedFolder::Finish()
{
    // The empty ending matches every name, so stale records and files left aside by a run that
    // broke off go as well.
    for (const std::filesystem::path& file : SourcesIn(m_folder, "")) {
        if (!m_wanted.contains(file))
            remove(file);
    }
    return m_madeCount;
}

std::set<std::filesystem::path> SourcesIn(const std::filesystem::path& folder, std::string_view ending)
{
    std::set<std::filesystem::path> files;
    if (!is_directory(folder))
        return files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.is_regular_file() && entry.path().native().ends_with(ending))
            files.insert(entry.path());
    }
    return files;
}

}
