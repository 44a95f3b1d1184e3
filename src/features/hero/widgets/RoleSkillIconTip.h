#pragma once

#include "hero/widgets/PartSkillIcon.h"

/// Tells about a skill, beside its icon, for as long as the finger is down. There is one at a time.
class RoleSkillIconTip
{
public:
    /// Nothing while another one is open.
    static void Show(const SkillItem& skill, engine::SceneObject& parent, engine::SceneObject& icon,
                     PartSkillIcon::TipSide side, bool isSimpleDetail);
    static void Hide();
};
