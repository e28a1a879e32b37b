#pragma once

#include "engine/Global.h"

namespace Ostrafell::Wirestead::NetworkCommon {

// Base of a class of which the process has one object, made at first use.
template <class T>
class CSingleton
{
public:
    static T& Instance() { return *s_instance; }

private:
    static constinit inline engine::Global<T> s_instance;
};

}
