/*
 * Fills a popup about another player of the league from the ranking record that the model carries.
 * Opening writes name, UID, portrait and title, then shows and fills the equipment tab; the battle
 * tab waits for its first showing and is filled once per opening. The hero's figure is a nested
 * screen with a model of its own: this view opens it by hand after setting the hero's ID and
 * closes it when it lets its model go. Loadout turns the record's texts into the pieces and
 * modules that the two tabs show.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/ui/ScrollArea.h"
#include "features/heroes/CharacterDetailGroup.h"
#include "features/league/ranking/Loadout.h"
#include "features/league/ranking/RankingUserInfoUIModel.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "lobby/home/figure/FigureLobby.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "screens/widgets/modules/ModulePlaces.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/Design.h"

#include <array>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

RankingUserInfoUIModel::RankingUserInfoUIModel(IOutGameManager& lobby)
    : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
{
    // Set in the constructor, so that it is in place before FillEquipment opens the nested profile
    // with this model.
    actorProfileUIModel->SetCharacterEquipWeaponState = Bind(&FigureLobby::SetOtherEquipWeaponState);
}

// His hero in his equipment; and on the second page what the hero can do, the modules of his best battle and what his
// cores have unlocked.
class RankingUserInfoUI : public ScreenView<RankingUserInfoUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(RankingUserInfoUI);

    enum class ETabType
    {
        Equip,
        Battle,
    };

    void Bind() override
    {
        On(m_btnClose->Clicked(), &RankingUserInfoUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &RankingUserInfoUIModel::TryClose);
        On(m_btnEquip->Clicked(), [this] { ShowTab(ETabType::Equip); });
        On(m_btnBattle->Clicked(), [this] { ShowTab(ETabType::Battle); });
        // The hero is looked up at each press. An unknown CharID costs a line in the log and opens
        // no popup.
        On(m_btnDetailStatus->Clicked(), [this] {
            if (const PlayerActorTable* hero = FindHero())
                m_model->OpenCharacterDetailStatusPopup(hero->statusID, Player().CharLevel);
        });
        // The slots get their click handler here, apart from their content, which ShowPieces
        // renews at each opening.
        for (const auto& slot : m_equipSlots)
            slot->SetMethod(ItemClicksOf(*this, m_model));
    }

    void InitOpenState() override
    {
        const UserBossChallengeRankingData& player = Player();
        m_textNickname->SetText(player.Nickname);
        m_textUID->SetText(engine::Format("UID: {0}", player.UserID));
        m_profilePortrait->SetUIData(player.PortraitID, player.PortraitFrameID, {});
        m_profileTitle->SetUIData(player.TitleID, player.TitleBGID, player.TitleFrameID, {}, true);
        // Without this reset a second opening would take the battle tab for filled and show the
        // modules of the player before.
        m_isBattleFilled = false;
        ShowTab(ETabType::Equip);
        FillEquipment();
    }

    // FillEquipment opens the nested profile by hand, so closing it falls to this view as well.
    void ReleaseModel() override { m_actorProfileUI->Close(); }

    const UserBossChallengeRankingData& Player() const { return m_model->userBossChallengeRankingData; }
    // Null, with a line in the log, when there is no such hero.
    const PlayerActorTable* FindHero() const
    {
        const PlayerActorTable* hero = nullptr;
        if (!Design().TryFindPlayerActorTable(Player().CharID, hero))
            engine::Log::Error(engine::Format("There is no hero {0}", Player().CharID));
        return hero;
    }

    void ShowTab(ETabType tab)
    {
        const bool isEquip = tab == ETabType::Equip;
        // The tab on show has its button in Normal and the other in Disable. That other one is the
        // button whose press switches the page, so the switch relies on clicks still arriving in
        // that mode.
        m_btnEquip->SetMode(isEquip ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_btnBattle->SetMode(isEquip ? EUIDisplayState::Disable : EUIDisplayState::Normal);
        SetShown(m_rootEquip, isEquip);
        SetShown(m_rootSkill, !isEquip);
        SetShown(m_goRecord, !isEquip);
        // Emblem and name need the equipment tab and a GuildID other than 0. On that tab a GuildID
        // of 0 brings up m_goNoGuild in their place, and neither emblem nor name is written.
        const bool hasGuild = isEquip && Player().GuildID != 0;
        SetShown(m_goGuild, isEquip);
        SetShown(m_guildEmblem, hasGuild);
        SetShown(m_textGuildName, hasGuild);
        SetShown(m_goNoGuild, !hasGuild);
        if (hasGuild) {
            m_guildEmblem->SetEmblemUI(Player().GuildMark, Player().GuildBG, 0);
            m_textGuildName->SetText(Player().GuildName);
        }
        if (isEquip)
            return;
        // std::exchange sets the flag and returns its old value: the first showing reads false and
        // fills the page, later ones read true and skip the work.
        if (!std::exchange(m_isBattleFilled, true))
            FillBattle();
        // From here on the steps run at each showing of the battle tab, not just at the first, so
        // the scroll position starts anew whenever the player comes back to it.
        m_textRecord->SetText(StringConvert::BuildSIPrefix(Player().BestScore));
        m_scroll->SetNormalizedPosition({0, 1});
    }

    void FillEquipment()
    {
        // The order matters: the ID goes into the model before Open hands that model over, and the
        // Close before it ends what an earlier opening may have left. The idle state and the
        // weapon from ShowPieces act on the opened profile, so they follow.
        m_model->actorProfileUIModel->actorID = Player().CharID;
        m_actorProfileUI->Close();
        m_actorProfileUI->Open(m_model->actorProfileUIModel);
        m_actorProfileUI->SetPlayerLobbyIdleState();
        ShowPieces();
        if (const PlayerActorTable* hero = FindHero())
            m_textCharacterName->SetText(Translated(hero->name));
        m_gradeGroup.SetGradeView(CharacterGradeHelper::GetCharacterGradeVerificationData(Player().CharLevel));
        m_textHp->SetText(std::to_string(Player().HealthPoint));
        m_textAtk->SetText(std::to_string(Player().AttackPower));
    }

    void ShowPieces() const
    {
        // The smaller of the two counts keeps both arrays in range. With 5 slots in the scene and
        // 6 entries in EquipSlots, places is 5 and a piece for the sixth entry gets no slot.
        const std::size_t places = std::min(m_equipSlots.size(), EquipSlots.size());
        // All slots are emptied first because the record names only the pieces that are worn; a
        // slot without one would otherwise keep the piece of the player shown before.
        for (std::size_t place = 0; place < places; ++place)
            m_equipSlots[place]->SetEmpty(EquipSlots[place]);
        for (const std::shared_ptr<PureItemEquipData>& piece : Loadout::EquipmentOf(Player())) {
            std::shared_ptr<ItemInfo> info;
            // A piece for which no item info can be built is left out, and the ones after it are
            // still shown.
            if (!Design().TryBuildItemInfo(*piece, info))
                continue;
            // The cast is unchecked. It rests on the info of an equipment piece being an
            // ItemEquipInfo.
            const EEquipFilter slot = static_cast<const ItemEquipInfo&>(*info).Pos();
            // For a slot that EquipSlots does not list, find returns the end, and place becomes
            // EquipSlots.size(). That is never below places, so one comparison covers both an
            // unknown slot and one that the scene lacks.
            if (const auto place = static_cast<std::size_t>(std::ranges::find(EquipSlots, slot) - EquipSlots.begin());
                place < places)
                m_equipSlots[place]->UpdateView(*info);
            // The weapon also goes to the figure, whether or not a slot was there to show it.
            if (slot == EEquipFilter::Weapon)
                m_actorProfileUI->SetPlayerEquipState({*piece}, true);
        }
    }

    void FillBattle()
    {
        // Pictures and skills need the hero's table row. The grade and the modules below come from
        // the record, so they are shown for an unknown hero, too.
        if (const PlayerActorTable* hero = FindHero()) {
            SetIcon(m_imgCharacterBG, AtlasTarget::OutGameInven, hero->BGName);
            SetIcon(m_imgCharacter, AtlasTarget::OutGameInven, hero->imageName);
            m_detailGroup.Show(*hero, Player().CharLevel, HeroFigures::EFirstSkill::IconOnly);
            m_detailGroup.SetMethodCharacterSkillSlot(m_model->OpenCharacterDetailSkillPopup);
        }
        m_detailGroup.GradeGroup.SetGradeView(
            CharacterGradeHelper::GetCharacterGradeVerificationData(Player().CharLevel));
        // The press marks the slot as selected in any case; only the tooltip needs the model,
        // which may be gone by then. The tooltip's order is built from this popup's own sorting
        // order.
        m_modules.Show(Loadout::ModulesOf(Player()), ModulePlaces::EOwner::Other, [this](const ModuleSlotClick& click) {
            click.slot.ActiveSelect = true;
            if (m_model != nullptr)
                m_model->OpenTooltipPopup(click.TooltipOrder(SortingOrderOf(Object())));
        });
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnEquip; // the tabs
    engine::Ref<OxButton> m_btnBattle;
    engine::Ref<engine::Label> m_textNickname;
    engine::Ref<engine::Label> m_textUID;
    engine::Ref<ProfilePortraitIconUI> m_profilePortrait;
    engine::Ref<ProfileTitleIconUI> m_profileTitle;

    // Takes turns with m_rootSkill: ShowTab shows one and hides the other.
    engine::Ref<engine::SceneObject> m_rootEquip;
    std::vector<engine::Ref<ItemSlotUI>> m_equipSlots; // in the order of EquipSlots
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    engine::Ref<engine::Label> m_textAtk;
    engine::Ref<engine::Label> m_textHp;
    engine::Ref<engine::Label> m_textCharacterName;
    CharacterSelectSlotUI::GradeGroup m_gradeGroup;
    engine::Ref<engine::SceneObject> m_goGuild;
    engine::Ref<GuildEmblemUI> m_guildEmblem;
    engine::Ref<engine::Label> m_textGuildName;
    engine::Ref<engine::SceneObject> m_goNoGuild;

    engine::Ref<engine::SceneObject> m_rootSkill;
    engine::Ref<engine::ScrollArea> m_scroll;
    // Shown and hidden together with m_rootSkill, as an object of its own.
    engine::Ref<engine::SceneObject> m_goRecord;
    engine::Ref<engine::Label> m_textRecord;
    engine::Ref<engine::Image> m_imgCharacterBG;
    engine::Ref<engine::Image> m_imgCharacter;
    engine::Ref<OxButton> m_btnDetailStatus;
    CharacterDetailGroup m_detailGroup;
    ModulePlaces m_modules;

    bool m_isBattleFilled = false; // since this opening
};
ENGINE_RECORD(RankingUserInfoUI);

ENGINE_DESCRIBE(RankingUserInfoUI, "Tarnwick.UI.RankingUserInfoUI")
{
    record.Base<UIBase>();
    // Holds the references and the groups. m_isBattleFilled stays out, as it is the state of one
    // opening.
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnEquip, m_btnBattle, m_textNickname, m_textUID, m_profilePortrait,
                   m_profileTitle, m_rootEquip, m_equipSlots, m_actorProfileUI, m_textAtk, m_textHp,
                   m_textCharacterName, m_gradeGroup, m_goGuild, m_guildEmblem, m_textGuildName, m_goNoGuild,
                   m_rootSkill, m_scroll, m_goRecord, m_textRecord, m_imgCharacterBG, m_imgCharacter, m_btnDetailStatus,
                   m_detailGroup, m_modules);
}

}
