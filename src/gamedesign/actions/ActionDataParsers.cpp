/*
 * Turns the address of an action file into a shared array of records, for JSON text and for
 * authored assets. Both parsers go through Load, which checks that the asset exists, loads it and
 * hands it to the RecordsOf overload that fits its type. The parsers themselves add only the asset
 * type, the folder and the warning text. Failures are logged here, and the caller gets null.
 */
#include "gamedesign/actions/ActionDataParsers.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "gamedesign/json/JsonDataManager.h"
#include "kit/util/JsonDataManager.h"

namespace CorvexSDK {

using Action::Art::ArtActionData;
using Action::GameDesign::GameDesignActionData;

namespace {

template <class Record>
ActionDataArray<Record> RecordsOf(const std::shared_ptr<const std::string>& text)
{
    // The parsed records are a new array, independent of the text they came from.
    return std::make_shared<const std::vector<Record>>(JsonDataManager::TranslateData<Record>(*text));
}

template <class Record>
ActionDataArray<Record> RecordsOf(const std::shared_ptr<const Action::ActionDataGroup<Record>>& group)
{
    // Points into the loaded group and shares its ownership, so the records are not copied and the
    // group lives as long as the array is held.
    return group != nullptr ? ActionDataArray<Record>(group, &group->dataGroup) : nullptr;
}

template <class Record, class Asset>
ActionDataArray<Record> Load(const std::string& address, std::string_view notFound)
{
    // Asked beforehand so that a missing file is only a warning, while one that exists but fails
    // to load is logged as an error.
    if (!engine::Assets::Knows<Asset>(address)) {
        engine::Log::Warning(std::string(notFound) + address);
        return nullptr;
    }
    // The conversion is inside the try as well, so an engine::Error from parsing also ends in
    // null. Exceptions of other types pass through to the caller.
    try {
        return RecordsOf<Record>(engine::Assets::Load<Asset>(address));
    } catch (const engine::Error& error) {
        engine::Log::Error(address + ": " + error.what());
        return nullptr;
    }
}

std::string AddressOf(std::string_view folder, std::string_view file, std::string_view ending)
{
    // "Data", "Hero" and ".json" give "Data/Hero.json".
    return std::string(folder).append("/").append(file).append(ending);
}

std::string AssetAddressOf(std::string_view folder, std::string_view file)
{
    // Without this case an empty name would give the folder followed by "/.asset".
    return file.empty() ? std::string(folder) : AddressOf(folder, file, ".asset");
}

}

ActionDataArray<ArtActionData> JsonActionDataParser::LoadArtActionData(const std::string& address) const
{
    // Asking for std::string as the asset type selects the overload that parses text.
    return Load<ArtActionData, std::string>(address, "[JsonActionDataParser] Not found art action data - ");
}

ActionDataArray<GameDesignActionData> JsonActionDataParser::LoadGameDesignActionData(const std::string& address) const
{
    return Load<GameDesignActionData, std::string>(address,
                                                   "[JsonActionDataParser] Not found gamedesign action data - ");
}

std::string JsonActionDataParser::GetArtDataPath(std::string_view file) const
{
    // The leading :: is needed because a plain JsonDataManager is looked up in CorvexSDK first.
    return AddressOf(::JsonDataManager::ART_ACTION_DATA_PATH, file, ".json");
}

std::string JsonActionDataParser::GetGameDesignDataPath(std::string_view file) const
{
    return AddressOf(::JsonDataManager::GAMEDESIGN_ACTION_DATA_PATH, file, ".json");
}

ActionDataArray<ArtActionData> AuthoredAssetActionDataParser::LoadArtActionData(const std::string& address) const
{
    // With the group as the asset type, the records are taken from it directly and nothing is
    // parsed.
    return Load<ArtActionData, Action::Art::ArtActionDataGroup>(
        address, "[AuthoredAssetActionDataParser] Not found art action data - ");
}

ActionDataArray<GameDesignActionData>
AuthoredAssetActionDataParser::LoadGameDesignActionData(const std::string& address) const
{
    return Load<GameDesignActionData, Action::GameDesign::GameDesignActionDataGroup>(
        address, "[AuthoredAssetActionDataParser] Not found gamedesign action data - ");
}

std::string AuthoredAssetActionDataParser::GetArtDataPath(std::string_view file) const
{
    return AssetAddressOf(ART_ACTION_DATA_PATH, file);
}

std::string AuthoredAssetActionDataParser::GetGameDesignDataPath(std::string_view file) const
{
    return AssetAddressOf(GAMEDESIGN_ACTION_DATA_PATH, file);
}

}
