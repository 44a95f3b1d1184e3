/*
 * Draws the bracket screen from the data that GCompMainLogic holds and links its buttons to the
 * other windows. Binding finds the three panels and initialises the two bracket panels. Showing
 * the view draws it once and then again whenever the match or the season data is synced. Every
 * draw goes through UpdateView, which keeps no state of its own beyond the panels.
 */
#include "guild/competition/GCompMainView.h"

#include "guild/competition/GCompBracketPanel.h"
#include "guild/competition/GCompGenPanel.h"
#include "guild/competition/GCompGroupRankLogic.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompMatchGuessLogic.h"
#include "guild/competition/GCompRewardLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "net/DataSynHelper.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GCompMainView) {}

void GCompMainView::OnBindViewElements()
{
    genPanel = Find("offset/General")->GetOrAdd<GCompGenPanel>();
    comp16Panel = Find("offset/SixteenPanel")->GetOrAdd<GComp16Panel>();
    comp8Panel = Find("offset/EightPanel")->GetOrAdd<GComp8Panel>();
    comp16Panel->Init();
    comp8Panel->Init();

    OnClick("offset/General/BtnClose", [this] { Close(); });
    OnClick("offset/General/BtnToPreScene", GCompMainLogic::ToPreparationScene);
    OnClick("offset/General/Bottem/BtnGC", GCompMatchGuessLogic::ShowView);
    OnClick("offset/General/Bottem/BtnRank", [] { GCompGroupRankLogic::ShowView(GCompGroupRankType::RankBattle); });
    OnClick("offset/General/Bottem/BtnReward", [] { GCompRewardLogic::ShowView(GCompRewardType::Score); });
    OnClick("offset/General/Bottem/BtnRule", [] { GCompRuleLogic::ShowView(GCompRuleViewType::MainRule); });
}

void GCompMainView::OnShowView()
{
    UpdateView();
    // The first draw above uses what is already held, so the screen doesn't wait for a sync.
    untilHidden += DataSynHelper::WhenSynced<GCompMatchHolder, GCompBaseInfoHolder>([this] { UpdateView(); });
}

void GCompMainView::UpdateView()
{
    const GCompMainViewData& data = GCompMainLogic::Instance().ViewData();
    // One of the two panels is active at a time. Any number type other than Num16 falls to the
    // panel for eight.
    const bool has16 = data.MatchNumType() == GCompMatchNumType::Num16;
    comp16Panel->Owner()->SetActive(has16);
    comp8Panel->Owner()->SetActive(!has16);
    // The cast gives both branches one type, since the conditional operator can't join two sibling
    // classes by itself.
    GCompBracketPanel& drawing = has16 ? static_cast<GCompBracketPanel&>(*comp16Panel) : *comp8Panel;
    drawing.UpdateView(data);
    genPanel->ShowOrHide(data.mainViewType == GCompMainViewType::ShowNowMatch);

    const LocalTime start = TimeUtil::GetDateByStamp(data.StartTime());
    const LocalTime end = TimeUtil::GetDateByStamp(data.EndTime());
    genPanel->SetTime(
        FormatText(Text(TextKey::SeasonDates), {start.year, start.month, start.day, end.year, end.month, end.day}));
}
