#pragma once

// What scripts see of the client, in groups; startup/Wiring.cpp hands them to ScriptTypes::Describe. Features describe
// their classes beside them and add a line there.

/// Scene objects, components, vectors, clocks, sounds.
void DescribeEngine();
void DescribeWidgets();
/// Messages, managers, timers, tables, the network, and the helpers of util/.
void DescribeCore();
void DescribeViews();
/// What the script layer itself offers.
void DescribeScriptLayer();
