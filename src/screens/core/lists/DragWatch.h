#pragma once

#include <cstdint>

namespace engine {
class ListView;
}

namespace Tarnwick::UI {

// Tells a list that asks once a frame when the player takes hold of it or turns the wheel, and when it has come to rest
// again, snapping included. A list with new entries takes a new watch.
class DragWatch
{
public:
    enum class EChange : std::uint8_t
    {
        None,
        Began,
        CameToRest,
    };

    EChange Update(const engine::ListView& list);

private:
    bool m_isMoving = false;
};

}
