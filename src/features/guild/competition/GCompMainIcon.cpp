/*
 * Shows on the main screen's button which kind of fight is on and how much time its status has
 * left. InitComponent finds the sprite and the label; until it has run, UpdateComponent does
 * nothing. After that, the event registered in OnWake redraws the block, and a repeated call keeps
 * the time current.
 */
#include "guild/competition/GCompMainIcon.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompTypes.h"
#include "guild/competition/GCompUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

COMPONENT_TYPE(GCompMainIcon) {}

void GCompMainIcon::OnWake()
{
    untilDestroyed += UIEventMgr::Register(GCompEvent::UpdateComponent, [this] { UpdateComponent(); });
}

void GCompMainIcon::InitComponent()
{
    sprite = UIUtility::Find<engine::Sprite>(*Owner(), "BtnGroupCompetition/knife/FightSign");
    labelDesc = UIUtility::Find<engine::Label>(*Owner(), "BtnGroupCompetition/time");
}

void GCompMainIcon::UpdateComponent()
{
    if (!sprite || !labelDesc)
    {
        return;
    }
    const GCompEventsStatus status = GCompHolderVisitor::GetBaseInfoSyn()->eventStatus;
    sprite->SetSpriteName(status == GCompEventsStatus::TeamEvents       ? "GroupFight"
                          : status == GCompEventsStatus::PersonalEvents ? "HeroFight"
                                                                        : "");
    ShowTimeLeft();
    CallRepeatedly("ShowTimeLeft", 1, 1, [this] { ShowTimeLeft(); });
}

void GCompMainIcon::ShowTimeLeft()
{
    const int64_t left = GCompUtil::GetStatusLeftSeconds();
    // For example, 125 seconds give 125 / 60 % 60 = 2 and 125 % 60 = 5, shown as 02:05. Zero or
    // less clears the label.
    labelDesc->SetText(left > 0 ? FormatText("{0:D2}:{1:D2}", {left / 60 % 60, left % 60}) : "");
}
