/*
 * Runs the show between the opening of a box and its result. On opening, the screen takes the best
 * grade among the results, which decides the skin's colours, the lights and the animation to play.
 * The animation's length then times HandOver, which opens the result shortly before the end and
 * closes this screen at the end. The buttons take a shorter way through the model's TryClose. Both
 * ways meet in the model's OnNext, which opens the result only the first time.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/LayoutRect.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/world/Renderer.h"
#include "features/gacha/boxes/BoxScreenModels.h"
#include "features/gacha/boxes/GachaEffectParts.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "kit/core/Well512.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/GradeImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

// A box shakes, and light in the colour of the best that is in it leaks out before it breaks open.
class GachaEffectUI : public ScreenView<GachaEffectUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(GachaEffectUI);
    using Images = std::vector<engine::Ref<engine::Image>>;

    void Bind() override
    {
        // Both buttons end in TryClose, which calls OnNext before it closes, so a player who skips
        // still gets to the result.
        On(m_btnClosePanel->Clicked(), &GachaEffectUIModel::TryClose);
        On(m_btnSkip->Clicked(), [this] {
            engine::Log::Information("OnSkip");
            m_model->TryClose();
        });
    }

    void InitOpenState() override
    {
        WidenRays();
        // Starts at the lowest grade, which also stands when there are no results. Grades 2, 5 and
        // 3 give 5.
        std::int32_t best = 1;
        for (const auto& item : m_model->results)
            best = std::max(best, item->Grade());
        ApplySkin(best);
        for (const auto& light : m_gradeLights)
            light->SetGrade(best);
        // Exactly one result plays the solo animation, and any other number the one for several.
        const float length = m_gachaObj->Play(m_model->results.size() == 1, best);
        m_bgGroup->SetAlpha(1);
        SetShown(m_btnSkip, true);
        // The length is copied into the routine, since this method returns long before the waits
        // are over.
        StartRoutine([=, this] { return HandOver(length, OpeningToken()); });
    }

    void WidenRays() const
    {
        constexpr float Width = 720;
        // Grows with the screen but never shrinks: a width of 1080 gives 1.5, a width of 600 gives
        // 1.
        const float scale = std::max(engine::LayoutRect::Of(Object())->Size().x / Width, 1.0f);
        for (const auto& ray : {m_rectWindowEffect, m_rectBackRay, m_rectFrontRay})
            ray->GetTransform().SetLocalScale({scale, scale, scale});
    }

    // The result stands ready when the effect uncovers it.
    engine::Task<> HandOver(float length, engine::CancellationToken token)
    {
        // The coroutine holds the model itself, so that it outlives the waits whatever becomes of
        // the view's own pointer.
        const std::shared_ptr<GachaEffectUIModel> model = m_model;
        // A length of 3 seconds with an offset of 0.4 waits 2.6. An animation shorter than the
        // offset waits 0 and not a negative time.
        co_await engine::Seconds(std::max(length - m_nextOffset, 0.0f), token);
        // From here the result opens by itself, so there is nothing left to skip.
        SetShown(m_btnSkip, false);
        m_bgGroup->SetAlpha(0);
        model->OnNext();
        co_await engine::Seconds(m_nextOffset, token);
        // TryClose calls OnNext once more, but the model's flag is set by then and no second
        // result opens.
        model->TryClose();
    }

    // Null when the skin's name is not among the parameters. A box whose row is missing gets one
    // of three skins by chance.
    GachaEffectParam::EachParam* FindSkin() const
    {
        const ShopRandomBoxTable* box = nullptr;
        if (Design().TryFindShopBox(m_model->randomBoxId, box))
            return skimParam->GetParam(box->skinName);
        constexpr std::string_view BuiltIn[] = {"SkinA", "SkinB", "SkinC"};
        // The number is an index into the three names, so the range here must change together with
        // the array.
        return skimParam->GetParam(BuiltIn[CorvexSDK::Well512::Random().Next(0, 3)]);
    }

    void ApplySkin(std::int32_t best)
    {
        GachaEffectParam::EachParam* skin = FindSkin();
        // Without a skin the materials, colours and sprites stay as they are, and the show still
        // runs.
        if (skin == nullptr)
            return;
        for (const auto& cube : cubeMeshRenderer)
            cube->SetSharedMaterial(skin->cubeMat.Get());
        bgDimmed->SetColor(skin->bgDimmedColor);
        bg->SetColor(skin->bgColor);
        // From grade 4 the three layer groups take their other colours. Gradation and glow are the
        // same for every grade.
        const bool isRare = best > 3;
        // Pointers to the image lists spare copying them. The first entry has to spell out
        // std::pair, as the type of the braced ones is taken from it.
        for (const auto& [images, color] : {std::pair(&bgGradation, skin->bgGradationColor),
                                            {&bgGlow, skin->bgGlowColor},
                                            {&layGroup1, isRare ? skin->layGroup1ColorOver : skin->layGroup1Color},
                                            {&layGroup2, isRare ? skin->layGroup2ColorOver : skin->layGroup2Color},
                                            {&layGroup3, isRare ? skin->layGroup3ColorOver : skin->layGroup3Color}}) {
            for (const auto& image : *images)
                image->SetColor(color);
        }
        // Pairs the address of each sprite field with its images, so that Get runs on the skin's
        // own field and not on a copy.
        for (const auto& [images, sprite] : {std::pair(&bgIconGroup1, &skin->bgIcon1),
                                             {&bgIconGroup2, &skin->bgIcon2},
                                             {&bgIconGroup3, &skin->bgIcon3},
                                             {&bgIconGroup4, &skin->bgIcon4}}) {
            for (const auto& image : *images)
                image->SetSprite(sprite->Get());
        }
    }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSkip;
    // Made opaque on opening and clear when the result comes up beneath it.
    engine::Ref<engine::OpacityGroup> m_bgGroup;
    engine::Ref<GachaEffectObject> m_gachaObj;
    engine::Ref<engine::SceneObject> m_rectBackRay; // wider on a wide screen, as the next two
    engine::Ref<engine::SceneObject> m_rectWindowEffect;
    engine::Ref<engine::SceneObject> m_rectFrontRay;
    std::vector<engine::Ref<CorvexSDK::Legacy::UI::GradeImageHolder>> m_gradeLights; // leak out of the box
    float m_nextOffset = 0.4f; // seconds before the end at which the result opens
    std::vector<engine::Ref<engine::Renderer>> cubeMeshRenderer;
    engine::Ref<engine::Image> bgDimmed;
    engine::Ref<engine::Image> bg;
    Images bgGradation;
    Images bgGlow;
    Images bgIconGroup1, bgIconGroup2, bgIconGroup3, bgIconGroup4;
    Images layGroup1, layGroup2, layGroup3;
    // The skins, looked up by the name in the box's row.
    engine::Ref<GachaEffectParam> skimParam;
};
ENGINE_RECORD(GachaEffectUI);

ENGINE_DESCRIBE(GachaEffectUI, "Tarnwick.UI.GachaEffectUI")
{
    // Names UIBase and passes over ScreenView, the direct base of the class.
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_btnSkip, m_bgGroup, m_gachaObj, m_rectBackRay, m_rectWindowEffect, m_rectFrontRay,
                   m_gradeLights, m_nextOffset);
    ENGINE_MEMBERS(cubeMeshRenderer, bgDimmed, bg, bgGradation, bgGlow, bgIconGroup1, bgIconGroup2, bgIconGroup3,
                   bgIconGroup4);
    ENGINE_MEMBERS(layGroup1, layGroup2, layGroup3, skimParam);
}

}
