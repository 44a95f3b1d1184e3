/*
 * Draws one defender's lineup: the buttons, the player, his weapon and his heroes. UpdateView asks
 * GroupSecretTeamLogic for the realm and the defender on each call and hands them down to the Show
 * methods, so the view keeps no record of its own. Clicks on the battle and change buttons go
 * straight back to that logic. The realm decides which buttons are there and whether the heroes
 * are drawn with their losses.
 */
#include "guild/secretrealm/GroupSecretTeamView.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "items/BaseQualityInfo.h"
#include "magic/MagicPart.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using UIUtility::SetText;

COMPONENT_TYPE(GroupSecretTeamView) {}

namespace
{

// A maximum of 0 or less gives 0 instead of a division by zero. The casts matter too: 30 of 120 is
// 0.25, but in whole numbers it would be 0.
float ShareOf(int32_t left, int32_t most)
{
    return most > 0 ? static_cast<float>(left) / static_cast<float>(most) : 0;
}

/// Only an enemy has lost anything.
void ShowUnit(const DefendHeroBaseInfoSynData& unit, PartRoleHeadIcon& head, bool isEnemy)
{
    PartRoleHeadIcon::Defender defender{
        .headImage = unit.headImageId, .qualityId = unit.qualityId, .starLevel = unit.starLevel, .level = unit.level};
    // For other realms life and energy aren't set here and keep the defaults of
    // PartRoleHeadIcon::Defender.
    if (isEnemy)
    {
        const auto& left = unit.heroLeftInfo;
        // An enemy without heroLeftInfo counts as unhurt: full life and no energy yet. With 300 of
        // 1200 life left he gets 0.25.
        defender.life = left ? ShareOf(left->life, left->maxLife) : 1;
        defender.energy = left ? ShareOf(left->energy, left->maxEnergy) : 0;
    }
    head.SetDataForGroupSecret(defender);
}

} // namespace

void GroupSecretTeamView::InitViewProperty()
{
    // The normal properties come first, so that they can't overwrite the two modes set after them.
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void GroupSecretTeamView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    OnClick("offset/top/BtnBattle", GroupSecretTeamLogic::ToBattle);
    OnClick("offset/top/BtnChangeTeam", GroupSecretTeamLogic::ChangeTeam);
}

void GroupSecretTeamView::UpdateView()
{
    // The shared pointer keeps the realm's record alive until the drawing is done, even if its
    // holder lets go of it meanwhile.
    const auto realm = GroupSecretTeamLogic::Instance().SecretInfo();
    const auto defender = GroupSecretTeamLogic::Instance().Defender();
    // Checked before the first change, so the window never mixes an old defender with a new one.
    if (!realm || !defender)
    {
        return;
    }
    const DefendTeamInfoSynData& team = defender->teamInfo;
    ShowButtons(*realm, defender->isBeat, GameData::IsMainRole(team.userId));
    ShowPlayer(team);
    ShowWeapon(team);
    ShowUnits(team, realm->Owner() == GroupSecretOwner::Enemy);
}

void GroupSecretTeamView::ShowButtons(const SecretBaseInfoSynData& realm, bool isBeaten, bool isOwnTeam) const
{
    const auto& player = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData();
    // A realm is being plundered when its id is the player's matchSecretId. The title asks this
    // first, so such a realm gets the enemy's title whatever its myIndex is.
    const bool isPlundered = realm.id == player.matchSecretId;
    SetText(*Owner(), "offset/Title/Label",
            Text(isPlundered         ? TextKey::EnemyLineup
                 : realm.myIndex > 0 ? TextKey::OwnLineup
                                     : TextKey::DefendingLineup));
    // A beaten defender loses the battle button, but the key price beside it stays. Battle and
    // change never show together, as one needs isPlundered and the other its opposite.
    Find("offset/top/BtnBattle")->SetActive(isPlundered && !isBeaten);
    Find("offset/top/BattleInfo")->SetActive(isPlundered);
    Find("offset/top/BtnChangeTeam")->SetActive(!isPlundered && isOwnTeam);
    // Without a row for the realm the number keeps its former text.
    if (const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId))
    {
        SetText(*Owner(), "offset/top/BattleInfo/number", std::to_string(resource->robNeedKeyNum));
    }
}

