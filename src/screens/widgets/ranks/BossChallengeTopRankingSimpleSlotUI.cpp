/*
 * Fills one place of the ranking with a player's name and portrait, or with the text for an empty
 * place and no portrait. A tap reports the player, if there is one.
 */
#include "screens/widgets/ranks/BossChallengeTopRankingSimpleSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Script::UI::Slot {

using namespace Tarnwick::UI;

ENGINE_DESCRIBE(BossChallengeTopRankingSimpleSlotUI, "Script.UI.Slot.BossChallengeTopRankingSimpleSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textNickname, m_btnDetail, m_profile);
}

void BossChallengeTopRankingSimpleSlotUI::OnCreated()
{
    m_btnDetail->Clicked().Add(this, &BossChallengeTopRankingSimpleSlotUI::OnDetail);
}

void BossChallengeTopRankingSimpleSlotUI::UpdateViews(BossChallengeTopRankingSimpleSlotUIModel model)
{
    Object().SetActive(true);
    m_model = std::move(model);
    const auto& entry = m_model.RankingData;
    m_textNickname->SetText(entry ? entry->Nickname : Translated("[UI_BOSSCHALLANGE_RANKING_EMPTY_TEXT]"));
    // Must come before the fill, because the portrait forgets what it was given when it is
    // disabled.
    SetShown(m_profile, entry.has_value());
    if (entry)
        m_profile->SetUIData(entry->PortraitID, entry->PortraitFrameID, {});
}

void BossChallengeTopRankingSimpleSlotUI::OnDetail()
{
    // A copy, which stays valid if the callback refills this row and so replaces m_model.
    if (const auto entry = m_model.RankingData)
        CallIfSet(m_model.OpenRankingUserInfo, *entry);
}

}
