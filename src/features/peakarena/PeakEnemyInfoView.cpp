/*
 * Fills the window about the current enemy: name, place, guild, wins, power, marks, head and
 * teams. Everything comes from the enemy stored in the arena's data, except the head, for which
 * ShowHead looks into the list of offered enemies.
 */
#include "peakarena/PeakEnemyInfoView.h"

#include "engine/ui/Label.h"
#include "fashion/PlayerMarks.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "peakarena/TeamInfoItem.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "ui/SceneObjectExtension.h"
#include "util/CodeText.h"

#include <algorithm>

COMPONENT_TYPE(PeakEnemyInfoView) {}

void PeakEnemyInfoView::UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data)
{
    // Both tests are needed before the dereference below: there may be no data at all, or data
    // without a current enemy.
    if (!data || !data->curEnemy())
    {
        return; // he is forgotten when the lineup closes
    }
    const PeakArenaService::ArenaData& enemy = *data->curEnemy()->info;
    // Names of players and guilds are free text, so they are escaped before a label shows them.
    Find<Label>("offset/Enemy/nameLabel")->SetText(Label::Escape(enemy.name()));
    Find<Label>("offset/Enemy/RankLabel")->SetText(std::to_string(enemy.place()));
    // An empty group name means no guild, and a fixed text says so.
    Find<Label>("offset/Enemy/GuildLabel")
        ->SetText(enemy.groupname().empty() ? Text(TextKey::HasNoGuild) : Label::Escape(enemy.groupname()));
    Find<Label>("offset/Enemy/VictoryTimes")->SetText(std::to_string(enemy.wincount()));
    Find<Label>("offset/Power/Label")->SetText(std::to_string(enemy.fighting()));
    const FashionUsed fashion(enemy.fashionused());
    PlayerMarks::Show(*Find("offset/extra"), *Find<Label>("offset/Enemy/nameLabel"), enemy.vip(), &fashion,
                      static_cast<eSex>(enemy.sex()));
    ShowHead(*data, enemy);
    SceneObjectExtension::UpdateContainer<TeamInfoItem>(Find("offset/Group"), data->curEnemy()->teams,
                                                        [](const auto& team, TeamInfoItem& cell)
                                                        { cell.UpdateWithInfo(*team); });
}

// The enemy's own record is of another type than the entries of enemyList, so the matching entry
// is searched by userid and supplies both picture and level.
void PeakEnemyInfoView::ShowHead(const PeakArenaData& data, const PeakArenaService::ArenaData& enemy) const
{
    auto* const head = PartRoleHeadIcon::HeadIconIn(*Find("offset/Enemy/Part_RoleHeadIcon"));
    const auto offered =
        std::ranges::find_if(data.enemyList, [&enemy](const auto& other) { return other->userid() == enemy.userid(); });
    if (offered == data.enemyList.end())
    {
        return head->ShowHeadImage(*GameData::MainRole());
    }
    head->SetData(**offered);
    // Set after SetData, so that the level appears with its caption in front of the number.
    head->SetLevelText(Text(TextKey::Level) + std::to_string((*offered)->level()));
}
