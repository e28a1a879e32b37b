/*
 * Starts, tracks and stops sound effects by key, and passes music, volume and mute requests on to
 * the engine. Each effect is a pooled SoundInfo held in one list: Play adds it, CustomUpdate takes
 * out what is done, and the stop calls walk the list and let each sound compare the key. Music has
 * no entry there; it runs through the engine's single Music channel, whose fade PlayBGM and
 * StopSoundBGM share.
 */
#include "battle/flow/sound/SoundManager.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/sound/SoundInfo.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioVolumes.h"
#include "engine/audio/Music.h"
#include "engine/scene/SceneManager.h"
#include "gamedesign/actions/ArtEventData.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "kit/pools/NativeObjectPool.h"
#include "kit/util/AssetLoader.h"

namespace Tarnwick {

using engine::AudioVolumes;
using engine::EAudioKind;
using engine::Music;

namespace {

// Whatever is not BGM counts as an effect.
EAudioKind KindOf(ESoundType type)
{
    return type == ESoundType::BGM ? EAudioKind::Music : EAudioKind::Effects;
}

void SetMuted(ESoundType type, bool isMuted, bool isSaved)
{
    (isSaved ? AudioVolumes::StoreMuted : AudioVolumes::SetMuted)(KindOf(type), isMuted);
}

}

// The cross-fade time is kept here because PlayBGM sets the engine's own to 0 for a hard cut; this
// copy brings it back.
SoundManager::SoundManager()
    : m_originCrossFadeTime(Music::CrossFadeTime()),
      m_audioListener(engine::SceneManager::FindComponent<engine::AudioListener>())
{
}

void SoundManager::Init()
{
    // Keys start again at 1 with each Init, so a key must not be kept from one mode to the next. 0
    // is left free to mean that nothing plays.
    m_UIDIssuer = 0;
    // All below runs on the first call only; a repeat would instantiate the groups again.
    if (std::exchange(m_init, true))
        return;
    for (const std::string_view group : {BGM_GROUP, ACTION_GROUP, UI_GROUP})
        CorvexSDK::AssetLoader::Instantiate(group);
    InitVolume();
    InitMuteOption();
    // So that the music goes on at the new output.
    m_deviceChange = engine::AudioDevice::Changed().Subscribe([] {
        Music::Pause();
        Music::Resume();
    });
}

void SoundManager::InitVolume()
{
    SetMasterVolume(ESoundType::BGM, SavedBGMVolume());
    SetMasterVolume(ESoundType::SFX, SavedSFXVolume());
}

void SoundManager::InitMuteOption()
{
    for (const EAudioKind kind : {EAudioKind::Music, EAudioKind::Effects}) {
        // Without a stored choice the present mute state stays as it is.
        if (const std::optional<bool> isMuted = AudioVolumes::StoredMuted(kind))
            AudioVolumes::SetMuted(kind, *isMuted);
    }
}

void SoundManager::CustomUpdate()
{
    // The Ref is tested after CleanUp, so a sound whose despawn empties it leaves the list in the
    // same pass, as does one that went away by other means.
    std::erase_if(m_soundInfoList, [](const engine::Ref<SoundInfo>& sound) {
        if (sound && sound->IsDone())
            sound->CleanUp();
        return !sound;
    });
}

void SoundManager::CleanUp()
{
    // The list is emptied before the loop, which walks a copy of its own.
    for (const engine::Ref<SoundInfo>& sound : std::exchange(m_soundInfoList, {})) {
        if (sound)
            sound->CleanUp();
    }
}

void SoundManager::SetAudioListenerParent(engine::SceneObject* sceneObject)
{
    if (!m_audioListener)
        return;
    // The parent comes first, since the local values set next count from it and put the listener
    // exactly on the object.
    m_audioListener->Object().SetParent(sceneObject, false);
    m_audioListener->GetTransform().SetLocalPosition({});
    m_audioListener->GetTransform().SetLocalRotation({});
}

std::uint32_t SoundManager::Play(const Desc& desc)
{
    const std::uint32_t key = GenerateUID();
    auto& pool = CorvexSDK::NativeObjectPool<SoundInfo>::Instance();
    // Between two modes there is no pool, but the screens still click.
    if (!pool.IsReady()) {
        // This one lives only until the return: it is in no list, so its key stops nothing later,
        // and no repeats follow.
        SoundInfo untracked;
        untracked.Init(key, desc);
        return untracked.IsDone() ? 0 : key;
    }
    // Listed before it plays; if the play fails, it is done at once and the next CustomUpdate
    // clears it away.
    SoundInfo& sound = *m_soundInfoList.emplace_back(pool.Spawn());
    sound.Init(key, desc);
    return sound.IsDone() ? 0 : key;
}

std::uint32_t SoundManager::PlayUISound(std::string_view clipName, std::int32_t repeatCount)
{
    return clipName.empty() ? 0 : Play({clipName, repeatCount});
}

std::uint32_t SoundManager::PlaySound(std::string_view clipName, engine::Transform* parent)
{
    if (Play({.clipName = clipName, .parent = parent, .isAttach = true}) == 0)
        engine::Log::Information(std::string(clipName) + " 사운드가 없습니다.");
    // The key just issued, returned even when nothing plays, so 0 does not tell of a failure here.
    return m_UIDIssuer;
}

std::uint32_t SoundManager::PlaySound(std::string_view clipName, engine::Vector3 position)
{
    return Play({.clipName = clipName, .position = position});
}

std::uint32_t SoundManager::PlayActionSound(std::string_view clipName, engine::Transform* parent,
                                            const SoundEventData* eventData, std::uint32_t actionKey, bool isAttach)
{
    Desc desc{.clipName = clipName, .parent = parent, .isAttach = isAttach};
    if (eventData != nullptr) {
        desc.repeatCount = eventData->repeatCount;
        // Only then is the action's key kept; otherwise OnActionFinish passes the sound by and it
        // plays to its end.
        if (eventData->destructionType == CorvexSDK::Legacy::Game::EDestructionType::ActionFinished)
            desc.endsWithAction = actionKey;
    }
    return Play(desc);
}

void SoundManager::PlayBGM(EPlaylistType playlist, std::string_view clipName, bool useCrossFade)
{
    if (clipName.empty())
        return;
    const float fadeTime = useCrossFade ? m_originCrossFadeTime : 0;
    Music::SetCrossFadeTime(fadeTime);
    // Undoes the fade to 0 that StopSoundBGM leaves behind; without it the new music would stay
    // silent.
    Music::FadeTo(1, fadeTime);
    Music::Start(engine::EnumerationText(playlist), clipName);
}

void SoundManager::PlayEXPSound()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const float ratio = logic.Cache().ExpRatio();
    for (const InGameConstants::EXPSectionValue& section : logic.InGameConstants().ExpSection) {
        // The lower bound is left out and the upper one included: with sections 0 to 0.5 and 0.5
        // to 1, a ratio of 0.5 plays the first sound only.
        if (section.minValue < ratio && ratio <= section.maxValue)
            PlayUISound(section.soundName, 0);
    }
}

