/*
 * Turns what the player does in the secret realms into server requests, and the replies into
 * screens, tips and redraws. A realm's screen is opened only once the server has answered, and it
 * registers a redraw with GroupSecretViewDataMgr; FireData later runs what is registered there. A
 * fight takes two requests, a start and an end, tied together by attackIndex on the singleton, so
 * the start has to come first. Keys are checked against the player's record here, and a shortage
 * leads to the purchase offer.
 */
#include "guild/secretrealm/GroupSecretLogic.h"

#include "battle/rules/HurtValue.h"
#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretMainView.h"
#include "guild/secretrealm/GroupSecretRuleView.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

using groupSecret::GroupSecretCommonReqMsg;

namespace
{

/// For replies that say no more than that it was done.
auto Then(const GroupSecretLogic::Action& action)
{
    // The action is copied into the callback because the reply comes after the caller has
    // returned. The generic parameter lets one helper serve the replies of both message classes,
    // and an empty action is simply skipped.
    return [action](const auto&)
    {
        if (action)
        {
            action();
        }
    };
}

} // namespace

// Until a first attack is requested the index is MAIN, so the member never holds an undefined
// value.
GroupSecretLogic::GroupSecretLogic() : attackIndex(groupSecret::MAIN) {}

// --- a realm's screen

void GroupSecretLogic::ShowView(const Realm& resData, bool anim)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "ShowView", resData, anim);
    // A player without a guild gets only a tip: nothing is sent and no screen opens.
    if (!GroupSecretUtil::CheckIfInGroup())
    {
        return UIMsgTips::Show(TextKey::JoinGuildForRealm);
    }
    // Holds the realm by shared pointer, so it outlives the wait for the reply. The screen looks
    // the realm up again by its id, which is why an older record passed in here does no harm.
    const auto show = [resData, anim](GroupSecretMainView& view) { InitView(view, resData, anim); };
    GetMainViewInfoFromServer([show] { UIManager::Instance().OpenView<GroupSecretMainView>(show); });
}

void GroupSecretLogic::InitView(GroupSecretMainView& view, const Realm& resData, bool anim)
{
    // The registered callback may outlive the screen, so it holds a Ref and tests it before use. A
    // screen that is not showing is left alone; it draws itself when it is shown again.
    GroupSecretViewDataMgr::Instance().Register(
        [screen = engine::Ref(&view)]
        {
            if (screen && screen->IsOnShowing())
            {
                screen->UpdateView();
            }
        });
    // The realm and the animation flag must be stored first, since ToRewardOrTagMain picks the
    // page and starts the falling head from them.
    view.FlushData(resData, anim);
    view.ToRewardOrTagMain();
}

void GroupSecretLogic::GetMainViewInfoFromServer(const Action& action)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "GetMainViewInfoFromServer", action);
    NetMsg_GroupSecret::Send(NetMsg_GroupSecret::NewRequest(groupSecret::OPEN_MAIN_VIEW),
                             {.done = Then(action), .failed = NetMsg_GroupSecret::TellOfFailure});
}

void GroupSecretLogic::UpdateViewDataAndFire()
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "UpdateViewDataAndFire");
    const auto* const view = UIManager::Instance().GetView<GroupSecretMainView>();
    // Both a closed screen and a screen without a realm end up as null here, so one test covers
    // them. The holder is then asked by id, because the screen may still keep a record that the
    // holder has dropped.
    const Realm shown = view ? view->GetCurSecretBaseInfoSynData() : nullptr;
    if (shown && SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(shown->id))
    {
        GroupSecretViewDataMgr::Instance().Fire();
    }
}

void GroupSecretLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "FireData");
    GroupSecretViewDataMgr::Instance().Fire();
}

GroupSecretFxController* GroupSecretLogic::GetFxController()
{
    // Null when the screen isn't there, so callers have to test the result.
    const auto* const view = UIManager::Instance().GetView<GroupSecretMainView>();
    return view ? view->FxCont() : nullptr;
}

// --- plunder

void GroupSecretLogic::RequestAttackEnemy(groupSecret::GroupSecretIndex index, const Lineup& lineup,
                                          const std::function<void(const std::shared_ptr<ArmyInfo>&)>& action)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "RequestAttackEnemy", static_cast<int32_t>(index), lineup, action);
    auto request = NetMsg_GroupSecretMatch::NewRequest(groupSecret::ATTACK_ENEMY_START);
    request.mutable_attackstartreq()->set_index(index);
    WriteLineup(lineup, *request.mutable_attackstartreq()->mutable_herolist());
    // Kept for RequestAttackEnemyEnd, whose caller passes no index. It is stored before the reply
    // is known, so a refused attack changes it too, and a second start overwrites the first.
    Instance().attackIndex = index;

    const auto begin = [action](const groupSecret::GroupSecretMatchCommonRspMsg& reply)
    {
        // A reply without the start part runs no action, so a caller must not count on being
        // called back after every successful reply.
        if (action && reply.has_attackstartrsp())
        {
            action(ArmyInfo::fromJson(reply.attackstartrsp().armyinfo()));
        }
    };
    // A refusal suggests that the records here are out of date, so they are fetched first and the
    // screen is redrawn only when they have come.
    NetMsg_GroupSecretMatch::Send(request, {.done = begin, .refused = [] { GetMainViewInfoFromServer(FireData); }});
}

