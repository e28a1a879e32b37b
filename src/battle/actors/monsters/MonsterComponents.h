#pragma once

// Makes the monster known to templates, and its actions to behaviour graphs.
void RegisterMonsterComponents();
