/*
 * Fills the notice from one row of the gift table and keeps its clock running. InitData writes the
 * pack's icons and the promised hours once, from the row whose id came with the window's data. The
 * time already spent is read from ActivityOnlineGiftTimer, first when the window is shown and then
 * at each UpdateTime event.
 */
#include "activity/online/ActivityOnlineGiftNoticeView.h"

#include "activity/online/ActivityOnlineGiftTimer.h"
#include "activity/online/ActivityTimeCountTypeCfg.h"
#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/ComGiftCfg.h"

COMPONENT_TYPE(ActivityOnlineGiftNoticeView) {}

void ActivityOnlineGiftNoticeView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void ActivityOnlineGiftNoticeView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void ActivityOnlineGiftNoticeView::InitData(const ViewData& data)
{
    if (const auto row = ActivityTimeCountTypeSubCfgHelper::Instance().GetCfg(Read<Data>(data)))
    {
        SetReward(row->pushGiftId);
        // Whole hours only, as the division drops the rest: 7200 gives "2", and 5400 gives "1".
        Find<Label>("offset/Time")->SetText(std::to_string(row->pushTimeDec / 3600));
    }
}

void ActivityOnlineGiftNoticeView::OnShowView()
{
    untilHidden += UIEventMgr::Register(ActivityOnlineGiftEvent::UpdateTime, [this] { UpdateCD(); });
    // The event comes with the next tick at the earliest, and not at all while the timer rests, so
    // the label is filled here first.
    UpdateCD();
}

void ActivityOnlineGiftNoticeView::SetReward(const std::string& giftId) const
{
    const auto gift = ComGiftCfgHelper::Instance().GetCfg(giftId);
    if (!gift)
    {
        return GameDebug::Log(FormatText(Text(TextKey::OnlineGiftPackIsMissing), giftId));
    }
    const std::vector<GiftCount> items = gift->GiftList();
    constexpr const char* Places[] = {"offset/Giftone", "offset/Gifttwo"};
    // The shorter of the two lists sets the end: a pack of one gift fills only the first place,
    // and of a pack of three the last is left out.
    for (size_t i = 0; i < std::min(items.size(), std::size(Places)); ++i)
    {
        CommonTipsLogic::ShowCommonTipsView(Find(Places[i]), items[i].giftId, true);
    }
}

void ActivityOnlineGiftNoticeView::UpdateCD() const
{
    Find<Label>("offset/Accrued")
        ->SetText(ActivityOnlineGiftTimer::TimeText(ActivityOnlineGiftTimer::Instance().CountDownAccumulative()));
}
