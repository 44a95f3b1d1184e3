#pragma once

namespace engine
{
class SceneObject;
}
struct BattleClearingData;
struct CopyCfg;

/// What the result screens of several modes have in common.
class BattleResultCommonLogic
{
public:
    /// A row for each of the player's heroes who fought.
    static void AddHerosToScrollView(const CopyCfg& level, const BattleClearingData& result,
                                     engine::SceneObject& parent);
    /// An icon for each item that the battle gave, named by its number, for screens that show them one by one.
    static void AddItemsToScrollView(const CopyCfg& level, const BattleClearingData& result,
                                     engine::SceneObject& parent, bool isShown);

    // From a lost battle to where the player gets stronger: new heroes, heroes, their stars, the magic weapon.

    static void LeaveForOneCallback();
    static void LeaveForTwoCallback();
    static void LeaveForThreeCallback();
    static void LeaveForFourCallback();
};
