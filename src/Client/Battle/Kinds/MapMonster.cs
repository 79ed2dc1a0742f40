namespace Vantor.Battle.Kinds;

/// <summary>A monster of the world map.</summary>
internal static class MapMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.Monster)
    {
        Process = E_ProcessType.M_PVE,
        BeginsByItself = true,
        ChoosesSide = true,
        HomeDistance = 0,
        HasLoneCore = true,
        Summary = SayCheckpoint,
    };

    private static string SayCheckpoint(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int victory = 1;
        const int allCheckpoints = 507026;
        if (end.result != victory && damage > 0)
        {
            return GuildBoss.SayDamage(end, damage); // a lord keeps his wounds
        }
        if (end is not { result: victory, waveCount: 2 })
        {
            return "";
        }
        var text = end.exShowVal switch { 80001 => 507024, 80004 => 507027, 80005 => 507028, 80006 => 507029, 80007 => 150113, 80008 => 150114, _ => 0 };
        return text == 0 ? "" : end.CheckPointID < 1 ? Text(allCheckpoints) : Text(text, end.CheckPointID.ToString());
    }
}
