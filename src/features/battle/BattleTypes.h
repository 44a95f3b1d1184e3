#pragma once

/// How scripts start a battle and choose its speed.
void DescribeBattle();
