#pragma once

/// What scripts see of the red points.
void DescribeRedPoints();
