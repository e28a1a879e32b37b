/*
 * Holds what the hero introduction screen needs: the row to show, the model of the figure inside
 * it, and the lobby functions it may call. The creator sets Introduction before opening, and
 * TryClose then uses CheckShortcut and ShortcutEnd to choose between following the row's shortcut
 * and plain closing.
 */
#pragma once

#include "engine/DateTime.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "gamedesign/tables/EShortCutEx.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "lobby/home/figure/FigureLobby.h"

struct IntroduceTable;

namespace Tarnwick::UI {

struct CharacterIntroduceUIModel : ScreenModel<UIManager::EUIType::CharacterIntroduceUI>
{
    // Written out where other models inherit their constructor, because the figure's model needs
    // the lobby as well.
    explicit CharacterIntroduceUIModel(IOutGameManager& lobby)
        : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    // Goes where the introduction leads.
    void TryClose() override;
    // Whether it leads anywhere now. If not, closing only closes.
    bool CheckShortcut() const;
    // The smallest date means that the shortcut is closed, the largest that it has no end.
    engine::DateTime ShortcutEnd() const;

    // Not owned, and used without a null test by the methods above, so it must be set before the
    // model is handed to the lobby.
    const IntroduceTable* Introduction = nullptr; // there is one
    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;

    std::function<void(std::int32_t characterID)> OpenCharacterIntroduceDetailUI =
        Bind(&ArrivalLobby::OpenCharacterIntroduceDetailUI);
    std::function<bool(EShortCutEx, std::int32_t value)> CheckCanShortCutEx =
        Bind(&IOutGameManager::CheckCanShortCutEx);
    std::function<void(EShortCutEx, std::int32_t value, UIManager::EUIType requester)> OnShortcutEx =
        Bind(&IOutGameManager::TryShortCutEx);
    // The caller has to keep the returned handle for as long as the light shall stay off.
    std::function<std::shared_ptr<const void>()> KeepMainLightOff = Bind(&FigureLobby::KeepMainLightOff);
};

}
