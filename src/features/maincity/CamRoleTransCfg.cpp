/*
 * Loads the tables of places in the city and looks up rows by key, with a zero vector for a key
 * that has no row.
 */
#include "maincity/CamRoleTransCfg.h"

#include "platform/DeviceInfo.h"
#include "tables/ConfigMgr.h"

void CamRoleTransCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_CamRoleTransCfg);
}

engine::Vec3 CamRoleTransCfgHelper::Row(std::string_view key)
{
    const Pointer row = Instance().GetCfg(key);
    return row ? row->vec() : Vec3(0);
}

engine::Vec3 CamRoleTransCfgHelper::CameraPos(std::string_view key)
{
    constexpr float DepthOnNarrowScreens = 15.5f; // the buildings still fit in
    Vec3 position = Row(key);
    // Only the depth is replaced, so all three camera stops share it on such screens and keep
    // their own x and y.
    if (DeviceInfo::LocalScreenScale == DeviceInfo::eScreenScale::Scale_3v2)
    {
        position.z = DepthOnNarrowScreens;
    }
    return position;
}

void StatuePositionCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_StatuePositionCfg);
}
