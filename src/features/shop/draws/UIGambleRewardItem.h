#pragma once

namespace engine
{
class SceneObject;
}
namespace GambleService
{
enum EGambleType : int;
class GambleRewardData;
} // namespace GambleService

namespace UIGambleRewardItem
{
/// Shows a reward in its cell; a press on the cell tells about it.
void ShowRewardItem(engine::SceneObject& cell, const GambleService::GambleRewardData& reward,
                    GambleService::EGambleType kind);
} // namespace UIGambleRewardItem
