/*
 * Runs two popups: one sells the paid lanes of a pass, the other asks before an item is spent.
 * Each view wires its buttons in Bind and fills itself from its model in InitOpenState. In the
 * sales popup a click only asks the model for the purchase; the popup goes away once
 * OnOffersChanged finds that a lane has opened, or once the pass ends. Gold and prism share one
 * drawing path, which takes the shop and reward columns from a PassLane.
 */
#include "engine/Log.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/passes/CommonShopProductCostSlotUI.h"
#include "features/passes/PassPopupModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "services/store/ILocalDB.h"
#include "services/store/LoginCookie.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/ClockWait.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void BattlePassExtensionUIModel::Read(const IUserHandler& player)
{
    CountryCode = player.Local()->GetLoginCookie().CountryCode;
}

// Pass.user is still the record that the popup was given, so comparing it with the player's
// current one shows whether a purchase has gone through. The free lane is open in both and never
// counts as a change.
void BattlePassExtensionUIModel::OnOffersChanged(const IUserHandler& player)
{
    const UserBattlePassData user = player.User()->GetBattlePassList().at(Pass.info.PassID);
    if (std::ranges::any_of(PassLanes,
                            [&](const PassLane& lane) { return lane.IsOpen(user) != lane.IsOpen(Pass.user); }))
        TryClose();
}

// Both paid lanes with what they pay for the steps that the player has reached, and both at once while none is bought.
class BattlePassExtensionUI : public ScreenView<BattlePassExtensionUIModel>
{
public:
    // The parts of one paid lane, which ShowLane fills in the same way for gold and prism.
    struct PassGroup
    {
        engine::Ref<engine::Image> imageProduct;
        engine::Ref<engine::Label> textName;
        engine::Ref<CommonShopProductCostSlotUI> purchase;
        engine::Ref<engine::SceneObject> goRewards;
        engine::Ref<ItemSlotUIListBase> rewardList;
    };

