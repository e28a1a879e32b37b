/*
 * Draws one podium place and passes on clicks on it. UpdateViews stores the model first, and
 * ShowHero, ShowGuild and the click handler all read that stored copy. An entry that is missing
 * turns the place into an empty one with a dash for the score.
 */
#include "features/league/ranking/BossChallengeTopRankingSlotUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BossChallengeTopRankingSlotUI, "Tarnwick.UI.BossChallengeTopRankingSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnDetail, m_actorProfileUI, m_goEmptyPlayer, m_profileTitle, m_textRecord, m_textNickname,
                   m_goGuildBG, m_guildEmblem, m_textGuildName);
}

void BossChallengeTopRankingSlotUI::OnCreated()
{
    m_clicks.push_back(m_btnDetail->Clicked().Subscribe([this] {
        // Takes a copy of the entry, so the callback's argument stays valid even if the slot's
        // model is replaced during the call. An empty place ignores the click.
        if (const auto entry = m_model.rankingData)
            CallIfSet(m_model.OpenRankingUserInfo, *entry);
    }));
}

void BossChallengeTopRankingSlotUI::UpdateViews(BossChallengeTopRankingSlotUIModel model)
{
    m_model = std::move(model);
    ShowHero();
    const auto& entry = m_model.rankingData;
    m_textRecord->SetText(entry ? StringConvert::BuildSIPrefix(entry->AccumulatedScore) : "-");
    SetShown(m_profileTitle, entry.has_value());
    if (entry)
        m_profileTitle->SetUIData(entry->TitleID, entry->TitleBGID, entry->TitleFrameID, {}, true);
    m_textNickname->SetText(entry ? entry->Nickname : Translated("[UI_BOSSCHALLANGE_RANKING_EMPTY_TEXT]"));
    ShowGuild();
}

void BossChallengeTopRankingSlotUI::Clear()
{
    m_model = {};
    m_actorProfileUI->Close();
}

void BossChallengeTopRankingSlotUI::ShowHero() const
{
    const auto& entry = m_model.rankingData;
    SetShown(m_goEmptyPlayer, !entry);
    // Closed before the check, so that the former hero also goes when the place has become empty.
    m_actorProfileUI->Close();
    if (!entry)
        return;
    // The hero model is shared and still carries the last actor, so the id must be set before
    // Open.
    m_model.actorProfileUIModel->actorID = entry->CharID;
    m_actorProfileUI->Open(m_model.actorProfileUIModel);
    m_actorProfileUI->SetPlayerLobbyAppearState(false);
}

void BossChallengeTopRankingSlotUI::ShowGuild() const
{
    const auto& entry = m_model.rankingData;
    // A GuildID of 0 means no guild; emblem, background and name are then hidden together.
    const bool hasGuild = entry && entry->GuildID != 0;
    SetShown(m_goGuildBG, hasGuild);
    SetShown(m_guildEmblem, hasGuild);
    SetShown(m_textGuildName, hasGuild);
    if (!hasGuild)
        return;
    m_guildEmblem->SetEmblemUI(entry->GuildMark, entry->GuildBG, 0);
    m_textGuildName->SetText(entry->GuildName);
}

}
