/*
 * Fills the guild benefit model and draws three guild popups: the benefits by level, the
 * announcement of a new level, and the guild guide. Each view ties its buttons to TryClose in Bind
 * and, where it has something to show, fills its widgets from m_model and the design tables in
 * InitOpenState. The benefit popup also keeps a midnight routine, so that the day's experience
 * does not go stale while it stays open.
 */
#include "engine/Log.h"
#include "features/guild/shop/GuildShopModels.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/small/GuildBenefitSlotUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Takes the figures from the player's cached guild. OpenGuildBenefitPopupUI writes guildLv too, so
// that field has two sources.
void GuildBenefitPopupUIModel::Read(const IUserHandler& player)
{
    const std::optional<Shared::CGuildInfo> guild = player.User()->GetMyGuildInfo();
    guildLv = player.User()->GetGuildLevel();
    // DailyExp belongs to the day of UpdateTime. If the guild was last updated on another day, or
    // there is no guild, today's sum is 0.
    dailyExp = guild && DateTimeHelper::CheckSameDay(guild->UpdateTime) ? guild->DailyExp : 0;
}

class GuildBenefitPopupUI : public ScreenView<GuildBenefitPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(GuildBenefitPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &GuildBenefitPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &GuildBenefitPopupUIModel::TryClose);
    }

    void InitOpenState() override
    {
        std::vector<BaseScrollListSlotUI::Entry> entries;
        for (const GuildLevelTable* row : GuildLevelTable::FindAll())
            entries.push_back(std::make_shared<GuildBenefitSlotUIModel>(*row, m_model->guildLv));
        // Every level gets a slot, and each slot is also told the current level.
        m_benefitList->SetItems(std::move(entries));
        // The index counts from 0: level 5 scrolls to entry 4. Level 0 would give -1 and is held
        // at 0.
        m_benefitList->MoveScrollTo(std::max(m_model->guildLv - 1, 0), false);
        ShowDailyExp();
        StartRoutine([this] { return CallAtMidnights([this] { BeginDay(); }, OpeningToken()); });
    }

    // Runs at midnight. The sum read at opening is now yesterday's, so it is dropped in the model
    // and the label is redrawn without reading the player again.
    void BeginDay() const
    {
        m_model->dailyExp = 0;
        ShowDailyExp();
    }

    // The more members may join, the more the guild can gain in a day.
    void ShowDailyExp() const
    {
        // The limit is the global rule value times the member limit of the level: a value of 100
        // with 30 members gives 3000. A level without a row counts as 0 members, so its limit is
        // 0.
        const GuildLevelTable* row = GuildLevelTable::Find(m_model->guildLv);
        const std::int32_t limit = Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_DAILY_LIMIT_EXP_CALCULATE_VALUE) *
                                   (row != nullptr ? row->maxMember : 0);
        // The sum is cut to the limit, so 3500 against 3000 is shown as 3000. The inner max keeps
        // the upper bound from falling below 0, since std::clamp requires that the lower bound not
        // exceed the upper one.
        m_textDailyExp->SetText(StringConvert::SafeStringFormat(Translated("[GUIDE_GUILD_BENEFIT_LIMIT_EXP_DESC]"),
                                                                std::clamp(m_model->dailyExp, 0, std::max(limit, 0)),
                                                                limit));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<BaseGridScrollViewList> m_benefitList;
    engine::Ref<engine::Label> m_textDailyExp;
};
ENGINE_RECORD(GuildBenefitPopupUI);

ENGINE_DESCRIBE(GuildBenefitPopupUI, "Tarnwick.UI.GuildBenefitPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_benefitList, m_textDailyExp);
}

// The guild's new level, and what each of its members gains by it.
class GuildLevelUpUI : public ScreenView<GuildLevelUpUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(GuildLevelUpUI);

    void Bind() override { On(m_btnClose->Clicked(), &GuildLevelUpUIModel::TryClose); }

    // InitOpenState only ever shows these two parts, so they must be hidden beforehand. Otherwise
    // a level without a buff could keep the part shown for an earlier one.
    void InitClear() override
    {
        SetShown(m_goMember, false);
        SetShown(m_goBuff, false);
    }

    // Works from the surest part to the least: the level, then the member limit, then the buff.
    // Each early return leaves the later parts hidden.
    void InitOpenState() override
    {
        m_textLevel->SetText(std::to_string(m_model->afterLv));
        const GuildLevelTable* row = nullptr;
        if (!Design().TryFindGuildLevelTable(m_model->afterLv, row))
            return engine::Log::Error("길드 레벨 테이블을 찾을 수 없습니다.");
        SetShown(m_goMember, true);
        m_textMember->SetText(
            StringConvert::SafeStringFormat(Translated("[UI_GUILD_MAX_MEMBER_TEXT]"), row->maxMember));
        // An ID below 1 means that this level brings no buff, which is no error.
        if (row->playerModuleID < 1)
            return;
        // The buff is read from the level 1 row of its module, whatever the guild's level.
        const ModuleTable* buff = nullptr;
        if (!Design().TryFindModule(row->playerModuleID, 1, buff))
            return engine::Log::Error("모듈 테이블을 찾을 수 없습니다.");
        SetShown(m_goBuff, true);
        SetIcon(m_imgBuff, AtlasTarget::ModuleIcon, buff->icon);
        m_textBuff->SetText(Translated(buff->shortDescription));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::SceneObject> m_goMember;
    engine::Ref<engine::Label> m_textMember;
    engine::Ref<engine::SceneObject> m_goBuff;
    engine::Ref<engine::Image> m_imgBuff;
    engine::Ref<engine::Label> m_textBuff;
};
ENGINE_RECORD(GuildLevelUpUI);

ENGINE_DESCRIBE(GuildLevelUpUI, "Tarnwick.UI.GuildLevelUpUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_textLevel, m_goMember, m_textMember, m_goBuff, m_imgBuff, m_textBuff);
}

class LobbyGuildGuideInfoPopupUI : public ScreenView<LobbyGuildGuideInfoPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyGuildGuideInfoPopupUI);

    void Bind() override
    {
        // All three buttons do the same: they close the popup.
        for (const engine::Ref<OxButton>& button : {m_btnClose, m_btnDimmed, m_btnConfirm})
            On(button->Clicked(), &LobbyGuildGuideInfoPopupUIModel::TryClose);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnConfirm;
};
ENGINE_RECORD(LobbyGuildGuideInfoPopupUI);

ENGINE_DESCRIBE(LobbyGuildGuideInfoPopupUI, "Tarnwick.UI.LobbyGuildGuideInfoPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnConfirm);
}

}
