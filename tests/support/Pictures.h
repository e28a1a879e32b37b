#pragma once

#include "engine/Enumeration.h"

#include <string>
#include <string_view>

// What a test leaves for authors to look at. `./test` ends with the page of them all, build/check/pictures/index.html.

// Keeps what the renderer draws now as "SCREEN/STATE", where the page shows all languages and shapes of a state side by
// side. A later one takes its place.
void KeepPicture(std::string_view name);

// "StageSelectUI/locked"
template <class Enumeration>
std::string PictureOf(Enumeration screen, std::string_view state)
{
    return engine::EnumerationText(screen) + "/" + std::string(state);
}
