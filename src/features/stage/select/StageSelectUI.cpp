/*
 * Keeps the pager and the two areas around it on the same stage. Opening copies all stages into
 * dungeonInfos and picks a focus; after that, each rest of the pager sets focusDungeonKey, and
 * ShowFocus looks the stage up and fills both areas. The select, hero and star buttons act on that
 * key, so it has to be right before the areas come back into sight.
 */
#include "features/stage/select/StageSelectUI.h"

#include "engine/tween/Tweens.h"
#include "features/heroes/CharacterSelectUIModel.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageSelectUI, "Tarnwick.UI.StageSelectUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_keys, m_topArea, m_goStars, m_btnStars, m_textTitle, m_textStep, m_textBestRecord,
                   m_firstClearRewards);
    ENGINE_MEMBERS(m_bottomArea, m_textRequirement, m_btnSelect, m_imageSelect, m_textSelect, m_btnHero, m_scrollList,
                   m_btnExit);
}

namespace {

using namespace StringConvert;

std::string BestRecordText(const UserDungeonInfo& stage)
{
    if (stage.IsClear())
        return SafeStringFormat(Translated("[UI_STAGE_BEST_CLEAR_TIME_TEXT]"), BuildTimeText(stage.BestTime()));
    // The player's record is read only for an open stage. One that was tried without passing a
    // wave gives no text either.
    if (!stage.IsOpen() || stage.user->nonClearWaveValue == 0)
        return {};
    return SafeStringFormat(Translated("[UI_STAGE_BEST_WAVE_TEXT]"), stage.user->nonClearWaveValue,
                            WaveCount(*stage.table));
}

std::vector<ItemInfoEx> FirstClearRewards(const UserDungeonInfo& stage)
{
    std::vector<std::shared_ptr<ItemInfo>> items;
    Design().TryBuildRewardItemInfoList(stage.table->firstClearRewardID, items);
    std::vector<ItemInfoEx> rewards;
    // Each reward carries the mark of a cleared stage, so the list shows them as already received.
    for (std::shared_ptr<ItemInfo>& item : items)
        rewards.push_back({std::move(item), {.completed = stage.IsClear()}});
    return rewards;
}

}

void StageSelectUIModel::Read(const IUserHandler& player)
{
    NowDungeonState = FocusedMainStage(player);
    openedDungeonUserDatas = player.User()->GetMainDungeonStates();
    HasHeroChoice = CharacterSelectUIModel::HasChoice(player);
}

void StageSelectUI::Bind()
{
    On(m_btnSelect->Clicked(), &StageSelectUI::OnSelect);
    On(m_btnHero->Clicked(), &StageSelectUI::OnHero);
    On(m_btnExit->Clicked(), &StageSelectUIModel::TryClose);
    for (const auto& star : m_btnStars)
        On(star->Clicked(), &StageSelectUI::OnStarCondition);
    On(m_scrollList->ScrollingStarted, &StageSelectUI::OnScrollingStarted);
    On(m_scrollList->ScrollingEnded, &StageSelectUI::OnScrollingEnded);
    On(m_keys->Action("Turn"), [this](const engine::ActionContext& turn) {
        // Only the start of a press counts, so a key that is held does not send a step with every
        // phase. It takes the wheel's path: a value of 1 becomes the steps {1, 0}.
        if (turn.phase == engine::EActionPhase::Started)
            OnWheel({turn.value.x, 0});
    });
    m_firstClearRewards->InitList(ItemClicksOf(*this, m_model));
}

// The last opening may have ended while the pager moved.
void StageSelectUI::InitClear()
{
    // A tween left running would go on scaling the area after the reset below.
    m_topScaling.Kill();
    m_topArea->GetTransform().SetLocalScale(engine::Vector3::One());
    m_bottomArea->GetTransform().SetLocalScale(engine::Vector3::One());
}

