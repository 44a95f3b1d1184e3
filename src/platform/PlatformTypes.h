#pragma once

/// What scripts see of the web requests and of the device.
void DescribePlatform();
