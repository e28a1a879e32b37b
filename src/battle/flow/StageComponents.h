#pragma once

// Lets scenes, templates and graphs name the stage director, its tasks and what stands in a stage.
void RegisterStageComponents();
