/*
 * Finds sprites and puts them on images, either from an atlas chosen by number or from a sprite
 * asset with its own key. An atlas number becomes an address through a fixed table, the loader
 * fetches the atlas, and the sprite is searched in it by name. The methods keep no state of their
 * own. Whenever something is missing, an image keeps the sprite it had.
 */
#include "resources/TextureAssetManager.h"

#include "engine/Log.h"
#include "engine/render/Sprite.h"
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "kit/util/AssetLoader.h"

#include <array>

namespace Tarnwick {

namespace {

// By the number of the atlas.
constexpr std::array<std::string_view, 21> AtlasAddresses{"ModuleIcon",
                                                          "OnGameStageIcon",
                                                          "OnGameEquipIcon",
                                                          "OnGameItemSlotUI",
                                                          "OnGameCurrencyIcon",
                                                          "OnGameStackItemIcon",
                                                          "OnGameTotalItemMiniIcon",
                                                          "OnGameGachaBox",
                                                          "OnGameCoreEvolve",
                                                          "OnGameContentsIcon",
                                                          "OutGameHelpCenterUI",
                                                          "OutGameShopBox",
                                                          "InGameHUDUI",
                                                          "InGameEntityUI",
                                                          "OutGameInven",
                                                          "OutGameBattlePassUI",
                                                          "OutGameEventDungeonMode",
                                                          "OutGameRulletUI",
                                                          "OutGameBossChallenge",
                                                          "InGameIndicatorUI",
                                                          "OutGameLobbyGuildEmblemUI"};

// Both AdjustSprite2Image methods ask this first, so a null image costs a log line and no asset is
// loaded for it.
bool IsThere(const engine::Image* image)
{
    if (image == nullptr)
        engine::Log::Error("AdjustSprite2Image => image null ");
    return image != nullptr;
}

}

// The enumerator's number is the index into the table, so both must keep the same order: 0 gives
// "ModuleIcon" and 20 the last entry.
std::string_view TextureAssetManager::AddressOf(AtlasTarget atlas)
{
    // A negative number would turn into a huge index here, so the single comparison below covers
    // both ends of the range; 21 is already outside and gives an empty address.
    const auto index = static_cast<std::size_t>(atlas);
    return index < AtlasAddresses.size() ? AtlasAddresses[index] : std::string_view();
}

std::string_view TextureAssetManager::AddressOf(TexTarget group)
{
    return group == TexTarget::StageIcon ? "TexStageIcon" : std::string_view();
}

void TextureAssetManager::AdjustSprite2Image(AtlasTarget atlas, std::string_view spriteName, engine::Image* image)
{
    if (!IsThere(image))
        return;
    const std::string_view address = AddressOf(atlas);
    // An empty address means that the number is not in the table; nothing is loaded then.
    if (address.empty()) {
        engine::Log::Warning(engine::Format("{0}는 Locate를 가지고 있지 않습니다.", atlas));
        return;
    }
    const auto loaded = CorvexSDK::AssetLoader::LoadAsset<engine::SpriteAtlas>(address);
    if (loaded == nullptr)
        return;
    if (std::shared_ptr<const engine::Sprite> sprite = loaded->Find(spriteName))
        image->SetSprite(std::move(sprite));
    else
        engine::Log::Warning(std::string(address) + "에서 " + std::string(spriteName) + "을 찾을 수 없습니다.");
}

// Here the key is the address of the sprite asset itself, so no atlas is involved.
void TextureAssetManager::AdjustSprite2Image(std::string_view texKey, engine::Image* image)
{
    if (!IsThere(image))
        return;
    if (std::shared_ptr<const engine::Sprite> sprite = CorvexSDK::AssetLoader::LoadAsset<engine::Sprite>(texKey))
        image->SetSprite(std::move(sprite));
    else
        engine::Log::Warning(std::string(texKey) + "을 찾을 수 없습니다.");
}

// Unlike AdjustSprite2Image, this writes no log lines of its own: an unknown atlas, an absent one
// and an unknown sprite name all give null, and the caller must check for it.
std::shared_ptr<const engine::Sprite> TextureAssetManager::GetSprite(AtlasTarget atlas, std::string_view spriteName)
{
    const std::string_view address = AddressOf(atlas);
    // Asks whether the atlas exists before trying to load it. The result of the load is still
    // checked, because existing does not prove that it loads.
    if (address.empty() || !CorvexSDK::AssetLoader::IsResourceExists<engine::SpriteAtlas>(address))
        return nullptr;
    const auto loaded = CorvexSDK::AssetLoader::LoadAsset<engine::SpriteAtlas>(address);
    return loaded != nullptr ? loaded->Find(spriteName) : nullptr;
}

}
