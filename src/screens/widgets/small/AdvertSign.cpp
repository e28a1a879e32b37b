/*
 * Swaps an advert's icon or text for its advert-free form when the player has ad-skip access. It
 * runs at each enabling and whenever Refresh is called.
 */
#include "screens/widgets/small/AdvertSign.h"

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/widgets/WidgetParts.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(AdvertSign, "Tarnwick.UI.AdvertSign")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_sprite, m_phrase);
}

void AdvertSign::Refresh()
{
    const UserHandler* player = UserHandler::Instance();
    // Without a player or a user, the adverts count as still there.
    const bool hasNoAdverts = player != nullptr && player->User() != nullptr && player->User()->CheckAdSkipAccess();
    if (auto* icon = GetComponent<engine::Image>(); icon != nullptr && m_sprite.Get() != nullptr) {
        // Kept before the first swap; a later refresh would otherwise take the replacement for the
        // icon's own.
        if (m_ofAdvert == nullptr)
            m_ofAdvert = icon->GetSprite();
        icon->SetSprite(hasNoAdverts ? m_sprite.Get() : m_ofAdvert);
    } else if (auto* label = GetComponent<engine::Label>(); label != nullptr && hasNoAdverts && !m_phrase.empty()) {
        label->SetText(Translated(m_phrase));
    }
}

}
