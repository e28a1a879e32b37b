/*
 * Serves the two cost text colours from one tuning asset, which is loaded on first use and then
 * kept.
 */
#include "resources/ConstantsManager.h"

#include "gamedesign/tuning/GameConstants.h"
#include "kit/util/AssetHelper.h"

namespace Tarnwick {

engine::Color ConstantsManager::GetEnoughColor()
{
    return Game().EnoughTextColor;
}

engine::Color ConstantsManager::GetNotEnoughColor()
{
    return Game().NotEnoughTextColor;
}

const GameConstants& ConstantsManager::Game()
{
    if (game == nullptr)
        game = FindConstants<GameConstants>("GameConstants");
    // The default object is stored too, so a missing asset is looked for once and not at each
    // colour.
    if (game == nullptr)
        game = std::make_shared<GameConstants>();
    return *game;
}

std::string ConstantsManager::FindAddress(const engine::RecordType& type, std::string_view assetName)
{
    // Keeps the part after the last dot. Without a dot, rfind gives npos and npos + 1 wraps to 0,
    // so the whole name stays.
    const std::string_view className = type.Name().substr(type.Name().rfind('.') + 1);
    if (className == "PlayerConstants" || className == "MonsterConstants" || className == "WeaponSkillConstants")
        return AssetHelper::MakeAssetAddress(className, assetName);
    return "Assets/AddressableResources/ScriptableObject/" + std::string(assetName) + ".asset";
}

}
