#include "tables/ConfigMgr.h"

ConfigMgr& ConfigMgr::instance()
{
    static ConfigMgr instance;
    return instance;
}
