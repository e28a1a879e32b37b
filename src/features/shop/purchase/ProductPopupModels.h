#pragma once

#include "lobby/core/ScreenModel.h"

#include <string>

struct ShopProductTable;

// The two small popups round a pass.
namespace Tarnwick::UI {

// Explains it. The texts are phrases.
struct ProductDetailPopupUIModel : ScreenModel<UIManager::EUIType::ProductDetailPopupUI>
{
    using ScreenModel::ScreenModel;

    std::string Title;
    std::string Info;
    std::string Detail;
};

// Celebrates it: the player has just bought it.
struct ProductUnlockUIModel : ScreenModel<UIManager::EUIType::ProductUnlockUI>
{
    using ScreenModel::ScreenModel;

    const ShopProductTable* ProductTable = nullptr;
};

}
