namespace Vantor.Engine;

/// <summary>What an element asks of the layout along one axis. Flexible is its share of room left over.</summary>
internal readonly record struct LayoutSizes(float Min, float Preferred, float Flexible = 0);
