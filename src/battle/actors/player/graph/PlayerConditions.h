#pragma once

namespace GraphTasks::Player {

// Lets graphs ask about a player's target, pad and skills.
void RegisterConditions();

}
