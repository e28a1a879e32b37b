/*
 * Files each proxy into one linked list of its layer, either the ground cell under its centre or
 * the list of large ones, and takes it out again. Place can be called after every move: it relinks
 * only when the list changes, and otherwise just refreshes the bounds in the entry. Entries freed
 * by Remove wait in the layer's unused chain for the next Place.
 */
#include "engine/physics/ColliderGrid.h"

#include <utility>

namespace engine {

void ColliderGrid::Place(ColliderProxy& proxy)
{
    Layer& layer = m_layers[proxy.layer];
    const Bounds bounds = proxy.GetBounds();
    const float reach = std::max(bounds.halfSize.x, bounds.halfSize.z);
    const bool isInCell = reach <= LargestInCells;
    Entry*& list = isInCell ? layer.cells[Cells.IndexAt(bounds.center.XZ())] : layer.large;
    if (proxy.list != &list) {
        Remove(proxy);
        if (layer.unused == nullptr)
            layer.unused = &layer.store.emplace_back();
        Entry& entry = *layer.unused;
        layer.unused = entry.next;
        entry.next = std::exchange(list, &entry);
        entry.proxy = &proxy;
        proxy.entry = &entry;
        proxy.list = &list;
        proxy.listedLayer = proxy.layer;
        layer.countInCells += isInCell ? 1 : 0;
        m_usedLayers |= Layers::Bit(proxy.layer);
    }
    proxy.entry->min = proxy.min;
    proxy.entry->max = proxy.max;
    if (isInCell)
        layer.reach = std::max(layer.reach, reach);
}

void ColliderGrid::Remove(ColliderProxy& proxy)
{
    if (proxy.list == nullptr)
        return;
    // The layer it was listed on, since proxy.layer may already hold the new one.
    Layer& layer = m_layers[proxy.listedLayer];
    if (proxy.list != &layer.large && --layer.countInCells == 0)
        layer.reach = 0;
    Entry** link = std::exchange(proxy.list, nullptr);
    while (*link != proxy.entry)
        link = &(*link)->next;
    *link = std::exchange(proxy.entry->next, layer.unused);
    layer.unused = proxy.entry;
    if (layer.countInCells == 0 && layer.large == nullptr)
        m_usedLayers &= ~Layers::Bit(proxy.listedLayer);
}

}
