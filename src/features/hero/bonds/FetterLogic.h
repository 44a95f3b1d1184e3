#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class tagRoleData;

/// Which of the older bonds, those between the roles of one lineup, are complete.
class FetterLogic : public PSingleton<FetterLogic>
{
public:
    using Roles = std::vector<std::shared_ptr<tagRoleData>>;

    static void SetEmbattleRoles(const Roles& roles) { Instance().RelateFetter(roles); }
    void RelateFetter(const Roles& roles);

    /// The complete ones that a role takes part in, by their numbers.
    std::vector<std::string> GetFetters(int32_t modelId) const;
    static std::vector<std::string> GetFettersWithModelId(int32_t modelId) { return Instance().GetFetters(modelId); }

private:
    using Bond = std::pair<int32_t, std::string>; // its id as number and as text
    std::map<Bond, std::vector<int32_t>> m_FetterRelateDic;
};
