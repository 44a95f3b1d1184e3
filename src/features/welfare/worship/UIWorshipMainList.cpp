/*
 * Builds the rows of those who worshipped at a career's statue from the lists in UIWorshipDataMgr.
 * UpdateList empties the table and makes every row anew, and UpdateWorshipInfo fills each with
 * time, name and, where there is one, the gain. A click on a name opens that player's card.
 * Nothing is kept between calls, so a changed list needs another UpdateList.
 */
#include "welfare/worship/UIWorshipMainList.h"

#include "chat/ChatRoleInfoLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "util/Numbers.h"
#include "welfare/worship/UIWorshipView.h"

#include <algorithm>

using engine::SceneObject;
using WorshipService::WorshipInfo;

namespace
{

void ShowCard(const WorshipInfo& player)
{
    // The player's own name gives a tip instead of a card.
    if (GameData::IsMainRole(player.userid()))
    {
        UIMsgTips::Show(TextKey::ThisIsYou);
        return;
    }
    // Copies what the card needs out of the message, including the fashion data, which gets an
    // owner of its own. The switch action closes the worship window.
    ChatRoleInfoLogic::ShowChatRoleInfoView({
        .userId = player.userid(),
        .userName = player.username(),
        .level = player.level(),
        .groupName = "无",
        .headImage = player.imageid(),
        .headbox = player.headframe(),
        .careerType = player.career(),
        .switchAction = [] { UIManager::Instance().CloseView<UIWorshipView>(); },
        .vipLv = player.vip(),
        .fashionUsage = std::make_shared<FashionUsed>(player.fashionusage()),
        .sex = static_cast<eSex>(player.sex()),
        .power = player.fightingall(),
    });
}

void ShowGain(SceneObject& row, const WorshipService::WorshipRewardData& reward)
{
    UIUtility::SetText(row, "Head/numLabel", std::to_string(reward.count()));
    // The message carries the item id as text. For an item not in the table only the count is set,
    // without icon, quality or tip.
    if (const auto item = ItemCfgHelper::GetConfig(ParseInt(reward.itemid())))
    {
        GameUtil::LoadHeadIcon(UIUtility::Find(row, "Head/icon"), item->icon);
        UIUtility::Find<engine::Sprite>(row, "Head/qualityPane")
            ->SetSpriteName(SpriteUtil::GetGoodsQuality(item->quality));
        UIItemTipsMgr::AddItemTip(&row, reward.itemid());
    }
}

} // namespace

void UIWorshipMainList::UpdateList(SceneObject* list, eCareerType career)
{
    if (!list)
    {
        return;
    }
    auto* const table = UIUtility::Find<engine::Table>(*list, "Scroll View/Table");
    // Old rows go first, or each update would add the list again below the previous one.
    GameUtil::DeleteAllChild(table->Owner());
    for (const auto& player : UIWorshipDataMgr::Instance().GetWroshipperdList(career))
    {
        SceneObject* const row = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/Worship/PART_WorshipMainItem.prefab", UIWorshipView::Id);
        // A row whose template can't be had is skipped, and the others are still shown.
        if (row)
        {
            UIUtility::AddChildToTarget(table->Owner(), row);
            UIWorshipMainItem::UpdateWorshipInfo(*row, *player);
        }
    }
    // Once, after the last row, so the table is arranged with all of them in place.
    table->MarkForLayout();
}

void UIWorshipMainItem::UpdateWorshipInfo(SceneObject& row, const WorshipInfo& player)
{
    UIUtility::SetText(row, "timeLabel", player.time());
    // Names are chosen by players, so they are escaped to keep the label from reading them as
    // markup.
    UIUtility::SetText(row, "nameLabel", engine::Label::Escape(player.username()));
    // The lambda holds its own copy of the player, so a later click works even after the manager
    // has replaced the list.
    UIUtility::SetClick(row, "nameLabel", [player] { ShowCard(player); });
    // The reward is optional in the message; without it the head part stays as the template has
    // it.
    if (player.has_randomrward())
    {
        ShowGain(row, player.randomrward());
    }
}

int32_t UIWorshipUtils::GetWorshipperdCount(const UIWorshipDataMgr::Players& players)
{
    // Of three players, two with canreceive set, this gives 2; an empty list gives 0.
    return static_cast<int32_t>(
        std::ranges::count_if(players, [](const auto& player) { return player->canreceive(); }));
}
