#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/ui/Image.h"
#include "engine/world/Material.h"
#include "screens/core/controls/DisplayLook.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Tarnwick::UI {

// The four animations of a box that opens.
class GachaEffectObject : public engine::Component
{
public:
    struct EfxCell
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::Animator> animator;
        engine::Ref<engine::TimelinePlayer> timeLineDirector; // plays in its place, if there is one

        void SetActive(bool active) const;
    };

    // Gives the seconds that it takes. The grade is the best one among the results.
    float Play(bool solo, std::int32_t grade);
    const EfxCell& GetCell(bool solo, std::int32_t grade) const;

private:
    ENGINE_DESCRIBES_PRIVATE(GachaEffectObject);

    EfxCell efxGradeSolo;
    EfxCell efxGradeMulti123;
    EfxCell efxGradeMulti4;
    EfxCell efxGradeMulti5;
};
ENGINE_RECORD(GachaEffectObject);
ENGINE_RECORD(GachaEffectObject::EfxCell);

// The colours in which the boxes differ.
class GachaEffectParam : public engine::Component
{
public:
    using SpriteField = CorvexSDK::Legacy::UI::SpriteField;

    struct EachParam
    {
        std::string KeyName;
        engine::AssetField<engine::Material> cubeMat;
        engine::Color bgDimmedColor;
        engine::Color bgColor;
        engine::Color bgGradationColor;
        engine::Color bgGlowColor;
        SpriteField bgIcon1, bgIcon2, bgIcon3, bgIcon4;
        engine::Color layGroup1Color, layGroup2Color, layGroup3Color;
        engine::Color layGroup1ColorOver, layGroup2ColorOver, layGroup3ColorOver; // when something rare comes out
    };

    // Null for a name that none has.
    EachParam* GetParam(std::string_view skinKey);

private:
    ENGINE_DESCRIBES_PRIVATE(GachaEffectParam);

    void OnCreated() override;

    std::vector<EachParam> m_param;
    std::map<std::string, EachParam*, std::less<>> m_dicParam;
};
ENGINE_RECORD(GachaEffectParam);
ENGINE_RECORD(GachaEffectParam::EachParam);

}
