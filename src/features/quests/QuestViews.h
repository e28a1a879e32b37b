/*
 * Declares the call that registers the quest views' component types.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterQuestViews();

}
