#pragma once

#include <string>

namespace Tarnwick {

// What one shown ad has earned.
struct TransAdValue
{
    std::string CurrencyCode;
    float Value = 0; // in units of the currency
};

}
