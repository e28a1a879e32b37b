/*
 * Places a marker on the edge of its area in the direction of a monster, turns its arrow that way
 * and sets its icons to the monster's type. Set shows the marker and passes the projected point to
 * Place; CleanUp hides it again, and Init uses that to start hidden.
 */
#include "battle/presentation/markers/IndicatorUI.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/presentation/markers/EdgePoint.h"
#include "battle/presentation/markers/IndicatorHolder.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/world/Camera.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(IndicatorUI, "Tarnwick.UI.IndicatorUI")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_areaRect, m_iconRect, m_topPoint, m_bottomPoint, m_backgroundImage, IndicatorHolders,
                   m_outOfSightOffset);
}

namespace {

constexpr float BandTurn = -45; // degrees: moved up, the arrow points further down

}

void IndicatorUI::Init()
{
    UIObject::Init();
    CleanUp();
}

void IndicatorUI::Set(const MonsterActor& monster)
{
    // Until a main camera is found, each call looks for it again and shows nothing.
    if (!m_cacheCamera) {
        m_cacheCamera = engine::Camera::Main();
        return;
    }
    OpacityGroup->SetAlpha(1);
    m_isUsing = true;
    Object().SetActive(true);

    const engine::Vector3 point = m_cacheCamera->WorldToScreen(monster.GetTransform().Position());
    Place(engine::Vector2{point.x, point.y} * (point.z < 0 ? -1.0f : 1.0f));
    for (const engine::Ref<IndicatorHolder>& holder : IndicatorHolders)
        holder->SetMode(monster.MonsterType());
}

void IndicatorUI::CleanUp()
{
    OpacityGroup->SetAlpha(0);
    m_isUsing = false;
    Object().SetActive(false);
}

// In the area's own space, whose origin is its centre.
void IndicatorUI::Place(engine::Vector2 screenPoint)
{
    const engine::Vector3 target = m_areaRect->PointToLocal({screenPoint.x, screenPoint.y, 0});
    // The edge is drawn in by the offset: an area of 1000 by 600 with an offset of 50 gives a
    // reach of 450 by 250.
    const engine::Vector2 reach = m_areaRect->Size() / 2 - engine::Vector2{m_outOfSightOffset, m_outOfSightOffset};
    const EdgePoint edge = EdgePoint::Along({target.x, target.y}, reach);

    const float top = m_topPoint->LocalPosition().y;
    // With the points at heights 200 and -100, an edge point of (450, 50) lies in the band and the
    // icon moves to (450, 200). The left edge has no such band.
    const bool isInBand =
        edge.isOnSide && edge.point.x > 0 && edge.point.y > m_bottomPoint->LocalPosition().y && edge.point.y < top;
    m_iconRect->SetLocalPosition({edge.point.x, isInBand ? top : edge.point.y, 0});
    // The direction is still that of the edge point before the move; the extra turn makes up for
    // the icon's new height.
    m_backgroundImage->SetRotation(ScreenPoints::Towards(edge.point, isInBand ? BandTurn : 0));
}

}
