#pragma once

#include "battle/combat/shots/ProjectileDesc.h"

#include <string_view>

// Fires the shot that the tuning assets hold under that key, as part of no skill action. The description gives all but
// data and reaction. An unknown key is logged.
void CreateProjectileByKey(std::string_view key, ProjectileDesc desc);
