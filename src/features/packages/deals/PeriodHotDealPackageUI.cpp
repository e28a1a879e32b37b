/*
 * Shows the player's hot deals one page at a time and lets him leaf through them. The view reads
 * the list from its model, picks the page to start with, and sends each change of page through
 * GoPage, which also closes the popup when no deal is left. Changes of offers and purchases reach
 * the model, which either has the view read again through OnRefreshHotDealPeriod or closes. Pages
 * are made from templates on first use and kept for later.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "engine/text/Format.h"
#include "features/packages/deals/PeriodHotDealPackageModel.h"
#include "features/packages/deals/PeriodHotDealPackageSlotUI.h"
#include "gamedesign/tables/ShopTable.h"
#include "lobby/core/ScreenView.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "services/store/LoginCookie.h"
#include "user/convert/StringKey.h"
#include "user/state/IUserHandler.h"

#include <algorithm>
#include <map>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void PeriodHotDealPackageModel::Read(const IUserHandler& player)
{
    CountryCode = player.Local()->GetLoginCookie().CountryCode;
}

void PeriodHotDealPackageModel::OnOffersChanged(const IUserHandler&)
{
    CallIfSet(OnRefreshHotDealPeriod);
}

void PeriodHotDealPackageModel::OnOfferBought(const IUserHandler&, std::int32_t, const PureItemList&)
{
    // A popup opened by hand stays open and reads its deals again, so the player can go on to the
    // next; otherwise one purchase ends it.
    if (Params.isManual)
        CallIfSet(OnRefreshHotDealPeriod);
    else
        TryClose();
}

void PeriodHotDealPackageModel::TryClose()
{
    OnClose(UIType());
    ResultCharacterCompleteGrade();
}

// The deals that the player can still buy, a page for each.
class PeriodHotDealPackageUI : public ScreenView<PeriodHotDealPackageModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(PeriodHotDealPackageUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &PeriodHotDealPackageModel::TryClose);
        On(m_dimed->Clicked(), &PeriodHotDealPackageModel::TryClose);
        On(m_btnPrev->Clicked(), [this] { GoPage(m_pageIndex - 1); });
        On(m_btnNext->Clicked(), [this] { GoPage(m_pageIndex + 1); });
    }

    void InitOpenState() override
    {
        // After a refresh the page number is kept, not the deal: GoPage brings it back into range
        // if the list has become shorter.
        m_model->OnRefreshHotDealPeriod = [this] {
            ReadDeals();
            GoPage(m_pageIndex);
        };
        SetShown(m_goGuide, m_model->CountryCode == StringKey::CountryCode::Korea);
        ReadDeals();
        GoFocusID();
    }

    void ReadDeals()
    {
        m_deals = m_model->GetHotDeals();
        // With onlyViewFocus at most the deals of the focused shop ID remain. If that one is gone,
        // the list is empty and the next GoPage closes the popup.
        if (m_model->Params.onlyViewFocus)
            std::erase_if(m_deals, [this](const HotDeal& deal) { return !IsFocus(deal); });
    }

    bool IsFocus(const HotDeal& deal) const { return deal.Offer->ShopID() == m_model->Params.focusID; }

    void GoFocusID()
    {
        const auto focus = std::ranges::find_if(m_deals, [this](const HotDeal& deal) { return IsFocus(deal); });
        // A focus that is not among the deals falls back to the first page.
        GoPage(focus != m_deals.end() ? static_cast<std::int32_t>(focus - m_deals.begin()) : 0);
    }

    void GoPage(std::int32_t index)
    {
        const auto count = static_cast<std::int32_t>(m_deals.size());
        if (count == 0)
            return m_model->TryClose();
        // Callers may pass an index outside the list. If the last of three deals is bought on page
        // index 2, the refresh finds two, the clamp gives 1 and the text reads "2/2". The check
        // for zero has to come first, since std::clamp needs an upper bound that is not below the
        // lower one.
        m_pageIndex = std::clamp(index, 0, count - 1);
        SetShown(m_btnPrev, m_pageIndex > 0);
        SetShown(m_btnNext, m_pageIndex + 1 < count);
        SetShown(m_goPages, count > 1);
        m_textPage->SetText(engine::Format("{0}/{1}", m_pageIndex + 1, count));

        const HotDeal& deal = m_deals[static_cast<std::size_t>(m_pageIndex)];
        m_model->OnExperienceFocusHotDeal(deal.Offer->ShopID());
        // Pages of different templates share one root, so the others are hidden before the current
        // one gets its views. Two deals with the same template use the same page, which is then
        // filled anew.
        for (const auto& [name, slot] : m_slots)
            SetShown(slot, false);
        if (PeriodHotDealPackageSlotUI* slot = SlotOf(*deal.Offer->ShopTable))
            slot->UpdateViews(deal, m_model);
    }

    // The row names its template.
    PeriodHotDealPackageSlotUI* SlotOf(const ShopTable& shop)
    {
        // The reference points into the map, so assigning to it below stores the new page for the
        // next visit. If no page can be made the entry stays empty, the error is logged, and the
        // next visit tries again.
        engine::Ref<PeriodHotDealPackageSlotUI>& slot = m_slots[shop.templateName];
        if (slot)
            return slot.Get();
        if (const auto authored = ResourceHandler::Instance()->Template().FindTemplate(shop.templateName))
            slot = authored->Instantiate(m_slotRoot.Get()).GetComponent<PeriodHotDealPackageSlotUI>();
        if (!slot)
            engine::Log::Error(engine::Format("{0} is no page for a deal", shop.templateName));
        return slot.Get();
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_dimed;
    engine::Ref<engine::SceneObject> m_goPages;
    engine::Ref<OxButton> m_btnPrev;
    engine::Ref<OxButton> m_btnNext;
    engine::Ref<engine::Label> m_textPage;
    engine::Ref<engine::SceneObject> m_slotRoot;
    engine::Ref<engine::SceneObject> m_goGuide; // for buyers in Korea

    std::vector<HotDeal> m_deals;
    std::int32_t m_pageIndex = 0;
    std::map<std::string, engine::Ref<PeriodHotDealPackageSlotUI>> m_slots; // by template
};
ENGINE_RECORD(PeriodHotDealPackageUI);

ENGINE_DESCRIBE(PeriodHotDealPackageUI, "Tarnwick.UI.PeriodHotDealPackageUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_dimed, m_goPages, m_btnPrev, m_btnNext, m_textPage, m_slotRoot, m_goGuide);
}

}
