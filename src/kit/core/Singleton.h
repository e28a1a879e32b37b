#pragma once

#include "engine/Global.h"

#include <memory>

namespace CorvexSDK::Legacy {

// The base of a class that exists once and is made at first use. T may keep its constructor to itself and befriend this
// class.
template <class T>
class Singleton
{
public:
    virtual ~Singleton() = default;

    static T& Instance()
    {
        if (!HasInstance()) {
            s_instance->reset(new T());
            static_cast<Singleton&>(**s_instance).OnCreateInstance();
        }
        return **s_instance;
    }
    static T& GetInstance() { return Instance(); }
    static bool HasInstance() { return *s_instance != nullptr; }
    static void DeleteInstance() { s_instance->reset(); }

protected:
    // For derived classes alone: it is not called here.
    virtual void OnInit() {}
    // Once, before anyone gets the new instance.
    virtual void OnCreateInstance() {}

private:
    static inline engine::Global<std::unique_ptr<T>> s_instance;
};

}
