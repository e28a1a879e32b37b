#pragma once

#include <memory>

class ContinueGameService;
class GameLogicManager;
struct GameLogicDesc;
namespace Tarnwick {
class IClockHandler;
class IEffectHandler;
class IObjectPool;
class ISoundHandler;
class ResourceHandler;
class SituationSignReceiver;
struct SettingData;
namespace UI {
struct ModuleRequestUIModel;
}
}

// How battle code, and the screens that serve it, reach the battle's logic and services. The logic registers at the
// start of every battle and of the lobby; the slots stay set in between. Reading an empty one throws engine::Error.
class GameLogicHandler
{
public:
    // The lobby has neither a model nor a continue-game service.
    static void Register(GameLogicManager& logic, const GameLogicDesc& desc,
                         std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel> moduleRequestUIModel,
                         Tarnwick::SituationSignReceiver& signReceiver, ::ContinueGameService* continueGameService);
    // Empties the slots if they are that logic's, which is about to end.
    static void Unregister(const GameLogicManager& logic);

    // The logic, its services and the receiver of signs are there once this is true.
    static bool HasLogic();
    static GameLogicManager& Logic();
    static Tarnwick::IClockHandler& Clock();
    static Tarnwick::IEffectHandler& Effect();
    static Tarnwick::ISoundHandler& Sound();
    static Tarnwick::IObjectPool& ObjectPool();
    static Tarnwick::SituationSignReceiver& SituationSignReceiver();

    // Null in the lobby.
    static const std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel>& ModuleRequestUIModel();
    static bool HasContinueGameService();
    static ::ContinueGameService& ContinueGameService();

    static Tarnwick::SettingData& SettingData();
    // Also stores them on the device.
    static void SetSettingData(const Tarnwick::SettingData& settingData);

    static Tarnwick::ResourceHandler& Resource();
};
