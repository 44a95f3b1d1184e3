#pragma once

#include "engine/base/Math.h"
#include "tables/ICfgHelper.h"

/// A place or a turn in the city.
struct CamRoleTransCfg
{
    double x = 0;
    double y = 0;
    double z = 0;

    engine::Vec3 vec() const { return {x, y, z}; }
};
RECORD_FIELDS(CamRoleTransCfg, x, y, z)

/// Where the city's camera, the main role and the traders stand, and which way they turn, in degrees. The camera has
/// three stops, left, middle and right; the main role a place at each.
class CamRoleTransCfgHelper : public ICfgHelper<CamRoleTransCfgHelper, CamRoleTransCfg>
{
public:
    using Vec3 = engine::Vec3;

    static Vec3 lCameraPos() { return CameraPos("1"); }
    static Vec3 mCameraPos() { return CameraPos("2"); }
    static Vec3 rCameraPos() { return CameraPos("3"); }
    static Vec3 lCameraRot() { return Row("4"); }
    static Vec3 mCameraRot() { return Row("5"); }
    static Vec3 rCameraRot() { return Row("6"); }
    static Vec3 lHeroPos() { return Row("7"); }
    static Vec3 mHeroPos() { return Row("8"); }
    /// As near to the camera as in the middle.
    static Vec3 rHeroPos() { return {Row("9").x, mHeroPos().y, mHeroPos().z}; }
    static Vec3 lHeroRot() { return Row("10"); }
    static Vec3 mHeroRot() { return Row("11"); }
    static Vec3 rHeroRot() { return Row("12"); }
    static Vec3 SecretPos() { return Row("13"); }
    static Vec3 SecretRot() { return Row("14"); }
    static Vec3 BlackmarkPos() { return Row("15"); }
    static Vec3 BlackmarkRot() { return Row("16"); }

    void ReLoad() override;

private:
    static Vec3 Row(std::string_view key);
    static Vec3 CameraPos(std::string_view key);
};

/// Where a career's statue stands in the city.
struct StatuePositionCfg
{
    int32_t career = 0; // an eCareerType
    double px = 0;
    double py = 0;
    double pz = 0;
    double rx = 0;
    double ry = 0;
    double rz = 0;
    double sx = 1;
    double sy = 1;
    double sz = 1;

    engine::Vec3 position() const { return {px, py, pz}; }
    engine::Vec3 rotation() const { return {rx, ry, rz}; }
    engine::Vec3 scale() const { return {sx, sy, sz}; }
};
RECORD_FIELDS(StatuePositionCfg, career, px, py, pz, rx, ry, rz, sx, sy, sz)

class StatuePositionCfgHelper : public ICfgHelper<StatuePositionCfgHelper, StatuePositionCfg>
{
public:
    void ReLoad() override;
};