void GroupSecretLogic::RequestAttackEnemyEnd(const Action& action, const std::vector<battle::HurtValue>& hurtValues,
                                             int32_t remainTime)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "RequestAttackEnemyEnd", action, hurtValues, remainTime);
    auto request = NetMsg_GroupSecretMatch::NewRequest(groupSecret::ATTACK_ENEMY_END);
    groupSecret::AttackEnemyEndReqMsg& report = *request.mutable_attackendreq();
    report.set_index(Instance().attackIndex);
    // Asks whether one side has a unit with life left. Whatever is not in the player's camp counts
    // as the enemy's.
    const auto isStanding = [&hurtValues](bool isOurs)
    {
        return std::ranges::any_of(hurtValues, [isOurs](const battle::HurtValue& unit)
                                   { return (unit.m_Camp == ePlayerCamp::Me) == isOurs && unit.Hp > 0; });
    };
    // With remainTime 0 and units alive on both sides, the time ran out and everyone is reported
    // with 0 life and energy. With remainTime 0 but every enemy at 0 Hp, the battle was decided,
    // and the real values are sent.
    const bool isTimeUp = remainTime < 1 && isStanding(true) && isStanding(false); // or it ended in its last second
    for (const battle::HurtValue& unit : hurtValues)
    {
        // Each unit goes into exactly one of the two lists, the fallen ones included, with 0 life.
        auto& left = unit.m_Camp == ePlayerCamp::Me ? *report.add_myleft() : *report.add_enemyleft();
        left.set_id(unit.uuid);
        left.set_leftlife(isTimeUp ? 0 : ToInt(unit.Hp));
        left.set_leftenergy(isTimeUp ? 0 : ToInt(unit.Sp));
    }
    NetMsg_GroupSecretMatch::Send(request, {.done = Then(action)});
}

void GroupSecretLogic::RequestGainedBeatEnemyReward(const Action& action)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "RequestGainedBeatEnemyReward", action);
    NetMsg_GroupSecretMatch::Send(NetMsg_GroupSecretMatch::NewRequest(groupSecret::GET_REWARD), {.done = Then(action)});
}

// --- the player's realms

void GroupSecretLogic::ChangeTeamInfo(const std::string& realmId, const Lineup& lineup, const Action& action)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "ChangeTeamInfo", realmId, lineup, action);
    auto request = NetMsg_GroupSecret::NewRequest(groupSecret::CHANGE_DEFEND_TEAM);
    request.mutable_changeteamreqmsg()->set_id(realmId);
    WriteLineup(lineup, *request.mutable_changeteamreqmsg()->mutable_teamheroid());
    NetMsg_GroupSecret::Send(request, {.done = Then(action)});
}

void GroupSecretLogic::GainReward(const std::string& realmId, const Action& action)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "GainReward", realmId, action);
    auto request = NetMsg_GroupSecret::NewRequest(groupSecret::GET_GROUP_SECRET_REWARD);
    request.mutable_getrewardreqmsg()->set_id(realmId);
    NetMsg_GroupSecret::Send(request, {.done = Then(action)});
}

// --- keys

bool GroupSecretLogic::CheckIfEnoughRobKey(const SecretBaseInfoSynData& realm)
{
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm.cfgId);
    const auto& player = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData();
    // With robNeedKeyNum 3, a player with 3 keys passes and one with 2 gets the offer. A realm
    // whose table row is missing passes without any check.
    if (!resource || player.keyCount >= resource->robNeedKeyNum)
    {
        return true;
    }
    // The offer is answered later, so the result is false even if he then buys keys; the attack
    // has to be started again.
    ShowBuyKeyView();
    return false;
}

void GroupSecretLogic::ShowBuyKeyView()
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "ShowBuyKeyView");
    const auto rules = GroupSecretBaseCfgHelper::Instance().GetOnlyOneCfg();
    const int32_t bought = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().buyKeyTimes;
    // The number of purchases made so far decides whether another is allowed, what it costs and
    // how many keys it brings. Missing rules count as no purchase left.
    if (!rules || !rules->CanBuyKey(bought))
    {
        return UIMsgTips::Show(TextKey::NoKeyPurchasesLeft);
    }
    // Worked out once and captured below, so the sum checked on confirmation is the one the player
    // has read, even if his record changes while the box is open.
    const int32_t cost = rules->CalBuyKeyCost(bought);
    const std::string offer = FormatText(Text(TextKey::AskToBuyKeys), cost, rules->CalBuyKeyAdd(bought), bought);
    UIMsgBox::Ask(offer,
                  [cost]
                  {
                      if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, cost))
                      {
                          RequestBuySecretKey();
                      }
                  });
}

void GroupSecretLogic::RequestBuySecretKey()
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "RequestBuySecretKey");
    GroupSecretCommonReqMsg request;
    // Only the type is sent; neither the price nor the number of keys goes with it.
    request.set_reqtype(groupSecret::BUY_SECRET_KEY);
    NetMsg_GroupSecret::Send(request, {.done = [](const auto&)
                                       {
                                           UIMsgTips::Show(TextKey::PurchaseSucceeded);
                                           // The key count on the screen is drawn from the
                                           // records, so it needs a redraw to follow the purchase.
                                           FireData();
                                       }});
}

void GroupSecretLogic::ShowRuleView()
{
    UIManager::Instance().OpenView<GroupSecretRuleView>(InitRuleView);
}

void GroupSecretLogic::InitRuleView(GroupSecretRuleView& view)
{
    SCRIPT_OVERRIDE("GroupSecretLogic", "InitRuleView", &view);
    view.SetBtnCloseDelegate([&view] { view.Close(); });
}
