#pragma once

namespace engine {

// Smooth noise from 0 to 1, with about one hill per unit; 0.5 where both coordinates are whole or one is not finite.
float PerlinNoise(float x, float y);

}
