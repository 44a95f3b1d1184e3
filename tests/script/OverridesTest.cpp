/*
 * Puts native functions in the place of operations of the client's logic classes, found by class
 * and method name, and checks that the client's own calls arrive there. The first test goes the
 * long way, from a synced record holder to the open window that redraws itself; the second calls
 * the replaced operation directly. The replacement has to be added before the call that should
 * reach it.
 */
#include "equipment/EquipIconData.h"
#include "equipment/slot/EquipInfoLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/tagRoleData.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "unendingwar/UnendingWarLogic.h"

#include <typeindex>

/// What scripts that replace the client's operations count on.
class Overrides : public PlayerTest
{
protected:
    Overrides() { Login(); }
};

TEST_F(Overrides, AWindowTakesNewRecordsByItsOperation)
{
    struct Case
    {
        void (*show)();
        std::type_index holder;
        const char* logic;
        const char* operation;
    };
    const Case cases[] = {
        {RoleListLogic::Show, typeid(RoleBaseDataHolder), "RoleListLogic", "RefreshList"},
        {UnendingWarLogic::show, typeid(MagicFamDataHolder), "UnendingWarLogic", "UpdateView"},
        {TeamBattleMainLogic::Show, typeid(UserTeamBattleDataHolder), "TeamBattleMainLogic", "FreshView"},
        {TeamBattleExchangeLogic::Show, typeid(UserTeamBattleDataHolder), "TeamBattleExchangeLogic", "UpdateView"},
    };
    for (const Case& each : cases)
    {
        int32_t calls = 0;
        // Declared after calls, because the function added below keeps a reference to that
        // counter.
        ReplacedMethods replaced;
        replaced.Add(each.logic, each.operation, [&calls] { ++calls; });
        each.show();
        // Opening a window may already run the operation, so counting restarts here and the 1
        // expected below comes from the synced holder alone.
        calls = 0;
        DataSynHelper::NoteSynced(each.holder);
        DataSynHelper::TellOfSynced();
        EXPECT_EQ(calls, 1) << each.logic;
    }
}

TEST_F(Overrides, AnArgumentCanHaveAnyName)
{
    int32_t shown = 0;
    ReplacedMethods replaced;
    replaced.Add("EquipInfoLogic", "Show",
                 [&shown](const std::shared_ptr<tagRoleData>&, const std::shared_ptr<EquipIconData>& place)
                 { shown = place ? place->id : 0; });
    // The role is null and still has to get through to the replacement, next to an icon whose id
    // 700001 shows that the second argument kept its place.
    EquipInfoLogic::Show(nullptr, std::make_shared<EquipIconData>(700001, 0, EquipItemState::On));
    EXPECT_EQ(shown, 700001);
}
