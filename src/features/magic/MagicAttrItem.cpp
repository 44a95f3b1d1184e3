/*
 * Fills the two labels of a skill's entry: its description, and its attribute text followed by a
 * note in brackets.
 */
#include "magic/MagicAttrItem.h"

#include "engine/ui/Label.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/SkillCfg.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(MagicAttrItem) {}

void MagicAttrItem::UpdateItem(const SkillCfg& skill, const std::string& quality, bool isLock) const
{
    // The flag picks the note: the skill's floatTip, or a coloured text looked up by quality, so
    // that quality "3" reads the key MAGIC_QUALITY_3.
    const std::string note = isLock ? "(" + skill.floatTip + ")"
                                    : "[fff8ac](" + ChineseCfgHelper::Instance().GetString("MAGIC_QUALITY_" + quality) +
                                          Text(TextKey::QualityUnlocksIt);
    UIUtility::Find<engine::Label>(*Owner(), "Xiaoguo")->SetText(skill.desc);
    UIUtility::Find<engine::Label>(*Owner(), "Shuzhi_bg/shuzhi")->SetText(skill.attrDesc + note);
}
