using Vantor.Battle.Services;

namespace Vantor.Battle.Kinds;

/// <summary>The player's own heroes try themselves on a dungeon.</summary>
internal static class Trial
{
    public static readonly BattleKind Kind = new(E_CombatType.Trial)
    {
        Server = static dungeons => dungeons is [_, var own, var other, ..] ? new BuiltInServer_Trial(own, other) : null,
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        IsAgainstPlayer = true, // the built-in server describes him like one
        Backdrop = (BevID.BootBGActor, new Vector3(125, 0, 139), 1),
        Pace = BattlePace.Steady,
        IsForPractice = true,
    };
}
