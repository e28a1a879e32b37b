/*
 * Puts the font and material of a language on a label. OnStart applies the current locale, and
 * later changes come in through UpdateFont, which finds the entry in the shared table and takes
 * either its dynamic or its regular pair. If the table cannot be loaded, labels stay as they are.
 */
#include "resources/FontUpdater.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "kit/util/AssetLoader.h"
#include "resources/StringTableManager.h"

namespace Tarnwick {

ENGINE_DESCRIBE(FontUpdater, "Tarnwick.FontUpdater")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(fontType, useDynamicFont);
}

namespace {

// Shared by all labels, loaded with the first of them.
struct FontTable
{
    std::shared_ptr<const FontData> fonts; // null when it cannot be loaded

    FontTable()
    {
        constexpr std::string_view Path = "Localization/FontData";
        try {
            fonts = CorvexSDK::AssetLoader::LoadAssetFromResources<FontData>(Path);
            if (fonts == nullptr)
                engine::Log::Error("There is no " + std::string(Path) + "; labels keep their fonts");
        } catch (const std::exception& exception) {
            engine::Log::Exception("Labels keep their fonts", exception);
        }
    }
};
engine::Global<FontTable> g_table;

}

void FontUpdater::OnStart()
{
    UpdateFont(StringTableManager::GetCurLocale());
}

void FontUpdater::UpdateFont(ELaunguageType language)
{
    engine::Label* label = GetComponent<engine::Label>();
    // The label is tested first, so an object without one does not touch the shared table.
    if (label == nullptr || g_table->fonts == nullptr)
        return;
    const FontData::FontSubEntry* entry = g_table->fonts->GetFontForCountry(language, fontType);
    // A language or type without an entry gives null here, and a label that had a font of its own
    // then gets null for both font and material.
    const std::shared_ptr<const engine::Font> font = GetFontAsset(entry);
    // The same font ends the update, so the material changes only together with the font.
    if (label->OwnFont() == font)
        return;
    label->SetFont(font);
    label->SetMaterial(GetFontMaterial(entry));
}

std::shared_ptr<const engine::Font> FontUpdater::GetFontAsset(const FontData::FontSubEntry* entry) const
{
    if (entry == nullptr)
        return nullptr;
    // auto drops the const, so Get runs on a local copy and not on the entry in the shared table.
    auto font = useDynamicFont ? entry->dynamicFontAsset : entry->fontAsset;
    return font.Get();
}

std::shared_ptr<const engine::TextMaterial> FontUpdater::GetFontMaterial(const FontData::FontSubEntry* entry) const
{
    if (entry == nullptr)
        return nullptr;
    auto material = useDynamicFont ? entry->dynamicMat : entry->fontMat;
    return material.Get();
}

}
