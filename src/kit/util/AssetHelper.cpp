/*
 * Builds an asset's address from a fixed table that gives each asset type its folder and file
 * ending. The name goes in unchanged, and the type must match a row exactly, including case.
 */
#include "kit/util/AssetHelper.h"

#include <algorithm>
#include <array>

namespace AssetHelper {

namespace {

struct AddressRule
{
    std::string_view assetType;
    std::string_view folder;
    std::string_view ending;
};

constexpr std::array<AddressRule, 6> AddressRules{{
    {"PlayerConstants", "ScriptableObject/Player/", ".asset"},
    {"MonsterConstants", "ScriptableObject/Monster/", ".asset"},
    {"WeaponSkillConstants", "ScriptableObject/Weapon/", ".asset"},
    {"AudioClip", "Audio/", ".ogg"},
    {"Graph", "GameDesign/BT/", ".asset"},
    {"BGM", "Audio/BGM/", ".wav"},
}};

}

std::string MakeAssetAddress(std::string_view assetType, std::string_view assetName)
{
    // For "BGM" and "Title" the result is "Assets/AddressableResources/Audio/BGM/Title.wav".
    const auto* rule = std::ranges::find(AddressRules, assetType, &AddressRule::assetType);
    if (rule == AddressRules.end())
        return {};
    std::string address = "Assets/AddressableResources/";
    return address.append(rule->folder).append(assetName).append(rule->ending);
}

}
