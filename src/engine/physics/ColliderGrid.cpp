#include "engine/physics/ColliderGrid.h"

#include <utility>

namespace engine {

void ColliderGrid::Place(ColliderProxy& proxy)
{
    Layer& layer = m_layers[proxy.layer];
    const Bounds bounds = proxy.GetBounds();
    const float reach = std::max(bounds.halfSize.x, bounds.halfSize.z);
    const bool isInCell = reach <= LargestInCells;
    ColliderProxy*& list =
        isInCell ? layer.cells[IndexOf(CellOf(bounds.center.x), CellOf(bounds.center.z))] : layer.large;
    if (proxy.list != &list) {
        Remove(proxy);
        proxy.list = &list;
        proxy.listedLayer = proxy.layer;
        proxy.nextInList = std::exchange(list, &proxy);
        layer.countInCells += isInCell ? 1 : 0;
        m_usedLayers |= Layers::Bit(proxy.layer);
    }
    if (isInCell)
        layer.reach = std::max(layer.reach, reach);
}

void ColliderGrid::Remove(ColliderProxy& proxy)
{
    if (proxy.list == nullptr)
        return;
    Layer& layer = m_layers[proxy.listedLayer];
    if (proxy.list != &layer.large && --layer.countInCells == 0)
        layer.reach = 0;
    ColliderProxy** link = std::exchange(proxy.list, nullptr);
    while (*link != &proxy)
        link = &(*link)->nextInList;
    *link = proxy.nextInList;
    if (layer.countInCells == 0 && layer.large == nullptr)
        m_usedLayers &= ~Layers::Bit(proxy.listedLayer);
}

}
