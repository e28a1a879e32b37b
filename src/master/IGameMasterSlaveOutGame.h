#pragma once

#include "engine/Task.h"
#include "lobby/core/SelectPopupUIModel.h"
#include "master/IGameMasterSlave.h"
#include "resources/items/PureItemData.h"

namespace Tarnwick {

struct OutGameDesc;

// The lobby mode as the game master drives it. An operation is declared here, in the block of its topic, when its body
// is written.
class IGameMasterSlaveOutGame : public IGameMasterSlave
{
public:
    // Life cycle

    // Done when the lobby is ready. The descriptor is copied before the first wait.
    virtual engine::Task<> Activate(const OutGameDesc& desc) = 0;
    virtual engine::Task<> Sleep() = 0;

    // Popups and toasts

    virtual void PopupOnlyOk(std::string_view title, std::string_view text, Action okAction, Action cancelAction,
                             UI::SelectPopupUIModel::ETextViewType viewType) = 0;
    virtual void PopupToast(std::string_view text) = 0;

    // Refreshes

    virtual void ResultDeltaAccountLevel(std::int32_t prevLevel, std::int32_t afterLevel,
                                         const PureItemList& rewards) = 0;
};

}
