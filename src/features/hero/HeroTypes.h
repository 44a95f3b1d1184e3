#pragma once

/// Tells the scripts of the player's heroes and of how models are made.
void DescribeHeroes();
