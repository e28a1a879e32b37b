/*
 * Fills the subscription models from the player's data and runs the screen that shows all
 * subscriptions with a joint offer. Bind creates the slots from the table; InitOpenState then
 * draws them through RefreshUI, as do ForceUpdate and the timer later on. Each refresh reopens the
 * slots with the shared model, chooses the joint offer and sets a timer for the next moment at
 * which a subscription changes state. ReleaseModel stops that timer, because its callback draws
 * from the model.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/subscriptions/SubscriptionSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/AuthoredPart.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "services/store/LoginCookie.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void SubscriptionModel::Read(const IUserHandler& player)
{
    UserDataList = player.User()->GetSubscriptions();
    // Bound, not called: each later call asks for the answer of that moment, through the user
    // object fetched here.
    CheckEnableExtend = std::bind_front(&IUserCacheReader::CheckExtendableSubscription, player.User());
    CheckEnableAllExtend = std::bind_front(&IUserCacheReader::CheckExtendableBundleSubscription, player.User());
}

void SubscriptionModel::OnOffersChanged(const IUserHandler& player)
{
    // Must come before ForceUpdate, which redraws from what was just read. The screen sets
    // ForceUpdate only when it opens, hence the call only if it is set.
    Read(player);
    CallIfSet(ForceUpdate);
}

void SubscriptionUIModel::Read(const IUserHandler& player)
{
    SubscriptionModel::Read(player);
    // InitOpenState compares this to decide whether the guide is shown.
    CountryCode = player.Local()->GetLoginCookie().CountryCode;
}

// All subscriptions, and a button that buys or extends them together.
class SubscriptionUI : public ScreenView<SubscriptionUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &SubscriptionUIModel::TryClose);
        // The ID is asked for at the click, not here, because ShowOfferForAll changes the product
        // between purchase and extension.
        On(m_offerAll->Clicked(), [this] { m_model->TryShopProduct(m_offerAll->ShopID()); });
        // A row whose template yields no part gets no slot, and later refreshes pass it over.
        for (const SubscriptionTable* row : SubscriptionTable::FindAll()) {
            if (auto* slot = MakePart<SubscriptionSlotUI>(row->templateName, *m_rect))
                m_slots.emplace_back(row, slot);
        }
    }

    void InitOpenState() override
    {
        m_model->ForceUpdate = [this] { RefreshUI(); };
        m_model->OnRunExperienceContents(EContentsType::Subscriptions);
        SetShown(m_goGuide, m_model->CountryCode == StringKey::CountryCode::Korea);
        RefreshUI();
    }

    // A wait left running would call RefreshUI without a model to draw from.
    void ReleaseModel() override { m_nextChange.Replace(); }

    void RefreshUI()
    {
        for (const auto& [row, slot] : m_slots)
            slot->Open(*row, m_model);
        ShowOfferForAll();
        // The old wait must end before the new one takes its token; otherwise every refresh would
        // leave one more wait behind, each causing refreshes of its own.
        m_nextChange.Replace();
        // The callback is RefreshUI itself, so each change that passes sets the timer for the one
        // after it.
        StartRoutine([this] { return CallWhenPast(NextChange(), [this] { RefreshUI(); }, m_nextChange.Token()); });
    }

    void ShowOfferForAll()
    {
        using enum SubscriptionOfferUI::EKind;
        // The time is taken once, so that all entries are judged at the same moment.
        const auto isActive = [now = DateTimeHelper::Now()](const auto& entry) { return entry.second.IsActivate(now); };
        // Tested first because an extension is already on sale while subscriptions still run; the
        // test for active ones would hide it. A single active subscription is enough to withdraw
        // the joint purchase.
        if (m_model->CheckEnableAllExtend())
            m_offerAll->Show(Design().GetGlobalRuleValue(EGlobalRuleID::ALL_BUY_SUBSCRIPTION_EXTENSION_SHOPID),
                             Extension, *m_model);
        else if (std::ranges::any_of(m_model->UserDataList, isActive))
            m_offerAll->Hide();
        else
            m_offerAll->Show(Design().GetGlobalRuleValue(EGlobalRuleID::ALL_BUY_SUBSCRIPTION_SHOPID), Purchase,
                             *m_model);
        // Comes after the branches, since it depends on the ID they leave in the offer. An ID of 0
        // hides the whole block.
        SetShown(m_goAll, m_offerAll->ShopID() != 0);
    }

    // When the first subscription ends, or its extension begins or ends to be sold.
    engine::DateTime NextChange() const
    {
        const auto hours = [](EGlobalRuleID rule) { return Design().GetGlobalRuleValue(rule); };
        const engine::DateTime now = DateTimeHelper::Now();
        // Stays at this value when there are no subscriptions or all their changes have passed.
        engine::DateTime next = engine::DateTime::Largest();
        for (const auto& [id, subscription] : m_model->UserDataList) {
            const engine::DateTime end = subscription.endTime;
            // If the rules were 24 and 48 hours, an end on day 10 at noon would give noon on days
            // 9, 10 and 12. In the evening of day 10 the first two are past, so day 12 is next.
            for (const engine::DateTime change :
                 {end.AddHours(-hours(EGlobalRuleID::EXTENSION_HOURS_BEFORE_SUBSCRIPTION_ENDTIME)), end,
                  end.AddHours(hours(EGlobalRuleID::EXTENSION_HOURS_AFTER_SUBSCRIPTION_ENDTIME))}) {
                if (change >= now)
                    next = std::min(next, change);
            }
        }
        return next;
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<engine::SceneObject> m_rect; // of the slots
    engine::Ref<engine::SceneObject> m_goAll;
    engine::Ref<SubscriptionOfferUI> m_offerAll;
    engine::Ref<engine::SceneObject> m_goGuide; // for buyers in Korea

    std::vector<std::pair<const SubscriptionTable*, engine::Ref<SubscriptionSlotUI>>> m_slots;
    engine::CancellationSource m_nextChange;
};
ENGINE_RECORD(SubscriptionUI);

ENGINE_DESCRIBE(SubscriptionUI, "Tarnwick.UI.SubscriptionUI")
{
    record.Base<UIBase>();
    // m_slots and m_nextChange are left out, as they are filled only while the screen runs.
    ENGINE_MEMBERS(m_btnClose, m_rect, m_goAll, m_offerAll, m_goGuide);
}

}
