#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/UserMail.h"

namespace Tarnwick::UI {

using MailRecord = std::shared_ptr<const UserMailData>;

// Nothing is left to do with it: its rewards were taken, or it was read and has none.
inline bool IsProcessed(const UserMailData& mail)
{
    return mail.RewardInfo.empty() ? mail.IsRead : mail.IsRewarded;
}

// One mail of the box: its title, the time that is left, and its first rewards or the beginning of its text.
class MailSlotUI : public engine::Component
{
public:
    std::function<void(const MailRecord&)> TryOpenMailDetail;

    void SetOn(const MailRecord& mail);

private:
    ENGINE_DESCRIBES_PRIVATE(MailSlotUI);

    void OnCreated() override;

    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textRemainTime;
    std::vector<engine::Ref<ItemSlotUI>> m_itemSlots;
    engine::Ref<engine::SceneObject> m_goDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOpen;
    engine::Ref<engine::Label> m_textOpen;

    MailRecord m_mail;
    engine::Subscription m_opened;
};
ENGINE_RECORD(MailSlotUI);

class MailDataListScrollView : public SlotList<MailRecord, MailSlotUI>
{
public:
    void InitSlot(std::function<void(const MailRecord&)> open) { m_open = std::move(open); }

private:
    void SetUp(MailSlotUI& slot) override { slot.TryOpenMailDetail = Relay(m_open); }
    void Show(MailSlotUI& slot, const MailRecord& mail, std::int32_t) override { slot.SetOn(mail); }

    std::function<void(const MailRecord&)> m_open;
};
ENGINE_RECORD(MailDataListScrollView);

}
