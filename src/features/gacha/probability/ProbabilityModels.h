/*
 * Holds what the three screens read and the calls they may make. The calls are function members
 * that start out bound to the lobby or its probability feature, so a screen works through its
 * model without knowing either. Whoever opens a screen fills in the source or box ID first, since
 * the screens read them while opening.
 */
#pragma once

#include "features/gacha/probability/ProbabilityLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/widgets/items/ItemClicks.h"

namespace Tarnwick::UI {

struct BoxProbabilityNewUIModel : ScreenModel<UIManager::EUIType::BoxProbabilityNewUI>
{
    using ScreenModel::ScreenModel;

    void TryClose() override { OnCloseImmediately(UIType()); }

    Probability::Param Param; // null: an empty list
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
};

// A plainer list for a box; nothing opens it.
struct BoxProbabilityUIModel : ScreenModel<UIManager::EUIType::BoxProbabilityUI>
{
    using ScreenModel::ScreenModel;

    // Must be set before opening; a box that is not found leaves the screen empty.
    std::int32_t boxId = 0;
};

struct LobbyWishListModel : ScreenModel<UIManager::EUIType::LobbyWishListUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // Back to the shop.
    void TryClose() override { TryEnterSubUI(LobbySubUI::Shop); }

    std::int32_t ShopBoxID = 0;
    // Filled by Read; a box without an entry starts with empty wishes.
    engine::OrderedMap<std::int32_t, UserPickRandomBox> pickRandomBoxData; // by box
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(std::int32_t boxID, const std::vector<RandomBoxPickData>&)> TryUpdatePickRandomBox =
        Bind(&ProbabilityLobby::TryUpdatePickRandomBox);
    // Shows the wishes passed in, without saving them.
    std::function<void(std::int32_t boxID, const std::vector<RandomBoxPickData>&)> TryViewProbability =
        Bind(&ProbabilityLobby::PreviewWishes);
    // The wish screen passes null for an answer that needs no action.
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> no, ETextViewType)>
        PopupOkAndNo = Bind(&IOutGameManager::PopupOkAndNo);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOk = Bind(&IOutGameManager::PopupOnlyOk);
};

}
