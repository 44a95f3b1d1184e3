/*
 * Leads from the details of a dungeon level to its fight, its buffs and its damage ranking.
 * ShowView stores the level in the singleton and opens the window; the window's actions work on
 * that stored level, so it has to be set before them. Entering a fight first checks the chances
 * left, then asks the server for the level, and opens the lineup only when the level is granted or
 * already held by the player himself. Records are looked up when needed rather than kept, so each
 * step sees the latest state.
 */
#include "guild/dungeon/GroupCopyDetailsLogic.h"

#include "campaign/CopyCfg.h"
#include "core/ScriptOverride.h"
#include "guild/dungeon/GroupCopyDetailsView.h"
#include "guild/dungeon/GroupCopyDonateViewLogic.h"
#include "guild/dungeon/GroupCopyEmBattleLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "guild/dungeon/ServerDamageViewLogic.h"
#include "playerdata/GameData.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

using GroupCopyBattle::GroupCopyBattleComRspMsg;

namespace
{

// The level tables count in numbers while the records are keyed by text, hence the conversion. The
// result can be null, and callers have to check it.
std::shared_ptr<GroupCopyLevelRecord> RecordOf(int32_t level)
{
    return GroupCopyLevelRecordHolder::Instance().getRecord(std::to_string(level));
}

void ShowLineup(const GroupCopyDetailsLogic::Level& level, int32_t seconds)
{
    // The buff is read at the moment the lineup opens; a level without a record has a buff of 0.
    const auto record = RecordOf(level->levelID);
    GroupCopyEmBattleLogic::ShowView(level, seconds, record ? record->GetBuffValue() : 0);
}

/// Somebody holds the level. It may be the player himself, who left without a fight.
void WhenRefused(const GroupCopyDetailsLogic::Level& level, const GroupCopyBattleComRspMsg& reply)
{
    UIMsgTips::Show(reply.tipmsg());
    // Without a holder in the reply, the toast is all there is to tell.
    if (!reply.has_battlerole())
    {
        return;
    }
    // The player takes up his own hold again, with the time that is left of it instead of the full
    // time a new entry gets.
    if (GameData::IsMainRole(reply.battlerole().roleid()))
    {
        return ShowLineup(level, reply.battlerole().lefttime());
    }
    // The window may have been closed while the request was under way; then there is no button to
    // turn grey.
    if (auto* const view = UIManager::Instance().GetView<GroupCopyDetailsView>())
    {
        view->ShowBattleBtnGrayAndTips(reply.battlerole());
    }
}

} // namespace

void GroupCopyDetailsLogic::ShowView(const Level& level)
{
    SCRIPT_OVERRIDE("GroupCopyDetailsLogic", "ShowView", level);
    Instance().InitView(level);
}

void GroupCopyDetailsLogic::InitView(const Level& level)
{
    SCRIPT_OVERRIDE("GroupCopyDetailsLogic", "InitView", level);
    // Set before the window opens, so that Record already finds the new level when the window asks
    // for it.
    m_CurrentCopyCfg = level;
    UIManager::Instance().ShowView<GroupCopyDetailsView>();
}

std::shared_ptr<GroupCopyLevelRecord> GroupCopyDetailsLogic::Record() const
{
    return m_CurrentCopyCfg ? RecordOf(m_CurrentCopyCfg->levelID) : nullptr;
}

void GroupCopyDetailsLogic::EnterEmbattle() const
{
    // A copy for the callback: the reply is handled for the level that was asked for, even if the
    // details of another one have been opened since.
    const Level level = m_CurrentCopyCfg;
    // Fights are counted for the whole chapter, not for the level, so the key is the map. With 1
    // left the player goes on, with 0 he is stopped here. Without a record the request is sent and
    // the server decides.
    const auto own = UserGroupCopyMapRecordHolder::Instance().getRecord(std::to_string(level->mapID));
    if (own && own->leftFightCount < 1)
    {
        return UIMsgTips::Show(TextKey::NoChapterFightsLeft);
    }
    auto request = NetMsg_GroupCopyBattle::getBattleReqMsg(GroupCopyBattle::ENTER_APPLY);
    request.set_level(std::to_string(level->levelID));
    NetMsg_GroupCopyBattle::SendAndReturn(request,
                                          [level](const GroupCopyBattleComRspMsg& reply)
                                          {
                                              if (!reply.issuccess())
                                              {
                                                  return WhenRefused(level, reply);
                                              }
                                              const auto row = GroupCopyLevelCfgHelper::Instance().GetCfg(
                                                  std::to_string(level->levelID));
                                              // The full time to get ready comes from the level's
                                              // row; a level without a row gets 0 seconds.
                                              ShowLineup(level, row ? row->readyTime : 0);
                                          });
}

void GroupCopyDetailsLogic::ConfirmAddBuff() const
{
    const auto record = Record();
    // The dialog starts from the count of buffs so far, 0 without a record. CallBackRefresh is
    // handed over so that the details can show the new state after a donation.
    GroupCopyDonateViewLogic::ShowView(record ? record->GetTotalBuffCount() : 0, m_CurrentCopyCfg->levelID,
                                       CallBackRefresh);
}

void GroupCopyDetailsLogic::ShowServerDamageRank() const
{
    // A level without a record has no ranking to open, and the click does nothing.
    if (const auto record = Record())
    {
        ServerDamageViewLogic::ShowView(record->levelID);
    }
}

// Renews only the buff panel, and only if the window is still there. The record is looked up
// again, because the one from before the donation may be outdated; the panel gets null if there is
// none.
void GroupCopyDetailsLogic::CallBackRefresh()
{
    if (auto* const view = UIManager::Instance().GetView<GroupCopyDetailsView>())
    {
        view->SetBuffRankPanel(Instance().Record().get());
    }
}
