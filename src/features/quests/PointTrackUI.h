#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Slider.h"
#include "features/quests/QuestRewardSlotUI.h"
#include "features/quests/SpeechBubbleItemSlotUI.h"
#include "gamedesign/tables/PointTable.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <vector>

namespace Tarnwick::UI {

struct PointProgress
{
    std::int32_t points = 0;
    std::int32_t rewardedStep = 0;
};

// The chests of a point track. Each stands at the end of its cell, so that it comes to lie over its place on the bar.
class QuestRewardSlotUIList : public SlotList<const PointStepTable*, QuestRewardSlotUI>
{
public:
    void InitList(std::function<void(std::int32_t, std::int32_t, engine::Transform&)> click)
    {
        m_onClick = std::move(click);
    }
    // The widths are those of the cells.
    void UpdateModel(std::vector<const PointStepTable*> steps, std::vector<float> widths, PointProgress progress);

private:
    void SetUp(QuestRewardSlotUI& box) override { box.OnClick = Relay(m_onClick); }
    void Show(QuestRewardSlotUI& box, const Entry& row, std::int32_t) override
    {
        box.UpdateView(*row, m_progress.points, m_progress.rewardedStep);
    }
    float SizeOf(std::int32_t line) const override { return m_widths.at(static_cast<std::size_t>(line)); }

    std::function<void(std::int32_t, std::int32_t, engine::Transform&)> m_onClick;
    std::vector<float> m_widths;
    PointProgress m_progress;
};
ENGINE_RECORD(QuestRewardSlotUIList);

// The points that quests have earned, as a bar with a chest for each step. A chest that the points have reached asks to
// be claimed; any other shows in a bubble what it holds.
class PointTrackUI : public engine::Component
{
public:
    using Steps = std::vector<const PointStepTable*>;
    // How far along the bar that many points reach, from 0 to 1.
    using ShareOf = float (*)(const Steps& steps, std::int32_t points);

    void Init(std::function<void()> claim, ItemSlotUI::ClickMethod clickItem);
    // Without the bubble, and with an empty bar for the next view to fill.
    void Clear();
    // Without such points it stays as it was.
    void UpdateView(EPointType type, PointProgress progress, ShareOf shareOf);
    // Whether it was shown.
    bool HideBubble() const;
    engine::SceneObject& PointIcon() const;

private:
    ENGINE_DESCRIBES_PRIVATE(PointTrackUI);

    void OnCreated() override;
    void PlaceBoxes(const Steps& steps, ShareOf shareOf);
    void PlaceBar() const;
    void Fill(float share);
    // Once nothing covers it any more: a claimed reward is shown above.
    engine::Task<> FillWhenSeen(float share, engine::CancellationToken token);
    bool IsBarSeen() const;
    void OnClickRewardSlot(std::int32_t pointID, std::int32_t step, const engine::Transform& box) const;
    void ShowBubble(const engine::Transform& box) const;

    engine::Ref<engine::Image> m_imgPoint;
    engine::Ref<engine::Label> m_textRewardScore;
    engine::Ref<engine::Slider> m_sliderRewardScore; // within the list, and moves with it
    engine::Ref<QuestRewardSlotUIList> m_questRewardSlotUIList;
    engine::Ref<SpeechBubbleItemSlotUI> m_speechBubbleItemSlotUI;
    std::vector<engine::Ref<ItemSlotUI>> m_rewards; // in the bubble
    engine::Vector3 m_balloonOffset;                // from a box to its bubble, in units of the canvas
    float m_limitX = 0;                             // for the right edge of a bubble: so far from the track's middle

    std::function<void()> m_claim;
    PointProgress m_progress;
    float m_barLength = 0;
    engine::Tween m_filling;
    engine::CancellationSource m_fillingToken;
    engine::Subscription m_scrolled;
};
ENGINE_RECORD(PointTrackUI);

}