void SoundManager::StopSoundSFX(std::uint32_t soundKey)
{
    for (const engine::Ref<SoundInfo>& sound : m_soundInfoList) {
        if (sound)
            sound->Stop(soundKey);
    }
}

void SoundManager::StopSoundBGM(float fadeTime)
{
    // Fades to silence without a stop; PlayBGM raises the level again.
    Music::FadeTo(0, fadeTime);
}

void SoundManager::OnActionFinish(std::uint32_t actionKey)
{
    for (const engine::Ref<SoundInfo>& sound : m_soundInfoList) {
        if (sound)
            sound->OnActionFinish(actionKey);
    }
}

void SoundManager::SetMasterVolume(ESoundType type, float volume)
{
    AudioVolumes::SetVolume(KindOf(type), volume);
}

void SoundManager::SaveNSetMasterVolume(ESoundType type, float volume)
{
    AudioVolumes::StoreVolume(KindOf(type), volume);
}

void SoundManager::Mute(ESoundType type, bool saveMute)
{
    SetMuted(type, true, saveMute);
}

void SoundManager::Unmute(ESoundType type, bool saveMute)
{
    SetMuted(type, false, saveMute);
}

float SoundManager::SavedBGMVolume()
{
    return AudioVolumes::StoredVolume(EAudioKind::Music).value_or(1);
}

float SoundManager::SavedSFXVolume()
{
    return AudioVolumes::StoredVolume(EAudioKind::Effects).value_or(1);
}

}
