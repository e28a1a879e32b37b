/*
 * Carries what the stage selection shows and the ways out of it. Read takes the state once for an
 * opening, while the functions lead to the lobby features that do the work, so the view calls no
 * feature by itself.
 */
#pragma once

#include "features/stage/StageInfos.h"
#include "features/stage/select/StageSelectLobby.h"
#include "features/stage/stars/StageStarTooltipPopupOrder.h"
#include "features/stage/stars/StarLobby.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The main stages, of which the player chooses the one that the home screen shows.
struct StageSelectUIModel : ScreenModel<UIManager::EUIType::StageSelectUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // Not a plain close: the lobby has to bring the home screens back as well, and the focus stays
    // as it was.
    void TryClose() override { ExitSelectlessStage(); }

    Tarnwick::NowDungeonState NowDungeonState; // the focus at the opening
    StageRecords openedDungeonUserDatas;
    // Without a choice of heroes the hero button stays hidden, even on an open stage.
    bool HasHeroChoice = false;
    std::function<void(const StageStarTooltipPopupOrder&)> OnStarStatePopup =
        Bind(&StarLobby::OpenStageStarTooltipPopup);
    std::function<void()> ExitSelectlessStage = Bind(&StageSelectLobby::ExitSelectlessMainStage);
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> ExitSelectStage =
        Bind(&StageSelectLobby::ExitSelectMainStage);
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> EnterWithChosenHero =
        Bind(&StageSelectLobby::EnterWithChosenHero);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
