#include "lobby/home/guides/TutorialGuideUI.h"

#include "engine/text/Phrases.h"
#include "gamedesign/tables/TutorialOutGameTable.h"
#include "lobby/core/IOutGameManager.h"
#include "screens/widgets/WidgetParts.h"
#include "services/device/ScreenEventChecker.h"
#include "user/convert/RatioConvert.h"
#include "user/rules/Design.h"

#include <array>
#include <cmath>

namespace Script::UI::Object {

ENGINE_DESCRIBE(TutorialGuideUI, "Script.UI.Object.TutorialGuideUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_canvas, m_textSpeechBubble, m_rectSpeechBubble, m_goArrowUp, m_goArrowDown, m_goArrowRight,
                   m_goArrowLeft, m_goArrowLeftTop, m_goArrowRightTop, m_goArrowLeftBottom, m_goArrowRightBottom,
                   m_rectTouchIcon, m_canvasGroupBubble);
}

namespace {

using namespace Tarnwick;
using engine::Vector2;
using engine::Vector3;
using Tarnwick::UI::SetShown;

// Canvas units.
constexpr Vector2 AroundText{40, 60};
constexpr float CornerArrowInset = 40;
constexpr float ScreenMargin = 20;

struct BubbleLayout
{
    std::string_view name;
    Vector2 fromCell; // to the bubble's centre, in shares of its size
};
// In the order of GuideTrailType.
constexpr std::array<BubbleLayout, 8> Layouts{{{"Up", {0, -0.5f}},
                                               {"Down", {0, 0.5f}},
                                               {"Left", {0.5f, 0}},
                                               {"Right", {-0.5f, 0}},
                                               {"LeftUp", {}},
                                               {"RightUp", {}},
                                               {"LeftDown", {}},
                                               {"RightDown", {}}}};

auto FindLayout(const TutorialOutGameTable& row)
{
    return std::ranges::find(Layouts, row.bubbleLoType, &BubbleLayout::name);
}

void SetLocalX(const engine::Ref<engine::SceneObject>& arrow, float x)
{
    if (arrow)
        arrow->GetTransform().SetLocalPosition({x, arrow->GetTransform().LocalPosition().y, 0});
}

}

void TutorialGuideUI::Open(IOutGameManager& manager, EContentsType type)
{
    m_isOpened = false;
    Object().SetActive(true);
    m_canvasGroupBubble->SetAlpha(0);
    OnClose = manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    TryGetCellContentsData = manager.Bind(&IOutGameManager::GetContentsGuideCellData);
    ContentsType = type;
    InitOpenState();
}

void TutorialGuideUI::Close()
{
    m_isOpened = false;
    Object().SetActive(false);
    HangBubbleOn(Object());
}

void TutorialGuideUI::OnEnabled()
{
    const auto fitCanvas = [this] { RatioConvert::AdjustNormalRatio(m_canvas.Get()); };
    fitCanvas();
    ScreenEventChecker& screen = ScreenEventChecker::Instance();
    m_subscriptions.push_back(screen.OnRefreshRatio().Subscribe(fitCanvas));
    m_subscriptions.push_back(
        screen.OnRefresh().Subscribe([this] { StartRoutine([this] { return InitNextFrame(); }); }));
    m_subscriptions.push_back(engine::Phrases::LanguageSet().Subscribe([this] {
        if (m_isOpened)
            InitOpenState();
    }));
}

void TutorialGuideUI::OnDisabled()
{
    m_subscriptions.clear();
    taskUpdatePosToken.Replace();
}

engine::Task<> TutorialGuideUI::InitNextFrame()
{
    co_await engine::NextFrame();
    if (m_isOpened)
        InitOpenState();
}

