#pragma once

#include "engine/Ref.h"
#include "engine/assets/AssetField.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "lobby/core/ScreenView.h"
#include "lobby/rewards/ItemExperienceGuideUIModel.h"

#include <map>
#include <optional>

namespace Tarnwick {
class ItemExperienceGuideSlotUI;
}

namespace Tarnwick::UI {

// Lets the icons of received items fly to the places of the lobby that keep them, and marks those places meanwhile,
// some with their figures. It closes itself when the flight is over.
class ItemExperienceGuideUI : public ScreenView<ItemExperienceGuideUIModel>
{
public:
    // Asks the lobby to close it.
    void OnEnd();

    // A bar with its text.
    struct Gauge
    {
        engine::Ref<engine::Slider> slider;
        engine::Ref<engine::Label> text;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(ItemExperienceGuideUI);

    // Of the event coins gathered today.
    struct CountUp
    {
        std::int64_t from = 0;
        std::int64_t to = 0;
        std::int64_t capacity = 0;
        bool isBuffed = false;
    };

    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override { RestIcons(); }

    engine::Task<> Fly();
    void Launch(const ItemInfo& item);
    ItemExperienceGuideSlotUI& TakeIcon();
    void RestIcons();

    void BringView(EItemExperienceGuide kind, const ItemInfo& item, engine::Vector3 point);
    // False: the view is not to be shown.
    bool FillFigures(EItemExperienceGuide kind, const ItemInfo& item);
    bool FillSeasonPass();
    bool FillEventPass(std::int32_t passID);
    void BeginCoins();
    void ShowCoins(float progress);

    float m_totalTime = 1; // seconds
    engine::AssetField<engine::Template> m_iconTemplate;
    engine::Ref<engine::SceneObject> m_iconRoot; // where every flight begins
    engine::Ref<engine::SceneObject> m_celebration;
    // The child "Figures" of one is kept on the screen.
    std::map<EItemExperienceGuide, engine::Ref<engine::SceneObject>> m_views;
    Gauge m_accountGauge;
    Gauge m_coinGauge;
    engine::Ref<engine::SceneObject> m_coinBuff;
    engine::Ref<engine::Label> m_textSeasonPassTab;
    engine::Ref<engine::Label> m_textSeasonPassStep;
    Gauge m_seasonPassGauge;
    engine::Ref<engine::Label> m_textEventPassStep;
    Gauge m_eventPassGauge;

    std::vector<engine::Ref<ItemExperienceGuideSlotUI>> m_icons; // those in flight first
    std::size_t m_flyingCount = 0;
    std::optional<CountUp> m_coins;
};
ENGINE_RECORD(ItemExperienceGuideUI::Gauge);
ENGINE_RECORD(ItemExperienceGuideUI);

}
