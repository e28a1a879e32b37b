#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/passes/BattlePassSlotUI.h"
#include "features/passes/CommonShopProductCostSlotUI.h"
#include "features/passes/PassModel.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

PassModel::PassModel(IOutGameManager& lobby)
    : PriceOf(lobby.Bind(&PurchaseLobby::PriceOf)),
      OnClickItemCell(lobby.Bind(&IOutGameManager::OnClickItemCell)),
      OpenIntroduce(lobby.Bind(&ArrivalLobby::OpenIntroduce)),
      OnOpenPassDetail(lobby.Bind(&PassLobby::TryOpenBattlePassDetail)),
      OnTryGetPassExtension(lobby.Bind(&PassLobby::OpenBattlePassExtension)),
      OnTryGetReward(lobby.Bind(&PassLobby::TryBattlePassReward)),
      OnTryJumpStep(lobby.Bind(&PassLobby::TryBattlePassJumpStep)),
      OnTryAdPointUp(lobby.Bind(&PassLobby::TryBattlePassAdPointUp))
{
}

// A pass within its screen: how far the player has come, the steps with their rewards, and what is sold. Opened anew
// with the same pass, it keeps to where the points stand.
class BattlePassUI : public UIView<PassModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BattlePassUI);

    struct HighlightProduct
    {
        std::int32_t step;
        std::shared_ptr<ItemInfo> itemInfo;
    };

    // For a row's button: the model outlives the call, and there is none without one.
    template <class Action>
    auto Guarded(Action action)
    {
        return [this, action](const auto&... arguments) {
            if (const std::shared_ptr<PassModel> model = m_model)
                action(arguments...);
        };
    }

    void Bind() override
    {
        On(m_btnHelpCenter->Clicked(), [this] { m_model->OnOpenPassDetail(PassID()); });
        On(m_btnIntroduceSeason->Clicked(), [this] { m_model->OpenIntroduce(Row().introduceID); });
        On(m_normalAdPointUp->Clicked(), [this] { m_model->OnTryAdPointUp(PassID()); });
        On(m_goldExtension->Clicked(), [this] { m_model->OnTryGetPassExtension(PassID()); });
        On(m_prismExtension->Clicked(), [this] { m_model->OnTryGetPassExtension(PassID()); });
        On(m_btnNextHighlight->Clicked(), [this] { m_slotList->View().SmoothScrollTo(m_targetIDX, ShortScroll); });
        On(m_slotList->View().Scrolled(), [this](double) { ShowNextHighlight(); });
        m_slotList->InitList(
            {.ClickStepReward = Guarded([this](std::int32_t step, EBattlePassExtensionType lane,
                                               const CellClickData& click) { OnClickStepReward(step, lane, click); }),
             .ClickJumpStep = Guarded([this] { m_model->OnTryJumpStep(PassID()); }),
             .ClickBonusAdPoint = Guarded([this] { m_model->OnTryAdPointUp(PassID()); }),
             .ClickBonusRewardBox = Guarded([this] { m_model->OnTryGetReward(PassID(), true); }),
             .ClickBonusReward = Guarded([this](EBattlePassExtensionType lane, const CellClickData& click) {
                 OnClickBonusReward(lane, click);
             })});
    }

    void InitOpenState() override
    {
        ShowProgress();
        ShowSteps();
        ShowExtensions();
        SetShown(m_btnHelpCenter, !Row().description.empty() && !Row().getPointDescription.empty());
        SetShown(m_btnIntroduceSeason, Row().introduceID != 0);
    }

    void ReleaseModel() override { m_shown = {}; }

    const BattlePassInfo& Pass() const { return m_model->pass.info; }
    const UserBattlePassData& User() const { return m_model->pass.user; }
    const BattlePassTable& Row() const { return *Pass().PassTable; }
    std::int32_t PassID() const { return Pass().PassID; }

    void ShowProgress() const
    {
        const BattlePassNormalState state = Pass().CheckStepState(User().nowValue);
        const bool countsPoints = CountsPoints(Pass());
        m_textFocusStep->SetText(std::to_string(countsPoints ? User().nowValue : state.completedStep));
        m_textFocusStepValue->SetText(!state.ingNormal ? Translated("[UI_BATTLEPASS_POINT_MAX_TEXT]")
                                      : countsPoints
                                          ? StringConvert::BuildAPerB(User().nowValue, state.rawNeedPoint)
                                          : StringConvert::BuildAPerB(state.userFocusValue, state.needValue));
        m_sliderFocusStepRatio->SetValue(
            state.ingNormal ? static_cast<float>(state.userFocusValue) / static_cast<float>(state.needValue) : 1);

        const bool paysForAds = state.ingNormal && Row().adMaxCount > 0 && DateTimeHelper::Now() < Pass().CloseTime;
        SetShown(m_normalAdPointUp, paysForAds);
        if (paysForAds)
            m_normalAdPointUp->Show(AdPointPrice(Row().adPointAmount, AdPointReadyTime(m_model->pass)));
    }

    void ShowSteps()
    {
        std::optional<UserBattlePassData> before = std::exchange(m_model->cacheBeforeRewardUserData, {});
        if (before && before->battlePassID != PassID()) // that one has ended meanwhile
            before.reset();
        m_slotList->UpdateModel(
            BuildPassRows(m_model->pass, before ? &*before : nullptr, m_slotList->GetVisibleCount()));
        m_highlightList.clear();
        m_targetIDX = -1;
        for (const BattlePassStepTable* step : Pass().StepTables) {
            if (!step->highlight)
                continue;
            HighlightProduct& product = m_highlightList.emplace_back(step->step);
            if (!Design().TryBuildRewardFirstItemInfo(step->prismRewardID, product.itemInfo))
                engine::Log::Error("아이템 정보를 찾을 수 없습니다.");
        }
        ScrollSteps(before);
        ShowNextHighlight();
    }

    // After a claim from its first step up to the present one. Who comes anew, or has bought a lane, sees first what he
    // can claim.
    void ScrollSteps(const std::optional<UserBattlePassData>& before)
    {
        const std::tuple shown(PassID(), User().activateGoldPass, User().activatePrismPass);
        const bool isNew = std::exchange(m_shown, shown) != shown;
        const std::int32_t reached = Pass().CheckStepState(User().nowValue).completedStep;
        const auto count = static_cast<std::int32_t>(Pass().StepTables.size());
        std::int32_t target = reached;
        for (const PassLane& lane : PassLanes) {
            if (isNew && lane.IsOpen(User()))
                target = std::min(target, User().*lane.rewardedStep);
        }
        target = reached == count ? count - 1 : std::clamp(target, 0, count - 1);

        float seconds = ShortScroll;
        if (before) {
            if (const std::int32_t first = ClaimedSteps(*before, User()).first; first < target) {
                m_slotList->View().ScrollTo(first);
                seconds = GetTimeRewardEffectDirection(target - first, true);
            }
        }
        m_slotList->View().SmoothScrollTo(target, seconds);
    }

    void ShowExtensions() const
    {
        for (const auto& [button, type] : {std::pair(&m_goldExtension, EBattlePassExtensionType::GoldPass),
                                           {&m_prismExtension, EBattlePassExtensionType::PrismPass}}) {
            const PassLane& lane = LaneOf(type);
            IUtilFunction::Rows<ShopProductTable> products;
            if (lane.IsOpen(User()))
                (*button)->SetDisable();
            else if (Design().TryFIndShopProductByShopID(Row().*lane.shopID, products))
                (*button)->Show(m_model->PriceOf(*products.front(), {}));
            else
                (*button)->Show({});
        }
    }

    // The first one that is still below what is seen.
    void ShowNextHighlight()
    {
        const std::int32_t lastSeen = m_slotList->FirstVisible() + m_slotList->GetVisibleCount();
        const auto next = std::ranges::find_if(
            m_highlightList, [lastSeen](const HighlightProduct& product) { return product.step > lastSeen; });
        const bool exists = next != m_highlightList.end();
        SetShown(m_btnNextHighlight, exists);
        if (!exists || m_targetIDX == std::max(next->step - 2, 0))
            return;
        m_targetIDX = std::max(next->step - 2, 0);
        if (next->itemInfo != nullptr)
            m_itemSlotNextHighlight->UpdateView(*next->itemInfo);
        else
            m_itemSlotNextHighlight->SetOff();
    }

    // Any reward that is due claims them all.
    void OnClickStepReward(std::int32_t step, EBattlePassExtensionType type, const CellClickData& click)
    {
        const PassLane& lane = LaneOf(type);
        const bool isDue =
            step <= Pass().CheckStepState(User().nowValue).completedStep && User().*lane.rewardedStep < step;
        if (!lane.IsOpen(User()))
            m_model->OnTryGetPassExtension(PassID());
        else if (isDue)
            m_model->OnTryGetReward(PassID(), false);
        else
            ItemClicksOf(*this, m_model)(click);
    }

    void OnClickBonusReward(EBattlePassExtensionType type, const CellClickData& click)
    {
        if (LaneOf(type).IsOpen(User()))
            ItemClicksOf(*this, m_model)(click);
        else
            m_model->OnTryGetPassExtension(PassID());
    }

    static constexpr float ShortScroll = 0.1f; // seconds

    engine::Ref<OxButton> m_btnHelpCenter;
    engine::Ref<OxButton> m_btnIntroduceSeason;
    engine::Ref<engine::Label> m_textFocusStep; // the last step reached, or the points
    engine::Ref<engine::Slider> m_sliderFocusStepRatio;
    engine::Ref<engine::Label> m_textFocusStepValue;
    engine::Ref<OfferButtons> m_normalAdPointUp;
    engine::Ref<BattlePassSlotList> m_slotList;
    engine::Ref<OxButton> m_btnNextHighlight;
    engine::Ref<ItemSlotUI> m_itemSlotNextHighlight;
    engine::Ref<CommonShopProductCostSlotUI> m_goldExtension;
    engine::Ref<CommonShopProductCostSlotUI> m_prismExtension;

    std::tuple<std::int32_t, bool, bool> m_shown; // the pass, and whether its lanes are bought
    std::vector<HighlightProduct> m_highlightList;
    std::int32_t m_targetIDX = -1; // the row that the marker leads to
};
ENGINE_RECORD(BattlePassUI);

ENGINE_DESCRIBE(BattlePassUI, "Tarnwick.UI.BattlePassUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnHelpCenter, m_btnIntroduceSeason, m_textFocusStep, m_sliderFocusStepRatio, m_textFocusStepValue,
                   m_normalAdPointUp, m_slotList, m_btnNextHighlight, m_itemSlotNextHighlight, m_goldExtension,
                   m_prismExtension);
}

}
