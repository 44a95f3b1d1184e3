/*
 * Fills an entry with a weapon's model, texts and signs, for the carried weapon and the list
 * alike. ShowItem can be called again on the same entry with another weapon, which must have a
 * table row.
 */
#include "magic/MagicBattleReplacePart.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "magic/MagicUtil.h"
#include "tables/items/ItemCfg.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(MagicBattleReplacePartBase) {}
COMPONENT_TYPE(MagicBattleReplacePartFight) {}
COMPONENT_TYPE(MagicBattleReplacePartItem) {}

void MagicBattleReplacePartBase::ShowItem(const std::shared_ptr<tagItemData>& magic, bool clip)
{
    m_CurMagic = magic;
    const auto row = MagicUtil::RowOf(magic);
    // Entries are reused, so the model is made again only when the item id changes; texts and
    // sprites below are set each time, since level or aptitude can change under the same id.
    if (row->id != m_CurMagicModelID)
    {
        m_CurMagicModelID = row->id;
        MagicUtil::AddMagicModel(Find<engine::Widget>(*Owner(), "BottemBg"), row->modleId,
                                 *Find(*Owner(), "MagicInfo/Icon/parent"), clip, GetModelDepth());
    }
    const auto setText = [this](const char* path, const std::string& text)
    { Find<Label>(*Owner(), path)->SetText(text); };
    setText("MagicInfo/MagicName", row->name);
    setText("MagicInfo/Grade/Values", std::to_string(MagictagItemDataExt::GetAptitude(*magic)));
    setText("MagicInfo/Level/Values", std::to_string(MagicItemExt::GetLevel(*magic)));
    setText("MagicInfo/Fighting/Value", std::to_string(MagicUtil::GetMagicFightValue(*magic)));
    Find<Sprite>(*Owner(), "MagicInfo/MagicGrade")->SetSpriteName(row->qualityName);
    Find<Sprite>(*Owner(), "MagicInfo/Sign")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row->attackType));
}

void MagicBattleReplacePartItem::OnWake()
{
    // Bound once, but m_CurMagic is read at the click, so the button sends the weapon that the
    // entry shows by then.
    UIUtility::SetClick(*Owner(), "BtnReplace",
                        [this] { MagicBattleReplaceLogic::Instance().ClickReplaceBtnEvent(m_CurMagic); });
}
