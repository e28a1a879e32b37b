#include "features/gacha/probability/ProbabilityViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/gacha/probability/BoxProbabilityList.h"
#include "features/gacha/probability/WishSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(BoxProbabilityNewUI);
ENGINE_COMPONENT(BoxProbabilityUI);
ENGINE_COMPONENT(LobbyWishListUI);

void RegisterProbabilityViews()
{
    engine::ComponentRegister::Add<BoxProbabilityList, BoxProbabilityNewUI, BoxProbabilityUI, BoxRateCategoryUI,
                                   BoxRateCellUI, LobbyWishListUI, ProbabilityItemSlotUI, ProbabilitySlotUI,
                                   ProbabilitySlotUIList, WishSlotUI>();
}

}
