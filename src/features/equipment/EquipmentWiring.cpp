/*
 * Makes equipment known to the rest of the program: a component type, handlers for login, views
 * and a way to the inlay screen. It only hands over functions and types here; the Init functions
 * in the list aren't called.
 */
#include "core/CoreHooks.h"
#include "engine/scene/ComponentType.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/NetMsg_FixEquip.h"
#include "equipment/attach/EquipAttachView.h"
#include "equipment/fix/FixEquipWiring.h"
#include "equipment/inlay/InlayLogic.h"
#include "equipment/inlay/NetMsg_Inlay.h"
#include "equipment/inlay/UIInlayView.h"
#include "equipment/slot/EquipInfoView.h"
#include "equipment/slot/PartCompose.h"
#include "navigation/GotoUtil.h"
#include "ui/ViewHooks.h"

void WireEquipment()
{
    engine::ComponentType::Register(PartCompose::StaticType());

    auto& registrations = CoreHooks::Instance().loginRegistrations;
    registrations.push_back({"NetMsg_Equip", NetMsg_Equip::Init});
    registrations.push_back({"NetMsg_FixEquip", NetMsg_FixEquip::Init});
    WireFixEquips();
    // The list keeps the order of these lines, so this entry stands behind those of NetMsg_Equip
    // and NetMsg_FixEquip.
    registrations.push_back({"NetMsg_Inlay", NetMsg_Inlay::Init});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<EquipAttachView>();
    views.Add<EquipInfoView>();
    views.Add<UIEquipAttachChooseRole>();
    views.Add<UIInlayDesView>();
    views.Add<UIInlayView>();

    GotoUtil::Add(GoToType::TO_INLAY, [] { InlayLogic::show(); });
}
