/*
 * Declares the card that shows a profile and the small slots on it, one for each record. The owner
 * sets the touch callbacks and calls Show, which gives the same records to every slot; the slot's
 * own type decides which number appears. The controls are references described to the engine, not
 * made by these classes.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "features/profile/ShownProfile.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"

#include <vector>

namespace Tarnwick::UI {

ENGINE_ENUM(EProfileRecordType, std::int32_t, "Tarnwick.EProfileRecordType", None, MaxStage, MaxHardStage, MaxCombo,
            MaxGoldPunchKill, MaxDefenseWave);

// One of a player's best results.
class ProfileRecordInfoSlotUI : public engine::Component
{
public:
    // Takes all the records, not one number, so the card need not know which slot shows what.
    void SetUIData(const std::optional<Shared::CUserRecordInfo>& info);

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileRecordInfoSlotUI);

    // The class never assigns it; it is described to the engine along with the label.
    EProfileRecordType m_slotType{};
    engine::Ref<engine::Label> m_textValue;
};
ENGINE_RECORD(ProfileRecordInfoSlotUI);

// A player's name, level, decorations, best results and guild.
class ProfileCardUI : public engine::Component
{
public:
    // A forced title runs from the start.
    void Show(const ShownProfile& profile, bool isTitleRefreshForce);

    // What a touch of them does; may be empty.
    std::function<void()> OnPortrait;
    std::function<void()> OnTitle;

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileCardUI);

    void ShowDecorations(const ShownProfile& profile, bool isTitleRefreshForce);
    void SetGuildInfo(const std::optional<Shared::CGuildInfo>& guild);

    engine::Ref<engine::Label> m_textNickname;
    engine::Ref<engine::Label> m_textUID;
    engine::Ref<engine::Label> m_textLevel;
    engine::Ref<engine::Slider> m_sliderExp;
    engine::Ref<ProfilePortraitIconUI> m_portrait;
    engine::Ref<ProfileTitleIconUI> m_title;
    engine::Ref<engine::SceneObject> m_goNoTitle;
    // Their order has no meaning, since each slot finds its own value.
    std::vector<engine::Ref<ProfileRecordInfoSlotUI>> m_records;
    engine::Ref<engine::SceneObject> m_goGuild;
    engine::Ref<engine::SceneObject> m_goNoGuild;
    engine::Ref<engine::Label> m_textGuild;
    engine::Ref<GuildEmblemUI> m_emblem;
};
ENGINE_RECORD(ProfileCardUI);

}
