/*
 * Fills the result screen of the event modes and the boss challenge. Bind indexes the layout rows
 * by type, InitClear hides every row and panel, and InitOpenState pauses the battle and lets
 * ShowMode turn on what the dungeon type calls for. Defence, gold rush and candy drop share the
 * record panel, while the boss challenge has its own. Figures come from m_model, except the damage
 * dealt, which is read from the battle cache.
 */
#include "battle/presentation/result/InGameEndResultUI.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

using DungeonType = DungeonTable::DungeonType;
using StringConvert::BuildUnitNum;

ENGINE_DESCRIBE(InGameEndResultUI::LayoutInfo, "Tarnwick.UI.InGameEndResultUI+LayoutInfo")
{
    ENGINE_MEMBERS(layoutType, root, text);
}

ENGINE_DESCRIBE(InGameEndResultUI::WaveInfo, "Tarnwick.UI.InGameEndResultUI+WaveInfo")
{
    ENGINE_MEMBERS(root, recordTitleText, recordText);
}

ENGINE_DESCRIBE(InGameEndResultUI::BossChallengeInfo, "Tarnwick.UI.InGameEndResultUI+BossChallengeInfo")
{
    ENGINE_MEMBERS(root, damageText, prevDamageText, bestRecordMark);
}

ENGINE_DESCRIBE(InGameEndResultUI, "Tarnwick.UI.InGameEndResultUI")
{
    record.Base<ResultUIBase>();
    ENGINE_MEMBERS(m_textModeName, m_layoutInfos, m_waveInfo, m_bossChallengeInfo);
}

void InGameEndResultUI::Bind()
{
    for (const LayoutInfo& row : m_layoutInfos) {
        // The map points into m_layoutInfos, so its entries must stay where they are after this.
        // Of two rows with the same type the first is kept and the second is only logged.
        if (!m_rows.emplace(row.layoutType, &row).second)
            engine::Log::Error(
                engine::Format("중복된 LayoutUI 정보가 있습니다. : {0}", engine::EnumerationText(row.layoutType)));
    }
    On(m_btnDamageMeter->Clicked(), [this] { OpenDamageMeter(); });
    On(m_btnExit->Clicked(), [this] {
        // The type is read at the click, so it is that of the result on show. Every mode but the
        // boss challenge leads back to the event dungeon page.
        const bool isChallenge = m_model->dungeonType == DungeonType::BossChallenge;
        m_model->Exit(isChallenge ? LobbySubUI::BossChallengeMode : LobbySubUI::EventDungeonMode);
    });
}

// The Show methods turn parts on and never off, so without this a figure from an earlier result
// would stay visible. The loop goes over the list, not the map, and so hides duplicate rows too.
void InGameEndResultUI::InitClear()
{
    for (const LayoutInfo& row : m_layoutInfos)
        row.root->SetActive(false);
    m_waveInfo.root->SetActive(false);
    m_bossChallengeInfo.root->SetActive(false);
    m_textModeName->SetText("");
}

void InGameEndResultUI::InitOpenState()
{
    BeginResult(m_model->manager, m_model->rewards);
    GameLogicHandler::Logic().Pause(true);
    ShowMode();
    m_animator->Play("Opening", 0, 0.0f);
}

void InGameEndResultUI::ShowMode() const
{
    const EventModeResult& result = *m_model;
    switch (result.dungeonType) {
    case DungeonType::Defence:
        ShowRewardedFigures();
        // The wave appears twice, as a row of its own and as the record below.
        SetActiveText(ELayoutType::ClearWave, std::to_string(result.waveStep));
        return ShowRecord("[UI_EVENTMODEDUNGEON_DEFENCEMODE_TEXT]", "[UI_EVENTMODEDUNGEON_WAVECOUNT_TEXT]",
                          std::to_string(result.waveStep));
    case DungeonType::GoldRush:
        ShowRewardedFigures();
        return ShowRecord("[UI_EVENTMODEDUNGEON_GOLDRUSH_TEXT]", "[UI_STAGE_RESULT_KILLS_GOLD_TEXT]",
                          BuildUnitNum(result.goldKillCount));
    // The candy count stands alone: no reward rule is looked up and no kill rows are shown.
    case DungeonType::CandyDrop:
        return ShowRecord("[DUNGEON_EVENTMODEDUNGEON_HALLOWEEN_NAME]", "[DUNGEON_EVENTMODEDUNGEON_RESULT_CANDY_NAME]",
                          BuildUnitNum(result.candyItemCount));
    case DungeonType::BossChallenge:
        return ShowBossChallenge();
    // An unknown type is logged and turns nothing on, so the screen opens without figures.
    default:
        engine::Log::Error(engine::Format("해당 던전 타입에 대한 UI 정보가 없습니다. : {0}",
                                          engine::EnumerationText(result.dungeonType)));
    }
}

