#pragma once

namespace Tarnwick {

// What the consent popup asks of the start-up.
class IPreGameManager
{
public:
    virtual ~IPreGameManager() = default;

    virtual void ShowTerms() = 0;
    virtual void ShowPrivacy() = 0;
    virtual void ConfirmPushNoti(bool pushOk, bool pushNightOk) = 0;
};

}