void StageSelectUI::InitOpenState()
{
    std::vector<UserDungeonInfo> stages = MainStageInfos(m_model->openedDungeonUserDatas);
    // The map is filled before the pager gets the stages, since the vector is moved away there.
    dungeonInfos.clear();
    for (const UserDungeonInfo& stage : stages)
        dungeonInfos.emplace(DungeonKey(stage.GroupLv(), stage.StepLv()), stage);
    m_scrollList->SetItems(std::move(stages));

    focusDungeonKey = m_model->NowDungeonState.GetDungeonKey();
    // The first key of the map is the lowest one. Without any stage the stored key stays, and
    // ShowFocus hides both areas.
    if (!dungeonInfos.empty() && !dungeonInfos.contains(focusDungeonKey)) // the tables have changed since it was stored
        focusDungeonKey = dungeonInfos.begin()->first;
    m_scrollList->SetFocusDungeon(focusDungeonKey.first, focusDungeonKey.second);
    // Called directly, so that the areas are filled without waiting for the pager to report a
    // rest.
    ShowFocus();
}

void StageSelectUI::OnScrollingStarted()
{
    // The top area shrinks over a moment, while the bottom one with its buttons is gone at once,
    // so no stage can be chosen there in passing.
    ScaleTopArea(0);
    m_bottomArea->GetTransform().SetLocalScale({});
}

void StageSelectUI::OnScrollingEnded(std::int32_t groupLv, std::int32_t stepLv)
{
    // The key comes first, as ShowFocus reads it, and the texts change before the areas grow back.
    focusDungeonKey = {groupLv, stepLv};
    ShowFocus();
    ScaleTopArea(1);
    m_bottomArea->GetTransform().SetLocalScale(engine::Vector3::One());
}

void StageSelectUI::OnStarCondition() const
{
    // Whichever star is pressed, the tooltip hangs below the middle one: index 1 of 3. At least
    // one star is needed, as at() throws on an empty list.
    engine::SceneObject& middleStar = *m_goStars.at(m_goStars.size() / 2);
    m_model->OnStarStatePopup(
        StageStarTooltipPopupOrder::Below(middleStar, focusDungeonKey.first, focusDungeonKey.second));
}

void StageSelectUI::ScaleTopArea(float scale)
{
    constexpr float Seconds = 0.2f;
    // Stops the running tween, or a quick stop and start would have two of them pull at the same
    // scale.
    m_topScaling.Kill();
    m_topScaling = engine::Tweens::Scale(m_topArea->GetTransform(), scale, Seconds).Start();
}

void StageSelectUI::ShowFocus()
{
    const auto focus = dungeonInfos.find(focusDungeonKey);
    const bool exists = focus != dungeonInfos.end();
    SetShown(m_topArea, exists);
    SetShown(m_bottomArea, exists);
    if (!exists)
        return;
    ShowTopArea(focus->second);
    ShowBottomArea(focus->second);
}

void StageSelectUI::ShowTopArea(const UserDungeonInfo& stage)
{
    ShowFirst(m_goStars, stage.ClearGrade());
    m_textTitle->SetText(Translated(stage.StageNameKw()));
    m_textStep->SetText(StageTitle(*stage.table));
    m_firstClearRewards->UpdateModel(FirstClearRewards(stage));
    m_textBestRecord->SetText(BestRecordText(stage));
}

void StageSelectUI::ShowBottomArea(const UserDungeonInfo& stage)
{
    // A closed stage shows its unlock condition in place of the buttons; an open one clears that
    // text.
    SetShown(m_btnSelect, stage.IsOpen());
    SetShown(m_btnHero, stage.IsOpen() && m_model->HasHeroChoice);
    m_imageSelect->SetMode(EUIDisplayState::Normal);
    m_textSelect->SetMode(EUIDisplayState::Normal);
    m_textRequirement->SetText(stage.IsOpen() ? "" : UnlockText(*stage.table));
}

}
