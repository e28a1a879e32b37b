#pragma once

#include "engine/OrderedMap.h"

namespace CorvexSDK {

// A map that is authored with the component or asset that holds it; in files it looks like any other map. Of equal keys
// the last counts.
template <class Key, class Value>
using AuthoredDictionary = engine::OrderedMap<Key, Value>;

}
