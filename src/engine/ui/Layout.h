#pragma once

#include "engine/Event.h"
#include "engine/ui/LayoutRect.h"

#include <optional>

namespace engine {

// Sizes and arranges what layout groups and size fitters govern, before each drawing and only where something changed.
class Layout
{
public:
    // At once, for the object and all below it.
    static void RebuildNow(LayoutRect& rect);

    // The object's size, its children or its wishes changed.
    static void Mark(LayoutRect& rect);
    static void RebuildMarked();
    // By the UI's frame, before it draws: rebuilds and raises Settling, until that marks nothing more.
    static void Settle();
    // For what makes objects to fit the size that it was given.
    static Event<>& Settling();

    // What an object would like to measure: as its options say, or else as its contents need.
    static float PreferredSize(LayoutRect& rect, EAxis axis);
    // What its options say; none when they leave it to the contents.
    static std::optional<float> GivenSize(LayoutRect& rect, EAxis axis);

private:
    static bool IsCovered(const LayoutRect& rect);
};

}
