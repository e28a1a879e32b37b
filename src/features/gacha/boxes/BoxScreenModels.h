#pragma once

#include "features/gacha/boxes/BoxLobby.h"
#include "lobby/core/ScreenModel.h"

// The models of the screens that follow the opening of a box.
namespace Tarnwick {

class ICheckItemEnough;

namespace UI {

// The show before the result.
struct GachaEffectUIModel : ScreenModel<UIManager::EUIType::GachaEffectUI>
{
    using ScreenModel::ScreenModel;

    // Opens the result, once.
    void OnNext()
    {
        if (!std::exchange(m_isHandedOver, true))
            AfterResultUI(randomBoxId, results);
    }
    // Cuts it short.
    void TryClose() override
    {
        OnNext();
        ScreenModel::TryClose();
    }

    std::int32_t randomBoxId = 0;
    BoxLobby::Items results;
    std::function<void(std::int32_t boxID, const BoxLobby::Items&)> AfterResultUI = Bind(&BoxLobby::OpenGachaResult);

private:
    bool m_isHandedOver = false;
};

struct GachaResultModelBase : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    void Read(const IUserHandler& player) override;

    UserShopBoxState boxState;
    const ShopRandomBoxTable* boxTable = nullptr; // null when the row is missing: it cannot be opened again
    std::shared_ptr<const ICheckItemEnough> CheckerItemEnough;
    BoxLobby::Items results; // in the server's order

    std::function<void(std::int32_t boxID)> TryReboxOnce = Bind(&BoxLobby::TryBoxOpenOnce);
    std::function<void(std::int32_t boxID)> TryRebox10Times = Bind(&BoxLobby::TryBoxOpen10Times);
};

// One result.
struct GachaResultSoloUIModel : ScreenModel<UIManager::EUIType::GachaResultSoloUI, GachaResultModelBase>
{
    using ScreenModel::ScreenModel;
};

struct GachaResultMultipleUIModel : ScreenModel<UIManager::EUIType::GachaResultMultipleUI, GachaResultModelBase>
{
    using ScreenModel::ScreenModel;
};

}

}
