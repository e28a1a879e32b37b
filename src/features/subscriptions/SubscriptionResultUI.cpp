/*
 * Runs the popup that lists what each subscription has given. On opening it starts three routines:
 * one locks the background button for a moment, one adds the slots in turn, and one refreshes the
 * times and offers each second. All three take the token of this opening. UpdateTimes is the
 * shared refresh, which the model can also call through ForceUpdate.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutOptions.h"
#include "features/subscriptions/SubscriptionResultSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void SubscriptionResultUIModel::Read(const IUserHandler& player)
{
    SubscriptionModel::Read(player);
    // IsExtendable falls back on these ends when the player's state does not allow an extension.
    ExpireTimes = player.Local()->GetSubscriptionExpireTime();
}

// What the subscriptions have given today, one after the other. Those that end soon can be extended here.
class SubscriptionResultUI : public ScreenView<SubscriptionResultUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionResultUI);

    void Bind() override
    {
        On(m_dimmed->Clicked(), &SubscriptionResultUIModel::TryClose);
        On(m_extendAll->Clicked(), [this] {
            // Asks for the offer again at the click. If it has ended, the shop ID is 0 by now and
            // nothing is bought.
            UpdateExtensionOfAll();
            if (m_extendAll->ShopID() != 0)
                m_model->TryShopProduct(m_extendAll->ShopID());
        });
    }

    void InitClear() override
    {
        // The objects must go before the list is cleared, because the list is how this view
        // reaches them.
        for (const engine::Ref<SubscriptionResultSlotUI>& slot : m_slotList)
            slot->Object().DestroyNow();
        m_slotList.clear();
    }

    void InitOpenState() override
    {
        m_model->ForceUpdate = [this] { UpdateTimes(); };
        StartRoutine([this] { return HoldOpen(OpeningToken()); });
        StartRoutine([this] { return ShowSlots(m_model, OpeningToken()); });
        StartRoutine([this] { return Tick(OpeningToken()); });
    }

    // A tap that was meant for something else does not close it.
    engine::Task<> HoldOpen(engine::CancellationToken token)
    {
        m_dimmed->SetInteractable(false);
        co_await engine::Seconds(m_closeDelay, token);
        m_dimmed->SetInteractable(true);
    }

    // The model comes by value, so the coroutine holds it across its pauses and the loop over the
    // rewards stays valid even if m_model changes.
    engine::Task<> ShowSlots(std::shared_ptr<SubscriptionResultUIModel> model, engine::CancellationToken token)
    {
        UpdateExtensionOfAll();
        FitList();
        for (const auto& [subscriptionID, rewards] : model->subscriptionRewards) {
            const SubscriptionTable* row = nullptr;
            if (!Design().TryFindSubscriptionTable(subscriptionID, row)) {
                engine::Log::Error(engine::Format("The subscription {0} is in no table", subscriptionID));
                break;
            }
            // A template that yields no part adds no slot, but the pause below still runs.
            if (auto* slot = MakePart<SubscriptionResultSlotUI>(row->rewardTemplateName, *m_slotRoot)) {
                m_slotList.push_back(slot);
                slot->Show(*row, rewards, model);
                FitList();
            }
            // With the default of 0.25 seconds, the fifth slot comes about one second after the
            // first.
            co_await engine::Seconds(m_sequenceInterval, token);
        }
    }

    engine::Task<> Tick(engine::CancellationToken token)
    {
        // The loop has no end of its own; it relies on the token of the wait.
        for (;;) {
            co_await engine::Seconds(1, token);
            UpdateTimes();
        }
    }

    void UpdateTimes()
    {
        UpdateExtensionOfAll();
        for (const engine::Ref<SubscriptionResultSlotUI>& slot : m_slotList)
            slot->Update();
        // Needed again after the updates, since an extension button that comes or goes can change
        // the height of the contents.
        FitList();
    }

    void UpdateExtensionOfAll()
    {
        // Either the model allows the bundle, or each subscription marked as included can be
        // extended by itself. One included subscription that cannot be extended makes the second
        // test false; those without the mark do not count.
        const bool isOnSale = m_model->CheckEnableAllExtend() ||
                              std::ranges::all_of(SubscriptionTable::FindAll(), [this](const SubscriptionTable* row) {
                                  return !row->bundleIncluded || IsExtendable(*m_model, row->ID);
                              });
        const std::int32_t shopID = Design().GetGlobalRuleValue(EGlobalRuleID::ALL_BUY_SUBSCRIPTION_EXTENSION_SHOPID);
        // The surrounding object follows the button and not isOnSale alone, since the shop may
        // have no offer.
        SetShown(m_goExtendAll, ShowExtension(*m_extendAll, shopID, isOnSale, *m_model));
    }

    // As high as its contents, up to a limit; then they scroll.
    void FitList() const
    {
        auto& content = *m_slotRoot->GetComponent<engine::LayoutRect>();
        // With the default limit, contents of 500 get a height of 500, and contents of 1200 get
        // 800.
        m_scrollSpace->SetPreferred(engine::EAxis::Vertical,
                                    std::min(engine::Layout::PreferredSize(content, engine::EAxis::Vertical), m_maxY));
    }

    float m_sequenceInterval = 0.25f; // seconds
    float m_closeDelay = 0.5f;        // seconds
    float m_maxY = 800;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_dimmed;
    engine::Ref<engine::SceneObject> m_goExtendAll;
    engine::Ref<SubscriptionOfferUI> m_extendAll;
    engine::Ref<engine::LayoutOptions> m_scrollSpace;
    engine::Ref<engine::SceneObject> m_slotRoot;

    // Filled by ShowSlots while the popup is open, and therefore not among the described members
    // below.
    std::vector<engine::Ref<SubscriptionResultSlotUI>> m_slotList;
};
ENGINE_RECORD(SubscriptionResultUI);

ENGINE_DESCRIBE(SubscriptionResultUI, "Tarnwick.UI.SubscriptionResultUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_sequenceInterval, m_closeDelay, m_maxY, m_dimmed, m_goExtendAll, m_extendAll, m_scrollSpace,
                   m_slotRoot);
}

}
