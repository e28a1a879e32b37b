/*
 * Shows the reward for the first purchase with money and, by two flags, either the way to the shop
 * or the claim. Read copies the flags from the player's state into the model. When offers change,
 * the model reads them again and calls OnRefresh, which the view installs on opening, so the
 * buttons follow a purchase made while the popup is open.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/shop/purchase/FirstIAPRewardPopupUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void FirstIAPRewardPopupUIModel::Read(const IUserHandler& player)
{
    const EternalState state = player.User()->GetEternalState();
    IsPurchased = state.IsPurchased;
    IsFirstRewarded = state.IsFirstRewarded;
}

void FirstIAPRewardPopupUIModel::OnOffersChanged(const IUserHandler& player)
{
    Read(player);
    // Comes after Read, because Refresh takes the flags from the model; the other way round it
    // would draw the former buttons.
    CallIfSet(OnRefresh);
}

class FirstIAPRewardPopupUI : public ScreenView<FirstIAPRewardPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(FirstIAPRewardPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &FirstIAPRewardPopupUIModel::TryClose);
        On(m_btnShortCut->Clicked(), &FirstIAPRewardPopupUIModel::OnShortCut);
        On(m_btnReward->Clicked(), &FirstIAPRewardPopupUIModel::OnFirstIAPReward);
        m_itemSlotList->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        m_model->OnRunExperienceContents();
        m_model->OnRunContentsJoin();
        m_model->OnContentsJoin();
        m_model->OnRefresh = [this] { Refresh(); };
        Refresh();
    }

    void Refresh()
    {
        const std::int32_t rewardID = Design().GetGlobalRuleValue(EGlobalRuleID::FIRST_BUY_INAPP_REWARD_ID);
        std::vector<std::shared_ptr<ItemInfo>> rewards;
        // A missing reward is logged and no more: the list still gets what was built, and the
        // buttons are set all the same.
        if (!Design().TryBuildRewardItemInfoList(rewardID, rewards))
            engine::Log::Error(engine::Format("There is no reward {0} for the first purchase", rewardID));
        m_itemSlotList->UpdateModel(std::move(rewards));
        // Not purchased shows the shortcut alone. Purchased but not rewarded shows the claim
        // alone. Purchased and rewarded shows neither, which leaves the close button.
        SetShown(m_btnShortCut, !m_model->IsPurchased);
        SetShown(m_btnReward, m_model->IsPurchased && !m_model->IsFirstRewarded);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<ItemSlotUIListBase> m_itemSlotList;
    engine::Ref<OxButton> m_btnShortCut;
    engine::Ref<OxButton> m_btnReward;
};
ENGINE_RECORD(FirstIAPRewardPopupUI);

ENGINE_DESCRIBE(FirstIAPRewardPopupUI, "Tarnwick.UI.FirstIAPRewardPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_itemSlotList, m_btnShortCut, m_btnReward);
}

}
