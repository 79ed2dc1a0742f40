namespace Vantor.Engine;

/// <summary>The sizes that an element asks for along one axis. Flexible is its share of the remaining space.</summary>
internal readonly record struct LayoutSizes(float Min, float Preferred, float Flexible = 0);
