#pragma once

#include "gamedesign/actions/ActionDataGroup.h"

#include <memory>
#include <string_view>

namespace CorvexSDK {

// The records of one file; null when it was not loaded.
template <class Record>
using ActionDataArray = std::shared_ptr<const std::vector<Record>>;

// One form in which the files of the ActionDataManager are stored.
class IActionDataParser
{
public:
    virtual ~IActionDataParser() = default;

    // A missing file is a warning, one that cannot be read an error.
    virtual ActionDataArray<Action::Art::ArtActionData> LoadArtActionData(const std::string& address) const = 0;
    virtual ActionDataArray<Action::GameDesign::GameDesignActionData>
    LoadGameDesignActionData(const std::string& address) const = 0;
    // The address of a file, by its name without ending.
    virtual std::string GetArtDataPath(std::string_view file) const = 0;
    virtual std::string GetGameDesignDataPath(std::string_view file) const = 0;
};

class JsonActionDataParser final : public IActionDataParser
{
public:
    ActionDataArray<Action::Art::ArtActionData> LoadArtActionData(const std::string& address) const override;
    ActionDataArray<Action::GameDesign::GameDesignActionData>
    LoadGameDesignActionData(const std::string& address) const override;
    std::string GetArtDataPath(std::string_view file) const override;
    std::string GetGameDesignDataPath(std::string_view file) const override;
};

// Here the address of the empty name is the folder's.
class AuthoredAssetActionDataParser final : public IActionDataParser
{
public:
    static constexpr std::string_view ART_ACTION_DATA_PATH =
        "Assets/AddressableResources/ScriptableObjects/ActionData/Art";
    static constexpr std::string_view GAMEDESIGN_ACTION_DATA_PATH =
        "Assets/AddressableResources/ScriptableObjects/ActionData/GameDesign";

    ActionDataArray<Action::Art::ArtActionData> LoadArtActionData(const std::string& address) const override;
    ActionDataArray<Action::GameDesign::GameDesignActionData>
    LoadGameDesignActionData(const std::string& address) const override;
    std::string GetArtDataPath(std::string_view file) const override;
    std::string GetGameDesignDataPath(std::string_view file) const override;
};

}
