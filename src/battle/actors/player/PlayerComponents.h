#pragma once

// The hero, and the tasks of its graphs.
void RegisterPlayerComponents();
