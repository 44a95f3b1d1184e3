#include "teambattle/TeamBattlePartBossItem.h"

#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "teambattle/TeamBattleJoinLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

COMPONENT_TYPE(TeamBattlePartBossItem) {}

void TeamBattlePartBossItem::ShowItem(const std::string& hardId, const std::string& monsterId)
{
    m_hardID = hardId;
    const auto boss = RoleCfgHelper::GetByModelId(ParseInt(monsterId));
    GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(*Owner(), "Icon"), boss->battleIcon);
    UIUtility::SetText(*Owner(), "Details", boss->name);
    UIUtility::SetClick(*Owner(), "Icon", [hardId] { TeamBattleJoinLogic::Show(hardId); });
}

void TeamBattlePartBossItem::UpdateRedPoint(const std::string& hardId, bool isShown) const
{
    UIUtility::Find(*Owner(), "redpoint")->SetActive(isShown && hardId == m_hardID);
}
