#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"
#include "gamedesign/tables/EContentsType.h"
#include "screens/core/CellContentsData.h"

struct TutorialOutGameTable;

namespace Tarnwick {
class IOutGameManager;
}

namespace Script::UI::Object {

// Points at one registered cell of the lobby with a speech bubble and a finger, as its row of TutorialOutGameTable
// says. The controller makes one for each guide that is due, and destroys it afterwards. It takes no touches.
class TutorialGuideUI : public engine::Component
{
public:
    // The side of the bubble that has the arrow.
    ENGINE_NESTED_ENUM(GuideTrailType, std::int32_t, "Script.UI.Object.TutorialGuideUI+GuideTrailType", Up, Down, Left,
                       Right, LeftUp, RightUp, LeftDown, RightDown);

    // Without a row it has the controller close it at once.
    void Open(Tarnwick::IOutGameManager& manager, Tarnwick::EContentsType type);
    void Close();

    Tarnwick::EContentsType ContentsType{};

private:
    ENGINE_DESCRIBES_PRIVATE(TutorialGuideUI);

    void OnEnabled() override;
    void OnDisabled() override;

    void InitOpenState();
    engine::Task<> InitNextFrame();
    void ShowArrow() const;
    engine::Task<> UpdatePosition(const TutorialOutGameTable& row, engine::CancellationToken token);
    void FitBubble() const;
    void Place(const TutorialOutGameTable& row, const Tarnwick::CellExtraInfo& cell) const;
    // How far a bubble at that x must move to stay on the screen.
    float InwardShift(float x) const;
    void HangBubbleOn(engine::SceneObject& parent) const;

    engine::Ref<engine::Canvas> m_canvas; // may be missing
    engine::Ref<engine::Label> m_textSpeechBubble;
    engine::Ref<engine::LayoutRect> m_rectSpeechBubble;
    engine::Ref<engine::SceneObject> m_goArrowUp, m_goArrowDown, m_goArrowRight, m_goArrowLeft;
    // These may be missing.
    engine::Ref<engine::SceneObject> m_goArrowLeftTop, m_goArrowRightTop, m_goArrowLeftBottom, m_goArrowRightBottom;
    engine::Ref<engine::LayoutRect> m_rectTouchIcon;
    engine::Ref<engine::OpacityGroup> m_canvasGroupBubble; // hides what is not placed yet

    std::function<void(Tarnwick::EContentsType)> OnClose;
    std::function<Tarnwick::CellContentsData(Tarnwick::EContentsType)> TryGetCellContentsData;
    Tarnwick::CellContentsData cellContentsData;
    engine::CancellationSource taskUpdatePosToken;
    std::vector<engine::Subscription> m_subscriptions; // while it is shown
    float m_width = 0;                                 // canvas units
    GuideTrailType m_trailType = GuideTrailType::Up;
    bool m_isOpened = false; // it has its cell
};
ENGINE_RECORD(TutorialGuideUI);

}
