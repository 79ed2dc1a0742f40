namespace Vantor.Battle.Define;

public static class E_CombatTypeExtension
{
    public static E_ProcessType GetProcessType(this E_CombatType type) => type switch
    {
        E_CombatType.Monster or E_CombatType.TeamDungeon or E_CombatType.MultiMapMonster => E_ProcessType.M_PVE,
        E_CombatType.PVP or E_CombatType.RealTime_Arena => E_ProcessType.PVP,
        E_CombatType.NewcomerGuide or E_CombatType.Trial or E_CombatType.HeroShow => E_ProcessType.Built_In,
        > E_CombatType.Editor and <= E_CombatType.NoviceDungeon => E_ProcessType.PVE,
        _ => E_ProcessType.Editor,
    };
}
