/*
 * Connects the sign-in feature to the rest of the program. WireSign hands over the network
 * start-up for login, the description of the classes for scripts, the day cell's component type
 * and the views. DescribeSign isn't called here but passed on to ScriptTypes.
 */
#include "welfare/sign/SignWiring.h"

#include "core/CoreHooks.h"
#include "script/ScriptClass.h"
#include "tables/role/RoleCfg.h"
#include "ui/ViewHooks.h"
#include "welfare/sign/NetMsg_Sign.h"
#include "welfare/sign/PartSignItem.h"
#include "welfare/sign/SignCfgHelper.h"
#include "welfare/sign/UISign.h"
#include "welfare/sign/UISignTips.h"
#include "welfare/sign/UISignTipsLogic.h"

static void DescribeSign()
{
    ScriptClass<>("Quillmere.SignCfgHelper").Static("CheckHeroID", SignCfgHelper::CheckHeroID);
    ScriptClass<UISignTipsLogic>("Quillmere.UISignTipsLogic")
        .Instance("instance", &UISignTipsLogic::Instance)
        .Field("signId", &UISignTipsLogic::signId)
        .Field("signTipsType", &UISignTipsLogic::signTipsType)
        .Method("ShowView", [](const UISignTipsLogic&, const std::string& day) { UISignTipsLogic::ShowView(day); });
    // The lambda leaves scripts with the view as the one argument, since default arguments aren't
    // part of a function pointer's type.
    ScriptClass<UISignTips>("Quillmere.UISignTips")
        .Static("Show", [](ViewID view) { UISignTips::Show(view); })
        .Method("CloseWin", &UISignTips::CloseWin);
}

void WireSign()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Sign", NetMsg_Sign::Init});
    ScriptTypes::Describe({DescribeSign});
    engine::ComponentType::Register(PartSignItem::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UISign>();
    // UISignTips has a single Id but serves four views, so each one is entered by hand.
    for (const ViewID tips : {ViewID::UISignTips_Instruction, ViewID::UISignTips_Item, ViewID::UISignTips_Currency,
                              ViewID::UISignTips_Hero})
    {
        views.viewClasses[tips] = &UISignTips::StaticType();
    }
}
