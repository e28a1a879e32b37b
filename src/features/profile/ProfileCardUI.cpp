/*
 * Draws a profile onto a card: name, ID, level, decorations, best results and guild. Show is the
 * entry point; it sets the plain texts itself and hands the rest to the record slots, the icons
 * and the guild part. The card keeps no copy of the profile, so a change to it is seen only after
 * another call of Show.
 */
#include "features/profile/ProfileCardUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <utility>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfileRecordInfoSlotUI, "Tarnwick.UI.ProfileRecordInfoSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_slotType, m_textValue);
}

ENGINE_DESCRIBE(ProfileCardUI, "Tarnwick.UI.ProfileCardUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textNickname, m_textUID, m_textLevel, m_sliderExp, m_portrait, m_title, m_goNoTitle, m_records,
                   m_goGuild, m_goNoGuild, m_textGuild, m_emblem);
}

void ProfileRecordInfoSlotUI::SetUIData(const std::optional<Shared::CUserRecordInfo>& info)
{
    using Shared::CUserRecordInfo;
    // Pairs a record type with the field that holds its number, so a new type needs one more row
    // here. None has no row: a slot of that type leaves its text alone.
    constexpr std::pair<EProfileRecordType, std::int32_t CUserRecordInfo::*> Values[] = {
        {EProfileRecordType::MaxStage, &CUserRecordInfo::MaxMainStage},
        {EProfileRecordType::MaxHardStage, &CUserRecordInfo::MaxHardStage},
        {EProfileRecordType::MaxCombo, &CUserRecordInfo::MaxCombo},
        {EProfileRecordType::MaxGoldPunchKill, &CUserRecordInfo::MaxGoldPunchKill},
        {EProfileRecordType::MaxDefenseWave, &CUserRecordInfo::MaxDefenseWaveCount}};
    // A profile without records is shown with the values of a default one, so the loop needs no
    // case of its own for it.
    const CUserRecordInfo results = info.value_or(CUserRecordInfo());
    for (const auto& [type, value] : Values) {
        if (type == m_slotType)
            m_textValue->SetText(std::to_string(results.*value));
    }
}

void ProfileCardUI::Show(const ShownProfile& profile, bool isTitleRefreshForce)
{
    const std::string uid = std::to_string(profile.UserProfileState.UserId);
    m_textNickname->SetText(profile.NickName.empty() ? uid : profile.NickName);
    m_textUID->SetText(uid);
    const AccountExpState& experience = profile.UserProfileState.AccountExp;
    m_textLevel->SetText(StringConvert::BuildLevelText(experience.NowLevel));
    m_sliderExp->SetValue(experience.ExpRatio());
    ShowDecorations(profile, isTitleRefreshForce);
    for (const engine::Ref<ProfileRecordInfoSlotUI>& slot : m_records)
        slot->SetUIData(profile.UserRecordInfo);
    SetGuildInfo(profile.GuildInfo);
}

void ProfileCardUI::ShowDecorations(const ShownProfile& profile, bool isTitleRefreshForce)
{
    using enum EProfileItemSlotType;
    // The touch callbacks are passed on here, so the owner sets them before it calls Show.
    m_portrait->SetUIData(profile.AttachedItem(Portrait), profile.AttachedItem(PortraitEdge), OnPortrait);
    m_title->SetUIData(profile.AttachedItem(Title), profile.AttachedItem(TitleBackground),
                       profile.AttachedItem(TitleEdge), OnTitle, isTitleRefreshForce);
    SetShown(m_goNoTitle, profile.AttachedItem(Title) == 0);
}

void ProfileCardUI::SetGuildInfo(const std::optional<Shared::CGuildInfo>& guild)
{
    SetShown(m_goGuild, guild.has_value());
    SetShown(m_goNoGuild, !guild);
    std::int16_t level = 0;
    std::int32_t maxMember = 0;
    // The emblem needs a level, which the design table finds from the guild's experience. The
    // guild is tested first because the lookup reads through it; maxMember is filled only because
    // the call asks for it.
    if (!guild || !Design().TryGetGuildLevel(guild->Exp, level, maxMember))
        return;
    m_textGuild->SetText(guild->Name);
    m_emblem->SetEmblemUI(guild->IconTableID, guild->BackgroundTableID, level);
}

}
