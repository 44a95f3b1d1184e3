#pragma once

// What scripts see of the client, in groups; ScriptWiring.cpp hands them to ScriptTypes::Describe. Features describe
// their classes beside them and do the same in their folders.

/// Scene objects, components, vectors, clocks, sounds.
void DescribeEngine();
void DescribeWidgets();
/// Messages, managers, timers, tables, the network, and the helpers of util/.
void DescribeCore();
void DescribeViews();
/// What the script layer itself offers.
void DescribeScriptLayer();
