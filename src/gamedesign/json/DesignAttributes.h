#pragma once

#include <string>

// Marks by which an authoring tool knows what to offer as the choices for a design field. The game reads none of them.

// The templates of one folder.
struct TemplateNameAttribute
{
    std::string filter;
};

struct ProjectileBTNameAttribute
{
};
struct PassiveIDAttribute
{
};
struct ActiveSkillIDAttribute
{
};
struct ProjectileIDAttribute
{
};
struct MonsterIDAttribute
{
};
struct PlayerIDAttribute
{
};
struct AudioNameAttribute
{
};
struct AttackCollisionAttribute
{
};
struct TrackToolActorBoneAttribute
{
};
struct TrackToolSubTrackIDAttribute
{
};
struct GameDesignDataAttribute
{
};
struct SkillTrackDataEventDataAttribute
{
};
