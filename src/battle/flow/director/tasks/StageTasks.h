#pragma once

// The tasks of the graph "LevelDesign" are known to graph files only. Each of these adds those of one file to the
// register.
void RegisterStageStartTasks();
void RegisterWaveTasks();
void RegisterStageEndTasks();
