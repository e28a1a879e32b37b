#pragma once

#include <string>
#include <string_view>

namespace AssetHelper {

// The address of an asset by the name of its type and its own name. Types: the tuning assets PlayerConstants,
// MonsterConstants and WeaponSkillConstants; AudioClip, BGM, and Graph for behaviour graphs. Empty for any other type.
std::string MakeAssetAddress(std::string_view assetType, std::string_view assetName);

}