void GroupSecretTeamView::ShowPlayer(const DefendTeamInfoSynData& team) const
{
    SceneObject& player = *Find("offset/top/HeadInfo");
    UIUtility::Find<Picture>(player, "PlayerHeadIcon")->SetMainTexture(GroupSecretUtil::LoadHeadIcon(team.headImageId));
    SpriteUtil::SetHeadFrameImage(player.Get<Sprite>(), team.headBox);
    SetText(player, "PlayerName", Label::Escape(team.name));
    SetText(player, "GroupInfo", FormatText(Text(TextKey::DefenderGuild), Label::Escape(team.groupName)));
    // An empty zone name writes an empty text, so that the server of a defender shown earlier
    // doesn't stay there.
    SetText(player, "ServerInfo",
            team.zoneName.empty() ? "" : FormatText(Text(TextKey::DefenderServer), team.zoneId, team.zoneName));
    // The path must match the object names in the template letter by letter, odd spelling
    // included.
    SetText(player, "PlayerHeadIcon/LevelPanel/bg/Levle", FormatText(Text(TextKey::LevelNumber), team.level));
    SetText(*Owner(), "offset/zhandouli", FormatText(Text(TextKey::DefenderFightingPower), team.defendFighting));
}

void GroupSecretTeamView::ShowWeapon(const DefendTeamInfoSynData& team) const
{
    SceneObject& weapon = *Find("offset/Enemy/Magic");
    // An id of 0 or less means no weapon, which hides the object quietly. An id that the table
    // lacks hides it as well, but is logged below.
    const auto row = team.magicId > 0 ? ItemCfgHelper::getMagicCfg(team.magicId) : nullptr;
    weapon.SetActive(row != nullptr);
    if (row)
    {
        // The component is added on the first drawing and found again on later ones.
        const auto& part = *weapon.GetOrAdd<MagicIconItem>();
        part.SetMagicIcon("weapon/weapon", row->icon);
        part.SetMagicQuality("Pan/circleBg",
                             BaseQualityInfo::Instance(row->quality, QualityInfoType::MAGIC_LITTLE).GetColortBG());
        part.SetMagicLevel("level", Text(TextKey::Level) + std::to_string(team.magicLevel));
    }
    else if (team.magicId > 0)
    {
        engine::Log::Error("magic cfg not found: {}", team.magicId);
    }
}

void GroupSecretTeamView::ShowUnits(const DefendTeamInfoSynData& team, bool isEnemy)
{
    SceneObject& place = *Find("offset/Enemy/OwnHero");
    // A copy, because the partition and the erase below change the list and the team's record must
    // stay as it is.
    std::vector<DefendHeroBaseInfoSynData> heroes = team.heroBaseInfo;
    // Moves the main role behind the rest, who keep their order. From A, main, B it makes A, B,
    // main; the returned range, called others, then holds the main role and not the other heroes.
    const auto others = std::ranges::stable_partition(heroes, [](const auto& unit) { return !unit.isMainRole; });
    place.SetActive(!others.empty());
    if (others.empty())
    {
        engine::Log::Error("main role not found!");
    }
    else
    {
        ShowUnit(others.back(), *PartRoleHeadIcon::HeadIconIn(place), isEnemy);
    }
    // Only now, since the range still points into the list while the main role is drawn. What is
    // left goes into the grid.
    heroes.erase(others.begin(), others.end());
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<Grid>("offset/Enemy/Grid"), heroes, UIPoolManager::Instance().GetUITemplate(PartRoleHeadIcon::PATH, Id),
        [isEnemy](const auto& unit, PartRoleHeadIcon& head) { ShowUnit(unit, head, isEnemy); }, true);
}
