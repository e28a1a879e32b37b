/*
 * Fills one row of the league's ranking. UpdateViews keeps a copy of the model and shows one of
 * two groups of widgets: the player's if the model has a ranking entry, otherwise the line that
 * ends a zone. The click handler is set up once and reads the kept copy, so it follows the row
 * when it is reused for another entry.
 */
#include "features/league/ranking/BossChallengeRankingSlotUI.h"

#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumExtension.h"
#include "user/convert/StringConvert.h"

#include <cmath>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BossChallengeRankingSlotUI, "Tarnwick.UI.BossChallengeRankingSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnDetail, m_rootPromotion, m_imgHolderBG, m_imgHolderIcon, m_textPromotion, m_rootRank,
                   m_profilePortrait, m_profileTitle, m_imgHolderRank, m_textRank, m_textNickname, m_textRecord);
}

ENGINE_DESCRIBE(BossChallengeRankingSlotUIList, "Tarnwick.UI.BossChallengeRankingSlotUIList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_lineHeight);
}

// Going up looks normal, staying looks disabled, and anything else, such as going down, gets the
// NonCondition look.
EUIDisplayState LookOf(EPromotionType zone)
{
    return zone == EPromotionType::Up     ? EUIDisplayState::Normal
           : zone == EPromotionType::Keep ? EUIDisplayState::Disable
                                          : EUIDisplayState::NonCondition;
}

void BossChallengeRankingSlotUI::OnCreated()
{
    // The handler captures this, so its subscription is kept in the row itself.
    m_clicks.push_back(m_btnDetail->Clicked().Subscribe([this] {
        // The entry is copied, so it stays valid even if the action gives this row a new model.
        // Zone lines and players without a record do not react to a press.
        if (const auto entry = m_model.userBossChallengeRankingData; entry && m_model.hasRecord)
            CallIfSet(OpenRankingUserInfo, *entry);
    }));
}

void BossChallengeRankingSlotUI::UpdateViews(const BossChallengeRankingSlotUIModel& model)
{
    m_model = model;
    // The row may have been switched off by SetOff before.
    Object().SetActive(true);
    const bool isPlayer = m_model.userBossChallengeRankingData.has_value();
    // Both groups are set each time, because a reused row may have shown the other kind before.
    SetShown(m_rootRank, isPlayer);
    SetShown(m_rootPromotion, !isPlayer);
    isPlayer ? ShowPlayer() : ShowZoneEnd();
}

// Needs a ranking entry in the model, which UpdateViews has checked before calling it.
void BossChallengeRankingSlotUI::ShowPlayer() const
{
    const UserBossChallengeRankingData& entry = *m_model.userBossChallengeRankingData;
    m_profilePortrait->SetUIData(entry.PortraitID, entry.PortraitFrameID, {});
    m_profileTitle->SetUIData(entry.TitleID, entry.TitleBGID, entry.TitleFrameID, {}, true);
    // The title is hidden only when all three of its parts are 0. One of them is enough to show
    // it.
    SetShown(m_profileTitle, entry.TitleID != 0 || entry.TitleBGID != 0 || entry.TitleFrameID != 0);
    m_textNickname->SetText(entry.Nickname);
    // Without a record both score and rank become a dash, so that a 0 is not taken for a result.
    m_textRecord->SetText(m_model.hasRecord ? StringConvert::BuildSIPrefix(entry.AccumulatedScore) : "-");
    m_textRank->SetText(m_model.hasRecord ? std::to_string(entry.Rank) : "-");
    m_imgHolderRank->SetMode(LookOf(m_model.promotionType));
}

// Builds the line's text from the zone and its limit, which is given either as a rank or as a
// rate.
void BossChallengeRankingSlotUI::ShowZoneEnd() const
{
    const EPromotionType zone = m_model.promotionType;
    const auto [type, rank, rate] = m_model.promotionViewData;
    m_imgHolderBG->SetMode(LookOf(zone));
    m_imgHolderIcon->SetMode(LookOf(zone));
    // The limit's type decides the set of keywords, and the zone picks one of them.
    const auto keys = EnumExtension::GetKeyword(type);
    const std::string form = Translated(zone == EPromotionType::Up     ? keys.tierUp
                                        : zone == EPromotionType::Keep ? keys.tierKeep
                                                                       : keys.tierDown);
    // A whole rate is written without decimals: 30 becomes "30", while 12.5 becomes "12.5".
    const bool isWhole = std::floor(rate) == rate;
    m_textPromotion->SetText(
        type == EEndRankCheckType::Int
            ? StringConvert::SafeStringFormat(form, rank)
            : StringConvert::SafeStringFormat(form, engine::Format(isWhole ? "{0:F0}" : "{0:F1}", rate)));
}

}
