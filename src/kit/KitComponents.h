#pragma once

// Effects, baked meshes, the camera's rig, and the small components for scenes, screens and developers.
void RegisterKitComponents();
