#pragma once

// Shots, chains, telegraphs, zones and drops.
void RegisterShotComponents();
