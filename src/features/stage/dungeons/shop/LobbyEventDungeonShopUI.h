#pragma once

#include "features/shop/slots/FeatureShopSlotUI.h"
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"
#include "lobby/core/ScreenView.h"

namespace Tarnwick::UI {

// The sub-screen on which the coins of the event dungeons are spent. Its limits begin anew with each month.
class LobbyEventDungeonShopUI : public ScreenView<LobbyEventDungeonShopUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEventDungeonShopUI);

    void Bind() override { On(m_btnClose->Clicked(), &LobbyEventDungeonShopUIModel::TryClose); }
    void InitOpenState() override;

    void Refresh();
    // The grid keeps what it shows when the tables are wrong.
    void UpdateProductList();
    void UpdateConsumeText() const;
    engine::Task<> UpdateResetTimeTextAsync(engine::CancellationToken token);
    engine::Task<> ReserveReset(engine::CancellationToken token);
    void CheckReset(engine::DateTime coinsUpdated) const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<FeatureShopSlotUIList> m_slotList;
    engine::Ref<engine::Label> m_textConsume;
    engine::Ref<engine::Label> m_textResetTime;
};
ENGINE_RECORD(LobbyEventDungeonShopUI);

}
