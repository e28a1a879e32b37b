#pragma once

namespace GraphTasks::Common {

// Lets graphs name the questions that can be asked of any actor.
void RegisterConditions();

}
