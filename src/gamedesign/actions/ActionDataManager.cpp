/*
 * Loads action timelines through a parser chosen at construction and keeps them by ID, art and
 * game design apart. The Init methods for one file turn its name into an address, let the parser
 * load it, and store each record with TryKeep; the Find methods then look only in the maps and
 * never load. Loading has to come first, therefore, and an ID not yet kept gives null.
 */
#include "gamedesign/actions/ActionDataManager.h"

#include "engine/Log.h"

namespace CorvexSDK {

using Action::Art::ArtActionData;
using Action::GameDesign::GameDesignActionData;

namespace {

void Warn(std::string_view text, std::string_view file)
{
    engine::Log::Warning(std::string(text).append(file));
}

template <class Map, class Record>
bool TryKeep(Map& byId, const ActionDataArray<Record>& records, bool clear)
{
    // Clearing comes before the null test, so a failed load with clear set leaves the map empty
    // rather than with the old records.
    if (clear)
        byId.clear();
    if (records == nullptr)
        return false;
    // Each entry points at one record but shares ownership of the whole array. Nothing is copied,
    // and a record handed out stays valid after the map is cleared; in return, one held record
    // keeps its whole file in memory.
    for (const Record& record : *records)
        byId[record.ID] = std::shared_ptr<const Record>(records, &record);
    // A file with no records counts as success and causes no warning.
    return true;
}

template <class Map>
typename Map::mapped_type Find(const Map& byId, std::string_view id)
{
    // The map's transparent comparison lets a string_view be looked up without building a string.
    const auto found = byId.find(id);
    return found != byId.end() ? found->second : nullptr;
}

}

ActionDataManager::ActionDataManager(EActionDataFormat format)
{
    // Any value other than AuthoredAsset gives the JSON parser.
    if (format == EActionDataFormat::AuthoredAsset)
        m_dataParser = std::make_unique<AuthoredAssetActionDataParser>();
    else
        m_dataParser = std::make_unique<JsonActionDataParser>();
}

void ActionDataManager::Init()
{
    // The parser stays, so files can be loaded again right away.
    m_artActionDataDic.clear();
    m_gameDesignActionDataDic.clear();
    engine::Log::Information("[ActionDataManager] Init");
}

void ActionDataManager::ReloadActionData(std::string_view fileName)
{
    // With "Boss", both "Boss_01" and "MiniBoss" go. An empty name is found in every ID and so
    // removes everything. Nothing is loaded again here; that takes another call of the Init
    // methods for a file.
    const auto hasName = [fileName](const auto& entry) { return entry.first.find(fileName) != std::string::npos; };
    std::erase_if(m_artActionDataDic, hasName);
    std::erase_if(m_gameDesignActionDataDic, hasName);
}

std::string ActionDataManager::GetArtActionDataPath(std::string_view file) const
{
    return m_dataParser->GetArtDataPath(file);
}

std::string ActionDataManager::GetGameDesignActionDataPath(std::string_view file) const
{
    return m_dataParser->GetGameDesignDataPath(file);
}

ActionDataArray<ArtActionData> ActionDataManager::LoadArtActionData(std::string_view file) const
{
    // Expects the bare file name; passing a finished address would add folder and ending twice.
    return m_dataParser->LoadArtActionData(GetArtActionDataPath(file));
}

ActionDataArray<GameDesignActionData> ActionDataManager::LoadGameDesignActionData(std::string_view file) const
{
    return m_dataParser->LoadGameDesignActionData(GetGameDesignActionDataPath(file));
}

void ActionDataManager::InitArtActionData(std::string_view file, bool clear)
{
    if (!TryKeep(m_artActionDataDic, LoadArtActionData(file), clear))
        Warn("Failed to init art action data - ", file);
}

void ActionDataManager::InitGameDesignActionData(std::string_view file, bool clear)
{
    if (!TryKeep(m_gameDesignActionDataDic, LoadGameDesignActionData(file), clear))
        Warn("Failed to init GameDesign action data - ", file);
}

std::shared_ptr<const ArtActionData> ActionDataManager::FindArtActionData(std::string_view id) const
{
    return Find(m_artActionDataDic, id);
}

std::shared_ptr<const GameDesignActionData> ActionDataManager::FindGameDesignActionData(std::string_view id) const
{
    return Find(m_gameDesignActionDataDic, id);
}

ActionDataArray<ArtActionData> ActionDataManager::GetAllArtActionDatas(std::string_view file) const
{
    Warn("can not get art action data array - filename : ", file);
    return nullptr;
}

ActionDataArray<GameDesignActionData> ActionDataManager::GetAllGameDesignActionDatas(std::string_view file) const
{
    Warn("can not get gamedesign action data array - filename : ", file);
    return nullptr;
}

}
