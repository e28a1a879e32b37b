#pragma once

#include "engine/Math.h"

namespace engine {

// What a Camera has as its target and a CameraImage shows; both share it. It has depth and is transparent where the
// camera sees nothing. It costs nothing while no control shows it.
class OffScreenImage
{
public:
    // In pixels. It is drawn no larger than it is shown.
    explicit OffScreenImage(Vector2Int size) : m_size(size) {}

    Vector2Int Size() const { return m_size; }
    // From now on it shows nothing.
    void Release() { m_isReleased = true; }
    bool IsReleased() const { return m_isReleased; }

private:
    Vector2Int m_size;
    bool m_isReleased = false;
};

}
