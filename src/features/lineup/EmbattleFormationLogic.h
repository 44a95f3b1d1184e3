#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class tagRoleData;
namespace BattleCommon
{
enum eBattlePositionType : int;
}

/// Under which key each mode stores its lineup.
namespace EmBattlePositionKey
{
inline constexpr std::string_view posDefault = "default";
inline constexpr std::string_view posBattleTower = "tower_battle";
inline constexpr std::string_view posCopy = "copy"; // the main lineup
inline constexpr std::string_view posGroupCopy = "group_copy";
inline constexpr std::string_view posFortune = "copy_type_fortune";
inline constexpr std::string_view posTrial = "copy_type_trial";
inline constexpr std::string_view posCelestrial = "copy_type_celestrial_{0}"; // as it is, with a level's id behind it
inline constexpr std::string_view posTower = "tower";
inline constexpr std::string_view posGroupCompetition = "group_competition";
inline constexpr std::string_view posMagicSecret = "magic_secret";
inline constexpr std::string_view posWorldBoss = "world_boss";
} // namespace EmBattlePositionKey

/// Lineups as the server keeps them, by type and key. Positions: 0 for the main role, 1 to 4 for his heroes.
class EmbattleFormationLogic
{
public:
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;
    using Type = BattleCommon::eBattlePositionType;

    /// The stored lineup, with each role put on his position. The main role alone where there is none, or nobody of it
    /// is left.
    static RoleList Revert(Type type, const std::string& key, const std::string& mainRole);

    /// Stores a lineup that has changed; a toast tells the player when that fails. For one that hasn't changed, failure
    /// is called at once with the code Unchanged.
    using FailCallback = std::function<void(int32_t code, const std::string& text)>;
    static constexpr int32_t Unchanged = 0;
    static constexpr int32_t Refused = -1;
    static void Save(const RoleList& roles, Type type, const std::string& key, std::function<void()> success = {},
                     FailCallback failure = {});
    /// Whether it differs from the stored one.
    static bool PassSaveCheck(const RoleList& roles, Type type, const std::string& key);

    /// The first free position of a hero; 1 when all are taken.
    static int32_t GetNextPositionIndex(const RoleList& roles);
    static int32_t GetNextPositionIndex(const std::vector<int32_t>& positions);

    /// "user_name", with a level type above 0 "user_name_type".
    static std::string GetBattleFormationKey(const std::string& user, const std::string& name, int32_t levelType);
};
