/*
 * Declares the models of five guild screens, which the lobby code creates and fills and the views
 * read. The shop and the dungeon are left by going back to the guild's sub screen, while the
 * popups keep the close behaviour of ScreenModel.
 */
#pragma once

#include "features/shop/offers/CoinShopModel.h"
#include "lobby/core/ScreenModel.h"

#include <cstdint>
#include <functional>

namespace Tarnwick::UI {

struct LobbyGuildShopUIModel : ScreenModel<UIManager::EUIType::LobbyGuildShopUI, CoinShopModel>
{
    using ScreenModel::ScreenModel;

    // The shop has no TryEnterSubUI of its own and uses the inherited one, whereas the dungeon
    // model below binds it itself.
    void TryClose() override { TryEnterSubUI(LobbySubUI::Guild); }
};

struct LobbyGuildDungeonUIModel : ScreenModel<UIManager::EUIType::LobbyGuildDungeonUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { TryEnterSubUI(LobbySubUI::Guild); }

    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
};

// What the guild gives at each level, and how much experience it has gained today.
struct GuildBenefitPopupUIModel : ScreenModel<UIManager::EUIType::GuildBenefitPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::int32_t guildLv = 0;
    std::int32_t dailyExp = 0;
};

struct GuildLevelUpUIModel : ScreenModel<UIManager::EUIType::GuildLevelUpUI>
{
    using ScreenModel::ScreenModel;

    // QueueGuildLevelUp sets it before the popup is queued, and the view looks up its table rows
    // by it.
    std::int32_t afterLv = 0;
};

// What a guild is good for.
struct LobbyGuildGuideInfoPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildGuideInfoPopupUI>
{
    using ScreenModel::ScreenModel;
};

}
