#pragma once

#include "battle/flow/sound/SoundManager.h"
#include "kit/pools/PooledObject.h"

#include <memory>
#include <optional>
#include <string>

namespace engine {

class Voice;

}

namespace Tarnwick {

struct SoundManager::Desc
{
    std::string_view clipName;               // of a sound group
    std::int32_t repeatCount = 0;            // plays in all; 0 counts as 1
    std::optional<engine::Vector3> position; // none, and no parent: flat
    engine::Transform* parent = nullptr;     // each play starts where it is then
    bool isAttach = false;                   // and follows it
    std::optional<std::uint32_t> endsWithAction;
};

// One sound of the SoundManager, with its repeats. It comes from a pool.
class SoundManager::SoundInfo final : public CorvexSDK::PooledObject
{
public:
    // Plays it; done at once when that fails.
    void Init(std::uint32_t soundKey, const Desc& desc);
    void Stop();
    void Stop(std::uint32_t soundKey);
    void OnActionFinish(std::uint32_t actionKey);
    // Back to its pool; what plays goes on to its end.
    void CleanUp();

    bool IsDone() const { return m_isDone; }

private:
    void Play();
    void OnSoundFinished();

    bool m_isDone = false;
    std::uint32_t m_soundKey = 0;
    std::string m_clipName;
    std::int32_t m_repeatCount = 0; // plays left, with the present one
    std::optional<engine::Vector3> m_position;
    engine::Ref<engine::Transform> m_parent;
    bool m_isAttach = false;
    std::optional<std::uint32_t> m_endsWithAction;
    std::shared_ptr<engine::Voice> m_voice;
    engine::Subscription m_finished;
};

}
