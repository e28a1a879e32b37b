#pragma once

class GameLogicManager;

namespace Tarnwick {

class ClockManager;
class EffectManager;
class IGameMasterHandler;
class IUserHandler;
class ObjectPool;
class SoundManager;
namespace Network {
class IAdJustHandler;
}

// The services that all modes share. The game master owns them, and they outlive the modes.
struct GameManagerSlaveParam
{
    IGameMasterHandler* master = nullptr;
    IUserHandler* user = nullptr;
    GameLogicManager* gameLogic = nullptr;
    SoundManager* sound = nullptr;
    EffectManager* effect = nullptr;
    ObjectPool* objectPool = nullptr;
    ClockManager* clock = nullptr;
    Network::IAdJustHandler* adJustHandler = nullptr; // may be absent
};

}
