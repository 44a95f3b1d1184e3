/*
 * Paints a monster's table row onto the part's scene object, and sets his life bar separately for
 * screens that need one.
 */
#include "campaign/MonsterHeadPart.h"

#include "battle/units/MonsterTables.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

void MonsterHeadPart::UpdateData(const MonsterHeadVo& vo)
{
    constexpr float OrdinaryScale = 0.8f;
    // Before the object exists, or without a table row, the call changes nothing.
    if (!go || !vo.monsterCfg)
    {
        return;
    }
    const CONFIG_battle::Monster& monster = *vo.monsterCfg;
    GameUtil::LoadHeadIcon(Find(*go, "Head/HeadPic"), monster.imageName);
    Find<engine::Sprite>(*go, "Head/HeadExtBox")->SetSpriteName(SpriteUtil::GetMonsterQuality(monster.qualityId));
    Find(*go, "BossBg")->SetActive(vo.isBoss);
    // A boss is drawn at full size, others at 0.8 of it.
    Find(*go, "Head")->SetLocalScale(engine::Vec3(vo.isBoss ? 1 : OrdinaryScale));
    PartStar::UpdateStarShow(Find<engine::Grid>(*go, "Head/Grid"), monster.starLevel, monster.starLevel,
                             EStarSizeType::STAR_MIDDLE);
}

void MonsterHeadPart::SetCurrentHP(float percent)
{
    if (go)
    {
        auto* bar = Find<engine::Slider>(*go, "Head/blood");
        // UpdateData doesn't touch the bar, so it is this call that makes it visible, and a later
        // UpdateData won't hide it.
        bar->Owner()->SetActive(true);
        bar->SetValue(percent);
    }
}
