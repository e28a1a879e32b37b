#include "screens/core/lists/DragWatch.h"

#include "engine/ui/lists/ListView.h"

namespace Tarnwick::UI {

DragWatch::EChange DragWatch::Update(const engine::ListView& list)
{
    constexpr float RestingSpeed = 0.1f; // canvas units a second
    const bool isMoving = list.IsDragged() || (m_isMoving && list.Speed() >= RestingSpeed);
    if (std::exchange(m_isMoving, isMoving) == isMoving)
        return EChange::None;
    return isMoving ? EChange::Began : EChange::CameToRest;
}

}
