/*
 * Ties each kind of synchronised hero record to the data holder that takes it. Init goes through
 * the kinds one by one, wraps the holder with WrapSynFunc and hands the result to NetMsg_Data_Syn
 * under the kind's number. It reads no records itself.
 */
#include "hero/NetMsg_Hero.h"

#include "hero/EquipDataHolder.h"
#include "hero/HeroFettersDataHolder.h"
#include "hero/HeroHolders.h"
#include "hero/InlayDataHolder.h"
#include "hero/MagicDataHolder.h"
#include "items/ItemBagDataHolder.h"
#include "lineup/EmbattlePositionDataHolder.h"
#include "net/NetMsg_Data_Syn.h"
#include "playerdata/UserHolders.h"
#include "protocol/DataSyn/DataSyn.pb.h"

using DataSynHelper::WrapSynFunc;

// The kind and the holder on a line belong together: a holder under another's kind would be given
// records of the wrong sort. A new kind of record needs a line of its own here.
void NetMsg_Hero::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_HEROS, WrapSynFunc<UserHerosDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ROLE_BASE_ITEM, WrapSynFunc<RoleBaseDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ROLE_ATTR_ITEM, WrapSynFunc<RoleAttrDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::EQUIP_ITEM, WrapSynFunc<EquipDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::INLAY_ITEM, WrapSynFunc<InlayDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_MAGIC, WrapSynFunc<MagicDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SKILL_ITEM, WrapSynFunc<SkillItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_ITEM_BAG, WrapSynFunc<ItemBagDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::HERO_FETTERS, WrapSynFunc<HeroFettersDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::EmbattleInfo, WrapSynFunc<EmbattlePositionDataHolder>());
}
