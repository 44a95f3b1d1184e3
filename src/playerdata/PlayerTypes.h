#pragma once

/// Tells the scripts of the player's data and of what is open to him.
void DescribePlayer();