void TutorialGuideUI::InitOpenState()
{
    taskUpdatePosToken.Replace();
    const TutorialOutGameTable* row = nullptr;
    // The bubble is gone if it rode on a cell that was destroyed.
    if (!Design().TryFindTutorialOutGameTable(ContentsType, row) || !m_rectSpeechBubble)
        return OnClose(ContentsType);
    if (!std::exchange(m_isOpened, true)) {
        cellContentsData = TryGetCellContentsData(ContentsType);
        if (m_canvas && cellContentsData.GetBelongSortingOrder)
            m_canvas->SetSortingOrder(cellContentsData.GetBelongSortingOrder() + 1);
    }
    m_textSpeechBubble->SetText(Tarnwick::UI::Translated(row->speechBubbleString));
    SetShown(m_rectTouchIcon, row->touchIconUse);
    if (const auto layout = FindLayout(*row); layout != Layouts.end())
        m_trailType = static_cast<GuideTrailType>(layout - Layouts.begin());
    ShowArrow();
    if (cellContentsData.GetCellExtra)
        StartRoutine([this, row] { return UpdatePosition(*row, taskUpdatePosToken.Token()); });
}

void TutorialGuideUI::ShowArrow() const
{
    const std::array arrows{m_goArrowUp,      m_goArrowDown,     m_goArrowLeft,       m_goArrowRight,
                            m_goArrowLeftTop, m_goArrowRightTop, m_goArrowLeftBottom, m_goArrowRightBottom};
    for (std::size_t side = 0; side < arrows.size(); ++side)
        SetShown(arrows[side], side == static_cast<std::size_t>(m_trailType));
}

engine::Task<> TutorialGuideUI::UpdatePosition(const TutorialOutGameTable& row, engine::CancellationToken token)
{
    co_await engine::NextFrame(token); // the cell's screen is laid out by then
    if (!m_rectSpeechBubble)
        co_return;
    m_width = engine::LayoutRect::Of(Object())->Size().x;
    HangBubbleOn(Object());
    FitBubble();
    m_canvasGroupBubble->SetAlpha(1);
    while (cellContentsData.IsFixed) {
        Place(row, cellContentsData.GetCellExtra());
        co_await engine::NextFrame(token);
    }
    const CellExtraInfo cell = cellContentsData.GetCellExtra();
    Place(row, cell);
    if (cell.CellRect)
        HangBubbleOn(cell.CellRect->Object());
}

void TutorialGuideUI::FitBubble() const
{
    const Vector2 size = AroundText + Vector2{m_textSpeechBubble->PreferredSize(engine::EAxis::Horizontal),
                                              m_textSpeechBubble->PreferredSize(engine::EAxis::Vertical)};
    m_rectSpeechBubble->SetSize(size);
    SetLocalX(m_goArrowLeftTop, CornerArrowInset - size.x / 2);
    SetLocalX(m_goArrowRightTop, size.x / 2 - CornerArrowInset);
}

// In canvas units, which are the screen's pixels only in a window of the reference's shape.
void TutorialGuideUI::Place(const TutorialOutGameTable& row, const CellExtraInfo& cell) const
{
    const engine::Transform& own = GetTransform();
    const Vector3 target = own.PointToLocal({cell.CellPosRatioX, cell.CellPosRatioY, 0});
    const auto besideCell = [&](Vector2 offset) { return own.PointToWorld(target + Vector3{offset.x, offset.y, 0}); };

    Vector2 bubble = row.speechBubblePosOffset;
    if (const auto layout = FindLayout(row); layout != Layouts.end()) {
        const Vector2 size = m_rectSpeechBubble->Size();
        bubble += {layout->fromCell.x * size.x, layout->fromCell.y * size.y};
    }
    const float shift = InwardShift(target.x + bubble.x);
    m_rectSpeechBubble->SetPosition(besideCell({bubble.x + shift, bubble.y}));
    SetLocalX(m_goArrowDown, -shift);
    m_rectTouchIcon->SetPosition(besideCell(row.touchIconPosOffset));
}

float TutorialGuideUI::InwardShift(float x) const
{
    const float overflow = std::abs(x) + (m_rectSpeechBubble->Size().x - m_width) / 2;
    if (overflow <= 0)
        return 0;
    return x > 0 ? -(overflow + ScreenMargin) : overflow + ScreenMargin;
}

void TutorialGuideUI::HangBubbleOn(engine::SceneObject& parent) const
{
    if (!m_rectSpeechBubble || m_rectSpeechBubble->Object().Parent() == &parent)
        return;
    m_rectSpeechBubble->Object().SetParent(&parent);
    m_rectSpeechBubble->SetLocalScale(Vector3::One());
}

}
