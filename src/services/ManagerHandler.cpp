/*
 * Keeps one program-wide set of four service pointers, which it does not own. The accessors return
 * references to the slots themselves, so a caller can also replace a service through them.
 */
#include "services/ManagerHandler.h"

#include "engine/Global.h"

namespace Tarnwick {

namespace {

struct Services
{
    ISoundHandler* sound = nullptr;
    IEffectHandler* effect = nullptr;
    IClockHandler* clock = nullptr;
    IObjectPool* newPool = nullptr;
};
engine::Global<Services> g_services;

}

// Fills the struct in the order of its fields, where clock stands before newPool, unlike in the
// parameters.
void ManagerHandler::Register(ISoundHandler* sound, IEffectHandler* effect, IObjectPool* newPool, IClockHandler* clock)
{
    *g_services = {sound, effect, clock, newPool};
}

void ManagerHandler::Register(ISoundHandler* sound)
{
    g_services->sound = sound;
}

ISoundHandler*& ManagerHandler::Sound()
{
    return g_services->sound;
}

IEffectHandler*& ManagerHandler::Effect()
{
    return g_services->effect;
}

IClockHandler*& ManagerHandler::Clock()
{
    return g_services->clock;
}

IObjectPool*& ManagerHandler::NewPool()
{
    return g_services->newPool;
}

}
