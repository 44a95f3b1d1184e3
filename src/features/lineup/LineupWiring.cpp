/*
 * Hooks the lineup feature up: its script types, the event for a destroyed EmbattleView, and its
 * two views.
 */
#include "lineup/EmbattleView.h"
#include "lineup/LineupTypes.h"
#include "lineup/UIArmyInfoView.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

void WireLineup()
{
    ScriptTypes::Describe({DescribeLineups});
    ScriptTypes::AddEvents<EmbattleViewDestroyEvent>();

    ViewHooks& views = ViewHooks::Instance();
    views.Add<EmbattleView>();
    views.Add<UIArmyInfoView_Common>();
}
