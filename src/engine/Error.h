#pragma once

#include <stdexcept>
#include <string>

namespace engine {

// Thrown for input that cannot be read and for programming errors; the text names the file or address.
class Error : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

}
