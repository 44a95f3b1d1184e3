#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "protocol/TaoistMagic/TaoistInfo.h"
#include "util/Values.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace TaoistMagic
{
class TaoistResponse;
}

/// The player's Taoist arts as their screen shows them. They are made anew whenever it opens.
class TaoistDataMgr : public PSingleton<TaoistDataMgr>
{
public:
    using Art = std::shared_ptr<TaoistInfo>;
    using Arts = std::vector<Art>;

    /// All arts at level 1, until the server tells.
    void InitData();
    /// Takes the levels and the seed that the server has sent.
    void UpdateTaoistSet(const TaoistMagic::TaoistResponse& reply);

    /// In their order; none for an unknown page.
    Arts GetTaoistSetByPageNum(int32_t page) const;
    /// None for an empty or unknown page.
    Art GetFirstTaoistByPage(int32_t page) const;
    /// From 1; 0 before there are any.
    int32_t CurPageNum() const { return m_curPageNum; }
    /// None before there are any.
    const Art& CurTaoist() const { return m_curTaoist; }
    int32_t CurTaoistID() const { return m_curTaoist ? m_curTaoist->taoistID : 0; }
    /// Of the next practices.
    int32_t Seed() const { return m_seed; }

    /// With its first art.
    void SelectPage(int32_t page);
    void UpdateCurTaoist(int32_t taoistId);

    /// Whenever there is something new to show.
    const FRP::IEventStream<FP::Dummy>& taoistDataUpdator() const { return m_updates; }
    void FireData() const { m_updates.Fire({}); }

private:
    Art Find(int32_t taoistId) const;

    std::vector<Arts> m_pages;
    int32_t m_curPageNum = 0;
    Art m_curTaoist;
    int32_t m_seed = 0;
    FRP::EventStream<FP::Dummy> m_updates;
};

namespace NetMsg_Taoist
{
/// Both take what the server sends before they call back.
void ReqGetTaoistData(std::function<void()> onSuccess);
void ReqUpdateTaoistData(int32_t taoistId, int32_t steps, std::function<void()> onEnd);
} // namespace NetMsg_Taoist
