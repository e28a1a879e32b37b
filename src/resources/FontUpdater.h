#pragma once

#include "engine/scene/Component.h"
#include "resources/FontData.h"

namespace Tarnwick {

// Gives the label of its object the font of the player's language. The text service tells it of a new one.
class FontUpdater : public engine::Component
{
public:
    void UpdateFont(ELaunguageType language);

private:
    ENGINE_DESCRIBES_PRIVATE(FontUpdater);

    void OnStart() override;

    // Null for an absent entry.
    std::shared_ptr<const engine::Font> GetFontAsset(const FontData::FontSubEntry* entry) const;
    std::shared_ptr<const engine::TextMaterial> GetFontMaterial(const FontData::FontSubEntry* entry) const;

    FontData::EFontType fontType = FontData::EFontType::Basic;
    bool useDynamicFont = false; // for texts that players write
};
ENGINE_RECORD(FontUpdater);

}