void InGameEndResultUI::ShowRecord(std::string_view modeKey, std::string_view titleKey, std::string record) const
{
    ITextHandler& texts = GameLogicHandler::Resource().Text();
    m_textModeName->SetText(texts.GetText(modeKey));
    m_waveInfo.root->SetActive(true);
    m_waveInfo.recordTitleText->SetText(texts.GetText(titleKey));
    m_waveInfo.recordText->SetText(std::move(record));
}

// Shows just those figures that earn a reward in this dungeon. If no rule is found, the rows stay
// hidden, but the caller still shows its record.
void InGameEndResultUI::ShowRewardedFigures() const
{
    const std::int32_t dungeonID = GameLogicHandler::Logic().LevelDesign().Data().ID;
    CorvexSDK::RowList<EventDungeonModeRewardRuleTable> rules;
    if (!GameLogicHandler::Resource().TryFindEventDungeonRewardRule(dungeonID, rules) || rules.empty()) {
        engine::Log::Error(engine::Format("The event dungeon {0} has no reward rule", dungeonID));
        return;
    }
    // Further rules for the same dungeon are not looked at.
    const EventDungeonModeRewardRuleTable& rule = *rules.front();
    const auto showKills = [this](ELayoutType type, float rate, std::int32_t kills) {
        // The rate decides whether the row appears and does not scale the number: a rate of 2 with
        // 5 kills shows 5, and a rate of 0 hides the row however many kills there were.
        if (rate != 0)
            SetActiveText(type, BuildUnitNum(kills));
    };
    showKills(ELayoutType::NormalKillCount, rule.ratePerKillNormal, m_model->noramlKillCount);
    showKills(ELayoutType::EliteKillCount, rule.ratePerKillElite, m_model->eliteKillCount);
    showKills(ELayoutType::BossKillCount, rule.ratePerKillBoss, m_model->bossKillCount);
    showKills(ELayoutType::GoldKillCount, rule.ratePerKillGold, m_model->goldKillCount);
    if (rule.countPerHP1Percent != 0)
        SetActiveText(ELayoutType::PlayerHP, engine::Format("{0}%", m_model->playerHPRatio));
}

void InGameEndResultUI::ShowBossChallenge() const
{
    SetActiveText(ELayoutType::MaxHitCount, BuildUnitNum(m_model->maxHitCount));
    SetActiveText(ELayoutType::GroggyCount, BuildUnitNum(m_model->groggyCount));
    m_textModeName->SetText(Translated("[UI_BOSSCHALLANGE_RESULT_TITLE_NAME_TEXT]"));
    const std::int64_t damage = GameLogicHandler::Logic().Cache().PlayerDamageRecord.TotalDamage;
    m_bossChallengeInfo.root->SetActive(true);
    // Only a higher total earns the mark: against a previous 1000, a damage of 1000 does not show
    // it and 1001 does.
    m_bossChallengeInfo.bestRecordMark->SetActive(m_model->prevBossChallengeRecord < damage);
    m_bossChallengeInfo.damageText->SetText(StringConvert::FormatNumber(damage));
    m_bossChallengeInfo.prevDamageText->SetText(StringConvert::FormatNumber(m_model->prevBossChallengeRecord));
}

void InGameEndResultUI::SetActiveText(ELayoutType type, std::string text) const
{
    const auto row = m_rows.find(type);
    // A type without a row in the layout costs that one figure; the caller goes on with the rest.
    if (row == m_rows.end()) {
        engine::Log::Error(engine::Format("해당 LayoutUI 정보가 없습니다. : {0}", engine::EnumerationText(type)));
        return;
    }
    row->second->root->SetActive(true);
    row->second->text->SetText(std::move(text));
}

}
