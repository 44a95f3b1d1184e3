#include "tables/GroupSecret/GroupSecretResourceCfg.h"

#include "tables/ConfigMgr.h"

void GroupSecretResourceCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretResourceCfg);
}
