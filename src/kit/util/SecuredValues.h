#pragma once

#include <cstdint>

// Numbers that are shared by reference.
struct SecuredFloat
{
    float Value = 0;
};

struct SecuredInt
{
    std::int32_t Value = 0;
};
