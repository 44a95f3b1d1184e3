/*
 * Shows the bet being prepared and lets the player pick an amount from a list. The view keeps no
 * bet data of its own: a choice is written to the logic, and UpdateView then reads everything back
 * from there. While the window is shown, newly synced matches redraw it as well, so the odds and
 * the possible gain stay current.
 */
#include "guild/competition/GCompGuessCreationView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/PopupList.h"
#include "guild/competition/GCompGuessCreationLogic.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompTables.h"
#include "net/DataSynHelper.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

COMPONENT_TYPE(GCompGuessCreationView) {}

void GCompGuessCreationView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    OnClick("offset/Btndetermine", [] { GCompGuessCreationLogic::Instance().ReqGuess(); });
    auto* const amounts = Find<PopupList>("offset/bg_XiaLA/MenuMenu");
    amounts->onChanged.Add([this] { SelectItem(); });
    amounts->onOpened = [this](bool isOpen) { MemuClick(isOpen); };
}

void GCompGuessCreationView::OnShowView()
{
    SetMenuItem();
    UpdateView();
    // The subscription is held in untilHidden, so it is made anew each time the window is shown.
    untilHidden += DataSynHelper::WhenSynced<GCompCanGuessItemHoder>([this] { UpdateView(); });
}

void GCompGuessCreationView::SetMenuItem() const
{
    auto* const amounts = Find<PopupList>("offset/bg_XiaLA/MenuMenu");
    // The list is refilled at every showing, so it has to be emptied first or the amounts would
    // pile up.
    amounts->Clear();
    for (const std::string& amount : GCompGeneralCfgHelper::Instance().GetGeneralCfg()->BetAmountList())
    {
        amounts->Add(amount);
    }
    // 0 means that no amount has been chosen yet; the list's own value is then left alone.
    if (const int32_t coin = GCompGuessCreationLogic::Instance().ViewData().selectCoin; coin != 0)
    {
        amounts->SetValue(std::to_string(coin));
    }
}

void GCompGuessCreationView::UpdateView() const
{
    const GCompGuessCreationViewData& data = GCompGuessCreationLogic::Instance().ViewData();
    const auto match = data.GetGuessBaseInfo();
    // Returning here leaves the last texts in place instead of clearing them.
    if (!match)
    {
        return; // it has begun; the server tells who bets all the same
    }
    // This needs no null check: it looks up the same match that was just found, and a found match
    // always yields one of its two guilds.
    const auto guild = data.GetGuessGroupInfo();
    const auto show = [this](const char* path, const std::string& text) { Find<Label>(path)->SetText(text); };
    show("offset/Message/GroupHead/Name", Label::Escape(guild->groupName));
    show("offset/Message/CurrentGC", FormatText(Text(TextKey::NumberOfBettors), {guild->totalPlayer}));
    show("offset/Message/Speed/Odds", ToText(data.GetBetRate()));
    show("offset/Background/Title/Label",
         FormatText(Text(TextKey::SeasonEventsAndMatch), {match->sessionId, match->eventsType, match->fightNum}));
    show("offset/Message/Speed/Num", std::to_string(data.selectCoin));
    // The gain is the rate times the amount: at a rate of 1.5, a bet of 2000 shows 3000. Before an
    // amount is chosen it is 0.
    show("offset/Message/MabeyGet/Num", ToText(data.GetBetRate() * data.selectCoin));
}

void GCompGuessCreationView::SelectItem() const
{
    // The list holds its amounts as text, hence the parsing. The amount must be stored before
    // UpdateView, which takes it from the logic and not from the list.
    GCompGuessCreationLogic::Instance().Choose(ParseInt(Find<PopupList>("offset/bg_XiaLA/MenuMenu")->Value()));
    UpdateView();
}

void GCompGuessCreationView::MemuClick(bool isOpen) const
{
    // The arrow is mirrored one way while the list is closed and the other way while it is open,
    // so one sprite serves both states.
    Find<Sprite>("offset/bg_XiaLA/MenuMenu/Sprite")->SetMirror(!isOpen, isOpen);
}
