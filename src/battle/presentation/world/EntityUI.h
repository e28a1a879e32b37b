#pragma once

#include "battle/presentation/markers/ScreenIndicatorUIManager.h"
#include "battle/presentation/numbers/DamageUIHandler.h"
#include "battle/presentation/world/ActorSet.h"
#include "battle/presentation/world/ElementList.h"
#include "battle/presentation/world/IEntityUI.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "screens/core/UIBase.h"

#include <array>
#include <map>
#include <unordered_map>

namespace engine {
class OpacityGroup;
}

namespace Tarnwick::UI {

class FeedbackIconUI;
class HPUI;
class IndicatorUI;
class SpeechBubbleUI;

// The screen of all that the battle shows over its actors. It decides what is shown, takes the elements from their
// pools, steps them on the stage's clock and gives them back. Each block of operations has a .cpp of its own.
class EntityUI final : public UIBase, public IEntityUI
{
public:
    // Later layers are drawn over earlier ones.
    ENGINE_NESTED_ENUM(ERenderOrder, std::int32_t, "Tarnwick.UI.EntityUI+ERenderOrder", HP, DamageImage, DamageFont,
                       FeedbackIcon, SpeechBubble, EOE);

    EntityUI();

    // EntityUI.cpp: the screen, bubbles and feedback icons.

    UIManager::EUIType UIType() const override { return UIManager::EUIType::EntityUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override;

    void Init() override;
    void CleanUp() override;
    bool Visible() const;
    void SetVisible(bool isVisible) override;
    void CustomUpdate(float frameTime) override;
    // The limits of the quality level stay those of the battle's start.
    void OnChangeSetting() override;

    // It ends the one that the actor has.
    void SetSpeechBubbleUI(const SpeechBubbleDesc& desc) override;
    void ReleaseSpeechBubbleUI(Actor& actor) override;
    void ActivateFeedbackIcon_Module(Actor& owner, const ModuleTable& module) override;
    // For developers: a feedback icon over the player.
    void Test();

    // EntityUI_Damage.cpp

    void SetDamageUI(Actor& actor, const FunctionContext& hit) override;
    void SetDamageUI(Actor& actor, const PassiveData& passiveData) override;
    void SetDamageUI(Actor& actor, std::int32_t value, std::string_view damageFontType) override;
    void SetDamageUI(Actor& actor, std::string_view damageFontType) override;

    // Those that ended in the last step still count.
    std::int32_t DamageFontUICurCnt() const { return m_damageUIField.FontUIList.Count(); }
    std::int32_t DamageImageUICurCnt() const { return m_damageUIField.ImageUIList.Count(); }
    bool IsOverCount() const;

    // EntityUI_HP.cpp

    void SetHPUI(Actor& actor) override;
    void ShowHPUI(Actor& actor, bool isShow) override;
    bool CheckOwnedHPUI(const Actor& actor) const override { return FindHPUI(actor) != nullptr; }
    void OnDead(Actor& actor) override;
    // Null when the actor has none.
    HPUI* FindHPUI(const Actor& actor) const;

    // EntityUI_Indicator.cpp

    void SetIndicator(Actor& targetActor) override;
    void ReleaseIndicator(MonsterActorTable::EMonsterType monsterType) override;
    void SetIndicator(engine::Transform& targetTransform, std::string_view iconName,
                      bool inactiveWhenScreenOut) override;

private:
    ENGINE_DESCRIBES_PRIVATE(EntityUI);

    struct DamageUIField
    {
        DamageUIHandler Handler;
        ActorSet Buffer;      // who got a number in the present period: further ones are set off
        float FlushTimer = 0; // seconds left of that period
        ElementList<DamageFontUI> FontUIList;
        ElementList<DamageImageUI> ImageUIList;
    };

    struct HPUIField
    {
        // It holds while neither has been back in its pool.
        struct Ownership
        {
            engine::Ref<Actor> owner;
            engine::Ref<HPUI> bar;
        };

        ElementList<HPUI> Bars;
        std::unordered_map<const Actor*, Ownership> UIDict;
        ActorSet SetBuffer;  // whose bars are to be refreshed after the pass
        ActorSet DeadBuffer; // who died since the last one
    };

    void CreateRoots();
    engine::Transform& Root(ERenderOrder layer) const { return *m_roots.at(static_cast<std::size_t>(layer)); }
    // For what belongs to that actor: the hero's part of each layer lies above all that is shown of others.
    engine::Transform& RootFor(const Actor& actor, ERenderOrder layer) const;
    void OnCleanUpFeedbackIcon(FeedbackIconUI& icon);
    void RemoveFeedbackIcons();

    void Init_Damage();
    void ReadDamageSetting();
    void CustomUpdate_Damage(float dt);
    void CleanUp_Damage();
    bool CheckCanShowDamageUI(const Actor& actor) const;
    void ShowDamage(DamageUIHandler::DamageUIHandleDesc request);
    DamageFontUI* GetFontUI(const Actor& actor);
    DamageImageUI* GetImageUI(const Actor& actor);
    bool IsWordShown(const Actor& actor, const DamageFontInfo& style) const;

    void Init_Hp();
    void InitSetting();
    void CustomUpdate_Hp(float dt);
    void CleanUp_Hp();
    void RefreshHPUI(Actor& actor);
    HPUI* TryGetHPUI(Actor& actor);

    void Init_Indicator();
    void CleanUp_Indicator();

    engine::Ref<engine::SceneObject> m_safeArea;
    engine::Ref<engine::OpacityGroup> m_opacityGroup;
    engine::Ref<IndicatorUI> m_indicatorUI; // inactive; it is cloned for each type of monster
    std::array<engine::Ref<engine::Transform>, static_cast<std::size_t>(ERenderOrder::EOE)> m_roots;
    std::array<engine::Ref<engine::Transform>, static_cast<std::size_t>(ERenderOrder::FeedbackIcon)> m_heroRoots;

    DamageUIField m_damageUIField;
    bool m_isActiveDamageUI = false;
    SettingConstants::QualityData m_qualityData;

    HPUIField m_hpUIField;
    bool m_isActivePlayerHPUI = true;
    bool m_isActiveNormalHPUI = true;

    std::map<MonsterActorTable::EMonsterType, engine::Ref<IndicatorUI>> m_indicatorDict;
    ScreenIndicatorUIManager m_screenIndicatorUIManager;

    ElementList<SpeechBubbleUI> m_speechBubbles;
    std::vector<engine::Ref<FeedbackIconUI>> m_feedbackIcons;
    std::vector<engine::Ref<FeedbackIconUI>> m_removedFeedbackIcons; // those that ended in the present pass
};
ENGINE_RECORD(EntityUI);

}
