#pragma once

#include "features/shop/offers/SellingModel.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserAccount.h"

#include <cstdint>
#include <functional>

namespace Tarnwick::UI {

struct LobbyGuildShopUIModel : ScreenModel<UIManager::EUIType::LobbyGuildShopUI, SellingModel>,
                               IShowsCurrencies,
                               IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnCurrenciesChanged(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override { OnCurrenciesChanged(player); }
    void TryClose() override { TryEnterSubUI(LobbySubUI::Guild); }

    CommonCostState commonCostState;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void()> ForceUpdate; // installed by the view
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

    std::int32_t afterLv = 0;
};

// What a guild is good for.
struct LobbyGuildGuideInfoPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildGuideInfoPopupUI>
{
    using ScreenModel::ScreenModel;
};

}