    struct AllInOneGroup
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<OfferButtons> offer;
        engine::Ref<engine::Label> textMarginPrice; // what both cost one by one
        engine::Ref<engine::SceneObject> goMarginRate;
        engine::Ref<engine::Label> textMarginRate;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(BattlePassExtensionUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &BattlePassExtensionUIModel::TryClose);
        // The pairs hold pointers to the click events, and the handler copies the lane, since the
        // loop's variables are gone by the time of a click. The pass ID is read from the model
        // only at the click.
        for (const auto& [button, lane] :
             {std::pair(&m_goldGroup.purchase->Clicked(), EBattlePassExtensionType::GoldPass),
              {&m_prismGroup.purchase->Clicked(), EBattlePassExtensionType::PrismPass},
              {&m_allInOneGroup.offer->Clicked(), EBattlePassExtensionType::AllinOnePass}})
            On(*button, [this, lane] { m_model->TryShopBattlePass(m_model->Pass.info.PassID, lane); });
        // The lists are set up here, before ShowLane hands them their items.
        for (const PassGroup* group : {&m_goldGroup, &m_prismGroup})
            group->rewardList->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        const UserBattlePassData& user = m_model->Pass.user;
        m_textTitle->SetText(Translated(Row().titleName));
        ShowLane(m_goldGroup, LaneOf(EBattlePassExtensionType::GoldPass));
        ShowLane(m_prismGroup, LaneOf(EBattlePassExtensionType::PrismPass));
        // With one lane bought the offer for both is not even looked up, so ProductOf logs no
        // error for a product that would not be shown anyway.
        const ShopProductTable* both =
            user.activateGoldPass || user.activatePrismPass ? nullptr : ProductOf(Row().allPassShopID);
        SetShown(m_allInOneGroup.go, both != nullptr);
        if (both != nullptr)
            ShowBoth(*both);
        SetShown(m_goGuide, m_model->CountryCode == StringKey::CountryCode::Korea);
        // The popup may be left open past the end of the pass, so it closes itself then. The token
        // ties the wait to this opening.
        StartRoutine([this] {
            return CallWhenPast(m_model->Pass.info.EndTime, [this] { m_model->TryClose(); }, OpeningToken());
        });
    }

    const BattlePassTable& Row() const { return *m_model->Pass.info.PassTable; }

    // Takes the first row found for the shop ID. Without one it logs an error and returns null,
    // which callers must check.
    static const ShopProductTable* ProductOf(std::int32_t shopID)
    {
        IUtilFunction::Rows<ShopProductTable> products;
        if (Design().TryFIndShopProductByShopID(shopID, products))
            return products.front();
        engine::Log::Error("해당 상품이 존재하지 않음");
        return nullptr;
    }

    // Only for a lane that is sold: the free lane has a null shopID, which must not be applied to
    // the row.
    void ShowLane(const PassGroup& group, const PassLane& lane) const
    {
        const ShopProductTable* product = ProductOf(Row().*lane.shopID);
        // Without a product the icon and name stay as they are, and the button below gets an empty
        // price.
        if (product != nullptr) {
            SetIcon(group.imageProduct, AtlasTarget::OutGameBattlePass, product->imageName);
            group.textName->SetText(Translated(product->name));
        }
        if (lane.IsOpen(m_model->Pass.user))
            group.purchase->SetDisable();
        else
            group.purchase->Show(product != nullptr ? m_model->PriceOf(*product, {}) : OfferPrice());
        ItemConvert::ItemInfoList rewards = ReachedRewards(lane);
        SetShown(group.goRewards, !rewards.empty());
        group.rewardList->UpdateModel(std::move(rewards));
    }

    // Collects what the lane pays up to the last completed step, whether or not it has been
    // claimed. With completedStep 3 in a pass of five steps, the rewards of steps 1 to 3 are
    // listed.
    ItemConvert::ItemInfoList ReachedRewards(const PassLane& lane) const
    {
        const BattlePassInfo& pass = m_model->Pass.info;
        const std::int32_t reached = pass.CheckStepState(m_model->Pass.user.nowValue).completedStep;
        ItemConvert::ItemInfoList rewards;
        for (const BattlePassStepTable* step : pass.StepTables) {
            // The item starts out null for each step, and its reward is built only if the step is
            // reached. A step whose reward cannot be built is skipped.
            if (std::shared_ptr<ItemInfo> item;
                step->step <= reached && Design().TryBuildRewardFirstItemInfo(step->*lane.rewardID, item))
                rewards.push_back(item);
        }
        return ItemConvert::Merge(rewards);
    }

    void ShowBoth(const ShopProductTable& product) const
    {
        const OfferPrice price = m_model->PriceOf(product, {});
        m_allInOneGroup.textMarginPrice->SetText(price.MarginText);
        m_allInOneGroup.offer->Show(price);
        // The tag label holds the text of the saving; a product without one hides the badge.
        SetShown(m_allInOneGroup.goMarginRate, !product.tagLabel.empty());
        m_allInOneGroup.textMarginRate->SetText(Translated(product.tagLabel));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::SceneObject> m_goGuide; // on cancelling purchases
    PassGroup m_goldGroup;
    PassGroup m_prismGroup;
    AllInOneGroup m_allInOneGroup;
};
// The nested groups are recorded and described along with the view, because its own members are of
// these types.
ENGINE_RECORD(BattlePassExtensionUI);
ENGINE_RECORD(BattlePassExtensionUI::PassGroup);
ENGINE_RECORD(BattlePassExtensionUI::AllInOneGroup);

ENGINE_DESCRIBE(BattlePassExtensionUI::PassGroup, "Tarnwick.UI.BattlePassExtensionUI+PassGroup")
{
    ENGINE_MEMBERS(imageProduct, textName, purchase, goRewards, rewardList);
}

ENGINE_DESCRIBE(BattlePassExtensionUI::AllInOneGroup, "Tarnwick.UI.BattlePassExtensionUI+AllInOneGroup")
{
    ENGINE_MEMBERS(go, offer, textMarginPrice, goMarginRate, textMarginRate);
}

ENGINE_DESCRIBE(BattlePassExtensionUI, "Tarnwick.UI.BattlePassExtensionUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_textTitle, m_goGuide, m_goldGroup, m_prismGroup, m_allInOneGroup);
}

// Shows the price in m_offer and leaves the decision to the model: the view itself does not check
// whether the player has enough.
class ConsumeActionUI : public ScreenView<ConsumeActionUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ConsumeActionUI);

    void Bind() override
    {
        for (const auto& button : {m_btnDimmed, m_btnClose, m_btnCancel})
            On(button->Clicked(), &ConsumeActionUIModel::TryClose);
        On(m_offer->Clicked(), [this] {
            // The local pointer keeps the model alive through both calls, even if OnReward makes
            // the view let go of m_model. OnReward comes first, and the popup closes whatever it
            // did.
            const std::shared_ptr<ConsumeActionUIModel> model = m_model;
            CallIfSet(model->OnReward);
            model->TryClose();
        });
    }

    void InitOpenState() override { m_offer->Show(m_model->Consume); }

    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnCancel;
    engine::Ref<OfferButtons> m_offer; // what is spent
};
ENGINE_RECORD(ConsumeActionUI);

ENGINE_DESCRIBE(ConsumeActionUI, "Tarnwick.UI.ConsumeActionUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnCancel, m_offer);
}

}
