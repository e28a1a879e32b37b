/*
 * Binds one star place to its scene objects, and shows or hides it as a whole.
 */
#include "screens/widgets/characters/ImageHolderGroup.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ImageHolderGroup, "Tarnwick.UI.LobbyCharacterSelectUI+ImageHolderGroup")
{
    ENGINE_MEMBERS(go, m_grade1, m_grade2);
}

void ImageHolderGroup::SetActive(bool active) const
{
    go->SetActive(active);
}

}
