#include "features/quests/PointTrackUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "features/quests/RewardSlots.h"
#include "gamedesign/tables/PointStepTable.h"
#include "kit/core/SimpleTweener.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(QuestRewardSlotUIList, "Tarnwick.UI.QuestRewardSlotUIList")
{
    record.Base<ListAdapter>();
}

ENGINE_DESCRIBE(PointTrackUI, "Tarnwick.UI.PointTrackUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgPoint, m_textRewardScore, m_sliderRewardScore, m_questRewardSlotUIList,
                   m_speechBubbleItemSlotUI, m_rewards, m_balloonOffset, m_limitX, m_barLength);
}

namespace {

constexpr float BarStart = 10; // from the list's edge
constexpr float BoxWidth = 96;
constexpr float FillDelay = 0.15f; // the reward comes shortly after the points
constexpr float FillSeconds = 0.6f;

PointTrackUI::Steps StepsOf(std::int32_t pointID)
{
    const auto rows = PointStepTable::FindGroup(pointID);
    return {rows.begin(), rows.end()};
}

}

void QuestRewardSlotUIList::UpdateModel(std::vector<const PointStepTable*> steps, std::vector<float> widths,
                                        PointProgress progress)
{
    m_widths = std::move(widths);
    m_progress = progress;
    SlotList::UpdateModel(std::move(steps));
}

void PointTrackUI::OnCreated()
{
    m_speechBubbleItemSlotUI->Init(true, false, false);
    m_questRewardSlotUIList->InitList([this](std::int32_t pointID, std::int32_t step, engine::Transform& box) {
        OnClickRewardSlot(pointID, step, box);
    });
    m_scrolled = m_questRewardSlotUIList->View().Scrolled().Subscribe([this](double) { PlaceBar(); });
}

void PointTrackUI::Init(std::function<void()> claim, ItemSlotUI::ClickMethod clickItem)
{
    m_claim = std::move(claim);
    for (const auto& slot : m_rewards)
        slot->SetMethod(clickItem);
}

void PointTrackUI::Clear()
{
    HideBubble();
    m_filling.Kill();
    m_fillingToken.Replace();
    m_sliderRewardScore->SetValueQuietly(0);
}

bool PointTrackUI::HideBubble() const
{
    const bool wasShown = m_speechBubbleItemSlotUI->Object().IsActive();
    SetShown(m_speechBubbleItemSlotUI, false);
    return wasShown;
}

engine::SceneObject& PointTrackUI::PointIcon() const
{
    return m_imgPoint->Object();
}

void PointTrackUI::UpdateView(EPointType type, PointProgress progress, ShareOf shareOf)
{
    HideBubble();
    const PointTable* point = nullptr;
    const Steps steps = Design().TryFindPoint(type, point) ? StepsOf(point->ID) : Steps();
    if (steps.empty())
        return engine::Log::Error("포인트 테이블을 찾을 수 없습니다.");
    SetIcon(m_imgPoint, AtlasTarget::CurrencyIcon, point->icon);
    m_textRewardScore->SetText(engine::Format("{0}", progress.points));
    m_progress = progress;
    PlaceBoxes(steps, shareOf);
    Fill(shareOf(steps, progress.points));
}

void PointTrackUI::PlaceBoxes(const Steps& steps, ShareOf shareOf)
{
    // Boxes that would stand too close lengthen the bar, and the list scrolls.
    float length = m_barLength;
    for (std::size_t next = 1; next < steps.size(); ++next) {
        const float gap = shareOf(steps, steps[next]->needPoint) - shareOf(steps, steps[next - 1]->needPoint);
        if (gap > 0)
            length = std::max(length, BoxWidth / gap);
    }

    std::vector<float> widths;
    float end = 0;
    for (const PointStepTable* step : steps) {
        const float middle = BarStart + shareOf(steps, step->needPoint) * length;
        widths.push_back(std::max(middle + BoxWidth / 2 - end, BoxWidth));
        end += widths.back();
    }
    m_questRewardSlotUIList->UpdateModel(steps, std::move(widths), m_progress);
    m_sliderRewardScore->GetRect().SetSizeAlong(engine::EAxis::Horizontal, length);
    PlaceBar();
}

void PointTrackUI::PlaceBar() const
{
    engine::LayoutRect& bar = m_sliderRewardScore->GetRect();
    const double scrolled = m_questRewardSlotUIList->View().OffsetFromStart();
    bar.SetAnchoredPosition({BarStart + static_cast<float>(scrolled), bar.AnchoredPosition().y});
}

void PointTrackUI::Fill(float share)
{
    m_filling.Kill();
    m_fillingToken.Replace();
    if (share != m_sliderRewardScore->Value())
        StartRoutine([this, share] { return FillWhenSeen(share, m_fillingToken.Token()); });
}

engine::Task<> PointTrackUI::FillWhenSeen(float share, engine::CancellationToken token)
{
    co_await engine::Seconds(FillDelay, token);
    co_await engine::Until([this] { return IsBarSeen(); }, token);
    m_filling = engine::Tweens::Slide(*m_sliderRewardScore, share, FillSeconds).Ease(SimpleTweener::Cubic::Out).Start();
}

bool PointTrackUI::IsBarSeen() const
{
    const engine::SceneObject* touched =
        engine::Canvas::FindAt(m_questRewardSlotUIList->View().GetRect().WorldBounds().Center());
    return touched != nullptr && touched->GetComponentInParent<PointTrackUI>() == this;
}

void PointTrackUI::OnClickRewardSlot(std::int32_t pointID, std::int32_t step, const engine::Transform& box) const
{
    const PointStepTable* row = nullptr;
    if (!Design().TryFindPointStepTable(pointID, step, row)) {
        return engine::Log::Error(
            engine::Format("{0}, {1}에 해당하는 포인트 스텝 테이블을 찾을 수 없습니다.", pointID, step));
    }
    if (m_progress.points >= row->needPoint && m_progress.rewardedStep < step)
        CallIfSet(m_claim);
    else if (ShowReward(m_rewards, row->rewardID))
        ShowBubble(box);
}

void PointTrackUI::ShowBubble(const engine::Transform& box) const
{
    using EArrowType = SpeechBubbleItemSlotUI::EArrowType;
    SpeechBubbleItemSlotUI& bubble = *m_speechBubbleItemSlotUI;
    const float scale = m_questRewardSlotUIList->View().GetRect().WorldBounds().width /
                        m_questRewardSlotUIList->View().GetRect().Size().x;
    bubble.Object().SetActive(true);
    engine::Layout::RebuildNow(bubble.Rect());
    bubble.GetTransform().SetPosition(box.Position() + m_balloonOffset * scale);

    const auto shown = std::ranges::count_if(m_rewards, [](const auto& slot) { return slot->Object().IsActive(); });
    const engine::Rect track = engine::LayoutRect::Of(Object())->WorldBounds();
    const bool isTooFar = shown == 3 && bubble.rightX() > track.Center().x + m_limitX * scale;
    bubble.SetArrow(isTooFar ? EArrowType::Right : EArrowType::Center);
    if (isTooFar)
        bubble.MoveLeft(scale);
}

}
