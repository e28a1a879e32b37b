/*
 * Declares the widget for one subscription and the smaller one for a single benefit line inside
 * it. SubscriptionUI creates the slots and calls Open on them at every refresh, passing the table
 * row and its own model. The slot has members for both, so its private drawing steps need at most
 * the active flag as an argument.
 */
#pragma once

#include "features/subscriptions/SubscriptionModels.h"
#include "features/subscriptions/SubscriptionOfferUI.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// One benefit of a subscription. That there are no more adverts stands out.
class SubscriptionBuffSlotUI : public engine::Component
{
public:
    void Show(const BuffBenefitTable& buff);

private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionBuffSlotUI);

    engine::Ref<engine::SceneObject> m_goNormal;
    engine::Ref<engine::Label> m_textNormal;
    engine::Ref<engine::SceneObject> m_goSpecial;
    engine::Ref<engine::Label> m_textSpecial;
};
ENGINE_RECORD(SubscriptionBuffSlotUI);

// A subscription on their screen: what it gives, how long it still runs, and what it costs.
class SubscriptionSlotUI : public engine::Component
{
public:
    // Runs again with the same row whenever the screen refreshes, so it must not assume a fresh
    // slot.
    void Open(const SubscriptionTable& row, std::shared_ptr<SubscriptionUIModel> model);

private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionSlotUI);

    void OnCreated() override;
    // Ends the wait tied to the old token and leaves a source from which a new one can start.
    void OnDisabled() override { m_remainTime.Replace(); }

    void ShowName() const;
    void ShowOffer(bool isActive) const;
    void ShowRemainTime();
    void MakeBuffs();
    void ShowRewards(bool isActive) const;

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_head;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textPurchased;
    engine::Ref<engine::SceneObject> m_goRemainTime;
    engine::Ref<engine::Label> m_textRemainTime;
    engine::Ref<engine::Label> m_textEffectDesc;
    engine::Ref<engine::SceneObject> m_rectBuffList;
    engine::Ref<ItemSlotUI> m_rewardNow;
    engine::Ref<ItemSlotUI> m_rewardDaily;
    engine::Ref<engine::SceneObject> m_goDimmedNow; // the player has it
    engine::Ref<engine::SceneObject> m_goDimmedDaily;
    engine::Ref<SubscriptionOfferUI> m_offer;

    // Not owned, and null until a row has been given.
    const SubscriptionTable* m_row = nullptr;
    std::vector<std::pair<const BuffBenefitTable*, engine::Ref<SubscriptionBuffSlotUI>>> m_buffs;
    // The same object that the screen and the other slots use, so one read of the player's data
    // serves them all.
    std::shared_ptr<SubscriptionUIModel> m_model;
    // A copy by value: it stays as it is until assigned again, even if the model's list changes.
    UserSubscriptionData m_state;
    engine::CancellationSource m_remainTime;
    // Handles for engine events, not the subscriptions a player buys.
    std::vector<engine::Subscription> m_events;
};
ENGINE_RECORD(SubscriptionSlotUI);

}
