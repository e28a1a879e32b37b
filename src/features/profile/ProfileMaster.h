#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class ProfileMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;
};

}
