/*
 * Shows what the league's shop offers and how many trophies the player has. All drawing goes
 * through UpdateViews: opening calls it once, the model's ForceUpdate calls it on request, and a
 * routine calls it at midnight, when limits that count by the calendar can change.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/league/shop/BossChallengeShopUIModel.h"
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Its limits count by the calendar.
class BossChallengeShopUI : public ScreenView<BossChallengeShopUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeShopUI);

    void Bind() override { On(m_btnClose->Clicked(), &BossChallengeShopUIModel::TryClose); }

    void InitOpenState() override
    {
        m_model->ForceUpdate = [this] { UpdateViews(); };
        UpdateViews();
        // Stands outside UpdateViews, so that a later redraw does not ask for a jump to the first
        // offer.
        m_bossChallengeShopSlotList->View().ScrollTo(0);
        // The routine takes the token of this opening, which ties its midnight calls to it.
        StartRoutine([this] { return CallAtMidnights([this] { UpdateViews(); }, OpeningToken()); });
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::TopOn);
    }

    void UpdateViews()
    {
        // Written before the offers are looked up, so the trophies are current even when the
        // search fails and the list stays as it was.
        m_textConsume->SetText(StringConvert::BuildUnitNum(m_model->commonCostState.Trophy));
        IUtilFunction::Rows<ShopTable> offers;
        if (!Design().TryFindShopTable(EShopType::BossChallangeShop, offers))
            return engine::Log::Error("The league's shop has nothing to sell");
        std::erase_if(offers, [](const ShopTable* offer) { return !offer->visible; });
        // Offers with the same slotOrder keep the order in which the table gave them.
        std::ranges::stable_sort(offers, {}, &ShopTable::slotOrder);
        m_bossChallengeShopSlotList->ShowShops(std::move(offers), m_model);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<FeatureShopSlotUIList> m_bossChallengeShopSlotList;
    engine::Ref<engine::Label> m_textConsume; // the trophies
};
ENGINE_RECORD(BossChallengeShopUI);

ENGINE_DESCRIBE(BossChallengeShopUI, "Tarnwick.UI.BossChallengeShopUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_bossChallengeShopSlotList, m_textConsume);
}

}
