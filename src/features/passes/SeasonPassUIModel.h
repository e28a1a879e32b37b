/*
 * Holds what the season pass screen shows and the lobby calls that it makes. Read replaces the
 * list of passes with what the lobby gives at that moment, while the shown pass has a PassModel of
 * its own, built together with this model.
 */
#pragma once

#include "features/passes/PassModel.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

struct SeasonPassUIModel : ScreenModel<UIManager::EUIType::SeasonPassUI>, IShowsOffers
{
    explicit SeasonPassUIModel(IOutGameManager& lobby) : ScreenModel(lobby), Focus(std::make_shared<PassModel>(lobby))
    {
    }

    void Read(const IUserHandler&) override { Passes = GetSeasonPasses(); }
    void OnOffersChanged(const IUserHandler& player) override;
    // Leaves by switching the lobby to its Stage sub-screen.
    void TryClose() override { GoToLobbyStage(); }

    std::vector<BattlePassState> Passes; // a tab each
    std::int32_t FocusPassID = 0;        // of the tab that is shown; the first one if there is none of it
    std::shared_ptr<PassModel> Focus;

    // Read calls this without a test, so a replacement has to be callable; an empty std::function
    // throws.
    std::function<std::vector<BattlePassState>()> GetSeasonPasses = Bind(&PassLobby::GetSeasonPasses);
    std::function<void()> OnRunExperienceContents =
        Bind(&IOutGameManager::RunExperienceContents, EContentsType::BattlePass);
    std::function<void()> NoticeAfterResetTime = Bind(&IOutGameManager::NoticeAfterResetTime);
    std::function<void()> ShowBars = Bind(&IOutGameManager::SwitchingLobbySide, ELobbySideSwitchingType::TopOn);
    std::function<void()> GoToLobbyStage = Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::Stage);

    std::function<void()> ForceUpdate; // installed by the view
};

}
