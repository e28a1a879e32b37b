#pragma once

namespace Tarnwick {

class IClockHandler;
class IEffectHandler;
class IObjectPool;
class ISoundHandler;

// The shared presentation services, for code that does not know the game master. Each is null until the start-up or the
// game master registers it.
class ManagerHandler
{
public:
    static void Register(ISoundHandler* sound, IEffectHandler* effect, IObjectPool* newPool, IClockHandler* clock);
    static void Register(ISoundHandler* sound);

    static ISoundHandler*& Sound();
    static IEffectHandler*& Effect();
    static IClockHandler*& Clock();
    static IObjectPool*& NewPool();
};

}
