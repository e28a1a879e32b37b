/*
 * Shows the player's own profile and leads to the screens that change it. Read copies the name,
 * records, worn items and guild into the model; on a change the model reads them all again and
 * calls what the view has installed, the card's refresh for the profile and the red dots for
 * quests. Beside this runs a guide whose progress is a number in the local store: a button does
 * its work and then reports its step, and the pointer moves on if that step was due.
 */
#include "engine/Device.h"
#include "features/profile/ProfileCardUI.h"
#include "features/profile/ProfileUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <array>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void ProfileUIModel::Read(const IUserHandler& player)
{
    using enum EProfileItemSlotType;
    const IUserCacheReader& user = *player.User();
    // Kept because the view reaches the local store, and so the guide's progress, through it.
    UserHandler = &player;
    Profile.UserProfileState = {player.Local()->GetLoginCookie().UserID, user.GetAccountExp()};
    // A missing name stays empty here, and the card puts the user ID in its place.
    Profile.NickName = user.GetNickNameData().first;
    Profile.UserRecordInfo = user.GetUserProfileRecordInfo();
    // Every place is written on each read, so an item taken off since the last one does not
    // linger.
    for (const EProfileItemSlotType slot : {Portrait, PortraitEdge, Title, TitleEdge, TitleBackground})
        Profile.ProfileItemAttachDictionary[slot] = user.GetEquippedItemProfile(slot);
    Profile.GuildInfo = user.GetMyGuildInfo();
    CanClaimPortrait = user.CheckProfileQuestRewardable(std::array{Portrait, PortraitEdge});
    CanClaimTitle = user.CheckProfileQuestRewardable(std::array{Title, TitleBackground, TitleEdge});
}

void ProfileUIModel::OnProfileChanged(const IUserHandler& player)
{
    Read(player);
    // May still be empty, as the view installs it only in InitOpenState.
    CallIfSet(RefreshProfile);
}

void ProfileUIModel::OnQuestsChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(RefreshReddot);
}

