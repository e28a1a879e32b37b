/*
 * Expects the world's view as the first item of the draw list and adds a second view with the same
 * lens and lighting but only the lifted batches, so that they cover what was drawn in between.
 */
#include "engine/ui/WorldFront.h"

#include "engine/render/DrawList.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(WorldFront, "engine.WorldFront")
{
    record.Base<Graphic>();
}

void WorldFront::Draw(DrawList& list, float)
{
    const View* world = list.Items().empty() ? nullptr : std::get_if<View>(&list.Items().front().shape);
    if (world == nullptr || !world->lens)
        return;
    View front{.lens = world->lens, .lighting = world->lighting};
    // What fades would count twice.
    std::ranges::copy_if(world->batches, std::back_inserter(front.batches),
                         [](const View::Batch& batch) { return batch.kind.isLifted && !batch.kind.fades; });
    if (!front.batches.empty())
        list.Add(std::move(front));
}

}
