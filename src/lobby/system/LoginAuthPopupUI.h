#pragma once

#include "engine/Ref.h"
#include "net/packets/AccountRecords.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "services/ELoginAuth.h"

#include <array>
#include <functional>

namespace Tarnwick {

class ITextHandler;

}

namespace Tarnwick::UI {

struct LoginAuthPopupUIModel : IUIModelBase
{
    LoginAuthPopupUIModel(ITextHandler& text, std::function<void(ELoginAuth)> selectMethod)
        : Text(text), SelectMethod(std::move(selectMethod))
    {
    }

    ITextHandler& Text;
    std::function<void(ELoginAuth)> SelectMethod;
    Shared::EAuthType SelectList = Shared::EAuthType::None; // flags: the ways that are offered
};

// The widgets of one way to sign in.
struct LoginAuthEntry
{
    engine::Ref<engine::SceneObject> go;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
};
ENGINE_RECORD(LoginAuthEntry);

// Lets the player choose how to sign in. It only reports; whoever opened it closes it.
class LoginAuthPopupUI : public UIView<LoginAuthPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LoginAuthPopupUI; }

    static bool CheckAble(Shared::EAuthType allowed, ELoginAuth method);

private:
    ENGINE_DESCRIBES_PRIVATE(LoginAuthPopupUI);

    void Bind() override;
    void InitOpenState() override;
    std::array<std::pair<LoginAuthEntry*, ELoginAuth>, 4> Entries();

    LoginAuthEntry google;
    LoginAuthEntry apple;
    LoginAuthEntry IDPW;
    LoginAuthEntry Guest;
};
ENGINE_RECORD(LoginAuthPopupUI);

}
