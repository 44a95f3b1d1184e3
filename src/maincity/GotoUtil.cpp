/*
 * Translates a target from the tables into one call of a FeatureHooks entry, so this code needs no
 * feature's own view. It keeps no state: the hooks are fetched anew at each call and must have
 * been filled before. Several targets share a hook and differ only in the argument they pass.
 */
#include "maincity/GotoUtil.h"

#include "maincity/FeatureHooks.h"
#include "playerdata/GameData.h"

void GotoUtil::GoToView(GoToType target)
{
    using enum GoToType;
    const FeatureHooks& features = FeatureHooks::Instance();
    // There is no default case: a value without a case of its own falls through to the end and
    // opens nothing.
    switch (target)
    {
    case NONE:
    case TO_CONSUME:
        return;
    case TO_COPY:
        return features.showNormalCopy();
    case TO_ELITE_COPY:
        return features.showEliteCopy();
    case TO_TOWER:
        // Six targets go through showPveLevel, and the number alone tells them apart: TO_TOWER
        // passes 5, TO_JBZD passes 3.
        return features.showPveLevel(5);
    case TO_GAMBLE:
        return features.showGamble();
    case TO_RECHARGE:
        return features.showVip(eChargeEntranceType::Charge);
    case TO_JBZD:
        return features.showPveLevel(3);
    case TO_LQSG:
        return features.showPveLevel(2);
    case TO_CELESTAL:
        return features.showPveLevel(4);
    case TO_BATTLE_TOWER:
        return features.showPveLevel(7);
    case TO_WARFARE:
        return features.showPveLevel(6);
    case TO_HERO:
        return features.showRole({});
    case TO_ARENA:
        return features.showArena();
    case TO_TOWER_STORE:
        return features.showStore(eStoreType::Tower, true);
    case TO_GROUP:
        return features.showGuild();
    case TO_MAGICWEAPON:
        return features.showMagic();
    case TO_STRENGTHEN:
        // The id is read when the player goes there, not stored earlier, so it belongs to the role
        // of that moment.
        return features.showSpriteAttach(GameData::GetMainRoleUserIDbyDataHolder());
    case TO_FRIEND:
        return features.showFriends();
    case TO_BUYPOWER:
        return features.askForPower();
    case TO_POWER_RANK:
        return features.showRankingOf(203); // the fighting power of whole teams
    case TO_ARENA_RANK:
        return features.showArenaRanking();
    case TO_SECRET_STORE:
        return features.showStore(eStoreType::Secret, true);
    case TO_HERO_SKILL:
        return features.showRoleSkills();
    case TO_HERO_FETTER:
        return features.showRoleFetters();
    case TO_FIXEQUIP:
        return features.showFixEquip(false, {});
    case TO_TAOIST:
        return features.showTaoist();
    case TO_INLAY:
        return features.showInlay({});
    case TO_FASHION:
        return features.showFashion();
    case TO_SEVEN_DAY_GIFT:
        return features.showDailyGift();
    case TO_EvilBaoArrive:
        return features.showShenGongBao();
    }
}
