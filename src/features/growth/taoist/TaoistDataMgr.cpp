/*
 * Keeps the arts by page, the selected page and art, and the seed. InitData must run before a
 * reply is taken, as UpdateTaoistSet only changes arts that already exist. The selected art is an
 * object that also sits in m_pages, so a level that arrives shows in both. SendTaoistReq stores a
 * reply before it calls back; telling the screen is left to the callers, through FireData.
 */
#include "growth/taoist/TaoistDataMgr.h"

#include "engine/base/Log.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TaoistMagic/TaoistMagic.pb.h"
#include "tables/TaoistMagic/TaoistTables.h"

#include <algorithm>
#include <utility>

using CONFIG_TaoistMagic::TaoistConsumeCfg;
using CONFIG_TaoistMagic::TaoistMagicCfg;
using TaoistMagic::TaoistRequest;
using TaoistMagic::TaoistResponse;

void TaoistDataMgr::InitData()
{
    m_pages.clear();
    m_seed = 0;
    // Pages count from 1 and are added in order, so page 1 is at index 0.
    for (int32_t page = 1; page <= TaoistMagicCfg::getTotalPage(); ++page)
    {
        Arts& arts = m_pages.emplace_back();
        for (const auto& row : TaoistMagicCfg::getCfgByPage(page))
        {
            arts.push_back(TaoistInfo::Create(row->key, TaoistConsumeCfg::initLevel));
        }
    }
    SelectPage(m_pages.empty() ? 0 : 1);
}

void TaoistDataMgr::UpdateTaoistSet(const TaoistResponse& reply)
{
    // A reply without a seed leaves the old one in place.
    if (reply.has_criticalramdom())
    {
        m_seed = reply.criticalramdom();
    }
    for (const TaoistMagic::TaoistInfo& sent : reply.taoistinfolist())
    {
        const Art art = Find(sent.taoistid());
        if (!art)
        {
            engine::Log::Warning("The server knows Taoist art {}, the tables don't", sent.taoistid());
            continue;
        }
        // Equal levels mean that no gain is on show: 1 and 1 both become 7 when 7 is sent. With
        // lastLevel 3 and level 5, a sent 5 leaves the 3, and the gain of 2 stays.
        if (art->lastLevel == art->level) // else the screen goes on showing the gain of the last practice
        {
            art->lastLevel = sent.level();
        }
        art->level = sent.level();
    }
}

TaoistDataMgr::Arts TaoistDataMgr::GetTaoistSetByPageNum(int32_t page) const
{
    const bool isKnown = page >= 1 && static_cast<size_t>(page) <= m_pages.size();
    // The list is a copy, but its pointers lead to the same arts.
    return isKnown ? m_pages[page - 1] : Arts();
}

TaoistDataMgr::Art TaoistDataMgr::GetFirstTaoistByPage(int32_t page) const
{
    const Arts arts = GetTaoistSetByPageNum(page);
    return arts.empty() ? nullptr : arts.front();
}

TaoistDataMgr::Art TaoistDataMgr::Find(int32_t taoistId) const
{
    for (const Arts& arts : m_pages)
    {
        const auto found = std::ranges::find(arts, taoistId, [](const Art& art) { return art->taoistID; });
        if (found != arts.end())
        {
            return *found;
        }
    }
    return nullptr;
}

void TaoistDataMgr::SelectPage(int32_t page)
{
    // An unknown page is stored too, and then no art is selected.
    m_curPageNum = page;
    m_curTaoist = GetFirstTaoistByPage(page);
}

void TaoistDataMgr::UpdateCurTaoist(int32_t taoistId)
{
    // An unknown id leaves the selection as it was. The page doesn't follow the art.
    if (const Art art = Find(taoistId))
    {
        m_curTaoist = art;
    }
}

namespace
{

void SendTaoistReq(const TaoistRequest& request, std::function<void()> onSuccess, std::function<void()> onFailure)
{
    RequestSender::SendMessage<TaoistResponse>(
        MsgDef::MSG_TAOIST, request,
        [onSuccess = std::move(onSuccess)](const std::shared_ptr<TaoistResponse>& reply)
        {
            if (reply)
            {
                TaoistDataMgr::Instance().UpdateTaoistSet(*reply);
            }
            // Called even when there is no reply object, and only after the levels are stored, as
            // the callers draw from them. A resulttip goes to the log and doesn't count as a
            // failure.
            onSuccess();
            if (reply && !reply->resulttip().empty())
            {
                engine::Log::Warning("Taoist arts: {}", reply->resulttip());
            }
        },
        [onFailure = std::move(onFailure)](int32_t code, const std::string& text)
        {
            engine::Log::Warning("errcode : {}, resultTip : {}", code, text);
            onFailure();
        });
}

} // namespace

void NetMsg_Taoist::ReqGetTaoistData(std::function<void()> onSuccess)
{
    TaoistRequest request;
    request.set_reqtype(TaoistMagic::getTaoistData);
    // A failure is only logged, so ShowTaoistView opens no screen then.
    SendTaoistReq(request, std::move(onSuccess), [] {});
}

void NetMsg_Taoist::ReqUpdateTaoistData(int32_t taoistId, int32_t steps, std::function<void()> onEnd)
{
    TaoistRequest request;
    request.set_reqtype(TaoistMagic::updateTaoist);
    request.set_taoistid(taoistId);
    request.set_upgradecount(steps);
    // Copied, not moved, because it serves both outcomes: TaoistLogic has to clear its state after
    // a failure as well.
    SendTaoistReq(request, onEnd, onEnd);
}
