#pragma once

// Effects, baked meshes and the camera's rig.
void RegisterKitComponents();
