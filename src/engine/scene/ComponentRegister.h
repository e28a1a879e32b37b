#pragma once

#include "engine/Record.h"

#include <string_view>

namespace engine {

// The component classes that templates may name. Each subsystem adds its own in one explicit list, which start-up and
// test fixtures call; ResetGlobals empties the register.
class ComponentRegister
{
public:
    template <class... Types>
    static void Add()
    {
        (Add(RecordOf<Types>()), ...);
    }
    static void Add(const RecordType& type);

    // By data name; null when there is none.
    static const RecordType* Find(std::string_view name);
};

}

// Lets a list of components name one that only its own .cpp knows.
#define ENGINE_COMPONENT(Type)                                                                                         \
    class Type;                                                                                                        \
    ENGINE_RECORD(Type)
