/*
 * Remembers which rules were asked for, opens their window and hands it the text. ShowView stores
 * the type before opening, because the view's refresh calls Text, which picks a column of the
 * general table's row by that type.
 */
#include "guild/competition/GCompRuleLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompRuleView.h"
#include "guild/competition/GCompTables.h"
#include "ui/UIManager.h"

void GCompRuleLogic::ShowView(GCompRuleViewType type)
{
    SCRIPT_OVERRIDE("GCompRuleLogic", "ShowView", type);
    Instance().ruleType = type;
    UIManager::Instance().OpenView<GCompRuleView>([](GCompRuleView& view) { view.UpdateView(); });
}

std::string GCompRuleLogic::Text() const
{
    const auto general = GCompGeneralCfgHelper::Instance().GetGeneralCfg();
    switch (ruleType)
    {
    case GCompRuleViewType::MainRule:
        return general->rule;
    case GCompRuleViewType::AuditionRule:
        return general->ruleAudition;
    case GCompRuleViewType::MatchGuessRule:
        return general->ruleGuess;
    }
    return {};
}
