#pragma once

#include <cstdint>

class Actor;
class ProjectileBase;
struct ReactionInfo;
struct SkillInfo;

// Where every attack that touches an actor ends. One hit is, in this order: damage, the body's reaction, the camera's
// shake, functions and passives for the target, then those for the caster.
class HitProcessor
{
public:
    // One that serves a batch of targets plays one sound for all of them.
    struct Desc
    {
        Actor* caster = nullptr;                    // needed
        Actor* target = nullptr;                    // needed
        const ReactionInfo* reactionInfo = nullptr; // needed
        const SkillInfo* skillInfo = nullptr;
        ProjectileBase* projectile = nullptr;
        std::uint32_t skillActonUID = 0;
        std::uint32_t hitProcessUID = 0; // of the source; its hits in a row shake the camera once
        bool playHitEffect = false;
        bool playHitSound = false; // cleared once one is played
    };

    // Forgets what hits remember of each other. The hub calls it at the start of every run.
    static void BeginRun();
    static void Do(Desc& desc);
};
