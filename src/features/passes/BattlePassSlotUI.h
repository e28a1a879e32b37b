#pragma once

#include "engine/ui/Slider.h"
#include "features/passes/PassRows.h"
#include "features/shop/offers/OfferButtons.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/lists/DragWatch.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace engine {
class Animator;
}

namespace Tarnwick::UI {

// A line of a pass: the names of its lanes, a step with their rewards, or the bonus behind the last step. The bonus
// shows its rewards when its box is tapped and holds nothing yet.
class BattlePassSlotUI : public engine::Component
{
public:
    struct SlotMethods
    {
        std::function<void(std::int32_t step, EBattlePassExtensionType, const CellClickData&)> ClickStepReward;
        std::function<void()> ClickJumpStep;
        std::function<void()> ClickBonusAdPoint;
        std::function<void()> ClickBonusRewardBox; // it holds something
        std::function<void(EBattlePassExtensionType, const CellClickData&)> ClickBonusReward;
    };

    // A reward's place in a lane.
    struct RewardPlace
    {
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imageRewardBG;
        engine::Ref<ItemSlotUI> reward;
        engine::Ref<engine::SceneObject> goLock;
        engine::Ref<engine::SceneObject> goGet;          // it can be claimed
        engine::Ref<engine::SceneObject> goRewardEffect; // it has just been
    };

    struct NormalStep
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imagePrevGauge; // the last bit of the way to it
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imageStepBg;
        engine::Ref<CorvexSDK::Legacy::UI::TextHolder> textStep;
        engine::Ref<engine::Slider> sliderStep; // the way to the next one
        engine::Ref<engine::SceneObject> goUnderHighlight;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnJumpStep;
        engine::Ref<engine::SceneObject> soundRewardEffect; // heard when it is shown
    };

    struct BonusStep
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnBonusReward; // the box
        engine::Ref<engine::Animator> aniBonusBox;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnBonusRewardClose;
        engine::Ref<engine::SceneObject> goBonusProgress;
        engine::Ref<engine::Slider> sliderBonusRatio;
        engine::Ref<engine::Label> textBonusStep;
        engine::Ref<OfferButtons> adPointUp;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnBonusNoti;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnBonusNotiClose; // the notice itself
        engine::Ref<engine::Label> textBonusNoti;
    };
    SlotMethods methods;
    std::function<bool()> IsInView; // the row is seen, not only ready beside the list

    void UpdateViews(const PassRow& row);
    void SetOff() { m_effect.Cancel(); }
    // What the player has opened on the bonus row.
    void CloseBonusPanels();

private:
    ENGINE_DESCRIBES_PRIVATE(BattlePassSlotUI);

    void OnCreated() override;
    void OnDisabled() override { m_effect.Cancel(); }
    std::array<const RewardPlace*, std::size(PassLanes)> Places() const; // by lane
    void OnClickReward(EBattlePassExtensionType lane, const CellClickData& click) const;
    void OnClickBonusBox();

    void ShowRow(const PassIntroduceLineModel&) {}
    void ShowRow(const std::shared_ptr<PassNormalStateModel>& step);
    void ShowRow(const PassBonusModel& bonus);
    void ShowRewards(const PassRewards& rewards, bool isReached) const;
    void ShowBonusRewards(bool areShown);
    void HideEffects() const;
    engine::Task<> ProcessRewardEffect(std::shared_ptr<PassNormalStateModel> step, engine::CancellationToken token);

    engine::Ref<engine::SceneObject> m_goIntroduceLine;
    engine::Ref<engine::SceneObject> m_goRewards;
    RewardPlace m_defaultReward;
    RewardPlace m_goldReward;
    RewardPlace m_prismReward;
    NormalStep m_normalStep;
    BonusStep m_bonusStep;

    PassRow m_row;
    engine::CancellationSource m_effect;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(BattlePassSlotUI);
ENGINE_RECORD(BattlePassSlotUI::RewardPlace);
ENGINE_RECORD(BattlePassSlotUI::NormalStep);
ENGINE_RECORD(BattlePassSlotUI::BonusStep);

// For the button of an advert that pays points.
OfferPrice AdPointPrice(std::int32_t amount, engine::DateTime readyTime);

// All rows have one height.
class BattlePassSlotList : public SlotList<PassRow, BattlePassSlotUI>
{
public:
    void InitList(BattlePassSlotUI::SlotMethods methods) { m_methods = std::move(methods); }
    std::int32_t GetVisibleCount();
    std::int32_t FirstVisible();

private:
    void OnUpdate() override;
    void SetUp(BattlePassSlotUI& slot) override;
    void Show(BattlePassSlotUI& slot, const PassRow& row, std::int32_t) override { slot.UpdateViews(row); }
    float RowHeight();

    BattlePassSlotUI::SlotMethods m_methods;
    DragWatch m_watch;
};
ENGINE_RECORD(BattlePassSlotList);

}
