#pragma once

/// How scripts start a battle.
void DescribeBattle();
