/*
 * Connects the hero screens to the shared hooks: script descriptions, login registrations, the
 * lookup of a hero's quality, jumps to a screen and the views. WireHero only hands over functions
 * and types; the work behind them starts when the owners of the hooks call them.
 */
#include "core/CoreHooks.h"
#include "functional/AsynUITask.h"
#include "hero/HeroTypes.h"
#include "hero/NetMsg_Hero.h"
#include "hero/bonds/FetterActivieView.h"
#include "hero/bonds/NetMsg_MagicEquipFetter.h"
#include "hero/panel/HeroAttrView.h"
#include "hero/panel/RoleAdvanceView.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/panel/UIUpgareStar.h"
#include "hero/panel/UpgradeView.h"
#include "hero/roster/CardsEvaluationView.h"
#include "hero/roster/HeroPreview.h"
#include "hero/roster/HeroStoryView.h"
#include "hero/roster/RoleListView.h"
#include "hero/roster/UIHeroCampTips.h"
#include "navigation/GotoUtil.h"
#include "playerdata/PlayerHooks.h"
#include "script/ScriptType.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"

void WireHero()
{
    ScriptTypes::Describe({DescribeHeroes});

    CoreHooks& core = CoreHooks::Instance();
    // Both Init functions are stored here and not run. The hero messages have no handlers until
    // NetMsg_Hero::Init has been called.
    core.loginRegistrations.push_back({"NetMsg_Hero", NetMsg_Hero::Init});
    core.loginRegistrations.push_back({"NetMsg_MagicEquipFetter", NetMsg_MagicEquipFetter::Init});

    // Lets util code ask for a quality without including the hero tables. It copies three values
    // out of the row, so the caller holds no pointer into the table.
    UtilHooks::Instance().heroQuality = [](const std::string& qualityId)
    {
        const auto row = RoleQualityCfgHelper::Instance().GetCfg(qualityId);
        // An unknown id gives no value rather than a blank quality. The optional around the first
        // arm lets both arms have one type.
        return row ? std::optional(UtilHooks::HeroQuality{row->quality, row->careerIcon, row->careerName})
                   : std::nullopt;
    };

    // The three jumps lead to the same RoleLogic, by its plain entry or by one for a tag.
    GotoUtil::Add(GoToType::TO_HERO, [] { RoleLogic::Show(); });
    GotoUtil::Add(GoToType::TO_HERO_SKILL, RoleLogic::ShowSkillTag);
    GotoUtil::Add(GoToType::TO_HERO_FETTER, RoleLogic::ShowFetterTag);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<CardsEvaluationView>();
    views.Add<FetterActivieView>();
    views.Add<HeroAttrView>();
    views.Add<HeroPreview>();
    views.Add<HeroStoryView>();
    views.Add<RoleAdvanceSucceedView>();
    views.Add<RoleAdvanceView>();
    views.Add<RoleListView>();
    views.Add<RoleView>();
    views.Add<UIHeroCampTips>();
    views.Add<UIUpgareStar>();
    views.Add<UpgradeView>();
}
