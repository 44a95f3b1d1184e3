/*
 * Describes the classes of the weapon bag to the script side, under the names given as strings.
 * DescribeMagicBag runs four helpers: for the bag screen, strengthening, prices and the older
 * windows. Members are mostly bound directly; lambdas stand in where arguments must be gathered,
 * checked or left unused, or a result has to be repacked for the script.
 */
#include "magic/bag/MagicBagTypes.h"

#include "items/rewards/PartRewardItem.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicUtil.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "magic/bag/UIMagicWeaponAdvanceView.h"
#include "magic/bag/UIMagicWeaponForgeView.h"
#include "playerdata/tagItemData.h"
#include "script/ScriptClass.h"
#include "tables/items/ItemCfg.h"

namespace
{

void DescribeBagScreen()
{
    using Bag = MagicWeaponLogic;
    ScriptTypes::AddEnum("Quillmere.eMagicSelectType", EnumNamesOf<eMagicSelectType>());
    // The strings are what scripts call, so their spelling, such as "instantce", has to stay as it
    // is even if the C++ member is renamed.
    ScriptClass<Bag>("Quillmere.MagicWeaponLogic")
        .Instance("instantce", &Bag::Instance)
        // All of it optional.
        .Static("Show",
                [](Bag::ItemAction closeAction, Bag::ItemAction takeMagicHander, Bag::Item selectThisMagic,
                   Bag::CellAction setPartItem, std::vector<eMagicSelectType> hideButtons,
                   Bag::StateAction customStateAct)
                {
                    // The six arguments become one aggregate, filled by position. Their order here
                    // must match the order of its fields.
                    Bag::Show({std::move(closeAction), std::move(takeMagicHander), std::move(selectThisMagic),
                               std::move(setPartItem), std::move(hideButtons), std::move(customStateAct)});
                })
        // Takes what Show does, and opens nothing.
        .Static("ShowMagicWeaponView",
                [](Bag::ItemAction, Bag::ItemAction, Bag::Item, Bag::CellAction, std::vector<eMagicSelectType>,
                   Bag::StateAction) { Bag::ShowMagicWeaponView(); })
        .Static("RefreshMagicView", &Bag::RefreshMagicView)
        .Static("GetMagicSordDatas", &Bag::GetMagicSordDatas)
        .Static("isEnoughLvUp", &Bag::isEnoughLvUp)
        .Method("CurSelectMagic", [](const Bag& bag) { return bag.CurSelectMagic(); })
        .Method("TakeMagic", &Bag::TakeMagic)
        .Method("BtnStragthenHandler", &Bag::BtnStragthenHandler)
        .Method("BtnSmeltHandler", &Bag::BtnSmeltHandler)
        .Method("MagicCompose", &Bag::MagicCompose)
        .Method("decomBtnClickHandler", &Bag::decomBtnClickHandler);
}

void DescribeStrengthening()
{
    using Forge = MagicWeaponForgeLogic;
    ScriptClass<MagicDataMgr>("Quillmere.MagicDataMgr")
        .Instance("Instance", &MagicDataMgr::Instance)
        .Field("RandomSeed", &MagicDataMgr::RandomSeed);
    // Scripts get this object from the forge's Tally method below; it is described without a
    // constructor.
    ScriptClass<MagicForgeTally>("Quillmere.MagicForgeTally")
        .Field("useMaterials", &MagicForgeTally::useMaterials)
        .Field("criticalCounts", &MagicForgeTally::criticalCounts)
        .Field("virtualLevel", &MagicForgeTally::virtualLevel)
        .Field("virtualExp", &MagicForgeTally::virtualExp)
        .Field("finalAddExp", &MagicForgeTally::finalAddExp)
        .Field("lossExp", &MagicForgeTally::lossExp);
    // Show accepts only an item with a magic row; none, or another kind of item, raises
    // ScriptArgumentError before the forge is touched. A piece has a row too and passes this test.
    // Tally wraps its result in a new object on each call, so a script that wants current numbers
    // has to ask again.
    ScriptClass<Forge>("Quillmere.MagicWeaponForgeLogic")
        .Instance("instance", &Forge::Instance)
        .Static("ShowMagicForgeView", &Forge::ShowMagicForgeView)
        .Static("RequestRandomSeed", &Forge::RequestRandomSeed)
        .Static("RefreshStrengthenView", &Forge::RefreshStrengthenView)
        .Static("RefreshAutoStView", &Forge::RefreshAutoStView)
        .Static("OnShowAdvanceView", &Forge::OnShowAdvanceView)
        .Static("AdvanceViewHideEvent", &Forge::AdvanceViewHideEvent)
        .Method(
            "Show", [](Forge& forge, const Forge::Item& weapon)
            { MagicUtil::RowOf(weapon) ? forge.Show(weapon) : throw ScriptArgumentError("this is no magic weapon"); })
        .Method("SelectTagItem", [](const Forge& forge) { return forge.SelectTagItem(); })
        .Method("Tally", [](const Forge& forge) { return std::make_shared<MagicForgeTally>(forge.Tally()); });
}

// The class has no C++ type behind it, as MagicUtil is a namespace, so it can have static
// functions only.
void DescribePrices()
{
    // The price, then the level that the receiver will have.
    ScriptClass<>("Quillmere.MagicUtil")
        .Static("GetInheritCostNoOut",
                [](int32_t sourceLv, int32_t targetLv)
                {
                    const auto inherited = MagicUtil::GetInheritCost(sourceLv, targetLv);
                    // A script gets both results as one list: index 0 holds the price, index 1 the
                    // level. The price is copied into a shared object because the local result
                    // ends with this call.
                    return ScriptValue::List{std::make_shared<TagItemInfo>(inherited.cost), inherited.targetToLevel};
                });
}

// Exposes the smelting logic with its update flag, and the forging and advancing views. The
// forging view takes its actions through setters, so a script can supply them.
void DescribeOlderWindows()
{
    using Smelt = MagicWeaponSmeltLogic;
    ScriptClass<Smelt>("Quillmere.MagicWeaponSmeltLogic")
        .Instance("instantce", &Smelt::Instance)
        .Static("ShowMagicWeaponSmeltView", &Smelt::ShowMagicWeaponSmeltView)
        .Method("SelectMagicData", &Smelt::SelectMagicData)
        .Field("canUpdateMagicMainView", &Smelt::canUpdateMagicMainView);

    using Forge = UIMagicWeaponForgeView;
    // Has a constructor, unlike the other classes here, so scripts can create one themselves.
    ScriptClass<MagicForgeDisplay>("Quillmere.MagicForgeDisplay").Constructor<>();
    ScriptClass<Forge>("Quillmere.UIMagicWeaponForgeView")
        .Method("Draw", &Forge::Draw)
        .Method("SetForgeMaterials", &Forge::SetForgeMaterials)
        .Method("RefreshClickMaterialInfo", &Forge::RefreshClickMaterialInfo)
        .Method("SetForgeBtnClickAction", &Forge::SetForgeBtnClickAction)
        .Method("SetQuickForgeBtnClickAction", &Forge::SetQuickForgeBtnClickAction)
        .Method("SetClickAction", &Forge::SetClickAction)
        .Method("SetPressAction", &Forge::SetPressAction)
        .Method("SetUpdateAction", &Forge::SetUpdateAction)
        .Method("SetCloseAction", &Forge::SetCloseAction);
    ScriptClass<UIMagicWeaponAdvancedView>("Quillmere.UIMagicWeaponAdvancedView")
        .Method("btnClickAction", &UIMagicWeaponAdvancedView::btnClickAction);
}

} // namespace

// The entry point for all descriptions of the bag; a new helper has no effect until it is called
// from here.
void DescribeMagicBag()
{
    DescribeBagScreen();
    DescribeStrengthening();
    DescribePrices();
    DescribeOlderWindows();
}
