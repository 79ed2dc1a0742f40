namespace Vantor.Battle.Define;

public static class E_CombatTypeExtension
{
    public static E_ProcessType GetProcessType(this E_CombatType type) => BattleKinds.Of(type).Process;
}
