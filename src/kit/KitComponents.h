#pragma once

// The small components for scenes, screens and developers.
void RegisterKitComponents();
