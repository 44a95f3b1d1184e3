/*
 * Fills a popup with one team member's army: name, level, fighting power, main role, magic weapon
 * and heroes. TeamBattlePlayerLogic holds the member, and OnShowView reads him from there on each
 * showing, so he must be set before the view opens. The buttons for friendship and private chat
 * call the same logic object; the view keeps no data of its own.
 */
#include "teambattle/TeamBattlePlayerView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "lineup/ArmyInfo.h"
#include "lineup/UIArmyBlocks.h"
#include "tables/items/ItemCfgHelper.h"
#include "teambattle/TeamBattlePlayerLogic.h"
#include "teambattle/TeamBattleRecords.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(TeamBattlePlayerView) {}

void TeamBattlePlayerView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderEvent = [] {}; // only its button closes it
}

void TeamBattlePlayerView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnAddFriend", [] { TeamBattlePlayerLogic::Instance().OnClickAddFriend(); });
    OnClick("offset/BtnPrivateChat", [] { TeamBattlePlayerLogic::Instance().OnClickPrivateChat(); });
}

void TeamBattlePlayerView::OnShowView()
{
    const auto& member = TeamBattlePlayerLogic::Instance().TeamData();
    if (!member)
    {
        // Without a member there is nothing to draw, and the lines below would dereference a null
        // pointer.
        return Close();
    }
    // The army and its player must both be set, since they are read without a check; the magic
    // weapon may be missing.
    const ArmyInfoSimple& army = *member->userStaticTeam;
    SetUserInfo(army);
    UIArmyPlayerItem::ShowRole(*Find("offset/Enemy/OwnHero/roleWind"), *army.player);
    // Set both ways, so the panel comes back if a member without a weapon was shown before.
    Find("offset/Enemy/Magic")->SetActive(army.armyMagic != nullptr);
    if (army.armyMagic)
    {
        SetMagicInfo(*army.armyMagic);
    }
    SetHeroInfo(army.heroList);
}

void TeamBattlePlayerView::SetUserInfo(const ArmyInfoSimple& army) const
{
    Find<Label>("offset/PlayerMessage/Name")->SetText(Label::Escape(army.playerName));
    Find<Label>("offset/PlayerMessage/Level")->SetText(Text(TextKey::Level) + std::to_string(army.player->level));
    Find<Label>("offset/PlayerMessage/Fighting/num")->SetText(std::to_string(army.teamFighting));
}

void TeamBattlePlayerView::SetMagicInfo(const ArmyMagic& weapon) const
{
    // A weapon without a row leaves the icon and the circle as they are.
    if (const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId))
    {
        GameUtil::LoadHeadIcon(Find<Picture>("offset/Enemy/Magic/weapon/weapon"), row->icon);
        Find<Sprite>("offset/Enemy/Magic/Pan/circleBg")->SetSpriteName(SpriteUtil::GetMagicAttackType(row->attackType));
    }
}

void TeamBattlePlayerView::SetHeroInfo(const std::vector<std::shared_ptr<ArmyHeroSimple>>& heroes) const
{
    // Cards are drawn at four fifths of their normal scale.
    constexpr float Size = 0.8f;

    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Enemy/Grid"), heroes, UIPoolManager::Instance().GetUITemplate(UIArmyHeroItem::Path, Id),
        [](const std::shared_ptr<ArmyHeroSimple>& hero, const Widget& card, int32_t place)
        {
            card.Owner()->SetName("TowerHeroItem_" + std::to_string(place));
            card.Owner()->SetLocalScale(engine::Vec3(Size));
            UIArmyHeroItem(card.Owner()).Update(*hero);
            // Comes after Update, so this text is the one that stays if Update writes the level
            // too.
            UIUtility::SetText(*card.Owner(), "level", Text(TextKey::Level) + std::to_string(hero->level));
        },
        true);
}
