/*
 * Fills the popup that ranks the fights of one level. When the view becomes active it takes the
 * level from ServerDamageViewLogic, finds the chapter's name for the title and reads the ranking
 * from ServerCopyDamageRecordHolder. UpdateView then fills the block for the first kill and one
 * row for each record, and each row fills its own grid of heroes. The view asks the server for
 * nothing, so the ranking has to be in the holder before it opens.
 */
#include "guild/dungeon/ServerDamageRankView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/ServerDamageViewLogic.h"
#include "guild/dungeon/UITeamHeroItem.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicPart.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/TimeUtil.h"

using engine::Label;
using engine::Picture;
using engine::Sprite;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ServerDamageRankView) {}
COMPONENT_TYPE(ServerRankItemCompoment) {}

namespace
{

// The templates are requested under this view's Id, for the rows and for the hero cells inside
// them alike.
engine::SceneObject* NewCell(const std::string& name)
{
    return UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/" + name + ".prefab",
                                                   ServerDamageRankView::Id);
}

} // namespace

void ServerDamageRankView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
}

void ServerDamageRankView::OnActive()
{
    const std::string& levelId = ServerDamageViewLogic::Instance().LevelID();
    const auto level = GroupCopyLevelCfgHelper::Instance().GetCfg(levelId);
    // A level that isn't in the table has no chapter either, and the title is then left blank
    // instead of keeping an older name.
    const auto chapter = level ? GroupCopyMapCfgHelper::Instance().GetCfg(level->chaterID) : nullptr;
    Find<Label>("offset/Title/Label")->SetText(chapter ? chapter->name : "");
    UpdateView(levelId);
}

void ServerDamageRankView::UpdateView(const std::string& levelId)
{
    const auto ranking = ServerCopyDamageRecordHolder::Instance().GetRecord(levelId);
    // Needs both a ranking and a first kill in it. A level can have fights on record that nobody
    // has won yet, and then only the rows are shown.
    const bool isBeaten = ranking && ranking->firstKillInfo;
    Find("offset/Scroll View/Grid/First Blood")->SetActive(isBeaten);
    if (isBeaten)
    {
        UpdateFirstKillUI(*ranking->firstKillInfo);
    }
    // The rows keep the order of the records; nothing is sorted here. Without a ranking an empty
    // list is passed rather than the update skipped, so that the rows follow the level. Places
    // count from 1: the record at index 0 is shown as place 1.
    UITableExtension::UpdateContainer<ServerRankItemCompoment>(
        Find<Table>("offset/Scroll View/Grid/Rows"),
        ranking ? ranking->records : std::vector<GroupCopyArmyDamageInfo>(), NewCell("PART_RankDamage"),
        [](const GroupCopyArmyDamageInfo& fight, ServerRankItemCompoment& row, int32_t index)
        { row.UpdateView(fight, index + 1); },
        true);
    // Comes last, because the height of the content depends on whether the first kill is shown and
    // on how many rows there are.
    Find<Table>("offset/Scroll View/Grid")->LayOutNow();
}

void ServerDamageRankView::UpdateFirstKillUI(const GroupCopyArmyDamageInfo& fight)
{
    SceneObject& block = *Find("offset/Scroll View/Grid/First Blood");
    // Qualified because the view's own Find, which takes only a path, hides the one that searches
    // below a given object.
    UIUtility::Find<Picture>(block, "Icon/Icon")
        ->SetMainTexture(SpriteUtil::GetHeadImageTexture(fight.army.playerHeadImage));
    SetText(block, "RoleName", Label::Escape(fight.army.playerName));
    SetText(block, "GroupName", Label::Escape(fight.army.guildName));
    SetText(block, "KillTime", TimeUtil::GetTimeStr(fight.time));
    // The level is that of the main role, which can be missing; 0 is shown then.
    SetText(block, "Icon/Lv", std::to_string(fight.army.player ? fight.army.player->level : 0));
}

void ServerRankItemCompoment::UpdateView(const GroupCopyArmyDamageInfo& fight, int32_t place) const
{
    const GroupCopyTeamInfo& army = fight.army;
    SetText(*Owner(), "paihang", std::to_string(place));
    Find<Picture>(*Owner(), "Icon/Icon")->SetMainTexture(SpriteUtil::GetHeadImageTexture(army.playerHeadImage));
    // An army without a head frame gets the default one.
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(*Owner(), "Icon/Kuang"),
                                  army.playerHeadFrame.empty() ? "headbox_1" : army.playerHeadFrame);
    SetText(*Owner(), "roleName", Label::Escape(army.playerName));
    SetText(*Owner(), "groupName", Label::Escape(army.guildName));
    SetText(*Owner(), "shanghai/value", std::to_string(fight.damage));

    // A missing main role is replaced by an empty one, so that its fields can be read below
    // without a test for each.
    const TeamHero role = army.player ? *army.player : TeamHero();
    SetText(*Owner(), "DuiWu/roleInfo/roleWind/levelLabel", std::to_string(role.level));
    Find<Sprite>(*Owner(), "DuiWu/roleInfo/roleWind/roleHeadkuang")
        ->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityId));
    GameUtil::LoadHeadIcon(Find(*Owner(), "DuiWu/roleInfo/roleWind/Head"),
                           RoleCfgHelper::GetByTemplateID(role.templateId)->battleIcon);
    // The same for an army without a magic weapon: the part is updated with default values instead
    // of being passed over.
    const ArmyMagic weapon = army.armyMagic ? *army.armyMagic : ArmyMagic();
    MagicPart::UpdateMagicPartWithMagicModelID(
        weapon.modelId, weapon.level, *Find(*Owner(), "DuiWu/roleInfo/magicWind"), "weapon/weapon", "quality", "Level");

    UITableExtension::UpdateContainer<UITeamHeroItem>(
        Find<engine::Grid>(*Owner(), "DuiWu/Grid"), army.heroList, NewCell("Part_RankDamageIcon"),
        [](const TeamHero& hero, UITeamHeroItem& cell) { cell.UdateItem(hero); }, true);
}
