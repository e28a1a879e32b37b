/*
 * Turns the name of a sound group into a running voice. PlayGroup finds the group, checks its
 * limit, draws a variation and passes it to Start, which makes the voice, decides whether it is
 * heard and keeps it in the shared state. There a step in the Clocks phase moves the voices on and
 * lets go of the finished ones. A voice can run silently, so its end does not depend on being
 * heard.
 */
#include "engine/audio/Sounds.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <map>
#include <random>

namespace engine {

namespace {

void Check(const SoundGroup& group)
{
    // A length of 0 stands for the file's, so it needs a file; a negative length or a weight of 0
    // is refused.
    const auto isPlayable = [](const SoundVariation& variation) {
        const bool hasFile = !variation.file.address.empty() || variation.file.asset;
        return variation.weight > 0 && (variation.length > 0 || (variation.length == 0 && hasFile));
    };
    if (group.variations.empty() || !std::ranges::all_of(group.variations, isPlayable))
        throw Error("The sound " + group.name + " needs variations, each with a weight and a file or a length");
}

}

struct Sounds::State
{
    std::map<std::string, SoundGroup, std::less<>> groups;
    std::vector<std::shared_ptr<Voice>> voices;
    std::minstd_rand random; // its own: a sound never moves the battle's dice

    State()
    {
        // First in the frame, so that a voice is never charged for time before its start.
        Loop::Instance().AddPhaseStep(EPhase::Clocks, [this] { Step(); });
    }

    void Step()
    {
        // The index and the count taken beforehand still hold when a handler starts a voice and
        // the vector grows; the new voice is first stepped in the next frame.
        for (std::size_t index = 0, count = voices.size(); index < count; ++index) { // one that ends may start others
            if (voices[index]->IsPlaying())
                voices[index]->Step(Time::UnscaledDelta());
        }
        std::erase_if(voices, [](const auto& voice) { return !voice->IsPlaying(); });
    }

    SoundGroup* Find(std::string_view name)
    {
        if (const auto found = groups.find(name); found != groups.end())
            return &found->second;
        if (!name.empty())
            Log::WarningOnce("There is no sound " + std::string(name));
        return nullptr;
    }

    bool HasRoom(const SoundGroup& group) const
    {
        const auto isOfGroup = [&group](const auto& voice) {
            // A voice that has ended but is not yet removed takes no room, so a handler of its end
            // can play the group again.
            return voice->IsPlaying() && voice->Group() == group.name;
        };
        return std::ranges::count_if(voices, isOfGroup) < group.limit;
    }

    // Equal sounds of one frame would add up to a single one, several times as loud. So only the loudest is heard.
    bool Prevails(const Voice& voice) const
    {
        // A time of 0 marks voices not stepped since their start. If one plays at 0.5 and the same
        // clip comes at 0.8, the first loses its channel but runs on as a voice; a third at 0.3
        // starts silent.
        for (const auto& other : voices) {
            if (other->m_clip != voice.m_clip || other->m_time > 0 || !other->m_isPlaying)
                continue;
            if (other->Level().volume >= voice.Level().volume)
                return false;
            other->m_channel.Stop();
        }
        return true;
    }

    SoundVariation& Draw(SoundGroup& group)
    {
        double total = 0;
        for (const SoundVariation& variation : group.variations)
            total += variation.weight;
        double drawn = total * std::uniform_real_distribution()(random);
        // With weights 1 and 3, a draw of 0.5 falls to the first; 2.5 becomes 1.5, then -1.5, and
        // falls to the second.
        for (SoundVariation& variation : group.variations) {
            if ((drawn -= variation.weight) < 0)
                return variation;
        }
        // Reached when rounding leaves a remainder that has not dropped below 0.
        return group.variations.back();
    }
};

Sounds::State& Sounds::Current()
{
    static Global<State> state;
    return *state;
}

void Sounds::AddGroups(std::span<const SoundGroup> groups)
{
    std::ranges::for_each(groups, Check);
    for (const SoundGroup& group : groups)
        Current().groups.insert_or_assign(group.name, group);
}

std::shared_ptr<Voice> Sounds::Play(std::string_view group, float volume)
{
    return PlayGroup(group, volume, std::nullopt);
}

std::shared_ptr<Voice> Sounds::PlayAt(std::string_view group, Vector3 position)
{
    return PlayGroup(group, 1, position);
}

std::shared_ptr<Voice> Sounds::PlayFollowing(std::string_view group, const Transform& followed)
{
    std::shared_ptr<Voice> voice = PlayAt(group, followed.Position());
    if (voice)
        voice->m_followed = followed;
    return voice;
}

std::shared_ptr<Voice> Sounds::PlayClip(const std::shared_ptr<const AudioClip>& clip, float volume)
{
    return Start(clip, clip->length, volume, std::nullopt);
}

std::shared_ptr<Voice> Sounds::PlayGroup(std::string_view name, float volume, std::optional<Vector3> position)
{
    State& state = Current();
    SoundGroup* group = state.Find(name);
    if (group == nullptr || !state.HasRoom(*group))
        return nullptr;
    SoundVariation& variation = state.Draw(*group);
    const std::shared_ptr<const AudioClip> clip = variation.file.Get();
    if (!clip && variation.length == 0)
        return nullptr;
    const double length = variation.length > 0 ? variation.length : clip->length;
    std::shared_ptr<Voice> voice = Start(clip, length, volume * group->volume, position);
    voice->m_group = name;
    return voice;
}

std::shared_ptr<Voice> Sounds::Start(const std::shared_ptr<const AudioClip>& clip, double length, float volume,
                                     std::optional<Vector3> position)
{
    const auto voice = std::make_shared<Voice>();
    voice->m_length = length;
    // A file of 2 seconds with a length of 0.5 has to be stopped; one no longer than its voice
    // ends by itself.
    voice->m_isCut = clip && voice->m_length < clip->length;
    voice->m_volume = Clamp01(volume);
    voice->m_position = position;
    voice->m_clip = clip;
    // Must come before the voice joins the list, where it would meet itself as an equal and stay
    // silent.
    if (Current().Prevails(*voice))
        voice->m_channel = AudioDevice::Play(clip, voice->Level(), false);
    return Current().voices.emplace_back(voice);
}

}
