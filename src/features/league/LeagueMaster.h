#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class LeagueMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;
};

}
