/*
 * Presents one unlock from its table row and then leads the player to the lobby button for it.
 * InitClear resets the transporter and the tap flag, InitOpenState fills the texts and both icons,
 * and OpenDirection holds taps back until the opening animation is nearly over. Taps go to OnNext,
 * and a missing row, a missing cell, the icon's arrival and the second tap all end in OnClose,
 * which reports the unlock before it closes.
 */
#include "lobby/rewards/ContentsUnlockUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick {

ENGINE_DESCRIBE(ContentsUnlockUI, "Tarnwick.ContentsUnlockUI")
{
    record.Base<UI::UIBase>();
    ENGINE_MEMBERS(m_buttonClosePanel, m_ani, m_goPopup, m_textContentsName, m_textContentsDesc, m_imgContentsIcon,
                   m_goGuidInit, m_imgContentsGuideIcon, m_compTransporter);
}

namespace {

constexpr float OpenTailSeconds = 1; // the end of the opening animation, during which taps already count

// The contents whose button leads to these.
EContentsType CorrectGuidePos(EContentsType contents)
{
    const bool isInEquip = contents == EContentsType::EquipEnhance || contents == EContentsType::EquipMerge;
    return isInEquip ? EContentsType::Equip : contents;
}

}

void ContentsUnlockUI::Bind()
{
    On(m_buttonClosePanel->Clicked(), &ContentsUnlockUI::OnNext);
}

void ContentsUnlockUI::InitClear()
{
    m_compTransporter->ForceStop();
    m_compTransporter->Object().SetActive(false);
    firstStep = true;
}

void ContentsUnlockUI::InitOpenState()
{
    m_goPopup->SetActive(true);
    const ContentsUnlockTable* row = nullptr;
    if (!Design().TryFindContentsUnlockTable(m_model->contentsUnlockID, row))
        return OnClose();
    m_contents = row->contentsType;
    m_textContentsName->SetText(UI::Translated(row->name));
    m_textContentsDesc->SetText(UI::Translated(row->description));
    UI::SetIcon(m_imgContentsIcon, AtlasTarget::ContentsIcon, row->icon);
    UI::SetIcon(m_imgContentsGuideIcon, AtlasTarget::ContentsIcon, row->icon);
    StartRoutine([this] { return OpenDirection(); });
}

engine::Task<> ContentsUnlockUI::OpenDirection()
{
    // A clip of 2.5 seconds locks the button for 1.5; one of a second or less does not lock it at
    // all.
    if (const float seconds = m_ani->FirstClipLength() - OpenTailSeconds; seconds > 0) {
        m_buttonClosePanel->SetInteractable(false);
        co_await engine::Seconds(seconds, OpeningToken());
    }
    m_buttonClosePanel->SetInteractable(true);
}

void ContentsUnlockUI::OnNext()
{
    // The flag is cleared as it is read, so the first tap starts the flight and the next one cuts
    // it short.
    if (std::exchange(firstStep, false))
        return ProcessGuidePos();
    m_compTransporter->ForceStop();
    OnClose();
}

void ContentsUnlockUI::ProcessGuidePos()
{
    m_goPopup->SetActive(false);
    m_compTransporter->Object().SetActive(true);
    m_compTransporter->GetTransform().SetPosition(m_goGuidInit->GetTransform().Position());
    const CellContentsData cell = m_model->GetContentsGuideCellData(CorrectGuidePos(m_contents));
    // Without a place to fly to, the notice ends at once.
    if (cell.GetCellExtra)
        m_compTransporter->Fire(cell, [this] { OnClose(); });
    else
        OnClose();
}

void ContentsUnlockUI::OnClose()
{
    // The copy keeps this model alive through both calls, even if m_model is replaced by the next
    // notice meanwhile.
    const std::shared_ptr<ContentsUnlockUIModel> model = m_model;
    model->OnNoticeCompleteContentsUnlock(model->contentsUnlockID);
    model->TryClose();
}

}
