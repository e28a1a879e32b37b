#include "gamedesign/manager/GameDesignDataManager.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/manager/RowStores.h"
#include "kit/util/AssetLoader.h"
#include "kit/util/FlagExtensions.h"

#include <algorithm>
#include <filesystem>

namespace CorvexSDK {

namespace {

// The stored value of the key; null when there is no store or no such key.
template <class Stored>
Stored FindIn(const StoresByClass<Stored>& stores, const RowClass& rowClass, const RowKey& id)
{
    const RowStore<Stored>* store = stores.Find(rowClass);
    if (store == nullptr)
        return nullptr;
    const auto found = store->byKey.find(id);
    return found != store->byKey.end() ? found->second : nullptr;
}

template <class Stored>
auto AllIn(const StoresByClass<Stored>& stores, const RowClass& rowClass)
{
    const RowStore<Stored>* store = stores.Find(rowClass);
    return store != nullptr ? &store->all : nullptr;
}

std::string_view TakePiece(std::string_view& line)
{
    const std::size_t length = std::min(line.find_first_of(",\r"), line.size());
    const std::string_view piece = line.substr(0, length);
    line.remove_prefix(std::min(length + 1, line.size()));
    return piece;
}

}

void GameDesignDataManager::Init(IGDDMLoadInfoRegister& loadInfoRegister)
{
    const std::int64_t start = engine::Clock::Ticks();
    UnloadAll();
    loadInfoRegister.Register(*this);
    m_isLoaded = true;
    const engine::TimeSpan duration(engine::Clock::Ticks() - start);
    engine::Log::Information(
        engine::Format("[GameDesignDataManager] Reload Finished use {0} ms", duration.TotalMilliseconds()));
}

void GameDesignDataManager::LoadCsvList()
{
    const std::shared_ptr<const std::string> list = AssetLoader::LoadAssetFromResources<std::string>("CSV/CsvList");
    if (!list)
        return;
    m_csvListDic.clear();
    // Each line names a folder and one of its files.
    std::string_view rest = *list;
    while (!rest.empty()) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        const bool hasFile = line.find_first_of(",\r") != std::string_view::npos;
        const std::string_view folder = TakePiece(line);
        if (hasFile)
            m_csvListDic[std::string(folder)].emplace_back(TakePiece(line));
    }
}

void GameDesignDataManager::AddTable(const RowClass& rowClass, EAttribute attributes,
                                     std::vector<std::string> fileNames)
{
    if (fileNames.empty() || fileNames.front().empty())
        return;
    const std::string folder = fileNames.front();
    if (fileNames.size() == 1 && (folder.ends_with('/') || folder.ends_with('\\'))) {
        const auto found = m_csvListDic.find(folder);
        if (found == m_csvListDic.end())
            return;
        fileNames.clear();
        for (const std::string& file : found->second)
            fileNames.push_back(folder + std::filesystem::path(file).stem().string());
    }

    if (rowClass.index >= m_tables.size())
        m_tables.resize(rowClass.index + 1);
    Table& table = m_tables[rowClass.index];
    if (table.rowClass == nullptr) {
        table.rowClass = &rowClass;
        table.attributes = attributes | (rowClass.hasTextKey ? EAttribute::String : EAttribute::None);
    }
    if (FlagExtensions::HasFlag(attributes, EAttribute::NotDelayLoad))
        return;
    const bool isGrouped = FlagExtensions::HasFlag(attributes, EAttribute::Group);
    for (auto name = fileNames.begin(); name != fileNames.end(); ++name) {
        if (std::find(fileNames.begin(), name, *name) == name)
            table.pending.push_back({*name, isGrouped});
    }
}

void GameDesignDataManager::Load(Table& table, std::string_view filename)
{
    const auto isNeeded = [filename](const PendingFile& file) { return filename.empty() || file.name == filename; };
    std::vector<PendingFile> needed;
    std::ranges::copy_if(table.pending, std::back_inserter(needed), isNeeded);
    std::erase_if(table.pending, isNeeded);

    for (const PendingFile& file : needed) {
        ParsedRows parsed = DataParserOptimized::Parse(file.name, table.rowClass->record);
        if (file.isGrouped)
            RowStores::Instance().AddGrouped(*table.rowClass, std::move(parsed));
        else
            RowStores::Instance().AddUnique(*table.rowClass, std::move(parsed), file.name);
    }
}

void GameDesignDataManager::UnloadAll()
{
    for (const Table& table : m_tables) {
        if (table.rowClass != nullptr)
            Unload(*table.rowClass);
    }
    m_tables.clear();
}

void GameDesignDataManager::Unload(const RowClass& rowClass)
{
    if (rowClass.index >= m_tables.size() || m_tables[rowClass.index].rowClass == nullptr)
        return;
    m_tables[rowClass.index].pending.clear();
    RowStores::Instance().unique.Drop(rowClass);
    RowStores::Instance().grouped.Drop(rowClass);
}

const void* GameDesignDataManager::FindRow(const RowClass& rowClass, const RowKey& id, std::string_view filename)
{
    Prepare(rowClass, filename);
    return FindIn(RowStores::Instance().unique, rowClass, id);
}

const StoredRows* GameDesignDataManager::FindRows(const RowClass& rowClass, const RowKey& id, std::string_view filename)
{
    Prepare(rowClass, filename);
    return FindIn(RowStores::Instance().grouped, rowClass, id);
}

const StoredRows* GameDesignDataManager::FindAllRows(const RowClass& rowClass)
{
    Prepare(rowClass, {});
    return AllIn(RowStores::Instance().unique, rowClass);
}

const StoredGroups* GameDesignDataManager::FindAllGroups(const RowClass& rowClass)
{
    Prepare(rowClass, {});
    return AllIn(RowStores::Instance().grouped, rowClass);
}

}
