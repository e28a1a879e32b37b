/*
 * Draws the guild shop and the guild dungeon screen. The shop rebuilds its coin count and its list
 * in UpdateView, which runs at opening, at each midnight while the routine lasts, and whenever
 * ForceUpdate is called on the model. The dungeon screen only switches the lobby's side display
 * and offers a close button.
 */
#include "engine/Log.h"
#include "features/guild/shop/GuildShopModels.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Guild coins buy what the guild's level has opened.
class LobbyGuildShopUI : public ScreenView<LobbyGuildShopUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildShopUI);

    void Bind() override { On(m_btnClose->Clicked(), &LobbyGuildShopUIModel::TryClose); }

    void InitOpenState() override
    {
        // TryCheckGuildLevelChange reaches this view through ForceUpdate when the guild has risen,
        // so it has to be installed at opening.
        m_model->ForceUpdate = [this] { UpdateView(); };
        UpdateView();
        // Scrolling to the top belongs to opening alone. UpdateView does not ask for it, since it
        // may run while the player is browsing.
        m_slotList->View().ScrollTo(0);
        StartRoutine([this] { return CallAtMidnights([this] { UpdateView(); }, OpeningToken()); });
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
    }

    void UpdateView()
    {
        // The coins come first, so they are up to date even if no goods are found.
        m_textGuildCoin->SetText(StringConvert::BuildUnitNum(m_model->commonCostState.GuildCoin));
        IUtilFunction::Rows<ShopTable> shops;
        if (!Design().TryFindShopTable(EShopType::GuildShop, shops))
            return engine::Log::Error("길드 상점의 상품이 존재하지 않습니다.");
        std::erase_if(shops, [](const ShopTable* shop) { return !shop->visible; });
        // Sorted by condition, lowest first. The sort is stable, so goods with equal conditions
        // keep the order of the table: conditions 3, 1, 3 become 1, 3, 3 with the two threes in
        // their old order.
        std::ranges::stable_sort(shops, {}, &ShopTable::conditionValue);
        m_slotList->ShowShops(std::move(shops), m_model);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textGuildCoin;
    engine::Ref<FeatureShopSlotUIList> m_slotList;
};
ENGINE_RECORD(LobbyGuildShopUI);

ENGINE_DESCRIBE(LobbyGuildShopUI, "Tarnwick.UI.LobbyGuildShopUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_textGuildCoin, m_slotList);
}

class LobbyGuildDungeonUI : public ScreenView<LobbyGuildDungeonUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildDungeonUI);

    void Bind() override { On(m_btnClose->Clicked(), &LobbyGuildDungeonUIModel::TryClose); }
    void InitOpenState() override { m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn); }

    engine::Ref<OxButton> m_btnClose;
};
ENGINE_RECORD(LobbyGuildDungeonUI);

ENGINE_DESCRIBE(LobbyGuildDungeonUI, "Tarnwick.UI.LobbyGuildDungeonUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose);
}

}
