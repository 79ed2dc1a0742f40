namespace Vantor.Battle.Widgets;

/// <summary>What stands over a unit.</summary>
public sealed class Panel_ArmyInfo : Component;
