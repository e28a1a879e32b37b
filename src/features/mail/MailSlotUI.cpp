/*
 * Fills one row of the mail list and reports when the player opens it. The list first gives the
 * slot its callback, then a mail; SetOn keeps that record and writes the labels, items and dimming
 * from it. A click later passes the kept record back.
 */
#include "features/mail/MailSlotUI.h"

#include "engine/text/Utf16.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotRow.h"
#include "user/convert/ItemConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MailSlotUI, "Tarnwick.UI.MailSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textTitle, m_textDesc, m_textRemainTime, m_itemSlots, m_goDimmed, m_btnOpen, m_textOpen);
}

ENGINE_DESCRIBE(MailDataListScrollView, "Tarnwick.UI.MailDataListScrollView")
{
    record.Base<ListAdapter>();
}

namespace {

// On one line.
std::string Beginning(std::string text)
{
    constexpr std::string_view LineBreak = "<br>";
    constexpr std::size_t LongestText = 15;
    for (std::size_t at = 0; (at = text.find(LineBreak, at)) != std::string::npos; ++at)
        text.replace(at, LineBreak.size(), " ");
    // Measured after the breaks have become spaces: 15 UTF-16 units stay whole, 16 are cut to 15
    // and get three dots.
    return engine::Utf16Length(text) > LongestText ? engine::Utf16Cut(text, LongestText) + "..." : text;
}

}

void MailSlotUI::OnCreated()
{
    // The handler gets its own shared pointer, so the record outlives the call even if SetOn puts
    // another mail into this slot meanwhile.
    m_opened = m_btnOpen->Clicked().Subscribe([this] { CallIfSet(TryOpenMailDetail, MailRecord(m_mail)); });
}

void MailSlotUI::SetOn(const MailRecord& mail)
{
    m_mail = mail;
    const auto [title, message] = StringConvert::BuildMailInfo(*mail);
    m_textTitle->SetText(title);
    m_textDesc->SetText(mail->RewardInfo.empty() ? Beginning(message) : "");
    m_textRemainTime->SetText(StringConvert::BuildTimeText(mail->EndTime - DateTimeHelper::Now()));
    ShowItems(m_itemSlots, ItemConvert::BuildItemInfos(mail->RewardInfo));
    const bool isProcessed = IsProcessed(*mail);
    SetShown(m_goDimmed, isProcessed);
    m_textOpen->SetText(Translated(isProcessed ? "[UI_QUEST_BUTTON_COMPLETE_TEXT]" : "[UI_MAIL_SLOT_BTN_TEXT]"));
}

}
