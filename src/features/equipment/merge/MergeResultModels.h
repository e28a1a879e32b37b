#pragma once

#include "lobby/core/ScreenModel.h"
#include "user/records/UserItems.h"

#include <memory>

namespace Tarnwick {
class ItemInfo;
}

// What follows a merge: first the pieces come together, then the new one is shown.
namespace Tarnwick::UI {

// A screen that neither its button nor the back key closes at first.
struct ShownForAWhileModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    void TryClose() override
    {
        if (!isHeld)
            ScreenModelBase::TryClose();
    }

    bool isHeld = false;
};

struct EquipGradeUpResultDirectionUIModel
    : ScreenModel<UIManager::EUIType::EquipGradeUpResultDirectionUI, ShownForAWhileModel>
{
    using ScreenModel::ScreenModel;

    std::shared_ptr<const ItemInfo> beforeTarget; // as it was before
    std::shared_ptr<const ItemInfo> mat01;
    std::shared_ptr<const ItemInfo> mat02; // may be null
    std::shared_ptr<const ItemInfo> mat03; // may be null
};

struct EquipGradeUpResultUIModel : ScreenModel<UIManager::EUIType::EquipGradeUpResultUI, ShownForAWhileModel>
{
    using ScreenModel::ScreenModel;

    UserItemEquipData targetItem;
};

}
