#pragma once

// The actions and conditions that the graphs of heroes may name.
void RegisterPlayerGraphTasks();
