#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class AccountMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;
};

}
