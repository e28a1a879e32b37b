/*
 * Lists all cores of the design tables and sums up the effects of the levels the player has
 * reached. The model reads the held cores and the account's level; on opening, the view turns them
 * into one card per core, with its levels marked as reached or not. The same cards then feed both
 * parts of the screen: first the sums, then the card list, which takes them over.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/cores/CorePopupModels.h"
#include "gamedesign/tables/CoreTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/cores/CoreEffectSlotUI.h"
#include "screens/widgets/cores/CoreSpecialEffectSlotUI.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void CoreDetailUIModel::Read(const IUserHandler& player)
{
    coreList = player.User()->GetCoreList();
    accountExp = player.User()->GetAccountExp();
}

namespace {

// None, with a line in the log, when one of its rows is missing.
std::vector<CoreDetailInfo> LevelsOf(std::int32_t coreID, std::int32_t userLevel)
{
    std::int32_t lastLevel = 0;
    if (!Design().TryFindCoreMaxLevel(coreID, lastLevel)) {
        engine::Log::Error(engine::Format("{0}에 대한 최대 레벨을 찾을 수 없습니다.", coreID));
        return {};
    }
    std::vector<CoreDetailInfo> levels;
    // Levels count from 1. One that cannot be built empties the whole list, so a card has all of
    // its levels or none.
    for (std::int32_t level = 1; level <= lastLevel; ++level) {
        CoreInfo info;
        if (!Design().TryBuildCoreInfo(coreID, level, info)) {
            engine::Log::Error(engine::Format("{0}, {1}로 {2}를 만들 수 없습니다.", coreID, level, "CoreInfo"));
            return {};
        }
        // With a user level of 2, levels 1 and 2 are unlocked and 3 is not; with 0, none is.
        levels.push_back({info, userLevel >= level});
    }
    return levels;
}

// A statistic keeps the place at which it first comes.
void AddTo(std::vector<CoreEffectSlotDesc>& sums, const CoreInfo& level)
{
    // Levels giving 10, 5 and 10, the second of another type, end as two entries: 20 and 5.
    const auto sum = std::ranges::find(sums, level.StatusType(), &CoreEffectSlotDesc::Type);
    if (sum != sums.end())
        sum->StatusValue += level.StatusValue();
    else
        sums.push_back({level.StatusType(), level.StatusValue()});
}

}

// All cores at a glance: what their reached levels add up to, and a card for each.
class CoreDetailUI : public ScreenView<CoreDetailUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CoreDetailUI);
    using Cards = std::vector<CoreSpecialEffectSlotDesc>;

    void Bind() override
    {
        On(m_btnClose->Clicked(), &CoreDetailUIModel::TryClose);
        On(m_btnDimed->Clicked(), &CoreDetailUIModel::TryClose);
    }

    void InitOpenState() override
    {
        Cards cards = BuildCards();
        // The sums come first because the cards are moved away below.
        UpdateStatusScrollView(cards);
        m_specialEffectSlotUIList->OnClickMethod = m_model->OpenTooltipPopup;
        m_specialEffectSlotUIList->UpdateModel(std::move(cards));
    }

    Cards BuildCards() const
    {
        Cards cards;
        for (const CoreTable* core : CoreTable::FindAll()) {
            // A core that is not held, or is held but locked, counts as level 0: it still gets a
            // card, with no level reached.
            const auto held = m_model->coreList->find(core->ID);
            const std::int32_t level =
                held != m_model->coreList->end() && !held->second->IsLock() ? held->second->coreLevel : 0;
            cards.push_back({core->ID, level, m_model->accountExp.NowLevel, LevelsOf(core->ID, level)});
        }
        return cards;
    }

    void UpdateStatusScrollView(const Cards& cards)
    {
        std::vector<CoreEffectSlotDesc> sums;
        for (const CoreSpecialEffectSlotDesc& card : cards) {
            for (const CoreDetailInfo& level : card.Infos) {
                // Levels not yet reached are on the card but add nothing to the sums.
                if (level.IsUnlock)
                    AddTo(sums, level.CoreInfo);
            }
        }
        // With no level reached anywhere, the picture for the empty state takes the list's place.
        // Both are switched before sums is moved from, as its emptiness decides.
        SetShown(m_emptyStatusImage, sums.empty());
        SetShown(m_effectSlotUIList, !sums.empty());
        m_effectSlotUIList->UpdateModel(std::move(sums));
    }

    engine::Ref<CoreEffectSlotUIList> m_effectSlotUIList;
    engine::Ref<CoreSpecialEffectSlotUIList> m_specialEffectSlotUIList;
    engine::Ref<engine::SceneObject> m_emptyStatusImage;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimed;
};
ENGINE_RECORD(CoreDetailUI);

ENGINE_DESCRIBE(CoreDetailUI, "Script.UI.Presenter.CoreDetailUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_effectSlotUIList, m_specialEffectSlotUIList, m_emptyStatusImage, m_btnClose, m_btnDimed);
}

}
