#pragma once

namespace CorvexSDK {

// A pool of plain objects, as the pool service sees it at the end of a mode.
class INativePool
{
public:
    virtual ~INativePool() = default;

    // Ends all its objects, also those that are out.
    virtual void Dispose() = 0;
};

}
