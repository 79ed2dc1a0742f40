namespace Vantor.Battle.Define;

/// <summary>An extension method for the kinds of battles.</summary>
public static class E_CombatTypeExtension
{
    /// <summary>Returns who takes part in this kind of battle, and whether a server runs it.</summary>
    public static E_ProcessType GetProcessType(this E_CombatType type) => BattleKinds.Of(type).Process;
}
