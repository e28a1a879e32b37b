#pragma once

#include "engine/formats/Json.h"

#include <string_view>
#include <vector>

namespace CorvexSDK {

class JsonDataManager
{
public:
    // The records of an authored file, in which type hints name concrete classes. Throws Error.
    template <class T>
    static std::vector<T> TranslateData(std::string_view text)
    {
        return engine::ReadJson<std::vector<T>>(text, engine::ETypeHints::On);
    }
};

}
