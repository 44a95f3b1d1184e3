#pragma once

/// Describes armies to the scripts.
void DescribeLineups();
