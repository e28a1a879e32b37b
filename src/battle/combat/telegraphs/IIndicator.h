#pragma once

// What the hub sees of a warning on the ground: it steps it, and cleans it up once it is done.
class IIndicator
{
public:
    virtual ~IIndicator() = default;

    virtual bool IsDone() const = 0;
    virtual void CustomUpdate(float frameTime) = 0;
    // Back to its pool.
    virtual void CleanUp() = 0;
};
