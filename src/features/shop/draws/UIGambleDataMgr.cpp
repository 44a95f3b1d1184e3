/*
 * Keeps the latest state, previews, counters and heroes, and hands them out as streams and offers.
 * A reply goes through Update, which spreads its parts over the setters. Offers share the state
 * object that was current when they were made, so a countdown written through one shows in the
 * others, until a new state takes its place.
 */
#include "shop/draws/UIGambleDataMgr.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/UIGambleDataVo.h"
#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"
#include "util/Format.h"

using namespace GambleService;

UIGambleDataMgr::UIGambleDataMgr()
{
    // An empty state from the start, so that offers made before the first reply have an object to
    // read.
    m_gambleData.Hold(std::make_shared<GambleData>());
}

UIGambleDataMgr::~UIGambleDataMgr()
{
    m_gambleData.Dispose();
    m_selectedPreview.Dispose();
    m_guaranteeLeftCount.Dispose();
}

void UIGambleDataMgr::Update(const GambleResponse& reply)
{
    UpdatePreviewData(reply);
    UpdateGambleData(reply.gambledata());
    UpdateHotPointList({reply.herolist().begin(), reply.herolist().end()});
}

void UIGambleDataMgr::UpdatePreviewData(const GambleResponse& reply)
{
    // A repeated field that was not sent looks just like an empty one, so an empty list counts as
    // not told.
    if (reply.guaranteenleftcountlist_size() > 0)
    {
        m_guaranteeLeftCount.Fire({reply.guaranteenleftcountlist().begin(), reply.guaranteenleftcountlist().end()});
    }
    if (reply.previewdatalist_size() > 0)
    {
        m_previews.clear();
        for (const PreviewData& preview : reply.previewdatalist())
        {
            m_previews.push_back(std::make_shared<PreviewData>(preview));
        }
    }
}

void UIGambleDataMgr::UpdateGambleData(const GambleData& state)
{
    // A new object each time: offers made earlier keep the old one, and must be fetched again to
    // see this.
    m_gambleData.Fire(std::make_shared<GambleData>(state));
}

UIGambleDataVo UIGambleDataMgr::GetGambleData(EGambleType kind, ELotteryType count) const
{
    return {m_gambleData.Sample(), kind, count};
}

FRP::IEventStream<UIGambleDataMgr::Preview> UIGambleDataMgr::GetPreviewData(EGambleType kind) const
{
    const int32_t level = GameData::MainRole()->Level();
    std::shared_ptr<const PreviewData> choice;
    for (const auto& preview : m_previews)
    {
        const bool isForLevel = preview->minlevel() <= level && level <= preview->maxlevel();
        // The first preview of the kind is kept as a stopgap, and one that fits the level replaces
        // it. With ranges 1-20 and 21-40, level 30 gets the second, while level 50 fits neither
        // and gets the first. If several fit, the last one wins.
        if (preview->droptype() == kind && (isForLevel || !choice))
        {
            choice = preview;
        }
    }
    if (!choice)
    {
        return nullptr;
    }
    m_selectedPreview.Hold(std::make_shared<GamblePreviewData>(GamblePreviewData{choice, kind}));
    return m_selectedPreview;
}

std::string UIGambleDataMgr::GetGuaranteeTip(const Counters& counters, EGambleType kind)
{
    const size_t place = kind - PRIMARY;
    // The kind is tested before the place is used, as a kind below PRIMARY would wrap round to a
    // huge index.
    if ((kind != PRIMARY && kind != MIDDLE) || counters.size() <= place)
    {
        return {};
    }
    using CONFIG_chineseString::ChineseString;
    const std::string name = Text(kind == PRIMARY ? TextKey::Hero : TextKey::RareHero);
    return counters[place] < 1
               ? FormatText(ChineseString::GetWithDefault("GambleBuyGuarantee", Text(TextKey::GuaranteedThisTime)),
                            name)
               : FormatText(ChineseString::GetWithDefault("GambleLeftGuarantee", Text(TextKey::GuaranteedAfterDraws)),
                            counters[place], name);
}
