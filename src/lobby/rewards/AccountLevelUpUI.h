#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"
#include "lobby/rewards/AccountLevelUpUIModel.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

// The account's new level and its rewards. It can be closed once its opening animation has played.
class AccountLevelUpUI : public ScreenView<AccountLevelUpUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(AccountLevelUpUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;

    engine::Task<> OpenDirection();

    engine::Ref<engine::Animator> m_ani;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<ItemSlotUIListBase> m_scrollView;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonClose;
};
ENGINE_RECORD(AccountLevelUpUI);

}
