/*
 * Holds one set of slots for the whole program, which Register fills from the logic and its start
 * description and Unregister empties again. The getters of services go through Filled, so callers
 * get a reference or an exception, never null. The services are borrowed and must outlive their
 * registration, while the pick's model is shared and the settings are a copy.
 */
#include "battle/flow/hub/GameLogicHandler.h"

#include "battle/flow/hub/GameLogicDesc.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "resources/ResourceHandler.h"
#include "services/store/OxPrefs.h"

namespace {

struct Slots
{
    GameLogicManager* logic = nullptr;
    Tarnwick::IClockHandler* clock = nullptr;
    Tarnwick::IEffectHandler* effect = nullptr;
    Tarnwick::ISoundHandler* sound = nullptr;
    Tarnwick::IObjectPool* objectPool = nullptr;
    // May be null, and its getter hands it out unchecked, so callers have to test it.
    std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel> moduleRequestUIModel;
    Tarnwick::SituationSignReceiver* signReceiver = nullptr;
    ContinueGameService* continueGameService = nullptr;
    Tarnwick::SettingData settingData;
};

engine::Global<Slots> s_slots;

// Names the empty slot in its error: Sound() before any Register throws "The battle's locator has
// no sound".
template <class T>
T& Filled(T* slot, const char* name)
{
    if (slot == nullptr)
        throw engine::Error(std::string("The battle's locator has no ") + name);
    return *slot;
}

}

// Replaces all slots at once, so nothing of an earlier logic is left among them.
void GameLogicHandler::Register(GameLogicManager& logic, const GameLogicDesc& desc,
                                std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel> moduleRequestUIModel,
                                Tarnwick::SituationSignReceiver& signReceiver,
                                ::ContinueGameService* continueGameService)
{
    *s_slots = {.logic = &logic,
                .clock = desc.clock,
                .effect = desc.effect,
                .sound = desc.sound,
                .objectPool = desc.objectPool,
                .moduleRequestUIModel = std::move(moduleRequestUIModel),
                .signReceiver = &signReceiver,
                .continueGameService = continueGameService,
                .settingData = desc.settingData};
}

void GameLogicHandler::Unregister(const GameLogicManager& logic)
{
    // If logic B has registered before logic A ends, the slots hold B, and A's call leaves them
    // alone. Exists() is asked first because this is called from a destructor.
    if (s_slots.Exists() && s_slots->logic == &logic)
        *s_slots = {};
}

bool GameLogicHandler::HasLogic()
{
    return s_slots->logic != nullptr;
}

GameLogicManager& GameLogicHandler::Logic()
{
    return Filled(s_slots->logic, "logic");
}

Tarnwick::IClockHandler& GameLogicHandler::Clock()
{
    return Filled(s_slots->clock, "clocks");
}

Tarnwick::IEffectHandler& GameLogicHandler::Effect()
{
    return Filled(s_slots->effect, "effects");
}

Tarnwick::ISoundHandler& GameLogicHandler::Sound()
{
    return Filled(s_slots->sound, "sound");
}

Tarnwick::IObjectPool& GameLogicHandler::ObjectPool()
{
    return Filled(s_slots->objectPool, "pools");
}

Tarnwick::SituationSignReceiver& GameLogicHandler::SituationSignReceiver()
{
    return Filled(s_slots->signReceiver, "sign receiver");
}

const std::shared_ptr<Tarnwick::UI::ModuleRequestUIModel>& GameLogicHandler::ModuleRequestUIModel()
{
    return s_slots->moduleRequestUIModel;
}

bool GameLogicHandler::HasContinueGameService()
{
    return s_slots->continueGameService != nullptr;
}

ContinueGameService& GameLogicHandler::ContinueGameService()
{
    return Filled(s_slots->continueGameService, "continue-game service");
}

Tarnwick::SettingData& GameLogicHandler::SettingData()
{
    return s_slots->settingData;
}

void GameLogicHandler::SetSettingData(const Tarnwick::SettingData& settingData)
{
    // The store gets a copy of its own. A change made through the reference from SettingData() is
    // therefore not stored until it is passed in here.
    s_slots->settingData = settingData;
    Tarnwick::OxPrefs::SetObject(Tarnwick::SettingData::StoreKey, std::make_shared<Tarnwick::SettingData>(settingData));
}

Tarnwick::ResourceHandler& GameLogicHandler::Resource()
{
    // Comes from the handler's own instance and not from a slot, so it does not depend on
    // Register.
    return Filled(Tarnwick::ResourceHandler::Instance(), "resources");
}
