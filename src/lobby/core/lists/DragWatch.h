#pragma once

#include <cstdint>

namespace engine {
class ListView;
}

namespace Tarnwick::UI {

// Tells a list that asks once a frame when the player takes hold of it, and when it has come to rest again, snapping
// included. A list with new entries takes a new watch.
class DragWatch
{
public:
    enum class EChange : std::uint8_t
    {
        None,
        Began,
        CameToRest,
    };

    enum class EStart : std::uint8_t
    {
        Drag,
        AnyMotion, // also that by the wheel, for a list that never scrolls by itself
    };

    DragWatch() = default;
    explicit DragWatch(EStart start) : m_start(start) {}

    EChange Update(const engine::ListView& list);

private:
    EStart m_start = EStart::Drag;
    bool m_isMoving = false;
};

}
