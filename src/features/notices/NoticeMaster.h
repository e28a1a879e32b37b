#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class NoticeMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;
};

}
