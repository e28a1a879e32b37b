#pragma once

#include "lobby/home/bars/LobbyBaseBottomUIModel.h"
#include "lobby/home/bars/LobbyBottomSlot.h"
#include "screens/core/UIView.h"

#include <array>

namespace Tarnwick::UI {

// The five tabs at the foot of the lobby. A press goes to the controller, which moves the focus or refuses.
class LobbyBaseBottomUI : public UIView<LobbyBaseBottomUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LobbyBaseBottomUI; }

    // Null when no tab leads there.
    LobbyBottomSlot* GetSlot(LobbySubUI subUI) const;
    // Empty for contents that no tab leads to.
    CellContentsData GetCellContentsData(EContentsType contents) const;

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyBaseBottomUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;

    std::array<LobbyBottomSlot*, 5> Slots() const;
    void OnButton(LobbySubUI subUI);
    void SetFocus(LobbySubUI subUI);
    void RegisterRedDots();
    void RefreshGuildPointer();

    engine::Ref<LobbyBottomSlot> m_slot1;
    engine::Ref<LobbyBottomSlot> m_slot2;
    engine::Ref<LobbyBottomSlot> m_slot3;
    engine::Ref<LobbyBottomSlot> m_slot4;
    engine::Ref<LobbyBottomSlot> m_slot5; // the guild's
};
ENGINE_RECORD(LobbyBaseBottomUI);

}
