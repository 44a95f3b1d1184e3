#pragma once

class Character;
struct BattleFashionData;

namespace BattleFashionMgr
{
/// Wing and pet. A suit takes the place of the model, which has been made by then.
void InitFashionWithoutSuit(Character& unit, bool isSelf, const BattleFashionData& fashion);
} // namespace BattleFashionMgr