// What the player shows of himself, with the ways to change it. A guide leads through them once, step by step.
class ProfileUI : public ScreenView<ProfileUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProfileUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &ProfileUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &ProfileUIModel::TryClose);
        On(m_btnNickname->Clicked(), &ProfileUI::OnNickname);
        On(m_btnPortrait->Clicked(), &ProfileUI::OnPortrait);
        On(m_btnTitle->Clicked(), &ProfileUI::OnTitle);
        On(m_btnCopyUID->Clicked(), &ProfileUI::OnCopyUID);
        // Opens nothing; the press serves only to complete the guide's step.
        On(m_btnRecord->Clicked(), [this] { CheckTutorial(EContentsType::TryCheckProfileRecord); });
        // Touching the portrait or title on the card does the same as its button, the guide's step
        // included.
        m_card->OnPortrait = [this] { OnPortrait(); };
        m_card->OnTitle = [this] { OnTitle(); };
    }

    void InitOpenState() override
    {
        // Later refreshes pass false, so the title does not start over whenever something else in
        // the profile changes.
        m_model->RefreshProfile = [this] { m_card->Show(m_model->Profile, false); };
        m_model->RefreshReddot = [this] { RefreshReddot(); };
        m_card->Show(m_model->Profile, true);
        RefreshReddot();
        // Opening the screen is itself a step, so it skips the order check of CheckTutorial. If
        // the player is further on, the saved number stays and the pointer returns to the step
        // that is due.
        RefreshTutorial(EContentsType::TryOpenProfileUI);
    }

    void ReleaseModel() override
    {
        // The pointer is registered through the model, not held by the view, so it has to be taken
        // back on closing. UnDefined means that none was registered.
        if (m_tutorialGuide != EContentsType::UnDefined)
            m_model->UnRegisterContentsCellGuide(m_tutorialGuide);
    }

    void RefreshReddot() const
    {
        SetShown(m_reddotPortrait, m_model->CanClaimPortrait);
        SetShown(m_reddotTitle, m_model->CanClaimTitle);
    }

    void OnNickname()
    {
        m_model->OpenNickNameChange();
        CheckTutorial(EContentsType::TryOpenNickNameUI);
    }

    void OnPortrait()
    {
        m_model->OpenProfileUICustomizePortrait();
        CheckTutorial(EContentsType::TryOpenProfilePotraitUI);
    }

    void OnTitle()
    {
        m_model->OpenProfileUICustomizeTitle();
        CheckTutorial(EContentsType::TryOpenProfileTitleUI);
    }

    void OnCopyUID() const
    {
        const std::int64_t uid = m_model->Profile.UserProfileState.UserId;
        // An ID below 1 is not copied, and the toast is left out with it.
        if (uid < 1)
            return;
        engine::Device::SetClipboard(std::to_string(uid));
        m_model->PopupToastLocal("[UI_TOASTPOPUP_UID_COPY_NOTI_TEXT]");
    }

    // The guide's steps are done in their order only.
    void CheckTutorial(EContentsType step)
    {
        // If 41 is saved, only step 42 counts here; repeating 41 or jumping to 43 leaves the guide
        // as it is.
        if (static_cast<std::int32_t>(step) == m_model->UserHandler->Local()->GetProfileGuideCompleted() + 1)
            RefreshTutorial(step);
    }

    // That step is done: the pointer goes on to the next one. The last step's button exists only for the guide.
    void RefreshTutorial(EContentsType step)
    {
        ILocalDB& store = *m_model->UserHandler->Local();
        // The saved number only goes up, so opening the screen again does not set the player back.
        if (store.GetProfileGuideCompleted() < static_cast<std::int32_t>(step))
            store.RegisterProfileGuideCompleted(static_cast<std::int32_t>(step));
        // Read back from the store instead of taken from step, because the store may be ahead of
        // it.
        const auto done = static_cast<EContentsType>(store.GetProfileGuideCompleted());
        // Shown only while the title step is the latest one done; completing the next step hides
        // it again.
        SetShown(m_btnRecord, done == EContentsType::TryOpenProfileTitleUI);
        m_model->UnRegisterContentsCellGuide(step);
        if (done > EContentsType::TryOpenProfileTitleUI)
            return;
        // The next step is found by adding 1, so the guide's steps have to stay consecutive and in
        // this order in EContentsType.
        m_tutorialGuide = static_cast<EContentsType>(static_cast<std::int32_t>(done) + 1);
        m_model->RegisterContentsCellGuide(m_tutorialGuide, PointerCellAt(ButtonOf(m_tutorialGuide).Object()));
    }

    // Gets the step to point at, not the one just done. The default serves the step after the
    // title, which is the last that RefreshTutorial can ask for.
    OxButton& ButtonOf(EContentsType step) const
    {
        switch (step) {
        case EContentsType::TryOpenProfilePotraitUI:
            return *m_btnPortrait;
        case EContentsType::TryOpenNickNameUI:
            return *m_btnNickname;
        case EContentsType::TryOpenProfileTitleUI:
            return *m_btnTitle;
        default:
            return *m_btnRecord;
        }
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<ProfileCardUI> m_card;
    engine::Ref<OxButton> m_btnNickname;
    engine::Ref<OxButton> m_btnPortrait;
    engine::Ref<OxButton> m_btnTitle;
    engine::Ref<OxButton> m_btnCopyUID;
    engine::Ref<OxButton> m_btnRecord; // lies over the best results
    engine::Ref<engine::SceneObject> m_reddotPortrait;
    engine::Ref<engine::SceneObject> m_reddotTitle;

    EContentsType m_tutorialGuide = EContentsType::UnDefined; // the step that is pointed at
};
ENGINE_RECORD(ProfileUI);

ENGINE_DESCRIBE(ProfileUI, "Tarnwick.UI.ProfileUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_card, m_btnNickname, m_btnPortrait, m_btnTitle, m_btnCopyUID, m_btnRecord,
                   m_reddotPortrait, m_reddotTitle);
}

}
