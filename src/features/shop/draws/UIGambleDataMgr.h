#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace GambleService
{
enum EGambleType : int;
enum ELotteryType : int;
class GambleData;
class GambleResponse;
class PreviewData;
} // namespace GambleService
class UIGambleDataVo;

/// What a kind of draw can give a player of his level.
struct GamblePreviewData
{
    std::shared_ptr<const GambleService::PreviewData> pre; // may be none
    GambleService::EGambleType gambleTy{};
};

/// What the server has told about the player's draws: free ones and when the next comes, sure ones, who is to be won.
class UIGambleDataMgr : public PSingleton<UIGambleDataMgr>
{
public:
    using EGambleType = GambleService::EGambleType;
    using State = std::shared_ptr<GambleService::GambleData>;
    using Preview = std::shared_ptr<const GamblePreviewData>;
    using Counters = std::vector<int32_t>;

    UIGambleDataMgr();
    ~UIGambleDataMgr();

    /// Takes all that a reply or push tells. Previews and counters that it leaves out stay as they were.
    void Update(const GambleService::GambleResponse& reply);
    void UpdatePreviewData(const GambleService::GambleResponse& reply);
    void UpdateGambleData(const GambleService::GambleData& state);
    void UpdateHotPointList(std::vector<std::string> heroes) { m_hotList = std::move(heroes); }
    /// The present state once more, for those who have just come or after it was changed in place.
    void FireUpdate() const { m_gambleData.Fire(); }

    /// Offers count the seconds down in the state itself.
    const FRP::IEventStream<State>& gambleDataObs() const { return m_gambleData; }
    /// How many draws are left until a sure hero, for the first two kinds. Empty before the server has told.
    const FRP::IEventStream<Counters>& GuaranteeLeftCount() const { return m_guaranteeLeftCount; }
    /// Whom the advanced kind shows first: heroes, or items by their numbers.
    const std::vector<std::string>& hotList() const { return m_hotList; }

    UIGambleDataVo GetGambleData(EGambleType kind, GambleService::ELotteryType count) const;
    /// The stream with the preview for the player's level; absent when there is none.
    FRP::IEventStream<Preview> GetPreviewData(EGambleType kind) const;
    /// What a card says of the next sure hero; the advanced kind has none.
    static std::string GetGuaranteeTip(const Counters& counters, EGambleType kind);

private:
    FRP::EventStream<State> m_gambleData;
    FRP::EventStream<Preview> m_selectedPreview;
    FRP::EventStream<Counters> m_guaranteeLeftCount;
    std::vector<std::string> m_hotList;
    std::vector<std::shared_ptr<const GambleService::PreviewData>> m_previews;
};
