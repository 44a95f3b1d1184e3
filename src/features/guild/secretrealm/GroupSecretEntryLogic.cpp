/*
 * Decides what the four tiles of the entry hold and what a tap on plunder leads to. Opening and
 * refreshing both ask the server first and draw from the records once the reply is in. GetTiles
 * joins those records with the number of places that the player's privilege opens. A plunder tap
 * goes to the realm already found if it can still be fought or collected, and otherwise plays the
 * search effect, sends the request and opens the enemy screen on success.
 */
#include "guild/secretrealm/GroupSecretEntryLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretEnermyLogic.h"
#include "guild/secretrealm/GroupSecretEntryView.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretParts.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"
#include "util/TextKey.h"

#include <algorithm>

namespace
{

struct OpenTiles
{
    int32_t count = 1;
    int32_t nextVip = 0; // that opens more
};

/// The server names that level as "V5".
OpenTiles GetMaxCount()
{
    bool isOpen = false;
    std::string chargeType;
    OpenTiles tiles;
    tiles.count = PrivilegeDataMgr::GetIntVal(Privilege::mysteryChallengeCount, isOpen, chargeType, tiles.count);
    // Keeps the digits alone, so "V5" gives 5. Without digits the level after the player's own is
    // used: at VIP 3 that is 4, which is still above his level, so the closed tiles stay locked.
    std::erase_if(chargeType, [](char letter) { return letter < '0' || letter > '9'; });
    tiles.nextVip = chargeType.empty() ? GameData::MainRole()->Vip() + 1 : ParseInt(chargeType);
    return tiles;
}

/// The one that lies there, if the player defends it.
std::shared_ptr<const SecretBaseInfoSynData> RealmAt(int32_t position)
{
    const auto realms = SecretBaseInfoSynDataHolder::Instance().GetAllSecretInfo();
    const auto realm =
        std::ranges::find_if(realms,
                             [position](const auto& each)
                             {
                                 // A realm without a table entry counts as absent, and its tile
                                 // appears free. The tiles rely on this, because they read the
                                 // table entry without testing it.
                                 return each->mainPos == position && each->myIndex != 0 &&
                                        GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(each->cfgId);
                             });
    return realm == realms.end() ? nullptr : *realm;
}

/// One whose defenders are all beaten waits for ever.
bool CanBePlundered(const SecretBaseInfoSynData& enemy)
{
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(enemy.cfgId);
    // The zero start time is tested first, as no time left could be worked out from it. A missing
    // table entry counts as a protect time of 0.
    return enemy.creatTime == 0 ||
           GroupSecretParts::SecondsLeft(resource ? resource->protectTime : 0, enemy.creatTime) > 0;
}

} // namespace

void GroupSecretEntryLogic::Show()
{
    SCRIPT_OVERRIDE("GroupSecretEntryLogic", "Show");
    if (!GroupSecretUtil::CheckIfInGroup())
    {
        return UIMsgTips::Show(TextKey::JoinGuildForRealm);
    }
    const auto refresh = [](View&) { UpdateViewDataAndFire(); };
    // The view is opened after the first reply. The refresh passed along with it asks once more
    // and then draws the tiles.
    GetMainViewInfoFromServer([refresh] { UIManager::Instance().ShowView<GroupSecretEntryView>({}, refresh); });
}

void GroupSecretEntryLogic::GetMainViewInfoFromServer(const std::function<void()>& done)
{
    SCRIPT_OVERRIDE("GroupSecretEntryLogic", "GetMainViewInfoFromServer", done);
    NetMsg_GroupSecret::Send(NetMsg_GroupSecret::NewRequest(groupSecret::OPEN_MAIN_VIEW),
                             {.done = [done](const auto&) { done(); }});
}

void GroupSecretEntryLogic::UpdateViewDataAndFire()
{
    SCRIPT_OVERRIDE("GroupSecretEntryLogic", "UpdateViewDataAndFire");
    const auto draw = []
    {
        // Tested again when the reply comes, since the player may have left the view while the
        // request was under way.
        if (auto* const view = UIManager::Instance().GetView<GroupSecretEntryView>(); view && view->IsOnShowing())
        {
            view->UpdateView();
        }
    };
    if (UIManager::Instance().IsOnShowing(GroupSecretEntryView::Id))
    {
        GetMainViewInfoFromServer(draw);
    }
}

std::vector<SecretBaseInfoDetail> GroupSecretEntryLogic::GetTiles()
{
    constexpr int32_t Count = 4;

    const OpenTiles open = GetMaxCount();
    std::vector<SecretBaseInfoDetail> tiles;
    for (int32_t position = 1; position <= Count; ++position)
    {
        // With two places open and more at VIP 5, tiles 1 and 2 carry their realm or null and
        // level 0, while 3 and 4 carry null and level 5. An open tile without a realm is a free
        // one.
        const bool isOpen = position <= open.count;
        tiles.push_back({.secretData = isOpen ? RealmAt(position) : nullptr,
                         .vipOpenLevel = isOpen ? 0 : open.nextVip,
                         .curPos = position});
    }
    return tiles;
}

// --- plunder

void GroupSecretEntryLogic::ClickPlunderEvent(GroupSecretEntryView& view)
{
    // A realm found earlier comes before a new search, so it is neither lost nor paid for twice.
    const auto enemy = SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo();
    if (enemy && CanBePlundered(*enemy))
    {
        GroupSecretEnermyLogic::Show();
        if (enemy->isFinish)
        {
            UIMsgTips::Show(TextKey::TakeRealmRewardFirst);
        }
        return;
    }
    if (GameUtil::checkEnoughByType(eSpecialItemId::Coin, GroupSecretUtil::CalMatchEnemyCost()))
    {
        return;
    }
    const auto search = [entry = engine::Ref(&view)]
    {
        SendMatchEnemyRequest(
            [entry](bool isFound)
            {
                // The view may be gone by the time of the reply, so its effect is ended only if it
                // still shows. The enemy screen opens in either case when a realm was found.
                if (entry && entry->IsOnShowing())
                {
                    entry->PlunderEffectEnd();
                }
                if (isFound)
                {
                    GroupSecretEnermyLogic::Show();
                }
            });
    };
    view.PlunderEffectShow(search);
}

void GroupSecretEntryLogic::SendMatchEnemyRequest(const std::function<void(bool isFound)>& result)
{
    SCRIPT_OVERRIDE("GroupSecretEntryLogic", "SendMatchEnemyRequest", result);
    // A refusal, a failure and a reply without the searching part all give false, so the caller
    // can end its effect in one place.
    const auto miss = [result] { result(false); };
    NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::SEARCHING_ENEMY),
                                  {.done = [result](const auto& reply) { result(reply.has_searchingrspmsg()); },
                                   .refused = miss,
                                   .failed = miss});
}
