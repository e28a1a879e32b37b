/*
 * Declares the call that registers the pass views with the engine.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterPassViews();

}
