#pragma once

#include "engine/Task.h"
#include "master/MasterFeature.h"

namespace Tarnwick {

enum class ELaunguageType : std::int32_t;

// Fetches the administrator's notices, which the device keeps.
class NoticeMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;
    ~NoticeMaster() override { m_fetch.Cancel(); }

    // In that language; once a minute, unless it is a new one. Without an answer the kept ones stay.
    void ReloadNotice(ELaunguageType language);

private:
    engine::Task<> ReloadNoticeAsync(ELaunguageType language);

    engine::CancellationSource m_fetch; // a later one replaces it
};

}
