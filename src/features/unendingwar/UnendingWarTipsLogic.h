#pragma once

/// The rules of the war, with the player's rank and what ranks bring.
namespace UnendingWarTipsLogic
{
void show();
} // namespace UnendingWarTipsLogic
