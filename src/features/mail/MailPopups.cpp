/*
 * Draws the list of mails and the popup of a single one. Both views install their Refresh as the
 * model's ForceUpdate when they open, so the first drawing and each one after a server's answer
 * take the same path. The list filters and sorts a copy of the model's mails but sets its two
 * buttons by the full set. The detail popup draws its mail and then reports it as read. Presses
 * only send requests; the marks on the records change elsewhere and are picked up by the next
 * refresh.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/ScrollArea.h"
#include "features/mail/MailModels.h"
#include "features/mail/MailSlotUI.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/items/ItemSlotLists.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>
#include <ranges>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;

void MailPopupUIModel::Read(const IUserHandler& player)
{
    // Read can run again on the same model, and without this the mails would be listed twice. The
    // map's order does not matter, since the view sorts.
    mailDatas.clear();
    for (const auto& [mailUID, mail] : *player.User()->GetMails())
        mailDatas.push_back(mail);
}

// A button whose caption turns grey with it.
struct MailButton
{
    void SetModeAll(EUIDisplayState state) const
    {
        btn->SetMode(state);
        text->SetMode(state);
    }

    engine::Ref<OxButton> btn;
    engine::Ref<TextHolder> text;
};
ENGINE_RECORD(MailButton);

ENGINE_DESCRIBE(MailButton, "Tarnwick.UI.MailButton")
{
    ENGINE_MEMBERS(btn, text);
}

// The mails that have not expired, the newest first. The time that each has left stands still.
class MailPopupUI : public ScreenView<MailPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(MailPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &MailPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &MailPopupUIModel::TryClose);
        On(m_btnReceiveAll.btn->Clicked(), &MailPopupUI::OnReceiveAll);
        On(m_btnRemoveAll.btn->Clicked(), &MailPopupUI::OnRemoveAll);
        m_mailList->InitSlot([this](const MailRecord& mail) {
            // A slot outlives the press that opened the popup, so its click may come when the view
            // has no model.
            if (m_model != nullptr)
                m_model->TryOpenMailDetail(mail);
        });
    }

    void InitOpenState() override
    {
        m_model->ForceUpdate = [this] { Refresh(); };
        Refresh();
        // Follows Refresh, so that the list already has its rows. It is done at opening only, and
        // a redraw after an answer does not ask for it.
        m_mailList->View().SetPosition(1);
    }

    void Refresh()
    {
        const std::vector<MailRecord> mails = GetValidMailList();
        SetShown(m_goEmpty, mails.empty());
        SetShown(m_mailList, !mails.empty());
        m_mailList->UpdateModel(mails);
        SetButton();
    }

    std::vector<MailRecord> GetValidMailList() const
    {
        // Works on a copy, because SetButton still needs the expired mails in mailDatas. Only the
        // pointers are copied, not the records.
        std::vector<MailRecord> mails = m_model->mailDatas;
        // Taken once, so that all mails are judged by the same moment. A mail whose EndTime equals
        // it counts as expired.
        const engine::DateTime now = DateTimeHelper::Now();
        std::erase_if(mails, [now](const MailRecord& mail) { return mail->EndTime <= now; });
        // A higher PostUID is taken for a newer mail: 7, 12, 9 come out as 12, 9, 7.
        std::ranges::sort(mails, std::greater(), [](const MailRecord& mail) { return mail->PostUID; });
        return mails;
    }

    // Expired mails count, too: the server says what becomes of them.
    void SetButton()
    {
        // Something can be claimed when at least one mail has rewards that were not taken. If that
        // mail has expired and is the only one, the list is hidden and the button is still active.
        m_canReceive = std::ranges::any_of(
            m_model->mailDatas, [](const MailRecord& mail) { return !mail->RewardInfo.empty() && !mail->IsRewarded; });
        m_canRemove =
            std::ranges::any_of(m_model->mailDatas, [](const MailRecord& mail) { return IsProcessed(*mail); });
        m_btnReceiveAll.SetModeAll(m_canReceive ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnRemoveAll.SetModeAll(m_canRemove ? EUIDisplayState::Normal : EUIDisplayState::Disable);
    }

    void OnReceiveAll() const
    {
        // The flag decides, not the look of the button, so a press on the grey button sends no
        // order.
        if (m_canReceive)
            m_model->OnReceiveAllMail();
    }

    void OnRemoveAll() const
    {
        if (m_canRemove)
            m_model->OnRemoveAllMail();
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<MailDataListScrollView> m_mailList;
    engine::Ref<engine::SceneObject> m_goEmpty;
    MailButton m_btnReceiveAll;
    MailButton m_btnRemoveAll;

    // Both flags are computed anew by SetButton at each refresh and describe the mails as of the
    // last one.
    bool m_canReceive = false;
    bool m_canRemove = false;
};
ENGINE_RECORD(MailPopupUI);

ENGINE_DESCRIBE(MailPopupUI, "Tarnwick.UI.MailPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_mailList, m_goEmpty, m_btnReceiveAll, m_btnRemoveAll);
}

// One mail. Its first opening marks it as read.
class MailDetailPopupUI : public ScreenView<MailDetailPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(MailDetailPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &MailDetailPopupUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &MailDetailPopupUIModel::TryClose);
        On(m_btnReceive.btn->Clicked(), &MailDetailPopupUI::OnRewardMail);
        m_rewards->InitList(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        m_model->ForceUpdate = [this] { Refresh(); };
        // Outside Refresh, so that a redraw after claiming does not move the text that is being
        // read.
        m_scrollMessage->SetNormalizedPosition({0, 1});
        Refresh();
    }

    void Refresh()
    {
        // MailData must be set before the popup opens, as it is dereferenced without a test.
        const UserMailData& mail = *m_model->MailData;
        const auto [title, message] = StringConvert::BuildMailInfo(mail);
        m_textTitle->SetText(title);
        m_textMessage->SetText(message);
        ShowReceiveButton(mail);
        SetShown(m_goReward, !mail.RewardInfo.empty());
        // Also runs for a mail without rewards: the list then gets no items and cannot keep those
        // of the mail shown before.
        ShowRewards(mail);
        m_model->OnReadMail(mail.PostUID); // last: it sends an order
    }

    void ShowReceiveButton(const UserMailData& mail) const
    {
        // Tested ahead of the rewards, so a processed mail has the same caption with or without
        // them. Of the others, a mail without rewards gets the middle caption and one with rewards
        // the last.
        const bool isDone = IsProcessed(mail);
        m_btnReceive.text->SetText(Translated(isDone                    ? "[UI_QUEST_BUTTON_COMPLETE_TEXT]"
                                              : mail.RewardInfo.empty() ? "[UI_MAIL_SLOT_BTN_TEXT]"
                                                                        : "[UI_MAIL_BUTTON_CLAIM_TEXT]"));
        m_btnReceive.SetModeAll(isDone ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    }

    void ShowRewards(const UserMailData& mail) const
    {
        std::vector<ItemInfoEx> items;
        // Rewards are claimed for the mail as a whole, so all its items take the same completed
        // mark.
        for (const std::shared_ptr<ItemInfo>& item : ItemConvert::BuildItemInfos(mail.RewardInfo))
            items.push_back({item, {.completed = mail.IsRewarded}});
        m_rewards->UpdateModel(std::move(items));
    }

    void OnRewardMail()
    {
        const UserMailData& mail = *m_model->MailData;
        // The button has two jobs. With nothing left to claim it closes the popup; otherwise it
        // asks for the rewards and leaves the popup open, and the answer redraws it through
        // ForceUpdate. The record is read at the press, so the marks are the current ones.
        if (mail.RewardInfo.empty() || mail.IsRewarded)
            m_model->TryClose();
        else
            m_model->OnRewardMail(mail.PostUID);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::ScrollArea> m_scrollMessage;
    engine::Ref<engine::Label> m_textMessage;
    engine::Ref<engine::SceneObject> m_goReward;
    engine::Ref<ItemSlotUIListBaseExInfo> m_rewards;
    MailButton m_btnReceive;
};
ENGINE_RECORD(MailDetailPopupUI);

ENGINE_DESCRIBE(MailDetailPopupUI, "Tarnwick.UI.MailDetailPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_textTitle, m_scrollMessage, m_textMessage, m_goReward, m_rewards,
                   m_btnReceive);
}

}
