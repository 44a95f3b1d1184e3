/*
 * Fills the rows that show other players of the tower. A strategy row draws the player's head,
 * name, floors and weapon, then hands each fighter of his lineup to a slot of its own. A friend
 * row lets the strategy row do all that and adds the rank, the highest floor and a mark for the
 * player himself. Parts are found by their path in the row, so the names here must match the
 * layout.
 */
#include "pve/battletower/BattleTowerFriendItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "magic/MagicPart.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

using namespace BattleTowerServer;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(UIBattleTowerHeroItem) {}

void UIBattleTowerHeroItem::UpdateItem(IRankingHeroInfoMsg& fighter)
{
    SceneObject& slot = *Owner();
    const bool isMainRole = fighter.ismainrole();
    // Only the main role shows a level; for a hero the text is emptied, as the slot may have shown
    // somebody else before.
    SetText(slot, "Level", isMainRole ? Text(TextKey::Level) + std::to_string(fighter.level()) : "");
    Find<Sprite>(slot, "Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(fighter.qualityid()));
    GameUtil::LoadHeadIcon(Find(slot, "Icon"), fighter.heroid());
    PartStar::UpdateStarShow(Find<engine::Grid>(slot, "Stars"), fighter.starnum(), fighter.starnum(),
                             isMainRole ? EStarSizeType::STAR_MIDDLE : EStarSizeType::STAR_SMALL);
}

COMPONENT_TYPE(BattleTowerStrategyItem) {}

void BattleTowerStrategyItem::UpdateItem(IRankingRoleInfoMsg& role)
{
    SceneObject& row = *Owner();
    GameUtil::LoadHeadIconByTempID(Find(row, "Head/Icon"), role.headicon());
    if (!role.headframe().empty())
    {
        SpriteUtil::SetHeadFrameImage(Find<Sprite>(row, "Head/Quality"), role.headframe());
    }
    // Names are free text, so they are escaped lest the label read parts of them as markup.
    SetText(row, "Label", engine::Label::Escape(role.name()));
    const int32_t highest = role.highestfloor();
    // With a highest floor of 12 the text gets 10 and 12, the three floors that end at his
    // highest.
    SetText(row, "Label3", FormatText(Text(TextKey::FloorsToSkip), highest - 2, highest));
    MagicPart::UpdateMagicPartWithDefaultID(ParseInt(role.magicicon()), role.magiclevel(), *Find(row, "Magic"), "icon",
                                            "GeZi", "Level");
    // With three fighters, slots 0 to 2 are filled and 3 and 4 are hidden. Fighters beyond NUM
    // aren't shown.
    for (int32_t i = 0; i < NUM; ++i)
    {
        SceneObject& slot = *Find(row, "Tabel/Head" + std::to_string(i));
        const bool isTaken = i < role.rankingheroinfomsg_size();
        slot.SetActive(isTaken);
        if (isTaken)
        {
            slot.GetOrAdd<UIBattleTowerHeroItem>()->UpdateItem(role.rankingheroinfomsg(i));
        }
    }
}

COMPONENT_TYPE(BattleTowerFriendItem) {}

void BattleTowerFriendItem::UpdateItem(IRankingRoleInfoMsg& role)
{
    BattleTowerStrategyItem::UpdateItem(role);
    Find(*Owner(), "ZiJi")->SetActive(role.ismyself());
    SetText(*Owner(), "LabelRank", std::to_string(role.rankindex()));
    SetText(*Owner(), "Label2", FormatText(Text(TextKey::HighestFloor), role.highestfloor()));
}
