#pragma once

#include "engine/Math.h"

class Portal;

// Among the battle's portals that pass the test; of equally near ones the first. Null when none passes.
Portal* FindNearestPortal(engine::Vector3 position, bool (*test)(const Portal&));
