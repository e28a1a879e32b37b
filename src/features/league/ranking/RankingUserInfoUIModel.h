/*
 * Carries one player's ranking record, the model of the nested figure screen and the callbacks
 * through which the view opens further popups.
 */
#pragma once

#include "features/heroes/HeroLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "user/records/UserBossChallenge.h"

#include <memory>
#include <string>

namespace Tarnwick::UI {

// Another player of the league, and what he fights with.
struct RankingUserInfoUIModel : ScreenModel<UIManager::EUIType::RankingUserInfoUI>
{
    explicit RankingUserInfoUIModel(IOutGameManager& lobby);

    // Made in the constructor and never null after it. The view writes the hero's ID into it
    // before each opening of the figure.
    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;
    // Held by value, so the popup reads a copy of its own for as long as the model lives.
    UserBossChallengeRankingData userBossChallengeRankingData;

    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(const std::string& statusID, std::int32_t level, std::int32_t moduleID)>
        OpenCharacterDetailSkillPopup = Bind(&HeroLobby::OpenCharacterDetailSkillPopup);
    std::function<void(const std::string& statusID, std::int32_t level)> OpenCharacterDetailStatusPopup =
        Bind(&HeroLobby::OpenCharacterDetailStatusPopup);
    std::function<void(const TooltipPopupOrder&)> OpenTooltipPopup = Bind(&IOutGameManager::OpenToolTipPopup);
};

}
