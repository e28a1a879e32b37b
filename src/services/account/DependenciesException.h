#pragma once

#include "engine/Error.h"
#include "services/providers/IAccountProvider.h"

namespace Tarnwick {

// The libraries of the outside services cannot be used.
class DependenciesException : public engine::Error
{
public:
    explicit DependenciesException(EDependencyStatus result) : Error(engine::EnumerationText(result)), m_result(result)
    {
    }
    EDependencyStatus Result() const { return m_result; }

private:
    EDependencyStatus m_result;
};

}
