#pragma once

#include <memory>

namespace engine {

template <auto Release>
struct Releaser
{
    void operator()(auto* object) const { Release(object); }
};

// What a C library has made, given back with its function: Owned<X509, X509_free>.
template <class T, auto Release>
using Owned = std::unique_ptr<T, Releaser<Release>>;

}
