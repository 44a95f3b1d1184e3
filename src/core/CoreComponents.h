#pragma once

/// Makes the core's component classes known to templates and scripts.
void RegisterCoreComponents();
