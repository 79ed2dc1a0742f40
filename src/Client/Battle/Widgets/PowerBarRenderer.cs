namespace Vantor.Battle.Widgets;

/// <summary>A bar over a unit.</summary>
public sealed class PowerBarRenderer : Component;
