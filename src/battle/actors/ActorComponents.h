#pragma once

// Lets templates name what all actors are made of.
void RegisterActorComponents();
